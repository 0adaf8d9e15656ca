import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { payoutOf } from '../../../sandbox/areas/finance/payout';
import { currentToast, settled, showScreens, signInAs, useSandbox } from '../../../sandbox/testing';
import { afterOrderChange } from '../orders/changes';
import { DateRangeStore, rangeKinds } from './DateRangeStore';
import { SettlementRecord } from './settlementRecord';

const sandbox = useSandbox();
assembleStores();
const { canSettlement: statement, alert, stadium } = rootStore;

const [detail, check, preview, add, payment] = ['item-detail', 'check', 'pre-add', 'add', 'payment'].map(
  (name) => `settlement-record/${name}`,
);
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);
const successReply = (data: unknown) => ({ code: 200, data });
const setDay = (day: string) => setClock(() => new Date(`${day}T10:00:00+08:00`).getTime());

beforeEach(() => {
  setDay('2026-05-13');
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 102 });
});
afterEach(() => jest.restoreAllMocks());

describe('the open statement', () => {
  it.each([
    [{ settle_money: '0', pure_earning: '8800' }, 8800],
    [{ settle_money: 12000, pure_earning: 8800 }, 12000],
    [{ settle_money: -500, pure_earning: 8800 }, undefined],
  ])('with %j transfers %s fen', async (sums, earning) => {
    sandbox().reply(detail, successReply({ ...sums, settle_start_time: '2026-05-01 00:00:00' }));
    await statement.fetchInfo();
    await ignoreFailure(statement.submit());
    expect(sent(add)[0]?.earning).toBe(earning);
  });

  it('is that of the venue chosen last, even if the previous one is still loading', async () => {
    const release = sandbox().holdReplies(detail);
    statement.fetchInfo();
    await settled();
    stadium.setInfo({ id: 101 });
    const loading = statement.fetchInfo();
    release();
    await loading;
    await settled();
    expect([statement.settle_type, statement.failure]).toEqual([5, undefined]);
  });

  it.each([
    [null, true, undefined],
    [{ status: null, code: 0 }, true, undefined],
    [{ status: 2 }, true, undefined],
    [{ status: '0', code: '0', content: '一\n\n二' }, undefined, ['立即上传', '一\n二']],
    [{ status: '0', code: '1', content: '一\n\n二' }, undefined, ['去充值', '一\n\n二']],
    [{ status: 0, code: 7 }, undefined, undefined],
  ])('handles the result %j of its check', async (data, outcome, dialog) => {
    sandbox().reply(check, successReply(data));
    expect(await ignoreFailure(statement.checkCanSettlement())).toBe(outcome);
    await settled();
    const { state, confirmText, contentText } = alert.config;
    expect(state ? [confirmText, contentText] : undefined).toEqual(dialog);
  });

  it('shows the message of a failed check in several lines', async () => {
    sandbox().reply(check, { code: 400, message: '尚有欠款。请先结清，再转出，谢谢。' });
    await ignoreFailure(statement.checkCanSettlement());
    await settled();
    expect(alert.config.title).toBe('尚有欠款请先结清\n再转出\n谢谢。');
  });

  it('shows no loading toast and no dialog if the screen is left during the check', async () => {
    const ask = jest.spyOn(alert, 'tapConfirmBase');
    showScreens('HomeTab', 'AccountTobeSettledNew');
    sandbox().reply(check, successReply({ status: 0, code: 0 }));
    const release = sandbox().holdReplies(check);
    ignoreFailure(statement.checkCanSettlement());
    await settled();
    showScreens('HomeTab');
    await settled();
    expect(toasts.loading).toBeNull();
    release();
    await settled();
    expect(ask).not.toHaveBeenCalled();
  });
});

