import { playerFeedback } from '../sandbox/areas/feedback';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { choosePicture, enterVenue, expectText, openPush, openRoute } from './steps';

test('a manager can send feedback with pictures and add a reply', async ({ app, page }) => {
  test.slow();
  await app.openAndSignIn('13800000002');
  const categories = 'work-order/qa-categories';
  app.sandbox.reply(categories, { code: 500, message: '服务器繁忙' });
  const release = app.sandbox.holdReplies(categories);
  await app.open('/Feedback');
  await expect(page.getByText('请选择问题类型')).toBeVisible();
  await expectAccessible(page);
  release();
  const retry = page.getByRole('button', { name: /问题类型加载失败/ });
  await expect(retry).toBeVisible();
  await expectAccessible(page);
  app.sandbox.reply(categories);
  await retry.click();
  await page.getByRole('radio', { name: '体验问题' }).click();
  const submit = page.getByRole('button', { name: '提交' });
  await submit.click();
  await expect(page.getByLabel('问题描述', { exact: true })).toBeFocused();
  await expectAccessible(page);
  await page.keyboard.type('灯太暗了');

  for (const count of [1, 2]) {
    await choosePicture(page.getByLabel('添加图片'));
    await expect(page.getByText(`${count}/4`)).toBeVisible();
  }
  const remove = page.getByLabel('删除图片1');
  const picture = (await page.getByLabel('图片1', { exact: true }).boundingBox())!;
  const removeBox = (await remove.boundingBox())!;
  expect(Math.min(removeBox.width, removeBox.height)).toBeGreaterThanOrEqual(44);
  expect(removeBox.y).toBeGreaterThanOrEqual(picture.y + picture.height);
  await expectAccessible(page);
  await page.getByLabel('图片1', { exact: true }).click();
  const viewer = page.getByRole('dialog', { name: '图片' });
  await expect(viewer.getByText('1 / 2')).toBeVisible();
  await viewer.locator('img').first().locator('..').click();
  await expect(viewer).toHaveCount(0);
  // The second tap must not delete the other picture.
  await remove.dblclick();
  await expect(page.getByText('1/4')).toBeVisible();
  await submit.click();
  const sentFeedback = page.getByRole('button', { name: /体验问题.*灯太暗了/ });
  await expect(sentFeedback).toBeInViewport({ ratio: 1 });
  await expectAccessible(page);

  await sentFeedback.click();
  await page.getByLabel('回复', { exact: true }).fill('3号场也是');
  await submit.click();
  await expect(page.getByLabel('回复', { exact: true })).toHaveValue('');
  await expect(page.getByText('3号场也是')).toBeVisible();
  await expectAccessible(page);
});

test('a feedback draft stays with its venue, including a picture that was still uploading', async ({
  app,
  page,
}) => {
  const text = page.getByLabel('问题描述', { exact: true });
  await enterVenue(app, '城东羽毛球俱乐部');
  await openRoute(page, 'Feedback');
  await text.fill('灯不亮');
  const release = app.sandbox.holdReplies('cos/auth');
  await choosePicture(page.getByLabel('添加图片'));
  await expectText(page, '上传文件中');
  for (const [id, name, expectedText, pictures] of [
    [101, '飞羽智能羽毛球馆', '', '0/4'],
    [102, '城东羽毛球俱乐部', '灯不亮', '1/4'],
  ] as const) {
    await openPush(app, '新订单', id);
    await expectText(page, `已切换到“${name}”`);
    release();
    await openRoute(page, 'Feedback');
    await expect(text).toHaveValue(expectedText);
    await expectText(page, pictures);
  }
});

test("the list of players' suggestions keeps its scroll position while one is open", async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  const rows = Array.from({ length: 5 }, (_, id) => ({
    id,
    username: `球友${id}${'名字很长'.repeat(9)}`,
    created_time: '2024-05-13 10:00:00',
    content: 'x'.repeat(200),
  }));
  app.sandbox.reply('work-order/list-for-stadium', () => rows);
  await app.open('/PlayerSuggestion');
  const last = page.getByRole('button', { name: /^球友4/ });
  await expect(last).toBeAttached();
  await expect(last).not.toBeInViewport();
  await expectAccessible(page);
  await last.click();
  await expect(page.getByText('球友反馈详情')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: '返回' }).click();
  await expect(last).toBeInViewport();
});

test('a reply goes to the suggestion on screen, even if another one was opened on top meanwhile', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await app.open('/PlayerSuggestion');
  await page.getByRole('button', { name: /^羽毛球小张/ }).click();
  const reply = page.getByRole('textbox', { name: '回复' });
  await reply.fill('马上去看');
  await openPush(app, '工单回复', 103);
  await expect(page.getByText('希望包场可以一次选择多个日期。')).toBeVisible();
  await expect(reply).toHaveValue('');
  await page.getByRole('button', { name: '返回' }).last().click();
  await expect(reply).toHaveValue('马上去看');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(reply).toHaveValue('');
  await expect(page.getByText('马上去看')).toBeVisible();
  const [{ id }] = playerFeedback(app.sandbox.world);
  expect(app.sandbox.sent('work-order/attachcomment')).toMatchObject([
    { params: { subject_id: String(id) } },
  ]);
});
