import { secrets } from 'kovan-platform/secrets';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { apiClient } from 'kovan-util/api';
import { digest } from 'kovan-util/digest';
import { setIsMaster } from 'kovan-util/requestParams';
import { storage } from 'kovan-util/storage';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { timers } from '@/stores/core/timers';
import { currentToast, settled, useSandbox, waitUntil } from '../../../sandbox/testing';

const sandbox = useSandbox();
const navigationActions: { type: string; payload: any }[] = [];

/** Restarts the app: keeps what is stored on the phone, and has no screen open yet. */
function start() {
  timers.cancelAll();
  storage.forget();
  apiClient.setToken('');
  setIsMaster(1);
  navigationActions.length = 0;
  assembleStores();
}

const screen = () => null;

beforeEach(() => {
  setRouteRegistry({ Login: { screen }, WechatLoginBind: { screen }, SwitchRole: { screen } });
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [] }),
    dispatch: (action) => void navigationActions.push(action as (typeof navigationActions)[number]),
  };
  start();
});

const createInput = () => ({ focus: jest.fn() });

const routes = () => navigationActions.map(({ payload }) => payload.name ?? payload.routes[0].name);

function type(fields: object) {
  Object.assign(rootStore.auth.data, { mobile: '138 0000 0001', smsCode: '123456', agree: true }, fields);
}

async function signIn(fields = {}) {
  type(fields);
  await rootStore.auth.login();
  await settled();
}

test.each([
  [0, { mobile: '', agree: false }, '请输入手机号', 'mobile'],
  [0, { mobile: '12800 00' }, '手机号格式错误', 'mobile'],
  [0, { smsCode: '', password: 'x' }, '请输入验证码', 'code'],
  [1, { smsCode: 'x', password: '' }, '请输入密码', 'password'],
  [0, { agree: false }, '您还未同意平台协议', undefined],
])('sign-in mode %i with %j is refused: %s', async (mode, fields, text, focused) => {
  const inputs = { mobile: createInput(), code: createInput(), password: createInput() };
  rootStore.auth.mode = mode;
  type(fields);
  await expect(rootStore.auth.login(inputs.mobile, inputs.code, inputs.password)).rejects.toThrow(text);
  expect(currentToast()).toBe(text);
  const touched = Object.entries(inputs).filter(([, { focus }]) => focus.mock.calls.length);
  expect(touched.map(([name]) => name)).toEqual(focused ? [focused] : []);
  expect(sandbox().sent()).toEqual([]);
});

test('a second tap during the sign-in sends no second request', async () => {
  const release = sandbox().holdReplies('stadium-user/login-by-mobile');
  type({});
  rootStore.auth.login();
  await expect(rootStore.auth.login()).rejects.toThrow('正在登录中');
  release();
  await settled();
  const [sent, ...more] = sandbox().sent('stadium-user/login-by-mobile');
  expect(more).toEqual([]);
  expect(sent).toMatchObject({ authorization: '', params: { mobile: '13800000001', is_master: '1' } });
  expect(rootStore.user.info.username).toBe('王馆长');
  expect(sandbox().sent('user-action/add')[0].params.name).toBe('LOGIN');
});

test('staff sign in with the digest of their password, and stay signed in after a restart', async () => {
  rootStore.auth.toggleIsMaster();
  rootStore.auth.switchMode();
  await signIn({ mobile: '138 0000 0003', password: 'kovan123' });
  expect(sandbox().sent('stadium-user/login')[0].params).toMatchObject({
    password: digest('kovan123'),
    is_master: '0',
  });
  start();
  expect(rootStore.auth.is_master).toBe(true);
  await rootStore.auth.check();
  expect(rootStore.auth.is_master).toBe(false);
  expect(rootStore.user.info.username).toBe('小陈');
  expect(sandbox().sent('stadium-manager/info')).toEqual([]);
  expect(await rootStore.storage.getNumber('AppOpenTimes')).toBe(2);
  const accountTypes = sandbox()
    .sent()
    .map(({ params }) => params.is_master);
  expect(new Set(accountTypes)).toEqual(new Set(['0']));
});

test('loads the user and the manager in parallel at start, and retries after a lost response', async () => {
  await signIn();
  start();
  const countRequests = (path: string) => sandbox().sent(path).length;
  const before = countRequests('stadium-manager/info');
  const release = sandbox().holdReplies('stadium-user/info');
  sandbox().loseReply('stadium-manager/info');
  const checked = rootStore.auth.check();
  await settled();
  expect(countRequests('stadium-manager/info')).toBe(before + 2);
  release();
  await checked;
  expect(countRequests('stadium-manager/info')).toBe(before + 2);
  expect(rootStore.stadiumManager.token).not.toBe('');
});