describe('a transfer', () => {
  beforeEach(() => statement.fetchInfo());

  it('waits for its payee, and is sent only once however often it is requested', async () => {
    const release = sandbox().holdReplies(preview);
    statement.fetchPreview();
    const attempts = [statement.submit(), statement.submit(), statement.payment()].map(
      ignoreFailure<unknown>,
    );
    await settled();
    expect(sent(add)).toEqual([]);
    release();
    await Promise.all(attempts);
    await ignoreFailure(statement.submit());
    expect([sent(preview).length, sent(payment).length]).toEqual([1, 0]);
    expect(sent(add)).toMatchObject([{ stadium_id: 102, payee_name: '王建国', payee_bank_id: 1, fee: 0 }]);
  });

  it('without a payee is possible only to WeChat', async () => {
    sandbox().reply(preview, { code: 400, message: '未绑定银行卡' });
    statement.fetchPreview();
    await ignoreFailure(statement.submit());
    expect([currentToast(), sent(preview).length, sent(add)]).toEqual(['未绑定银行卡', 2, []]);
    await ignoreFailure(statement.submitToWechat());
    expect(sent(add)).toMatchObject([{ payee_name: '', payee_bank_id: 0, is_force: 0 }]);
  });

  it('is not sent with the old amount after an order has changed', async () => {
    afterOrderChange();
    await ignoreFailure(statement.submit());
    expect(sent(add)).toEqual([]);
  });

  it('is tried again only after the statement has been reloaded', async () => {
    jest.spyOn(alert, 'tapConfirmBase').mockResolvedValue(true);
    sandbox().reply(add, new TypeError('offline'));
    await ignoreFailure(statement.submit());
    sandbox().reply(add);
    sandbox().reply(detail, new TypeError('offline'));
    await ignoreFailure(statement.submit());
    expect(sent(add)).toHaveLength(1);
    sandbox().reply(detail);
    await statement.submit();
    expect([sent(add).length, statement.isSent]).toEqual([2, true]);
  });

  it.each([
    [{ code: 400, message: '结算金额已变化' }, '请核对金额后再提交。'],
    [new TypeError('offline'), '上一次提交可能已受理，\n请先核对转出记录。'],
  ])(
    'that failed with %j, and then finds another amount, says whether the first attempt may have succeeded',
    async (end, text) => {
      sandbox().reply(add, end);
      sandbox().reply(detail, successReply({ settle_money: 100, settle_start_time: statement.date_from }));
      await ignoreFailure(statement.submit());
      await settled();
      expect([alert.config.title, alert.config.contentText]).toEqual(['对账单已更新', text]);
    },
  );

  it("that exceeds the daily limit doesn't count as sent", async () => {
    Object.assign(payoutOf(sandbox().world, 102), { settle_type: 3, obstacle: 'limit' });
    await expect(statement.submit()).rejects.toMatchObject({ limit: { current_count: 10, type: 1 } });
    expect(statement.isSent).toBe(false);
    await statement.submit(true);
    expect(statement.isSent).toBe(true);
  });

  it('is not sent for the next venue if the venue changes while the payee is loading', async () => {
    const release = sandbox().holdReplies(preview);
    const sending = ignoreFailure(statement.submit());
    await settled();
    stadium.setInfo({ id: 101 });
    await statement.fetchInfo();
    release();
    await sending;
    expect([sent(add), statement.hasPreview]).toEqual([[], false]);
  });

  it("shows its success even after a change of venue, and leaves the next venue's statement unchanged", async () => {
    const release = sandbox().holdReplies(add);
    const sending = ignoreFailure(statement.submit());
    await settled();
    stadium.setInfo({ id: 101 });
    await statement.fetchInfo();
    release();
    await sending;
    expect([currentToast(), statement.canTransfer]).toEqual(['结算申请成功', true]);
  });
});

it("charges the fees only once, even if the app restarts hours later and the servers still don't know of the payment", async () => {
  payoutOf(sandbox().world, 102).settle_type = 2;
  sandbox().reply('payment/wechat-notify', successReply(null));
  await statement.fetchInfo();
  await statement.payment();
  await settled();
  rootStore.receipts.resetUser();
  setClock('2026-05-14 09:00:00');
  await statement.fetchInfo();
  await ignoreFailure(statement.payment());
  expect([currentToast(), simulation.callsOf('wechat.pay').length]).toEqual(['已支付，无需重复支付', 1]);
});

it.each([
  ['[{"name":"一"}]', 1],
  [[{ name: '一' }], 1],
  ['[{', 0],
  ['{}', 0],
  ['', 0],
])('a record reads its lines from %j', (items, count) => {
  const record = new SettlementRecord();
  record.setInfoByRecord({ items, earning: 300, settle_money: 0 });
  expect([record.list.data.length, record.pure_earning]).toEqual([count, 300]);
});

it('the income of a month is requested up to the first day of the next one, and its fields are read in both spellings', async () => {
  const { monthSettlement } = rootStore;
  sandbox().reply('earning/detail', successReply({ Items: [{ name: '一' }], TotalMoney: '900' }));
  await monthSettlement.fetchInfo();
  expect(sent('earning/detail')).toMatchObject([{ date_start: '2026-05-01', date_end: '2026-06-01' }]);
  expect(monthSettlement).toMatchObject({ pure_earning: 900, date_end: '2026-05-31', end_at: '2026-06-01' });
});

describe('a range of days', () => {
  const createRange = () => Object.assign(new DateRangeStore(), { rootStore });

  it('follows the clock', () => {
    const range = createRange();
    setDay('2026-06-01');
    expect([range.from, range.to, range.types[0].label]).toEqual(['2026-06-01', '2026-06-30', '本月']);
    range.setType(rangeKinds.nextWeek)();
    expect(range.range).toEqual({ from: '2026-06-02', to: '2026-06-09' });
  });

  it.each([
    ['2026-03-15', '2026-03-15', undefined],
    ['2026-03-14', '2026-05-06', '最多只能选择60天'],
    ['2026-05-14', '2026-05-06', '“开始时间”不能大于“结束时间”'],
  ])('that ends today, with the start set to %s, starts on %s', async (picked, from, text) => {
    const range = createRange();
    range.setType(rangeKinds.custom)();
    jest.spyOn(rootStore.picker, 'date').mockResolvedValue(picked as never);
    await range.tapSelectCustom()();
    expect([range.from, currentToast()]).toEqual([from, text]);
  });
});
