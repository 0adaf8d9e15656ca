import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setClock } from 'kovan-util/clock';
import { digest } from 'kovan-util/digest';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../sandbox/testing';
import { countdownOf } from './countdown';

const sandbox = useSandbox();
let openedScreens: string[];

const screens = [
  'HomeTab',
  'Login',
  'LoginWithDemoFetchInviteCode',
  'Realname',
  'UpdateMobileBindNew',
  'UpdateMobileCheckType',
  'UpdateMobileSuccess',
];

beforeEach(() => {
  openedScreens = [];
  setRouteRegistry(Object.fromEntries(screens.map((name) => [name, { screen: () => null }])));
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [] }),
    dispatch: (action) => {
      const { payload } = action as { payload: any };
      openedScreens.push(payload.name ?? payload.routes?.[0].name);
    },
  };
  assembleStores();
});

const last = (path: string) => sandbox().sent(path).at(-1)?.params;

describe('the countdown between two SMS codes', () => {
  beforeEach(() => {
    jest.useFakeTimers({ now: new Date('2024-05-01T08:00+08:00') });
    setClock(() => Date.now());
  });
  afterEach(() => jest.useRealTimers());

  test('counts from 59 to 0 and ends after a minute, even if the phone was asleep', () => {
    const countdown = countdownOf('login');
    countdown.start();
    expect(countdown.time).toBe(59);
    jest.advanceTimersByTime(20_000);
    expect([countdownOf('login').time, countdownOf('updatePassword').running]).toEqual([39, false]);
    jest.advanceTimersByTime(39_000);
    expect([countdown.time, countdown.running]).toEqual([0, true]);
    jest.advanceTimersByTime(1000);
    expect([countdown.time, countdown.running]).toEqual([60, false]);

    countdown.start();
    jest.setSystemTime(Date.now() + 300_000);
    jest.advanceTimersByTime(1000);
    expect(countdown.running).toBe(false);
  });

  test('continues with the remaining seconds when the clock is set back', () => {
    const countdown = countdownOf('login');
    countdown.start();
    jest.advanceTimersByTime(20_000);
    jest.setSystemTime(Date.now() - 900_000);
    jest.advanceTimersByTime(39_000);
    expect([countdown.time, countdown.running]).toEqual([0, true]);
    jest.advanceTimersByTime(1000);
    expect(countdown.running).toBe(false);
  });
});

test('an SMS code can be requested once a minute, but again at once after a rejected request', async () => {
  const { sms } = rootStore;
  await expect(sms.sendSms('')).rejects.toThrow('请输入手机号');
  await expect(sms.sendSms('138')).rejects.toThrow('手机号错误');
  sandbox().reply('sms/send', { code: 400, message: '发送太频繁' }, { code: 200 });
  await expect(sms.sendSms('138 0000 0001')).rejects.toThrow('发送太频繁');
  expect(sms.canSend).toBe(true);
  await sms.sendSms('138 0000 0001');
  await sms.sendSms('138 0000 0001');
  expect(sandbox().sent('sms/send')).toHaveLength(2);
  expect([sms.canSend, sms.time, last('sms/send')?.mobile]).toEqual([false, 59, '13800000001']);
});

