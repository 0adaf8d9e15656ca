import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
import { investmentStatement, signInvestment } from './signInvestment';
import { VideoUpload } from './VideoUpload';

const sandbox = useSandbox();
assembleStores();
const { applyJoin, nav, stadium, videoSignModel: model } = rootStore;
const navigate = jest.spyOn(nav, 'navigate').mockImplementation();
const navigatePure = jest.spyOn(nav, 'navigatePure').mockImplementation();

const code = 'stadium_residence_agreement';
const afterSaveRoute = { name: 'Agree' };

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 102 });
  navigate.mockClear();
  navigatePure.mockClear();
});

it.each([
  ['an agreement in the list', 0, { code, afterSaveRoute }, 'agreement/agree-new', { step: '2' }, 'Agree'],
  ['a signing without an agreement', 0, { code: 'none', afterSaveRoute }, undefined, {}, 'Agree'],
  [
    'the application',
    0,
    { isSignAgree: 1 },
    'stadium-enter-manage/add-stadium-sign-agree',
    { sign_video_url: '/a.mp4', sign_agree: '1', step: '1' },
    'ApplyIndexPage',
  ],
  ['the investment', 1, { afterSaveRoute }, 'project/confirm', { item_id: '11' }, 'Agree'],
  ['the acceptance', 2, {}, 'project/confirm', { item_id: '13' }, 'StadiumInfoSettingAIInvestProgress'],
])(
  'saving the video of %s sends the right request, if any, and opens the right screen',
  async (_, type, more, path, fields, route) => {
    if (path) sandbox().reply(path, { code: 400, message: '保存失败' }, { code: 200 });
    model.init(102, type);
    Object.assign(model, more);
    const video = { url: '/a.mp4', thumb: '/a.jpg', duration: 12 };
    if (path) {
      await expect(model.saveVideo(video)).rejects.toBeDefined();
      expect([currentToast(), navigate.mock.calls]).toEqual([expect.stringContaining('保存失败'), []]);
    }
    await model.saveVideo(video);
    expect(navigate.mock.calls[0]![0]).toBe(route);
    if (path) expect(sandbox().sent(path).at(-1)?.params).toMatchObject({ stadium_id: '102', ...fields });
  },
);

it('the consent delays neither recording nor saving the video, and shows an error if it is rejected', async () => {
  const path = 'agreement/agree-new';
  model.init(102);
  Object.assign(model, { code, afterSaveRoute });
  const release = sandbox().holdReplies(path);
  model.agree(code);
  await waitUntil(() => sandbox().sent(path).length);
  expect(toasts.loading).toBeNull();
  const saving = model.saveVideo({ url: '/a.mp4', thumb: '/a.jpg', duration: 12 });
  await waitUntil(() => sandbox().sent(path).length === 2);
  expect(toasts.loading?.text).toBe('正在保存中');
  release();
  await saving;
  expect(
    sandbox()
      .sent(path)
      .map(({ params }) => params.step),
  ).toEqual(['1', '2']);

  sandbox().reply(path, { code: 400, message: '协议已更新' });
  await model.agree(code);
  expect(currentToast()).toBe('协议已更新');
});

it('the text for signing again is requested only for the current venue', async () => {
  const resignSpy = jest.spyOn(stadium, 'isShowResignView', 'get').mockReturnValue(true);
  for (const venue of [102, 107]) {
    model.init(venue);
    await model.fetchSignVideoContent().catch(() => {});
  }
  const requests = sandbox().sent('stadium-enter-manage/sign-video-content');
  expect(requests.map(({ params }) => params.is_resign)).toEqual(['1', '0']);
  resignSpy.mockRestore();
});

it('the text of another signing is never shown', async () => {
  model.init(102, 1);
  await model.fetchSignVideoContent();
  expect(model.speakContent).toContain('投资协议');
  const late = model.fetchSignVideoContent();
  model.init(102, 2);
  expect(model.speakContent).toBe('');
  await expect(late).rejects.toMatchObject({ stale: true });
  expect(model.speakContent).toBe('');
});

it('a second attempt uploads only the files that have not arrived, and no file stays on the device', async () => {
  const upload = new VideoUpload({ url: 'file:///a.mp4', thumb: 'file:///a.jpg', duration: 12 });
  simulation.answer('files.upload', 'fail');
  await expect(upload.send()).rejects.toMatchObject({ message: '上传失败，请稍后再试' });
  expect(upload.progress).toBeUndefined();
  delete simulation.answers['files.upload'];
  const stored = await upload.send();
  expect(await upload.send()).toEqual(stored);
  const uploadedTypes = sandbox()
    .sent('cos/auth')
    .map(({ params }) => params.ext);
  expect(uploadedTypes).toEqual(['jpg', 'mp4', 'mp4']);

  simulation.calls = [];
  upload.discard();
  await settled();
  expect(simulation.callsOf('files.remove')).toEqual([['file:///a.mp4'], ['file:///a.jpg']]);
});

it.each([
  ['an online venue', 6, 2, 0, 'HomeTab'],
  ['a venue that has chosen the investment', 0, 2, 0, 'StadiumProgress'],
  ['any other venue', 0, 1, 1, 'StadiumInfoSettingAIInvestProgress'],
])(
  '%s has signed the investment once the servers have the video',
  async (_, online_status, ways, updates, route) => {
    stadium.setInfo({ id: 102, apply_id: 702, apply_status: 2, name: '城东羽毛球俱乐部', online_status });
    applyJoin.syncData({
      cooperate_sign_ways: ways,
      principal_name: '王建国',
      legal_representative: '王建国',
    });
    expect(investmentStatement()).toMatch(/^本人“王建国”，是城东羽毛球俱乐部场馆的法定代表人，我已审阅/);
    const video = { url: '/a.mp4', thumb: '/a.jpg', duration: 12 };
    const openedScreens = () => [...navigate.mock.calls, ...navigatePure.mock.calls].map(([name]) => name);
    sandbox().reply('project/confirm', { code: 400, message: '视频不清晰' }, { code: 200 });
    await expect(signInvestment(video)).rejects.toMatchObject({ message: '视频不清晰' });
    expect(openedScreens()).toEqual([]);
    sandbox().reply('stadium-online-progress/info', { code: 500 });
    await signInvestment(video);
    expect([openedScreens(), currentToast()]).toEqual([[route], '保存成功']);
    expect(sandbox().sent('stadium-enter-apply/update-cooperate-sign-ways')).toHaveLength(updates);
    expect(Number(applyJoin.data.cooperate_sign_ways)).toBe(2);
  },
);

it('a signing changes nothing at a venue that was chosen meanwhile', async () => {
  stadium.setInfo({ id: 102, apply_id: 702 });
  sandbox().reply('project/confirm', { code: 200 });
  const release = sandbox().holdReplies('stadium-online-progress/info');
  const signing = signInvestment({ url: '/a.mp4', thumb: '/a.jpg', duration: 12 });
  await waitUntil(() => sandbox().sent('stadium-online-progress/info').length);
  stadium.setInfo({ id: 101 });
  release();
  await expect(signing).rejects.toMatchObject({ stale: true });
  expect(sandbox().sent('stadium-online-progress/stadium-signing-status')).toEqual([]);
});
