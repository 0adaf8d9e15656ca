import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { incomeService } from '@/stores/home/incomeService';
import { billService } from '@/stores/orders/billService';
import { validOfMonth } from '@/stores/orders/periods';
import { payoutOf } from '../../../../sandbox/areas/finance/payout';
import { signedIn, useSandbox } from '../../../../sandbox/testing';
import { serviceLists } from '../ai-income/lists';
import { AIMarketingIncomeLists, AIStadiumIncomeLists } from '../ai-income/parts';
import { billLists } from '../turnover/lists';
import { type BillListPreset, sourceOf } from '../turnover/PagedBillList';
import { incomeLists } from './lists';
import { addedRows, earningRows, paidInRows } from './periods';

// Before the sandbox is made: its venues count their days from it.
beforeEach(() => setClock('2026-05-13 10:17:00'));
const sandbox = useSandbox();
assembleStores();
const { stadium, home, ai } = rootStore;

function enter(id: number, more: object = {}) {
  signedIn(sandbox(), 1);
  stadium.setInfo({ id, alias_id: id, apply_status: 2, ...more });
}

describe('the rows of a period', () => {
  const month = { total: 300, kovantotal: 100, kikototal: 200 };
  const year = Object.fromEntries(['01', '03', '02', '04', '05', '06'].map((key) => [`2026-${key}`, month]));

  it.each([
    ['on the last day of a long month', '2026-03-31 10:00:00', ['04', '03']],
    ['just after February', '2026-03-01 09:00:00', ['04', '03']],
    ['in mid-month', '2026-02-14 09:00:00', ['04', '03', '02']],
    ['never', '0000-00-00 00:00:00', ['04', '03', '02', '01']],
  ])('are the months that are over, for a venue that went online %s', (_, order_online_time, months) => {
    enter(101, { order_online_time });
    expect(earningRows(year).map(({ month }) => month)).toEqual(months);
  });

  it('leave out a month in which only the robot earned', () => {
    enter(101);
    const months = {
      '2026-01': null,
      '2026-02': { total: 9, kikototal: 9 },
      '2026-03': { ...month, members_payment: 50 },
    };
    expect(earningRows(months)).toMatchObject([
      { date: '2026-03-02', total_fee: 300, ai_stadium_fee: 150, ai_robot_fee: 200 },
    ]);
  });

  it('of added income reach up to this month, whenever the venue went online', () => {
    enter(101, { order_online_time: '2026-05-02 00:00:00' });
    expect(addedRows({ '2026-04': 0, '2026-06': 7, '2026-05': 2345 })).toMatchObject([
      { month: '05', date: '2026-05-01', fee: 2345 },
      { month: '04', date: '2026-04-01', fee: 0 },
    ]);
  });

  it('of received amounts count the days before going online, and leave them out', () => {
    enter(101, { order_online_time: '2026-05-11 18:00:00' });
    const { rows, counted } = paidInRows([
      { d: '2026-05-10', billsum: 1 },
      { d: '2026-05-11', billsum: 20, billcount: 1, rechargesum: 300, rechargecount: 2 },
      { d: '2026-05-12' },
      { d: '2026-05-13', rechargesum: 4000 },
    ]);
    expect(rows).toMatchObject([
      { d: '2026-05-11', total_fee: 320, total_count: 3 },
      { d: '2026-05-12', total_fee: 0, total_count: 0 },
      { d: '2026-05-13', total_fee: 4000 },
    ]);
    expect(counted.map(({ total_fee }) => total_fee)).toEqual([1, 320, 0, 4000]);
  });
});

/** What the rows of a list come to, read page by page. */
async function listed(list: BillListPreset, field: string, date?: string) {
  const { ask } = sourceOf(list, date);
  let fen = 0;
  for (let page = 1; ; page++) {
    const { rows } = await ask(page);
    if (!rows.length) return fen;
    for (const row of rows) fen += row[field];
  }
}

