import type { Close, FollowUp } from 'kovan-state/AlertBase';
import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { RechargePlatformStore } from '@/stores/payments/rechargePlatform';
import { currentToast, useSandbox } from '../../sandbox/testing';
import { registerAlerts } from '.';

useSandbox();
registerAlerts();
rootStore.addStore('rechargePlatform', new RechargePlatformStore());

const tick = () => new Promise((resolve) => setTimeout(resolve, 5));
const { alert, alertRepeat, rechargePlatform } = rootStore;
afterEach(() => alert.hide());

describe('a dialog', () => {
  it('resolves to whether it was confirmed, once it has closed', async () => {
    for (const [press, answer] of [
      ['tapConfirm', true],
      ['tapCancel', false],
      ['hide', false],
      ['leave', false],
    ] as const) {
      const outcome = confirm({ title: '确认删除？' }).then((yes) => [yes, alert.config.state]);
      await tick();
      expect(alert.config).toMatchObject({ state: true, title: '确认删除？', confirmText: '确定' });
      alert[press]();
      expect(await outcome).toEqual([answer, false]);
    }
  });

  it('is replaced by the next one, and only the handler of the new one runs, once on a double tap', async () => {
    const [firstHandler, secondHandler] = [jest.fn(), jest.fn()];
    const first = confirm({ title: '1', callback: firstHandler });
    const second = notice({ title: '2', callback: secondHandler });
    expect(await first).toBe(false);
    await tick();
    expect(alert.config).toMatchObject({ title: '2', isAlert: true });
    alert.tapAlert();
    alert.tapAlert();
    expect(await second).toBe(true);
    await tick();
    expect([firstHandler.mock.calls.length, secondHandler.mock.calls.length]).toEqual([0, 1]);
  });

  it('stays open until its handler closes it', async () => {
    let close: Close = () => {};
    const callback = jest.fn((given: Close) => {
      close = given;
    });
    alert.confirm({ callback });
    await tick();
    alert.tapConfirm();
    const next: FollowUp = jest.fn();
    next.unHide = true;
    close(next);
    expect(next).toHaveBeenCalledTimes(1);
    expect(alert.config.state).toBe(true);

    const lateFollowUp = jest.fn();
    alert.confirm({ title: '另一个' });
    await tick();
    close(lateFollowUp);
    expect(lateFollowUp).toHaveBeenCalled();
    expect(alert.config).toMatchObject({ title: '另一个', state: true });
  });

  it('cannot be cancelled if canCancel is false', async () => {
    const cancelCallback = jest.fn();
    alert.confirm({ canCancel: false, cancelCallback });
    await tick();
    alert.toastLoading();
    alert.tapCancel();
    await tick();
    expect(alert.config.state).toBe(true);
    expect(alert.toastLoadingKey).toBe(false);
    expect(cancelCallback).not.toHaveBeenCalled();
  });

  it('cannot be cancelled while its action is running', async () => {
    alert.confirm();
    await tick();
    await alert.blockCancelWhile(async () => alert.tapCancel());
    expect(alert.config.state).toBe(true);
  });

  it('can ask in a second dialog whether to cancel', async () => {
    const cancel = jest.fn();
    alert.tapSinglePlayMatch(undefined, '已找到球友', cancel);
    await tick();
    alert.tapCancel();
    await tick();
    await tick();
    expect(alertRepeat.config).toMatchObject({ state: true, title: '确认取消？' });
    alertRepeat.tapConfirm();
    await tick();
    expect(cancel).toHaveBeenCalledTimes(1);
  });
});

describe("the server's dialog", () => {
  const data = { mode: 1, content: '该时段已有订单，继续保存？', data: { force: 1 } };

  it.each([
    ['two buttons', { code: 302, data }, true, { isAlert: false, title: '提示', confirmText: '确认' }],
    [
      'one button',
      { code: 302, data: { ...data, mode: 0, title: '冲突', ok: '好的', title_css: '#f00' } },
      true,
      { isAlert: true, title: '冲突', alertText: '好的', titleColor: '#f00' },
    ],
    ['no content', { code: 302, data: { ...data, content: '' } }, true, undefined],
    ['an unknown mode', { code: 302, data: { ...data, mode: 2 } }, true, undefined],
    ['another code', { code: 500, data }, false, undefined],
    ['no data', { code: 302, data: {} }, false, undefined],
  ])('with %s', async (_, reply, answer, shown) => {
    expect(alert.tapDialog(reply)).toBe(answer);
    await tick();
    expect(alert.config.state).toBe(Boolean(shown));
    if (shown) expect(alert.config).toMatchObject(shown);
  });

  it.each([
    [1, { force: 1 }, 'tapConfirm', [[{ force: 1 }]]],
    [1, undefined, 'tapConfirm', [[undefined]]],
    [1, { force: 1 }, 'tapCancel', []],
    [0, { force: 1 }, 'tapAlert', [[{ force: 1 }]]],
    [0, {}, 'tapAlert', []],
  ] as const)(
    'decides whether to call the handler: mode %s, data %o, %s',
    async (mode, inner, press, calls) => {
      const onPress = jest.fn();
      alert.tapDialog({ code: 302, data: { ...data, mode, data: inner } }, onPress);
      await tick();
      alert[press]();
      await tick();
      expect(onPress.mock.calls).toEqual(calls);
    },
  );
});

it('keeps the top-up dialog open until the agreement is accepted', async () => {
  alert.tapPlatformRechargeConfirm(null);
  await tick();
  alert.tapConfirm();
  expect(currentToast()).toBe('请先同意并认可Kovan余额充值协议');
  expect(alert.config.state).toBe(true);
  rechargePlatform.toggleAgree();
  alert.tapConfirm();
  expect(alert.config.state).toBe(false);
});
