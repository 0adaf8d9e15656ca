import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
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
const successReply = (data: unknown) => ({ code: 200, data });
const failure = { code: 500, message: '服务器开小差了' };
const setDay = (day: string) => setClock(() => new Date(`${day}T10:00:00+08:00`).getTime());

beforeEach(() => {
  setDay('2026-05-13');
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 102 });
});
afterEach(() => jest.restoreAllMocks());

describe('the income by kind', () => {
  it('is requested for the unsettled days once the servers have returned these', async () => {
    const release = sandbox().holdReplies(during);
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

  it('keeps its figures together with their days when a load fails', async () => {
    await settlement.fetchInfo(true);
    const before = settlement.loaded;
    sandbox().reply(detail, failure);
    await expect(settlement.fetchInfo()).rejects.toThrow();
    expect([settlement.loaded, settlement.bill_params.from_time]).toEqual([before, '2026-05-01 00:00:00']);
  });

  it('matches its lists of orders, and adds up to the turnover', async () => {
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

describe('the request to settle the month', () => {
  let reset: jest.SpyInstance;
  beforeEach(() => {
    jest.spyOn(permission, 'allows').mockResolvedValue(true);
    jest.spyOn(nav, 'isTopRouter').mockReturnValue(true);
    reset = jest.spyOn(nav, 'reset').mockImplementation(() => {});
  });
  const prepare = () => Promise.all([unSettlement.fetchInfo(), unSettlement.hasPayee()]);
  const submit = () => ignoreFailure(unSettlement.submit());

  it.each([
    [12, 1200],
    ['19.99', 1999],
    [0, undefined],
    [-30, undefined],
    [null, undefined],
  ])('for %j yuan is sent with %j fen', async (ground_time, earning) => {
    sandbox().reply(turnover, successReply({ ground_time }));
    await prepare();
    await submit();
    expect(sent(add)[0]?.earning).toBe(earning);
  });

  it('is for the amount of the open statement, rounded down to whole yuan', async () => {
    await Promise.all([prepare(), rootStore.canSettlement.fetchInfo()]);
    const statementAmount = Number(rootStore.canSettlement.pure_earning);
    expect(statementAmount).toBeGreaterThan(100);
    expect([unSettlement.figures?.turnover, unSettlement.earning]).toEqual([
      statementAmount,
      statementAmount - (statementAmount % 100),
    ]);
  });

  it('is sent only once, and leaves nothing more to settle', async () => {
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
    'after a failure with 12 yuan, and a reload with %i, has been sent %i times',
    async (ground_time, times) => {
      jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);
      sandbox().reply(turnover, successReply({ ground_time: 12 }));
      sandbox().reply(add, failure);
      await prepare();
      await submit();
      sandbox().reply(turnover, successReply({ ground_time }));
      await submit();
      expect(sent(add)).toHaveLength(times);
    },
  );

  it("doesn't claim that a rejected attempt may have succeeded if the amount has changed since", async () => {
    jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);
    unSettlement.resetVenue();
    sandbox().reply(turnover, successReply({ ground_time: 12 }));
    sandbox().reply(add, { code: 400, message: '服务维护中' });
    await prepare();
    await submit();
    await settled();
    sandbox().reply(turnover, successReply({ ground_time: 30 }));
    await submit();
    await settled();
    expect(rootStore.alert.config.contentText).toBe('请核对金额后再提交。');
  });

  it.each([403, '451'])('fails if a successful response contains the error code %j', async (code) => {
    sandbox().reply(add, successReply({ code, message: '今日不能转出' }));
    await prepare();
    await submit();
    expect([currentToast(), reset.mock.calls]).toEqual(['今日不能转出', []]);
  });

  it("only shows its success after a change of venue, and leaves the next venue's figures unchanged", async () => {
    await prepare();
    const release = sandbox().holdReplies(add);
    const sending = submit();
    await settled();
    stadium.setInfo({ id: 101 });
    expect(unSettlement.figures).toBeUndefined();
    await unSettlement.fetchInfo();
    release();
    await sending;
    expect([currentToast(), reset.mock.calls]).toEqual(['结算申请成功', []]);
    expect(unSettlement.figures).toBeDefined();
  });

  it("doesn't carry last month's amount into the new month", async () => {
    await prepare();
    setDay('2026-06-01');
    await submit();
    expect(sent(add)).toEqual([]);
  });
});

test("the bank picker opens at the chosen bank, and doesn't open without banks", async () => {
  const pickerSpy = jest.spyOn(picker, 'pickerList').mockResolvedValue(2);
  await bank.pickBank();
  await bank.pickBank();
  expect([bank.data.bank_id, pickerSpy.mock.calls[1][1]]).toEqual([3, 2]);
  bank.setList();
  sandbox().reply('bank/list', successReply([]));
  await ignoreFailure(bank.pickBank());
  expect([currentToast(), pickerSpy.mock.calls.length]).toEqual(['暂无银行可选择', 2]);
});
