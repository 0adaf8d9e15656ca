/*
 * Checks the finance store, the recalculation of a profit report and the number helpers of the
 * analysis charts. The store tests share one set of stores and reset the clock, the login and the
 * venue before each test. They hold or replace replies in the sandbox, start loads, and then
 * compare the store's state and the requests sent. The other tests call functions directly with
 * literal data.
 */
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { type RowPath, withAmount } from '@/stores/finance/profitTrial';
import type { ProfitReport } from '@/stores/finance/reportService';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { countTicks, formatNum, moneyTicks } from './analysis/scales';

const sandbox = useSandbox();
assembleStores();
const { financy, stadium } = rootStore;

describe('the financial reports', () => {
  const figuresPath = 'finance/month-realtime';
  const sentParams = (path: string) =>
    sandbox()
      .sent(path)
      .map(({ params }) => params);
  beforeEach(() => {
    // Ten minutes before the month ends: May is the current month, and a test enters the next one
    // by moving the clock to 1 June.
    setClock('2026-05-31 23:50');
    signInAs(sandbox());
    stadium.setInfo({ id: 101 });
  });

  it('load a newly chosen month at once, and ignore the late response for the previous one', async () => {
    // Held replies keep the May request pending while April is chosen. That is why the fetches
    // below aren't awaited: they can't finish before `release`.
    const release = sandbox().holdReplies(figuresPath);
    financy.fetchRealTimeFinance();
    await settled();
    financy.selectMonths({ realTimeMonthIndex: 1 });
    expect(financy.realTime.needsLoad).toBe(true);
    financy.fetchRealTimeFinance();
    await settled();
    expect(sentParams(figuresPath).map(({ date_start }) => date_start)).toEqual(['2026-05-01', '2026-04-01']);
    release();
    await settled();
    // These are April's figures. In May's a fee is still missing, so the sample report would be shown
    // instead.
    expect(financy.realTime.data?.items).toHaveLength(4);
    expect([financy.isShowReportSample, toasts.loading]).toEqual([false, null]);
  });

  it('keep their figures if a reload fails, but show none if another month fails to load', async () => {
    await financy.fetchRealTimeFinance();
    // This reply stays in effect for the later requests too, so month 2 below fails with the same
    // message.
    sandbox().reply(figuresPath, { code: 400, message: '账目正在结转' });
    await financy.fetchRealTimeFinance();
    // The sample flag is still true because May's figures, in which a fee is missing, were kept.
    expect([currentToast(), financy.isShowReportSample]).toEqual(['账目正在结转', true]);
    financy.selectMonths({ realTimeMonthIndex: 2 });
    await financy.fetchRealTimeFinance();
    // `needsLoad` has to be false after a failure, even without data. A page that loads whenever
    // its report is due would otherwise repeat the failing request.
    expect(financy.realTime).toMatchObject({
      data: undefined,
      needsLoad: false,
      failure: { message: '账目正在结转' },
    });
  });

  it('ignore a response for the previous venue', async () => {
    const release = sandbox().holdReplies('finance/ai-report');
    financy.fetchAiReport();
    await settled();
    stadium.setInfo({ id: 102 });
    release();
    await settled();
    expect([financy.aiReport.data, financy.aiReport.needsLoad, financy.months]).toEqual([
      undefined,
      true,
      [],
    ]);
  });

  it('load the list of months once for both tabs, and again at once for another venue', async () => {
    const release = sandbox().holdReplies('finance/month-list');
    financy.fetchRealTimeFinance();
    financy.fetchReport();
    await settled();
    stadium.setInfo({ id: 102 });
    // Starts while the list for venue 101 is still held, so the loads of both venues overlap.
    const loading = Promise.all([financy.fetchRealTimeFinance(), financy.fetchReport()]);
    release();
    await loading;
    expect(sentParams('finance/month-list')).toMatchObject([{ stadium_id: '101' }, { stadium_id: '102' }]);
    // `fetchReport` ran twice but sent one request: the call made for venue 101 stops once the
    // venue has changed.
    expect([financy.realTime.data?.items?.length, sentParams('finance/report').length]).toEqual([4, 1]);
  });

  // The second reply has a success code but no list, and must count as a failure as well.
  it.each([
    { code: 400, message: '服务器忙' },
    { code: 200, data: null },
  ])(
    'report an error if the months fail to load, instead of assuming that there are no reports: %j',
    async (reply) => {
      sandbox().reply('finance/month-list', reply);
      await financy.fetchAiReport();
      expect([sentParams('finance/ai-report'), financy.aiReport.failure?.message]).toEqual([
        [],
        '网络开小差了，请稍后再试',
      ]);
    },
  );

  it('save fees for the month that is shown, even if the next one has begun', async () => {
    await financy.fetchRealTimeFinance();
    const [rent, wages] = financy.realTime.data!.items!;
    setClock('2026-06-01 09:00');
    // Both rows were loaded in May. The second is saved after the first save has settled, so the
    // month must still be May then.
    for (const item of [rent, wages]) {
      await financy.updateBusinessFee(item!, 800_000);
      await settled();
    }
    expect(sentParams('finance/update-item').map((fee) => [fee.item_name, fee.valid_time_start])).toEqual([
      [rent!.name, '2026-05-01'],
      [wages!.name, '2026-05-01'],
    ]);
  });

  it('reload the list of months once a new month has begun', async () => {
    await financy.fetchMonths();
    setClock('2026-06-01 00:10');
    await financy.fetchAiReport();
    expect(sentParams('finance/ai-report')).toMatchObject([{ date_start: '2026-05-01', is_sample: '0' }]);
  });
});