describe('to the fen', () => {
  const { AddBusinessTimeBillList, AICreateBillList, PeakMarketingBillList, RobotIncomeBillList } =
    incomeLists;
  const costs = (date?: string) =>
    Promise.all(
      [AddBusinessTimeBillList, AICreateBillList, PeakMarketingBillList].map((list) =>
        listed(list, 'cost', date),
      ),
    );

  /** What the lists behind a month's figures come to; saved wages have none. */
  const services: [list: BillListPreset, field: string][][] = [
    [
      [serviceLists.AIIdleSalesBillList, 'settle'],
      [serviceLists.CardSalesList, 'fee'],
      [serviceLists.AIActivitySalesBillList, 'settle'],
    ],
    [
      [serviceLists.AIAddBusinessTimeBillList, 'settle'],
      [serviceLists.AIPremiumIncomeBillList, 'settle'],
    ],
  ];
  async function earned(date?: string) {
    const sums = await Promise.all(services.flat().map(([list, field]) => listed(list, field, date)));
    return sums.reduce((all, fen) => all + fen, 0);
  }

  it("an AI venue's income is that of its lists, in this month and in the earlier ones", async () => {
    enter(101);
    await Promise.all([
      home.fetchStatisticsAI(),
      home.fetchAICurrentMonthIncome(),
      ai.fetchStatisticsEarning(),
    ]);
    const [added, gathered, peak] = await costs();
    const wages = 480000;
    expect(Math.min(added, gathered, peak)).toBeGreaterThan(0);
    expect(home.AIStadiumCurrentIncome).toEqual({ bill_earning: added, members_payment: wages });
    expect(home.currentMonthAIIncome).toBe((await earned()) + wages);
    expect(home.KOCurrentMonthIncome).toBe(home.currentMonthAIIncome - added - wages);
    expect(ai.aiStadiumCurrentMonthAddIncome).toMatchObject({
      bill_earning: added,
      pure_earning: added + wages,
    });

    const asked = { stadium_id: 101, year: '2026' };
    const months = earningRows((await incomeService.getEarningByYear(asked)).data);
    expect(months).toHaveLength(4);
    for (const row of months) {
      const [added] = await costs(row.date);
      expect(row).toMatchObject({
        kovantotal: added,
        total_fee: (await earned(row.date)) + row.members_payment!,
      });
      expect(row.total_fee).toBe(row.ai_stadium_fee + row.ai_robot_fee);
    }
    const fees = addedRows((await incomeService.getAddedIncomeByYear(asked)).data).map(({ fee }) => fee);
    expect(fees).toEqual([home.currentMonthAIIncome, ...months.map(({ total_fee }) => total_fee)]);
  });

  it.each([
    ['AI营销', AIMarketingIncomeLists],
    ['AI场馆', AIStadiumIncomeLists],
  ])('each figure of the tab %s is that of its list', async (_, view) => {
    enter(101);
    const asked = { stadium_id: 101, ...view.query, bill_status: 1, ...validOfMonth() };
    const { data } = await billService.getBillSummary(asked);
    const lists = services[view === AIMarketingIncomeLists ? 0 : 1]!;
    const sums = await Promise.all(lists.map(([list, field]) => listed(list, field)));
    expect(Math.min(...sums)).toBeGreaterThan(0);
    expect(data!.slice(0, lists.length).map((group) => group!.total_settle)).toEqual(sums);
  });

  it('so is that of any other venue', async () => {
    enter(102);
    await Promise.all([home.fetchStatisticsAI(), home.fetchAICurrentMonthIncome()]);
    const peak = await listed(PeakMarketingBillList, 'cost');
    expect(home.KOCurrentMonthIncome).toBe(await listed(RobotIncomeBillList, 'cost'));
    expect(home.AIStadiumCurrentIncome.bill_earning).toBe(peak);
    expect(home.currentMonthAIIncome).toBe(await earned());
  });

  it.each([101, 102])('venue %d has received what its lists show', async (stadium_id) => {
    enter(stadium_id);
    // Only the card of a venue that is paid in WeChat change shows what was received.
    payoutOf(sandbox().world, stadium_id).settle_type = 1;
    await ai.fetchStatisticsSettlement();
    const bills = await listed(incomeLists.MonthEndBillList, 'settle');
    const sales = await listed(incomeLists.MonthCardSaleList, 'fee');
    const settled_money = await listed(incomeLists.MonthUnEndBillList, 'settle');
    expect(Math.min(bills, sales, settled_money)).toBeGreaterThan(0);
    expect(ai.settlement).toMatchObject({ money: bills + sales, settled_money });
    const summary = async (period: object) =>
      (await incomeService.getReceiptSummary({ stadium_id, ...period })).data;
    expect(await summary(validOfMonth())).toMatchObject([{ total_settle: bills }, { total_settle: sales }]);
    expect((await summary({}))?.[0]?.total_settle).toBe(await listed(incomeLists.EndBillList, 'settle'));

    const { rows } = paidInRows((await incomeService.getPaidInDays({ stadium_id, month: '2026-05' })).data);
    expect(rows).toHaveLength(13);
    for (const { d, total_fee } of rows)
      expect(total_fee).toBe(
        (await listed(billLists.IncomeBookingBillList, 'settle', d)) +
          (await listed(billLists.CardSaleList, 'fee', d)),
      );
  });
});
