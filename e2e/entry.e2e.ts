import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import {
  agree,
  back,
  button,
  checkScreen,
  expectHeading,
  expectText,
  expectToast,
  field,
  openAsStaff,
  openAtVenue,
  openFromAITab,
  sentParams,
  showTab,
} from './steps';

const failure = { code: 400, message: '服务器繁忙' };

/** Takes a photo of a face. A browser without a camera offers a sample picture instead. */
async function takePhoto(page: Page) {
  await button(page, '成功').click();
  await button(page, '拍照').click();
  const photo = page.getByRole('img', { name: '人脸照片' });
  await expect(photo).toBeVisible();
  // The photo is cropped like the camera's live view, so that the face stays inside the outline.
  await expect(photo.locator('xpath=preceding-sibling::div')).toHaveCSS('background-size', 'cover');
}

test('an authorisation to enter with a face photo can be created, opened again and deleted', async ({
  app,
  page,
}) => {
  await openFromAITab(app, '入馆授权');
  await checkScreen(page, '2026年05月01日  (已过期)');
  await button(page, '新增入馆授权').click();
  await button(page, '确定').click();
  await expect(field(page, '被授权人手机号')).toBeFocused();
  await field(page, '被授权人手机号').pressSequentially('139-0000-0001-99');
  await field(page, '被授权人姓名').fill('郑工');
  await button(page, /^有效期至/).click();
  await page.getByRole('dialog').getByText('确定').click();
  await expectText(page, '2026-05-13   (1天)');

  await button(page, /^录入被授权人人脸/).click();
  await takePhoto(page);
  await expectAccessible(page);
  app.sandbox.reply('cos/auth', failure);
  await button(page, '保存').click();
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('cos/auth');
  await button(page, '重拍').click();
  await takePhoto(page);
  await button(page, '保存').click();
  await expectText(page, '人脸已录入');
  // No photo is left on the phone: both photos were removed, and so was each resized copy.
  const removedPhotos = await page.evaluate(() => {
    const calls = (name: string) => (window as any).kovanSimulation.callsOf(name).length;
    return calls('files.remove') - calls('pictures.resize');
  });
  expect(removedPhotos).toBe(2);
  await expectAccessible(page);

  app.sandbox.reply('stadium-auth-user/add', failure);
  await button(page, '确定').click();
  // Wait for the request, since the same error may still be visible from the previous attempt.
  await expect.poll(() => sentParams(app, 'stadium-auth-user/add')).toHaveLength(1);
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('stadium-auth-user/add');
  await button(page, '确定').click({ clickCount: 3 });
  await expectText(page, '授权成功');
  await expectText(page, '139 0000 0001');
  expect(sentParams(app, 'stadium-auth-user/add').slice(1)).toMatchObject([
    { mobile: '13900000001', face_photo: expect.stringMatching(/\.jpg$/), effect_time_end: '2026-05-13' },
  ]);

  await page.getByText('郑工').click();
  await expectHeading(page, '修改入馆授权');
  await button(page, /人脸已录入/).click();
  await expect(page.getByRole('img', { name: '人脸照片' })).toBeVisible();
  await button(page, '重拍').click();
  await takePhoto(page);
  await button(page, '保存').click();
  await expect(page.getByRole('img', { name: '人脸照片' })).toHaveCount(0);
  await back(page);
  await checkScreen(page, '退出后，您所编辑的内容将不会保存');
  await button(page, '取消').click();
  // The deleted person disappears before the list has been reloaded.
  const release = app.sandbox.holdReplies('stadium-auth-user/list');
  await button(page, '删除').click();
  await agree(page);
  await expectText(page, '删除成功');
  await expect(page.getByText('郑工')).toHaveCount(0);
  release();
  await expectText(page, '周教练');
});

test('a venue that is not an AI venue yet gives out QR codes for the door', async ({ app, page }) => {
  app.sandbox.world.venue(102)!.ext_setting = { is_limit_ai: 1 };
  await openAtVenue(app, '/', '城东羽毛球俱乐部');
  await showTab(page, 'Zuvek机器人');
  await button(page, '入馆授权').click();
  await page.getByText('吴队长').click();
  await checkScreen(page, '人员二维码');
  const download = page.waitForEvent('download');
  await button(page, /^人员二维码/).click();
  await download;
  await expectText(page, '下载成功！');
  await button(page, '确定').click();
  await expectText(page, '授权成功');
});

test('staff need a permission to authorise people', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await app.open('/StadiumEntryAuthorizationIndexPage');
  await expectToast(page, '无权限访问');
  expect(sentParams(app, 'stadium-auth-user/list')).toEqual([]);
});