describe('trying out another amount in the profit report', () => {
  const row = (cost: number, more = {}) => ({ name: '', cost, ...more });
  const addsToProfit = { is_add: 1 };
  // Adds up to the 12500 of its section: 10000 + 3000 - 500. A row with `is_add` 1 lowers the
  // costs.
  const costs = [row(10000), row(3000, { items: [row(1000), row(2000)] }), row(500, addsToProfit)];
  // The rows depend on each other by position: 7500 is 20000 - 12500, 7600 is 7500 + 200 - 100,
  // and 7000 is 7600 less the tax of 600. The last row enters no sum and must stay 1.
  const results = [
    row(7500),
    row(200, addsToProfit),
    row(100, { is_add: '0' }),
    row(7600),
    row(600),
    row(7000),
    row(1),
  ];
  const report: ProfitReport = {
    earning_money: 20000,
    items: { items: [row(20000), row(12500, { items: costs }), row(0, { items: results })] },
  };

  // A path holds indexes from the section inwards: [1, 1, 0] is the first sub-row of the second
  // cost. Raising it from 1000 to 1030 makes its parent 3030 and the total 10000 + 3030 - 500 =
  // 12530. The cases share `report`, so `withAmount` must not modify it.
  it.each<[string, RowPath, number, number, number[]]>([
    ['a cost', [1, 0], 15000, 17500, [2500, 200, 100, 2600, 600, 2000, 1]],
    ['a cost that leads to a loss', [1, 0], 20010, 22510, [-2510, 200, 100, -2410, 600, -3010, 1]],
    ['one of two sub-rows', [1, 1, 0], 1030, 12530, [7470, 200, 100, 7570, 600, 6970, 1]],
    ['the tax', [2, 4], 0, 12500, [7500, 200, 100, 7600, 0, 7600, 1]],
  ])('recalculates the results after a change of %s', (_, rowPath, fen, cost, expectedResults) => {
    const tried = withAmount(report, rowPath, fen);
    expect(tried).toMatchObject({ earning_money: 20000, cost_money: cost, profit_money: 20000 - cost });
    expect(tried.items?.items?.[2].items?.map((one) => one.cost)).toEqual(expectedResults);
  });

  it.each([
    ['10.00', '19.99'],
    ['10.00元', '19.99元'],
  ])('keeps the format of a sub-row: %s becomes %s', (value, text) => {
    const section = row(1000, { items: [row(1000, { items: [row(1000, { value })] })] });
    const tried = withAmount({ items: { items: [section] } }, [0, 0, 0], 1999);
    expect(tried.items?.items?.[0].items?.[0].items?.[0].value).toBe(text);
  });
});

// For 90 to 120, the upper bound is 130: the next round number, 200, is too far off, so 100 + 30
// is used. With a loss of 120.5 and a top of 950, a quarter of the range is about 268, which gives
// steps of 300 and six ticks.
it.each([
  [
    [100, 120, 90, 95],
    [90, 100, 110, 120, 130],
  ],
  [
    [820, 950, 310, 420],
    [300, 475, 650, 825, 1000],
  ],
  [
    [100, 105, 90, 95],
    [90, 94, 98, 102, 106],
  ],
  [
    [0, 0, 0, 0],
    [0, 0.25, 0.5, 0.75, 1],
  ],
  [
    [820, 950, -120.5, 420],
    [-300, 0, 300, 600, 900, 1200],
  ],
  [
    [0, 0, -350, -20],
    [-360, -270, -180, -90, 0],
  ],
])('chooses the axis ticks for the amounts %j', (amounts, ticks) =>
  expect(moneyTicks(amounts)).toEqual(ticks),
);

// No counts are treated as a maximum of 1. For 8, the step stays at exactly 2; for 130, a quarter
// is rounded up to 40.
it.each([
  [[], [0, 1]],
  [
    [3, 8],
    [0, 2, 4, 6, 8],
  ],
  [[130], [0, 40, 80, 120, 160]],
])('chooses the axis ticks for the counts %j', (counts, ticks) => expect(countTicks(counts)).toEqual(ticks));

it('puts thousands separators only before the decimal point', () => {
  const figures = [null, 999, '1234567.89', '-12345.60', 0.12345];
  expect(figures.map(formatNum)).toEqual(['0', '999', '1,234,567.89', '-12,345.60', '0.12345']);
});