test('a wrong code signs nobody in and keeps the form', async () => {
  await signIn({ smsCode: '000000' });
  expect(currentToast()).toBe('验证码错误');
  expect(rootStore.auth.data.mobile).toBe('138 0000 0001');
  expect(rootStore.user.isLogin()).toBe(false);
  expect(navigationActions).toEqual([]);
});

test.each(['stadium-user/info', 'stadium-manager/info'])(
  'when %s fails the app stays on the sign-in screen, signed out',
  async (path) => {
    sandbox().reply(path, { code: 500, message: '服务器忙' });
    const resetSpy = jest.spyOn(rootStore.auth, 'reset');
    await signIn();
    expect(currentToast()).toBe('服务器忙');
    // The form has to keep its data, as the next code is entered there.
    expect(resetSpy).not.toHaveBeenCalled();
    expect([rootStore.user.isLogin(), apiClient.getToken(), await secrets.get('USERTOKEN')]).toEqual([
      false,
      '',
      null,
    ]);
    expect(navigationActions).toEqual([]);
  },
);

test('a start with an incomplete stored sign-in deletes it and sends no request', async () => {
  await secrets.set('USERTOKEN', 'left over');
  await expect(rootStore.auth.check()).rejects.toThrow('failed');
  expect(await secrets.get('USERTOKEN')).toBeNull();
  expect(sandbox().sent()).toEqual([]);
});

test.each([
  ['a network error', new TypeError('Failed to fetch'), true],
  ['a server error', { code: 502, message: '服务器繁忙' }, true],
  ['a rejected token', { code: 401, message: '请重新登录' }, false],
])(
  'a start that fails with %s keeps the stored sign-in, unless the servers rejected it (case %#)',
  async (_, reply, isKept) => {
    await signIn();
    start();
    const { auth, user, nav } = rootStore;
    sandbox().reply('stadium-user/info', reply);
    await expect(auth.check()).rejects.toThrow();
    expect([user.isLogin(), apiClient.getToken()]).toEqual([false, '']);
    expect([await secrets.get('USERTOKEN'), await storage.get('USERINFO')].map(Boolean)).toEqual([
      isKept,
      isKept,
    ]);
    // Without the sign-in, the phone must no longer receive the user's messages.
    expect(simulation.callsOf('push.removeAlias')).toEqual(isKept ? [] : [['prod_1']]);

    // The network returns while an agreement is being read.
    nav.setRootState({ routes: [{ name: 'Login' }, { name: 'Web' }] });
    sandbox().reply('stadium-user/info');
    auth.resume();
    nav.setRootState({ routes: [{ name: 'Login' }] });
    await settled();
    expect([user.isLogin(), routes()]).toEqual([isKept, isKept ? ['SwitchRole'] : []]);
  },
);

const failSignInCheck = async () => {
  sandbox().reply('stadium-user/info', new TypeError('Failed to fetch'));
  await expect(rootStore.auth.check()).rejects.toThrow();
  sandbox().reply('stadium-user/info');
};

test.each([
  ['checked', failSignInCheck],
  [
    'checked, even after a refused attempt',
    async () => {
      await failSignInCheck();
      sandbox().reply('stadium-user/info', { code: 400, message: '账号已停用' });
      await signIn({ mobile: '138 0000 0002' });
      sandbox().reply('stadium-user/info');
    },
  ],
  ['stored', () => secrets.remove('USERTOKEN')],
])('the next user of a phone gets no messages for a user whose sign-in could not be %s', async (_, lose) => {
  await signIn();
  start();
  await lose();
  await signIn({ mobile: '138 0000 0002' });
  expect(rootStore.user.info.username).toBe('李馆长');
  expect(simulation.callsOf('push.removeAlias')).toEqual([['prod_1']]);
});

test('updating from a version that stored the sign-in elsewhere signs nobody out', async () => {
  await signIn();
  const token = apiClient.getToken();
  const stored = () => Promise.all([secrets.get('USERTOKEN'), storage.get('USERTOKEN')]);
  await secrets.remove('USERTOKEN');
  await storage.set('USERTOKEN', token);
  for (const outcome of ['fail', 'succeed'] as const) {
    simulation.answer('secrets.set', outcome);
    start();
    await rootStore.auth.check();
    expect(apiClient.getToken()).toBe(token);
  }
  expect(await stored()).toEqual([token, null]);

  await storage.set('USERTOKEN', 'of a former person');
  start();
  await rootStore.auth.check();
  expect([apiClient.getToken(), ...(await stored())]).toEqual([token, token, null]);
  await storage.set('USERTOKEN', 'of a former person');
  await rootStore.user.logout();
  expect(await stored()).toEqual([null, null]);
});

