import { resetPlatform, simulation } from 'kovan-platform/testing';
import { isRefusal } from './apiResult';
import { Failure } from './failure';
import { auth, pay } from './wechat';

beforeEach(resetPlatform);
afterEach(() => jest.useRealTimers());

it.each([
  ['the manager cancels', 'cancel', true, '支付失败', true],
  ['WeChat reports a fault', 'fail', true, '支付异常', false],
  ['there is no WeChat', 'fail', false, '没有安装微信软件，请您安装微信之后再试', true],
] as const)('when %s', async (_, outcome, isInstalled, message, refused) => {
  simulation.answer('wechat.pay', outcome);
  simulation.answer('wechat.isInstalled', 'succeed', isInstalled);
  const failure = Failure.from(await pay({}).catch((cause) => cause));
  expect([failure.message, isRefusal(failure)]).toEqual([message, refused]);
});

it('sends nobody for WeChat who has it, but an app that was built without it', async () => {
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
  "%s waits as long as WeChat is open, and then some seconds for an answer that doesn't come",
  async (name, ask, end) => {
    jest.useFakeTimers();
    const ended = jest.fn();
    simulation.answer(`wechat.${name}`, 'succeed', new Promise(() => {}));
    ask().catch((cause) => ended(cause.message, isRefusal(cause)));
    const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
    await pass(600);
    simulation.emit('device.foreground');
    await pass(2);
    // Back to WeChat once more.
    simulation.emit('device.background');
    await pass(600);
    simulation.emit('device.foreground');
    await pass(2);
    expect(ended).not.toHaveBeenCalled();
    await pass(10);
    expect(ended.mock.calls).toEqual([end]);
  },
);
