import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { currentToast, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
beforeAll(() => rootStore.boot.loadStores('all'));

const setOpeningIn = (days: number, id = 101) =>
  rootStore.stadium.setInfo({ id, ai_online_time: now().add(days, 'day').format('YYYY-MM-DD HH:mm:ss') });

test('the rules of an AI venue are confirmed in the days before it opens, for that venue only', async () => {
  const { stadiumManagerAiSign: sign } = rootStore;
  signInAs(sandbox());
  const countRequests = () => sandbox().sent('stadium-manager-sign-record/find-ai').length;

  expect(await sign.fetchAiSignInfo()).toBe(false);
  setOpeningIn(20);
  expect([await sign.fetchAiSignInfo(), countRequests()]).toEqual([false, 0]);
  setOpeningIn(10);
  sandbox().reply('stadium-manager-sign-record/find-ai', { code: 500, message: '服务器繁忙' });
  expect([await sign.fetchAiSignInfo(), sign.visible]).toEqual([false, false]);
  sandbox().reply('stadium-manager-sign-record/find-ai');
  expect([await sign.fetchAiSignInfo(), sign.visible]).toEqual([false, true]);

  sign.face_video = 'sign/a.mp4';
  await expect(sign.submit()).rejects.toThrow('请勾选已阅读内容');
  expect([currentToast(), sandbox().sent('stadium-manager-sign-record/add-ai')]).toEqual([
    '请勾选已阅读内容',
    [],
  ]);
  sign.toggleAgree();
  await sign.submit();
  expect(await sign.fetchAiSignInfo()).toBe(true);
  expect(sign.info).toMatchObject({ face_video: 'sign/a.mp4' });

  setOpeningIn(10, 102);
  expect([sign.visible, sign.agree, sign.face_video, sign.info]).toEqual([false, false, '', {}]);
});
