import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { assembleStores } from '@/app/stores';
import { signedIn, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
afterEach(() => jest.useRealTimers());

async function comeBackWithoutAnswer() {
  const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
  await pass(5);
  simulation.emit('device.background');
  await pass(20);
  simulation.emit('device.foreground');
  await pass(60);
}

test.each(['wechatLogin', 'bindWithLogin'] as const)(
  '%s: whoever comes back from WeChat without an answer can try again',
  async (way) => {
    jest.useFakeTimers();
    const { auth, wechat } = rootStore;
    if (way === 'wechatLogin') auth.data.agree = true;
    else signedIn(sandbox(), 1);
    const press = () => (way === 'wechatLogin' ? auth.wechatLogin() : wechat.bindWithLogin());
    simulation.answer('wechat.auth', 'succeed', new Promise(() => {}));
    press().catch(() => {});
    await comeBackWithoutAnswer();
    expect(toasts.loading).toBeNull();
    press().catch(() => {});
    await jest.advanceTimersByTimeAsync(1000);
    expect(simulation.callsOf('wechat.auth')).toHaveLength(2);
  },
);
