import { carrierLogin } from 'kovan-platform/carrierLogin';
import { contacts } from 'kovan-platform/contacts';
import { device } from 'kovan-platform/device';
import { isCancelled } from 'kovan-platform/error';
import { pressBack, resetPlatform, simulation } from 'kovan-platform/testing';
import { wechat } from 'kovan-platform/wechat';

beforeEach(resetPlatform);

test('a vendor call ends as it was prepared and is kept', async () => {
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

test('nothing is played for real servers', async () => {
  process.env.EXPO_PUBLIC_SETTINGS = '{"environments":{"正式":{"api":"https://api.example/"}}}';
  try {
    await expect(contacts.read()).rejects.toMatchObject({ isUnsupported: true });
  } finally {
    delete process.env.EXPO_PUBLIC_SETTINGS;
  }
});

test('the carrier answers by its events', async () => {
  const answers = new Promise((resolve) => {
    carrierLogin.listen('onRequestTokenFail', resolve);
  });
  simulation.answer('carrierLogin.requestToken', 'fail');
  await carrierLogin.requestToken({});
  expect(await answers).toMatchObject({ errorCode: -20205 });
});

test('a press of back goes to the last one who listens, until somebody takes it', () => {
  const asked: string[] = [];
  const listen = (name: string, takes: boolean) =>
    device.onBack(() => {
      asked.push(name);
      return takes;
    });
  listen('screen', true);
  listen('list', true);
  const stop = listen('dialog', false);
  expect(pressBack()).toBe(true);
  stop();
  expect(pressBack()).toBe(true);
  expect(asked).toEqual(['dialog', 'list', 'list']);
});
