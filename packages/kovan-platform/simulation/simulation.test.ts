import { carrierLogin } from 'kovan-platform/carrierLogin';
import { contacts } from 'kovan-platform/contacts';
import { device } from 'kovan-platform/device';
import { isCancelled } from 'kovan-platform/error';
import { pressBack, resetPlatform, simulation } from 'kovan-platform/testing';
import { wechat } from 'kovan-platform/wechat';

beforeEach(resetPlatform);

test('a simulated vendor call ends as prepared, and is recorded', async () => {
  await expect(wechat.pay({ prepayid: 'a' })).resolves.toEqual({ errCode: 0 });
  simulation.answer('wechat.pay', 'cancel');
  const cancel = await wechat.pay({ prepayid: 'b' }).catch((cause) => cause);
  expect(cancel).toMatchObject({ code: -2 });
  expect(isCancelled(cancel)).toBe(true);
  simulation.answer('wechat.pay', 'fail');
  const failure = await wechat.pay({ prepayid: 'c' }).catch((cause) => cause);
  expect(failure).toMatchObject({ code: -1 });
  expect(isCancelled(failure)).toBe(false);
  expect(simulation.callsOf('wechat.pay')).toEqual([
    [{ prepayid: 'a' }],
    [{ prepayid: 'b' }],
    [{ prepayid: 'c' }],
  ]);
});

test('nothing is simulated if the app uses real servers', async () => {
  process.env.EXPO_PUBLIC_SETTINGS = '{"environments":{"正式":{"api":"https://api.example/"}}}';
  try {
    await expect(contacts.read()).rejects.toMatchObject({ isUnsupported: true });
  } finally {
    delete process.env.EXPO_PUBLIC_SETTINGS;
  }
});

test('the result of a carrier login arrives as an event', async () => {
  const answers = new Promise((resolve) => {
    carrierLogin.listen('onRequestTokenFail', resolve);
  });
  simulation.answer('carrierLogin.requestToken', 'fail');
  await carrierLogin.requestToken({});
  expect(await answers).toMatchObject({ errorCode: -20205 });
});

test('the back key calls the newest handler first, and stops at the first one that handles it', () => {
  const called: string[] = [];
  const listen = (name: string, handles: boolean) =>
    device.onBack(() => {
      called.push(name);
      return handles;
    });
  listen('screen', true);
  listen('list', true);
  const stop = listen('dialog', false);
  expect(pressBack()).toBe(true);
  stop();
  expect(pressBack()).toBe(true);
  expect(called).toEqual(['dialog', 'list', 'list']);
});
