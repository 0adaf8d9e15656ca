import { expect, test } from './app';
import { expectAccessible } from './axe';
import {
  agree,
  back,
  button,
  checkScreen,
  enterVenue,
  expectText,
  field,
  lastButton,
  openRoute,
  sentParams,
  showTab,
} from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 180_000 });

test('a training institution is added, and its first student gets a QR code for the door', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await showTab(page, '经营管理');
  await lastButton(page, /^培训管理/).click();
  await checkScreen(page, '启航青少年羽毛球');
  await button(page, '添加培训机构').click();
  await field(page, '培训机构名称').fill('晨光少年羽校');
  await field(page, '联系人').fill('何晨');
  await field(page, '手机号').fill('13900000001');
  await expectAccessible(page);
  await button(page, '保存').click();
  await button(page, '学员管理').first().click();
  await checkScreen(page, '暂无记录');

  await lastButton(page, '添加').click();
  await field(page, '姓名').fill('何小满');
  await field(page, '手机号').fill('13900000002');
  await page.getByRole('radio', { name: '女' }).click();
  await button(page, /^出生年月日/).click();
  await lastButton(page, '确定').click();
  await field(page, '联系人姓名').fill('何晨');
  await field(page, '联系人手机号').fill('13900000001');
  await expectAccessible(page);
  await button(page, '提交').click();
  await expectText(page, '添加成功并生成学员二维码');
  expect(sentParams(app, 'trainee/add')).toMatchObject([
    { trainee_mobile: '13900000002', mobile: '13900000001', birthday: '1990-01-01', sex: '2' },
  ]);

  await button(page, /何小满.*139 0000 0001/).click();
  await expect(page.getByRole('img', { name: /^扫码入场/ })).toBeVisible();
  await expectAccessible(page);
  const download = page.waitForEvent('download');
  await button(page, /学员二维码.*下载/).click();
  expect((await download).suggestedFilename()).toMatch(/^student-\d+\.jpg$/);
  await expectText(page, '已保存到相册');
  await back(page);
  await back(page);

  await button(page, '删除晨光少年羽校').click();
  await lastButton(page, '确定').click();
  await expect(page.getByText('晨光少年羽校')).toHaveCount(0);
  await back(page);
  await expect(button(page, /^培训管理/)).toContainText('25 人');
});

test('a course uses a block booking, and can be edited only once it has loaded', async ({ app, page }) => {
  await enterVenue(app);
  await openRoute(page, 'CourseList');
  await checkScreen(page, '课程：少儿基础班');
  await button(page, '新增课程').click();
  await field(page, '课程名称').fill('成人提高班');
  await field(page, '课程内容').fill('双打轮转');
  await field(page, '课程时长（课时）').fill('1.5');
  await page.getByRole('checkbox', { name: /^每周六 6:00-8:00/ }).click();
  await page.getByRole('checkbox', { name: /陈晓岚/ }).click();
  await expectAccessible(page);
  await button(page, '确定').click();
  await agree(page);
  await expectText(page, '每周六 6:00-8:00 10号片场');

  const detail = 'course/detail';
  app.sandbox.reply(detail, { code: 500, message: '服务器忙' });
  await button(page, '编辑成人提高班').click();
  await expectText(page, '加载失败');
  await expect(button(page, '删除')).toHaveCount(0);
  app.sandbox.reply(detail);
  await button(page, '重试').click();
  await expect(field(page, '课程内容')).toHaveValue('双打轮转');
  await button(page, '删除').click();
  await agree(page);
  await expectText(page, '删除成功');
  await expect(page.getByText('成人提高班')).toHaveCount(0);
});

test('an institution counts as notified only once WeChat has sent the poster', async ({ app, page }) => {
  await enterVenue(app);
  await openRoute(page, 'StadiumTrainManageTemplatePickPage', { coach: { id: 801 } });
  await page.getByRole('radio', { name: '海报2' }).click();
  await expectAccessible(page);
  for (const outcome of ['失败', '成功']) {
    await button(page, '微信通知').click();
    await lastButton(page, '微信好友').click();
    await lastButton(page, outcome).click();
    if (outcome === '失败') await expect(page.getByText('通知成功')).toHaveCount(0);
  }
  await expectText(page, '通知成功');
  await expectText(page, '培训机构列表');
});

test('instructions can be searched and expanded', async ({ app, page }) => {
  await enterVenue(app);
  await lastButton(page, /^菜单/).click();
  await lastButton(page, '使用说明').click();
  await checkScreen(page, 'AI机器人“Zuvek”介绍');
  await button(page, /片场灯不亮怎么办/).click();
  await page.getByRole('searchbox').fill('灯');
  await expectText(page, '仍不亮时');
  await expectAccessible(page);
  await page.getByRole('searchbox').fill('无此说明');
  await expectText(page, '找不到符合结果');
});
