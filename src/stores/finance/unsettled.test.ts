import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { earningService } from '../home/earningService';
import { settlementService } from '../orders/settlementService';

const sandbox = useSandbox();
assembleStores();
const { settlement, unSettlement, stadium, nav, permission, bank, picker } = rootStore;

const [detail, during, add] = ['pre-detail', 'during-date', 'add'].map((name) => `settlement-record/${name}`);
const turnover = 'turnover/from-to';
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);
const answer = (data: unknown) => ({ code: 200, data });
const failure = { code: 500, message: '服务器开小差了' };
const setDay = (day: string) => setClock(() => new Date(`${day}T10:00:00+08:00`).getTime());

beforeEach(() => {
  setDay('2026-05-13');
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 102 });
});
afterEach(() => jest.restoreAllMocks());

describe('the income by kind', () => {
  it('is asked for the open days once the servers have named them', async () => {
    const release = sandbox().hold(during);
    const loading = settlement.fetchInfo();
    await settled();
    expect(sent(detail)).toEqual([]);
    release();
    await loading;
    expect(sent(detail)).toMatchObject([
      { date_from: '2026-05-07', date_to: '2026-05-13', stadium_id: '102' },
    ]);
    expect(settlement.bill_params.from_time).toBe('2026-05-07 00:00:00');
  });

  it('keeps figures and days together when a load fails', async () => {
    await settlement.fetchInfo(true);
    const before = settlement.loaded;
    sandbox().reply(detail, failure);
    await expect(settlement.fetchInfo()).rejects.toThrow();
    expect([settlement.loaded, settlement.bill_params.from_time]).toEqual([before, '2026-05-01 00:00:00']);
  });

  it('agrees with its lists, and comes to the turnover', async () => {
    stadium.setInfo({ id: 101 });
    await settlement.fetchInfo(true);
    const { recharge_payment, ...kinds } = settlement.loaded!.kinds;
    let sum = Number(recharge_payment?.cost);
    for (const name of ['stadium_bill', 'single_bill', 'kovan_bill', 'cancel_bill'] as const) {
      const { data } = await settlementService.getSettlementBillList({ ...settlement.bill_params, name });
      expect(data.total_data).toMatchObject({
        total_cost: kinds[name]?.cost,
        total_counts: kinds[name]?.count,
      });
      sum += Number(kinds[name]?.cost) * (name === 'cancel_bill' ? -1 : 1);
    }
    expect(sum).toBeGreaterThan(0);
    const summary = await earningService.getEarningSummary(rootStore.financy.params(true));
    expect(summary.data?.month_summary?.turnover).toBe(sum);
  });
});

describe("the month's request", () => {
  let reset: jest.SpyInstance;
  beforeEach(() => {
    jest.spyOn(permission, 'allows').mockResolvedValue(true);
    jest.spyOn(nav, 'isTopRouter').mockReturnValue(true);
    reset = jest.spyOn(nav, 'reset').mockImplementation(() => {});
  });
  const prepare = () => Promise.all([unSettlement.fetchInfo(), unSettlement.hasPayee()]);
  const submit = () => quietly(unSettlement.submit());

  it.each([
    [12, 1200],
    ['19.99', 1999],
    [0, undefined],
    [-30, undefined],
    [null, undefined],
  ])('for %j yuan carries %j fen', async (ground_time, earning) => {
    sandbox().reply(turnover, answer({ ground_time }));
    await prepare();
    await submit();
    expect(sent(add)[0]?.earning).toBe(earning);
  });

  it("is for the whole yuan of the page before, which are the open statement's", async () => {
    await Promise.all([prepare(), rootStore.canSettlement.fetchInfo()]);
    const due = Number(rootStore.canSettlement.pure_earning);
    expect(due).toBeGreaterThan(100);
    expect([unSettlement.figures?.turnover, unSettlement.earning]).toEqual([due, due - (due % 100)]);
  });

  it('goes out once, and leaves nothing to ask for again', async () => {
    await prepare();
    const { earning } = unSettlement;
    await Promise.all([submit(), submit()]);
    await settled();
    await submit();
    expect(sent(add)).toMatchObject([
      {
        stadium_id: 102,
        date_from: '2026-05-01',
        date_end: '2026-05-31',
        settle_day: '2026-05-01',
        earning,
        fee: 0,
        payee_name: expect.any(String),
        payee_bank_id: 1,
        payee_bank_card_no: '6222020200012345678',
      },
    ]);
    expect(reset.mock.calls).toEqual([['SettlementSuccess']]);
  });

  it.each([
    [12, 2],
    [0, 1],
    [30, 1],
  ])(
    'after a failure finds %i yuan in place of 12, and has gone out %i times',
    async (ground_time, times) => {
      jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);
      sandbox().reply(turnover, answer({ ground_time: 12 }));
      sandbox().reply(add, failure);
      await prepare();
      await submit();
      sandbox().reply(turnover, answer({ ground_time }));
      await submit();
      expect(sent(add)).toHaveLength(times);
    },
  );

  it("doesn't say that a refused one may have gone out, when the amount is another by then", async () => {
    jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);
    unSettlement.resetVenue();
    sandbox().reply(turnover, answer({ ground_time: 12 }));
    sandbox().reply(add, { code: 400, message: '服务维护中' });
    await prepare();
    await submit();
    await settled();
    sandbox().reply(turnover, answer({ ground_time: 30 }));
    await submit();
    await settled();
    expect(rootStore.alert.config.contentText).toBe('请核对金额后再提交。');
  });

  it('takes a refusal inside a successful reply for one', async () => {
    sandbox().reply(add, answer({ code: 403, message: '今日次数已满' }));
    await prepare();
    await submit();
    expect([told(), reset.mock.calls]).toEqual(['今日次数已满', []]);
  });

  it("only tells its success after a venue switch, and leaves the other venue's figures alone", async () => {
    await prepare();
    const release = sandbox().hold(add);
    const sending = submit();
    await settled();
    stadium.setInfo({ id: 101 });
    expect(unSettlement.figures).toBeUndefined();
    await unSettlement.fetchInfo();
    release();
    await sending;
    expect([told(), reset.mock.calls]).toEqual(['结算申请成功', []]);
    expect(unSettlement.figures).toBeDefined();
  });

  it("doesn't carry last month's amount into the new month", async () => {
    await prepare();
    setDay('2026-06-01');
    await submit();
    expect(sent(add)).toEqual([]);
  });
});

test('the wheel of banks opens at the chosen one, and not at all without banks', async () => {
  const wheel = jest.spyOn(picker, 'pickerList').mockResolvedValue(2);
  await bank.pickBank();
  await bank.pickBank();
  expect([bank.data.bank_id, wheel.mock.calls[1][1]]).toEqual([3, 2]);
  bank.setList();
  sandbox().reply('bank/list', answer([]));
  await quietly(bank.pickBank());
  expect([told(), wheel.mock.calls.length]).toEqual(['暂无银行可选择', 2]);
});