describe('when the server ends the sign-in', () => {
  const signedOutReply = { code: 403, message: '账号已在其他设备登录' };

  test('shows one dialog, and sends no more requests with the old token', async () => {
    await signIn();
    const { alert, user, config, setting } = rootStore;
    const old = apiClient.getToken();
    for (const path of ['config/settings', 'stadium-user/get-config']) sandbox().reply(path, signedOutReply);
    const open = jest.spyOn(alert, 'tapLogout');
    config.fetchConfigSetting().catch(() => {});
    setting.fetchBillNoticeEnable().catch(() => {});
    await settled();
    expect(open).toHaveBeenCalledTimes(1);
    expect(alert.config.state).toBe(true);

    const before = sandbox().sent().length;
    alert.tapAlert();
    alert.tapAlert();
    await waitUntil(() => !user.isLogin());
    await delay(400);
    expect(routes().at(-1)).toBe('Login');
    expect(user.isLogin()).toBe(false);
    expect([await secrets.get('USERTOKEN'), await storage.get('USERINFO')]).toEqual([null, null]);
    const later = sandbox().sent().slice(before);
    expect(later.filter(({ authorization }) => authorization.includes(old))).toEqual([]);
  });

  test('closes the camera view, which would cover the message about it', async () => {
    await signIn();
    const { alert, stadium, user, video } = rootStore;
    await stadium.fetchStadiumInfo(101);
    await video.launchEntryView(true, { isDoor: true });
    sandbox().reply('local/gate-open', signedOutReply);
    simulation.emit('cameraView.openDoor');
    await settled();
    expect(alert.config.title).toBe(signedOutReply.message);
    expect(simulation.callsOf('cameraView.close')).toHaveLength(1);
    alert.tapAlert();
    await waitUntil(() => !user.isLogin());
  });

  test('no other dialog replaces the message about it, and the back key signs out too', async () => {
    sandbox().reply('stadium/list', signedOutReply);
    await signIn();
    const { alert, user } = rootStore;
    expect([alert.config.state, alert.config.title]).toEqual([true, signedOutReply.message]);
    alert.tapCancel();
    await waitUntil(() => !user.isLogin());
    expect([routes().at(-1), alert.config.state]).toEqual(['Login', false]);
  });
});

test('the next user of the phone sees no data of the previous one', async () => {
  rootStore.auth.toggleIsMaster();
  await signIn({ mobile: '138 0000 0003' });
  await rootStore.permission.fetchList(101);
  const { auth, user, permission, updateMobile, feedback, wechat } = rootStore;
  expect(permission.has('stadium-addbill')).toBe(true);
  updateMobile.data.idcard = '110101199003078515';
  feedback.data.content = '还没写完';
  wechat.setInfo({ openid: 'former' });
  auth.data.password = 'kovan123';
  const release = sandbox().holdReplies('stadium-user/permissions');
  const late = permission.fetchList(102);

  await user.logout();
  expect([user.info, user.invite_status, auth.token, auth.data.mobile, auth.data.password]).toEqual([
    {},
    -1,
    '',
    '',
    '',
  ]);
  expect([updateMobile.data.idcard, feedback.data.content, wechat.info]).toEqual(['', '', {}]);

  auth.toggleIsMaster();
  await signIn({ mobile: '138 0000 0002' });
  release();
  await late;
  expect([...permission.permission]).toEqual([]);
  expect(user.info.username).toBe('李馆长');
});

test('signing in while a user without a venue is still signed in, as a link allows, leaves no data of that user', async () => {
  await signIn({ mobile: '138 0000 0006' });
  const { user, updateMobile } = rootStore;
  updateMobile.data.idcard = '110101199003078515';
  await signIn({ mobile: '138 0000 0002' });
  expect([user.info.username, updateMobile.data.idcard]).toEqual(['李馆长', '']);
});

