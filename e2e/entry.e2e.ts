import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import {
  agree,
  back,
  button,
  field,
  inspect,
  openAsStaff,
  openAtVenue,
  openFromAITab,
  sees,
  seesHeading,
  sent,
  showTab,
  told,
} from './steps';

const busy = { code: 400, message: '服务器繁忙' };

/** A browser without a camera offers a sample, which counts as one. */
async function takePhoto(page: Page) {
  await button(page, '成功').click();
  await button(page, '拍照').click();
  const photo = page.getByRole('img', { name: '人脸照片' });
  await expect(photo).toBeVisible();
  // As the camera did, so that the face stands in its outline.
  await expect(photo.locator('xpath=preceding-sibling::div')).toHaveCSS('background-size', 'cover');
}

test('a person is authorised with a face, changed and removed', async ({ app, page }) => {
  await openFromAITab(app, '入馆授权');
  await inspect(page, '2026年05月01日  (已过期)');
  await button(page, '新增入馆授权').click();
  await button(page, '确定').click();
  await expect(field(page, '被授权人手机号')).toBeFocused();
  await field(page, '被授权人手机号').pressSequentially('139-0000-0001-99');
  await field(page, '被授权人姓名').fill('郑工');
  await button(page, /^有效期至/).click();
  await page.getByRole('dialog').getByText('确定').click();
  await sees(page, '2026-05-13   (1天)');

  await button(page, /^录入被授权人人脸/).click();
  await takePhoto(page);
  await expectAccessible(page);
  app.sandbox.reply('cos/auth', busy);
  await button(page, '保存').click();
  await sees(page, '服务器繁忙');
  app.sandbox.reply('cos/auth');
  await button(page, '重拍').click();
  await takePhoto(page);
  await button(page, '保存').click();
  await sees(page, '人脸已录入');
  // Of the photos nothing stays, neither of the one that was taken again nor of those that were sent.
  const held = await page.evaluate(() => {
    const calls = (name: string) => (window as any).kovanSimulation.callsOf(name).length;
    return calls('files.remove') - calls('pictures.resize');
  });
  expect(held).toBe(2);
  await expectAccessible(page);

  app.sandbox.reply('stadium-auth-user/add', busy);
  await button(page, '确定').click();
  // The same text may still stand there from before.
  await expect.poll(() => sent(app, 'stadium-auth-user/add')).toHaveLength(1);
  await sees(page, '服务器繁忙');
  app.sandbox.reply('stadium-auth-user/add');
  await button(page, '确定').click({ clickCount: 3 });
  await sees(page, '授权成功');
  await sees(page, '139 0000 0001');
  expect(sent(app, 'stadium-auth-user/add').slice(1)).toMatchObject([
    { mobile: '13900000001', face_photo: expect.stringMatching(/\.jpg$/), effect_time_end: '2026-05-13' },
  ]);

  await page.getByText('郑工').click();
  await seesHeading(page, '修改入馆授权');
  await button(page, /人脸已录入/).click();
  await expect(page.getByRole('img', { name: '人脸照片' })).toBeVisible();
  await button(page, '重拍').click();
  await takePhoto(page);
  await button(page, '保存').click();
  await expect(page.getByRole('img', { name: '人脸照片' })).toHaveCount(0);
  await back(page);
  await inspect(page, '退出后，您所编辑的内容将不会保存');
  await button(page, '取消').click();
  // What stood in the list is gone before it has been read anew.
  const release = app.sandbox.hold('stadium-auth-user/list');
  await button(page, '删除').click();
  await agree(page);
  await sees(page, '删除成功');
  await expect(page.getByText('郑工')).toHaveCount(0);
  release();
  await sees(page, '周教练');
});

test('a venue that is still to become an AI venue gives out codes for the door', async ({ app, page }) => {
  app.sandbox.world.venue(102)!.ext_setting = { is_limit_ai: 1 };
  await openAtVenue(app, '/', '城东羽毛球俱乐部');
  await showTab(page, 'Zuvek机器人');
  await button(page, '入馆授权').click();
  await page.getByText('吴队长').click();
  await inspect(page, '人员二维码');
  const download = page.waitForEvent('download');
  await button(page, /^人员二维码/).click();
  await download;
  await sees(page, '下载成功！');
  await button(page, '确定').click();
  await sees(page, '授权成功');
});

test('staff need a right of their own', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await app.open('/StadiumEntryAuthorizationIndexPage');
  await told(page, '无权限访问');
  expect(sent(app, 'stadium-auth-user/list')).toEqual([]);
});