describe('changing the mobile number', () => {
  test('offers only the identity checks that both the server and the phone support', async () => {
    const { updateMobile, wechat } = rootStore;
    signInAs(sandbox(), 2);
    await updateMobile.setMobileWithVerifyWays('13800000002', true);
    expect(openedScreens).toEqual(['UpdateMobileCheckType']);
    expect(updateMobile.data).toMatchObject({ wechat_visible: false, realname_visible: true });
    wechat.installed = true;
    await updateMobile.fetchVerifyWays(false);
    expect(updateMobile.data).toMatchObject({ wechat_visible: true, old_mobile: '138 0000 0002' });

    sandbox().reply('mobile-change-record/verify-ways', { code: 400, message: '该手机号未注册' });
    await expect(updateMobile.setMobileWithVerifyWays('13900000000')).rejects.toThrow();
    expect([currentToast(), openedScreens.length]).toEqual(['该手机号未注册', 1]);
  });

  test("a wrong SMS code doesn't undo the identity check, and the next code changes the number", async () => {
    const { updateMobile, user } = rootStore;
    const { data } = updateMobile;
    signInAs(sandbox(), 2);
    Object.assign(data, { old_mobile: '138 0000 0002', old_mobile_sms_code: '123456' });
    await updateMobile.verifyBindOldMobile();
    const { verify_id } = data;
    Object.assign(data, { new_mobile: '138 0000 0009', new_mobile_sms_code: '1' });
    await expect(updateMobile.updateMobile()).rejects.toThrow('验证码错误');
    expect([data.verify_id, openedScreens]).toEqual([verify_id, ['UpdateMobileBindNew']]);
    data.new_mobile_sms_code = '123456';
    sandbox().reply('mobile-change-record/handle', { code: 400, message: '操作超时，请重新验证' });
    await expect(updateMobile.updateMobile()).rejects.toThrow('操作超时，请重新验证');
    sandbox().reply('mobile-change-record/handle');
    data.new_mobile_sms_code = '2';
    await expect(updateMobile.updateMobile()).rejects.toThrow('验证码错误');
    data.new_mobile_sms_code = '123456';
    data.accepted = '';
    sandbox().reply('mobile-change-record/new-mobile-verify', { code: 200, data: false });
    expect(await updateMobile.verifyNewMobile()).toBe(false);
    data.accepted = '';
    await updateMobile.updateMobile();
    expect(openedScreens.at(-1)).toBe('UpdateMobileSuccess');
    expect(sandbox().world.users[1].mobile).toBe('13800000009');

    expect(updateMobile.success_btn_text).toBe('完成');
    data.realname_visible = true;
    expect(updateMobile.success_btn_text).toBe('去实名认证');
    updateMobile.navigateSuccess();
    expect(openedScreens.at(-1)).toBe('Realname');
    user.setInfo();
    expect(updateMobile.success_btn_text).toBe('去登录');
    updateMobile.navigateSuccess();
    expect(openedScreens.at(-1)).toBe('Login');
  });

  test.each([
    ['verifyBindOldMobile', 'mobile-change-record/mobile', undefined, '13800000002'],
    ['updateMobile', 'mobile-change-record/handle', '手机号修改成功', '13800000009'],
    ['applyLogOff', 'user/logoff-apply', '注销申请已提交', '13800000002'],
  ] as const)(
    '%s replaces no other screen if its own is left before the response arrives',
    async (action, path, text, mobile) => {
      const { stadium, updateMobile, user } = rootStore;
      signInAs(sandbox(), 2);
      user.setAttr('mobile')('13800000002');
      stadium.setInfo({ id: 103 });
      Object.assign(updateMobile.data, {
        old_mobile: '138 0000 0002',
        old_mobile_sms_code: '123456',
        new_mobile: '138 0000 0009',
        new_mobile_sms_code: '123456',
      });
      await updateMobile.verifyBindOldMobile();
      openedScreens = [];

      showScreens('HomeTab', 'Step');
      const release = sandbox().holdReplies(path);
      const done = updateMobile[action]();
      await settled();
      showScreens('HomeTab');
      release();
      await expect(done).rejects.toMatchObject({ stale: true });
      await settled();
      expect([openedScreens, currentToast(), user.info.mobile]).toEqual([[], text, mobile]);
    },
  );

  test.each(['stays', 'leaves'])(
    'closing the account signs the user out, whether the user stays or leaves: %s',
    async (then) => {
      const { nav, updateMobile, user } = rootStore;
      signInAs(sandbox(), 2);
      sandbox().reply('user/unregister', { code: 200, data: 'closed' });
      const release = sandbox().holdReplies('user/unregister');
      const closed = updateMobile.logOff().catch(({ stale }) => stale);
      await settled();
      if (then === 'leaves') nav.setRootState({ routes: [{ name: 'Step', key: 'another' }] });
      release();
      expect(await closed).toBe(then === 'leaves' ? true : 'closed');
      await settled();
      expect([user.isLogin(), openedScreens]).toEqual([false, ['Login']]);
    },
  );

  test('a cancelled WeChat sign-in shows a message and opens no screen', async () => {
    simulation.answer('wechat.auth', 'cancel', { errStr: '用户已取消' });
    await expect(rootStore.updateMobile.verifyBindWechat()).rejects.toThrow();
    expect([currentToast(), openedScreens]).toEqual(['用户已取消', []]);
  });
});

test('a new password is sent only once, and as a digest', async () => {
  const { authUpdatePassword: store, stadiumManager } = rootStore;
  signInAs(sandbox(), 1);
  stadiumManager.setInfo({ mobile: '13800000001' });
  for (const [fields, text] of [
    [{}, '请输入验证码'],
    [{ smsCode: '123456' }, '请输入新密码'],
    [{ newPassword: 'new-secret' }, '两次密码不一致'],
  ] as const) {
    Object.assign(store.data, fields);
    await expect(store.submit()).rejects.toThrow(text);
  }
  store.data.confirmNewPassword = 'new-secret';
  const first = store.submit();
  await expect(store.submit()).rejects.toThrow('正在处理中');
  await first;
  expect(currentToast()).toBe('密码更新成功');
  expect(store.data).toEqual({ mobile: '', smsCode: '', newPassword: '', confirmNewPassword: '' });
  expect(sandbox().sent('stadium-user/reset-password')).toHaveLength(1);
  expect(last('stadium-user/reset-password')?.password).toBe(digest('new-secret'));
});

