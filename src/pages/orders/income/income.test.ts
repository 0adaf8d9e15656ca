import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { incomeService } from '@/stores/home/incomeService';
import { billService } from '@/stores/orders/billService';
import { validOfMonth } from '@/stores/orders/periods';
import { payoutOf } from '../../../../sandbox/areas/finance/payout';
import { signInAs, useSandbox } from '../../../../sandbox/testing';
import { serviceLists } from '../ai-income/lists';
import { AIMarketingIncomeLists, AIStadiumIncomeLists } from '../ai-income/parts';
import { billLists } from '../turnover/lists';
import { type BillListPreset, resolvePreset } from '../turnover/PagedBillList';
import { incomeLists } from './lists';
import { addedRows, earningRows, paidInRows } from './periods';

// Has to run before the sandbox is created, which dates its venues by the clock.
beforeEach(() => setClock('2026-05-13 10:17:00'));
const sandbox = useSandbox();
assembleStores();
const { stadium, home, ai } = rootStore;

function openVenue(id: number, more: object = {}) {
  signInAs(sandbox(), 1);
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
  ])('are the past months since the venue went online: %s', (_, order_online_time, months) => {
    openVenue(101, { order_online_time });
    expect(earningRows(year).map(({ month }) => month)).toEqual(months);
  });

  it('leave out a month in which only the robot earned', () => {
    openVenue(101);
    const months = {
      '2026-01': null,
      '2026-02': { total: 9, kikototal: 9 },
      '2026-03': { ...month, members_payment: 50 },
    };
    expect(earningRows(months)).toMatchObject([
      { date: '2026-03-02', total_fee: 300, ai_stadium_fee: 150, ai_robot_fee: 200 },
    ]);
  });

  it('of added income include every month up to the current one, whenever the venue went online', () => {
    openVenue(101, { order_online_time: '2026-05-02 00:00:00' });
    expect(addedRows({ '2026-04': 0, '2026-06': 7, '2026-05': 2345 })).toMatchObject([
      { month: '05', date: '2026-05-01', fee: 2345 },
      { month: '04', date: '2026-04-01', fee: 0 },
    ]);
  });

  it('of received amounts leave out the days before going online, but count them in the total', () => {
    openVenue(101, { order_online_time: '2026-05-11 18:00:00' });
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

/** Returns the sum of `field` over all rows of a list, loaded page by page. */
async function sumOfList(list: BillListPreset, field: string, date?: string) {
  const { requestPage } = resolvePreset(list, date);
  let fen = 0;
  for (let page = 1; ; page++) {
    const { rows } = await requestPage(page);
    if (!rows.length) return fen;
    for (const row of rows) fen += row[field];
  }
}

describe('the lists add up exactly to', () => {
  const { AddBusinessTimeBillList, AICreateBillList, PeakMarketingBillList, RobotIncomeBillList } =
    incomeLists;
  const sumCosts = (date?: string) =>
    Promise.all(
      [AddBusinessTimeBillList, AICreateBillList, PeakMarketingBillList].map((list) =>
        sumOfList(list, 'cost', date),
      ),
    );

  /** The lists behind a month's figures, by tab, each with the field to add up. Saved wages have no list. */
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
  async function sumServices(date?: string) {
    const sums = await Promise.all(services.flat().map(([list, field]) => sumOfList(list, field, date)));
    return sums.reduce((all, fen) => all + fen, 0);
  }

  it('the income of an AI venue, in this month and in earlier ones', async () => {
    openVenue(101);
    await Promise.all([
      home.fetchStatisticsAI(),
      home.fetchAICurrentMonthIncome(),
      ai.fetchStatisticsEarning(),
    ]);
    const [added, gathered, peak] = await sumCosts();
    const wages = 480000;
    expect(Math.min(added, gathered, peak)).toBeGreaterThan(0);
    expect(home.AIStadiumCurrentIncome).toEqual({ bill_earning: added, members_payment: wages });
    expect(home.currentMonthAIIncome).toBe((await sumServices()) + wages);
    expect(home.KOCurrentMonthIncome).toBe(home.currentMonthAIIncome - added - wages);
    expect(ai.aiStadiumCurrentMonthAddIncome).toMatchObject({
      bill_earning: added,
      pure_earning: added + wages,
    });

    const yearQuery = { stadium_id: 101, year: '2026' };
    const months = earningRows((await incomeService.getEarningByYear(yearQuery)).data);
    expect(months).toHaveLength(4);
    for (const row of months) {
      const [added] = await sumCosts(row.date);
      expect(row).toMatchObject({
        kovantotal: added,
        total_fee: (await sumServices(row.date)) + row.members_payment!,
      });
      expect(row.total_fee).toBe(row.ai_stadium_fee + row.ai_robot_fee);
    }
    const fees = addedRows((await incomeService.getAddedIncomeByYear(yearQuery)).data).map(({ fee }) => fee);
    expect(fees).toEqual([home.currentMonthAIIncome, ...months.map(({ total_fee }) => total_fee)]);
  });

  it.each([
    ['AI营销', AIMarketingIncomeLists],
    ['AI场馆', AIStadiumIncomeLists],
  ])('each figure of the tab %s', async (_, view) => {
    openVenue(101);
    const monthQuery = { stadium_id: 101, ...view.query, bill_status: 1, ...validOfMonth() };
    const { data } = await billService.getBillSummary(monthQuery);
    const lists = services[view === AIMarketingIncomeLists ? 0 : 1]!;
    const sums = await Promise.all(lists.map(([list, field]) => sumOfList(list, field)));
    expect(Math.min(...sums)).toBeGreaterThan(0);
    expect(data!.slice(0, lists.length).map((group) => group!.total_settle)).toEqual(sums);
  });

  it('the income of any other venue', async () => {
    openVenue(102);
    await Promise.all([home.fetchStatisticsAI(), home.fetchAICurrentMonthIncome()]);
    const peak = await sumOfList(PeakMarketingBillList, 'cost');
    expect(home.KOCurrentMonthIncome).toBe(await sumOfList(RobotIncomeBillList, 'cost'));
    expect(home.AIStadiumCurrentIncome.bill_earning).toBe(peak);
    expect(home.currentMonthAIIncome).toBe(await sumServices());
  });

  it.each([101, 102])('what venue %d has received', async (stadium_id) => {
    openVenue(stadium_id);
    // Pay the venue out to WeChat: only then does the settlement card show what was received.
    payoutOf(sandbox().world, stadium_id).settle_type = 1;
    await ai.fetchStatisticsSettlement();
    const bills = await sumOfList(incomeLists.MonthEndBillList, 'settle');
    const sales = await sumOfList(incomeLists.MonthCardSaleList, 'fee');
    const settled_money = await sumOfList(incomeLists.MonthUnEndBillList, 'settle');
    expect(Math.min(bills, sales, settled_money)).toBeGreaterThan(0);
    expect(ai.settlement).toMatchObject({ money: bills + sales, settled_money });
    const summary = async (period: object) =>
      (await incomeService.getReceiptSummary({ stadium_id, ...period })).data;
    expect(await summary(validOfMonth())).toMatchObject([{ total_settle: bills }, { total_settle: sales }]);
    expect((await summary({}))?.[0]?.total_settle).toBe(await sumOfList(incomeLists.EndBillList, 'settle'));

    const { rows } = paidInRows((await incomeService.getPaidInDays({ stadium_id, month: '2026-05' })).data);
    expect(rows).toHaveLength(13);
    for (const { d, total_fee } of rows)
      expect(total_fee).toBe(
        (await sumOfList(billLists.IncomeBookingBillList, 'settle', d)) +
          (await sumOfList(billLists.CardSaleList, 'fee', d)),
      );
  });
});
