import { resetPlatform, simulation } from 'kovan-platform/testing';
import { isRefusal } from './apiResult';
import { Failure } from './failure';
import { auth, pay } from './wechat';

beforeEach(resetPlatform);
afterEach(() => jest.useRealTimers());

it.each([
  ['the manager cancels', 'cancel', true, '支付失败', true],
  ['WeChat reports a fault', 'fail', true, '支付异常', false],
  ['WeChat is not installed', 'fail', false, '没有安装微信软件，请您安装微信之后再试', true],
] as const)(
  'a payment fails with the right message when %s',
  async (_, outcome, isInstalled, message, refused) => {
    simulation.answer('wechat.pay', outcome);
    simulation.answer('wechat.isInstalled', 'succeed', isInstalled);
    const failure = Failure.from(await pay({}).catch((cause) => cause));
    expect([failure.message, isRefusal(failure)]).toEqual([message, refused]);
  },
);

it('asks for an update of the app, not for WeChat, if the app was built without WeChat', async () => {
  const errStr = '当前安装的应用不支持“微信”，请更新应用后再试';
  for (const name of ['wechat.pay', 'wechat.isInstalled'])
    simulation.answer(name, 'fail', { errStr, errCode: -1, code: -1 });
  const failure = Failure.from(await pay({}).catch((cause) => cause));
  expect([failure.message, isRefusal(failure)]).toEqual([errStr, true]);
});

it.each([
  ['pay', () => pay({}), ['支付异常', false]],
  ['auth', auth, ['登录失败', true]],
] as const)(
  '%s waits as long as WeChat is open, and fails some seconds after the user has returned without a result',
  async (name, callWechat, end) => {
    jest.useFakeTimers();
    const onFailure = jest.fn();
    simulation.answer(`wechat.${name}`, 'succeed', new Promise(() => {}));
    callWechat().catch((cause) => onFailure(cause.message, isRefusal(cause)));
    const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
    await pass(600);
    simulation.emit('device.foreground');
    await pass(2);
    // The user returns to WeChat once more.
    simulation.emit('device.background');
    await pass(600);
    simulation.emit('device.foreground');
    await pass(2);
    expect(onFailure).not.toHaveBeenCalled();
    await pass(10);
    expect(onFailure.mock.calls).toEqual([end]);
  },
);