test('feedback is sent with its pictures in order, and its replies are loaded', async () => {
  const { feedback, feedbackDetail } = rootStore;
  signInAs(sandbox(), 1);
  await expect(feedback.submit()).rejects.toThrow('请选择问题类型');
  feedback.data.category_id = 1;
  feedback.data.content = ' \n ';
  await expect(feedback.submit()).rejects.toThrow('请输入问题描述或上传图片');
  for (const path of ['/a.jpg', '/x.jpg', '/b.jpg']) feedback.addFile(path);
  feedback.removeFile(1);
  await feedback.submit();
  expect(last('work-order/add')).toMatchObject({
    attachment: '/a.jpg,/b.jpg',
    stadium_id: '0',
    category_id: '1',
  });
  expect([feedback.route_name, feedback.data.files]).toEqual(['FeedbackList', []]);
  sandbox().reply('work-order/info', { code: 200, data: { id: 6 } }, { code: 500 });
  await feedback.fetchInfo(6);
  await feedback.fetchInfo(5);
  expect(feedbackDetail.info).toMatchObject({ id: 6, attachmentList: [] });

  feedbackDetail.setInfo({ id: 7, attachment: '/a.jpg,/b.jpg', comments: [{ attachments: '' }] });
  expect(feedbackDetail.info.attachmentList).toHaveLength(2);
  expect(feedbackDetail.info.comments?.[0].attachmentList).toEqual([]);
  sandbox().reply('work-order/attachcomment', () => null);
  sandbox().reply('work-order/comments', () => [{ content: '收到', attachments: '/c.jpg' }]);
  feedbackDetail.data.content = '谢谢';
  await feedbackDetail.submit();
  await waitUntil(() => sandbox().sent('work-order/comments').length);
  await settled();
  expect(last('work-order/attachcomment')).toMatchObject({ subject_id: '7', content: '谢谢' });
  expect(feedbackDetail.info.comments).toMatchObject([{ content: '收到' }]);
});

test('a reply stays with its work order, sent or not, even if another one is opened', async () => {
  const { feedbackDetail } = rootStore;
  signInAs(sandbox(), 1);
  sandbox().reply('work-order/attachcomment', () => null);
  sandbox().reply('work-order/comments', () => [{ content: '谢谢' }]);
  const release = sandbox().holdReplies('work-order/attachcomment');
  const shownDrafts: string[] = [];
  const open = (id: number) => {
    feedbackDetail.setInfo({ id });
    shownDrafts.push(feedbackDetail.data.content);
  };
  open(7);
  const { info: firstOrder } = feedbackDetail;
  feedbackDetail.data.content = '谢谢';
  const sent = ignoreFailure(feedbackDetail.submit());
  const isBusy = feedbackDetail.isSending;
  open(8);
  expect([isBusy, feedbackDetail.isSending]).toEqual([true, false]);
  feedbackDetail.data.content = '还没写完';
  release();
  await sent;
  await waitUntil(() => firstOrder.comments?.length);
  expect([firstOrder, feedbackDetail.info]).toMatchObject([
    { comments: [{ content: '谢谢' }] },
    { comments: [] },
  ]);
  open(8);
  open(7);
  open(8);
  expect(last('work-order/attachcomment')).toMatchObject({ subject_id: '7', content: '谢谢' });
  expect(shownDrafts).toEqual(['', '', '还没写完', '', '还没写完']);
  feedbackDetail.resetUser();
  open(8);
  expect(shownDrafts.at(-1)).toBe('');
});

describe('the demo venue', () => {
  test.each([
    [0, '未申请', ['LoginWithDemoFetchInviteCode']],
    [1, '审核中，请耐心等待', []],
    [2, undefined, []],
  ])('gives a request for the invitation code in state %i the error %s', async (state, failure, opened) => {
    signInAs(sandbox(), 1);
    sandbox().reply('stadium-manager/invite', () => state);
    const text = await rootStore.applyLogin.requestCode().catch(({ message }) => message);
    expect([text, openedScreens]).toEqual([failure, opened]);
    if (!failure) expect(currentToast()).toBe('“邀请码”已发送');
  });

  test('keeps the current sign-in after a wrong invitation code, and replaces it after the right one', async () => {
    const { applyLogin, user } = rootStore;
    signInAs(sandbox(), 1);
    Object.assign(applyLogin.data, { mobile: '138 0000 0001', code: '0000' });
    await expect(applyLogin.submit()).rejects.toThrow('邀请码错误');
    expect([applyLogin.token, applyLogin.data.code]).toEqual(['', '0000']);
    rootStore.stadium.setInfo({ id: 101 });
    Object.assign(applyLogin.data, { mobile: '138 0000 0002', code: ' 8888' });
    await applyLogin.submit();
    expect(last('stadium-user/login-by-invitecode')).toMatchObject({
      mobile: '13800000002',
      invite_code: '8888',
    });
    expect([user.invite_status, applyLogin.data.code]).toEqual([2, '']);
    expect([applyLogin.token, Boolean(applyLogin.token)]).toEqual([rootStore.auth.token, true]);
    await waitUntil(() => openedScreens.length);
    expect(openedScreens).toEqual(['HomeTab']);
    expect([user.info.mobile, rootStore.stadium.info.id]).toEqual(['13800000002', 103]);
    expect(
      sandbox()
        .sent()
        .filter(({ params }) => params.stadium_id === '101'),
    ).toEqual([]);
  });
});