test('a WeChat identity without an account is bound once, and signs in by itself from then on', async () => {
  const { auth, wechat, user } = rootStore;
  await expect(auth.wechatLogin()).rejects.toThrow('您还未同意平台协议');
  auth.data.agree = true;
  await auth.wechatLogin();
  expect(routes()).toEqual(['WechatLoginBind']);
  await expect(auth.wechatBind({ mobile: '138 0000', sms_code: '' })).rejects.toThrow('手机号格式错误');
  await expect(auth.wechatBind({ mobile: '138 0000 0001', sms_code: '1' })).rejects.toThrow('验证码错误');
  await auth.wechatBind({ mobile: '138 0000 0001', sms_code: '123456' });
  expect(sandbox().sent('stadium-user/bind-mobile')[1].params.openid).toBe('sandbox-openid');
  expect(user.info.username).toBe('王馆长');
  await user.logout();
  auth.data.agree = true;
  await auth.wechatLogin();
  expect(user.info.username).toBe('王馆长');

  simulation.answer('wechat.auth', 'succeed', { errCode: 0, code: [...wechat.codes.keys()][0] });
  const requestsBefore = sandbox().sent('stadium-user/login-weixin').length;
  expect(await wechat.login()).toBeUndefined();
  expect(sandbox().sent('stadium-user/login-weixin')).toHaveLength(requestsBefore);
});

test('a WeChat authorisation that arrives after the sign-out binds no account', async () => {
  let agree = (_: object) => {};
  simulation.answer('wechat.auth', 'succeed', new Promise((resolve) => (agree = resolve)));
  await signIn();
  const bound = rootStore.wechat.bindWithLogin();
  await rootStore.user.logout();
  await signIn({ mobile: '138 0000 0002' });
  const before = sandbox().sent().length;
  agree({ errCode: 0, code: 'former' });
  await expect(bound).rejects.toMatchObject({ stale: true });
  expect([sandbox().sent().slice(before), rootStore.wechat.info]).toEqual([[], {}]);
});

describe('one-key sign-in', () => {
  beforeEach(() => simulation.answer('carrierLogin.requestToken', 'succeed'));

  async function tapOneKeySignIn() {
    rootStore.localMobileLogin.initToken();
    expect(await rootStore.localMobileLogin.startWithAuthPage()).toBe(true);
  }

  test('a tap before the carrier is ready opens its page as soon as it is', async () => {
    await tapOneKeySignIn();
    await waitUntil(() => rootStore.user.isLogin());
    expect(currentToast()).toBe('努力加载中，请稍后');
    expect(simulation.callsOf('carrierLogin.requestToken')).toHaveLength(1);
    expect(rootStore.user.info.username).toBe('王馆长');
    expect(sandbox().sent('stadium-user/once-login')[0].params.mobile).not.toContain('138');
  });

  test('a user who has signed in another way meanwhile stays signed in', async () => {
    let ready = (_: object) => {};
    simulation.answer('carrierLogin.preGetToken', 'succeed', new Promise((resolve) => (ready = resolve)));
    await tapOneKeySignIn();
    await signIn({ mobile: '138 0000 0002' });
    ready({ status: 200 });
    await settled();
    expect(simulation.callsOf('carrierLogin.requestToken')).toEqual([]);

    await rootStore.user.logout();
    const release = sandbox().holdReplies('stadium-user/once-login');
    simulation.answer('carrierLogin.preGetToken', 'succeed');
    await tapOneKeySignIn();
    await waitUntil(() => sandbox().sent('stadium-user/once-login').length);
    await signIn({ mobile: '138 0000 0002' });
    release();
    await settled();
    expect(rootStore.user.info.username).toBe('李馆长');
  });

  test('after a failure on the carrier’s page, the next tap loads a new token', async () => {
    simulation.answer('carrierLogin.requestToken', 'fail');
    await tapOneKeySignIn();
    await settled();
    simulation.answer('carrierLogin.requestToken', 'succeed');
    await tapOneKeySignIn();
    await waitUntil(() => rootStore.user.isLogin());
    expect(simulation.callsOf('carrierLogin.preGetToken')).toHaveLength(2);
  });

  test('if the servers reject the sign-in, the carrier’s page closes and the reason is shown', async () => {
    sandbox().reply('stadium-user/once-login', { code: 400, message: '用户不存在' });
    await tapOneKeySignIn();
    await waitUntil(() => currentToast() === '用户不存在');
    expect(currentToast()).toBe('用户不存在');
    expect(simulation.callsOf('carrierLogin.dismissAuthPage')).toHaveLength(1);
  });

  test.each([
    [{ errorCode: -20202 }, '请确保数据流量开关已开启，然后重试'],
    [{ errorCode: -20301, msg: 'Unable to resolve host x' }, '请确保数据流量开关已开启，然后重试'],
    ['{"errorCode":-20205}', '连接超时'],
    [{ errorCode: -20301 }, undefined],
  ])('the carrier’s error %j shows the toast %s', async (failure, text) => {
    simulation.answer('carrierLogin.preGetToken', 'fail', failure);
    expect(await rootStore.localMobileLogin.startWithAuthPage()).toBe(false);
    expect(currentToast()).toBe(text);
  });
});
