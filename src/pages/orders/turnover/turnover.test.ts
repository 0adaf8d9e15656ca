/*
 * Checks that the figures of the turnover pages agree with each other when the real stores run
 * against the sandbox server. The main test adds orders, compares the home screen's amounts with
 * the sums of their lists, then moves the clock to the next day and compares the same orders with
 * the month's row. Two smaller tests cover which days `dayRows` keeps and where the day and month
 * ranges begin and end.
 */
import { rootStore } from 'kovan-state/rootStore';
import { getApi } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { blankOrder } from '@/stores/booking/cartOrder';
import { settleTypes } from '@/stores/finance/codes';
import { turnoverService } from '@/stores/home/turnoverService';
import { billService } from '@/stores/orders/billService';
import { dayRange, monthRange } from '@/stores/orders/periods';
import { payoutOf } from '../../../../sandbox/areas/finance/payout';
import { changeCardBalance } from '../../../../sandbox/data/ledger';
import { memberCards } from '../../../../sandbox/data/members';
import { signInAs, useSandbox } from '../../../../sandbox/testing';
import { dayRows } from './days';
import { type FigureFields, figureOf, kinds, type TurnoverKind, totalOf } from './kinds';
import { billLists } from './lists';
import { type BillListPreset, resolvePreset } from './PagedBillList';

const sandbox = useSandbox();
assembleStores();
const { stadium, home, ai } = rootStore;

const day = '2026-05-13';

/**
 * `more` is spread last, so a test can add or override venue fields, such as the time it went
 * online.
 */
function openVenue(id: number, more = {}) {
  setClock(`${day} 10:17:00`);
  signInAs(sandbox(), 1);
  stadium.setInfo({ id, alias_id: id, online_status: 12, apply_status: 2, ...more });
}

/** Returns the total amount and the number of a list's rows, over all pages. */
async function totalOfList(list: BillListPreset, isAi = false) {
  const { requestPage, amount, query } = resolvePreset(list, day, isAi);
  const rows: any[] = [];
  // Goes on while every page so far was full. With a page size of 10 and 23 rows it stops after
  // page 3, as 23 isn't 30; with exactly 20 rows it requests an empty page 3 first.
  for (let page = 1; rows.length === (page - 1) * query.pageSize; page++)
    rows.push(...(await requestPage(page)).rows);
  // Adds up the field that the list's rows display, so a list set to the wrong `amount` fails the
  // comparison. Records without that field count with their `fee`.
  return { fen: rows.reduce((sum, row) => sum + (row[amount] ?? row.fee), 0), count: rows.length };
}

/**
 * Adds a morning's work at the counter: a booking paid at a reduced price, an unpaid one, one paid by card,
 * and a purchase by card.
 */
async function workAtCounter(stadium_id: number, card_id: number) {
  const card = memberCards(sandbox().world).find(({ id }) => id === card_id)!;
  // Amounts are in fen. The reduced price is an odd number, so that a figure taken from the full
  // price wouldn't match by chance.
  const payments = [{ is_pay: 1, realfee: 1999 }, { realfee: 0 }, { realfee: 0, card_id }];
  // All three bookings are for 16:00 to 17:00, so each needs its own ground: 10101, 10102 and
  // 10103 for venue 101.
  for (const [at, payment] of payments.entries())
    await billService.postCreateBill({
      ...blankOrder(),
      stadium_id,
      mobile: card.mobile,
      ground_ids: [stadium_id * 100 + at + 1],
      start_time: `${day} 16:00:00`,
      end_time: `${day} 17:00:00`,
      hour_last: 1,
      ...payment,
    });
  changeCardBalance(sandbox().world, card, -1505, { type: 1, remark: '绑线' });
}

/**
 * Requests a month's figures for each kind. `received` gets an array of rows, which is keyed by
 * day here because `dayRows` expects a record of days.
 */
const monthOf = {
  received: async (query: object) => {
    const { data } = await getApi<{ d: string }[]>('turnover/paid-in-amount', query);
    return { data: Object.fromEntries(data.map((row) => [row.d, row])) };
  },
  manual: turnoverService.getManualMonth,
  play: turnoverService.getPlayMonth,
  card: turnoverService.getCardPayMonth,
};

it.each([
  ['an AI venue', 101, 6001, settleTypes.aiMonth],
  ['an AI venue that is paid out like any other', 101, 6001, settleTypes.bank],
  ['an ordinary venue', 102, 6003, settleTypes.bank],
])(
  'at %s each figure on the home screen matches its tabs, their lists and, a day later, its row in the month',
  async (_, id, card, settleType) => {
    openVenue(id);
    // Set the settlement type before the statistics are fetched: the assertion on `ai.isAi` below
    // depends on it, and `isAi` selects whether bookings are added up by `cost` or by `settle`.
    payoutOf(sandbox().world, id).settle_type = settleType;
    await workAtCounter(id, card);
    await Promise.all([home.fetchStatistics(), home.fetchGroundSituation(), ai.fetchStatisticsSettlement()]);
    expect(ai.isAi).toBe(settleType === settleTypes.aiMonth);

    const totals: Record<string, object> = {};
    for (const [name, { figures, total, parts }] of Object.entries<TurnoverKind>(kinds)) {
      const record = home[figures];
      for (const { label, list, today } of parts) {
        const rows = await totalOfList(list, ai.isAi);
        // The name and label are on both sides only so that a failure tells which tab is wrong.
        expect({ name, label, ...rows }).toEqual({ name, label, ...figureOf(record, today) });
        // Two empty sides would match without proving anything, so each tab must have an amount.
        // The tabs of `play` are exempt, since they split the day's orders by stage and a stage
        // may have none.
        if (name !== 'play')
          expect({ name, label, isEmpty: !rows.fen }).toEqual({ name, label, isEmpty: false });
      }
      totals[name] = figureOf(record, total);
      // Without `total`, `totalOf` has to add up the parts. This proves that the total sent by the
      // server equals the sum of its tabs.
      expect(totals[name]).toEqual(
        totalOf(
          record,
          undefined,
          parts.map(({ today }) => today),
        ),
      );
    }

    // The queries of these two lists ignore the date they are given and ask for the current day,
    // so compare them before the clock moves on.
    const { total_receive, kovan_receive, manual_receive } = home.groundSituation;
    expect((await totalOfList(billLists.GroundIncomeKovanList)).fen).toBe(kovan_receive);
    expect((await totalOfList(billLists.GroundIncomeManualList)).fen).toBe(manual_receive);
    expect(kovan_receive + manual_receive).toBe(total_receive);

    // `dayRows` leaves out today, so `day` gets a row only once the clock has passed it. It is
    // then the newest listed day and comes first.
    setClock('2026-05-14 09:00:00');
    for (const [name, { parts }] of Object.entries<TurnoverKind>(kinds)) {
      const { data } = await monthOf[name as keyof typeof kinds]({ stadium_id: id, month: '2026-05' });
      const [row] = dayRows(
        data,
        parts.map(({ past }) => past),
      );
      expect({ d: row!.d, fen: row!.total_fee, count: row!.total_count }).toEqual({
        d: day,
        ...totals[name],
      });
      // `dayRows` copies the day's own fields into the row, so the parts can still be read from
      // it. The lists are requested again to show that they give the same orders a day later.
      for (const { list, past } of parts)
        expect(await totalOfList(list, ai.isAi)).toEqual(figureOf(row!, past));
    }
  },
);

it('a month lists the past days with any figures, from the day on which the venue went online', () => {
  // A day counts if its last second isn't before the online time. So May 8 is listed although the
  // venue went online at 15:00, and May 7 isn't.
  openVenue(101, { order_online_time: '2026-05-08 15:00:00' });
  const parts: FigureFields[] = [
    ['bill_sum', 'bill_count'],
    ['consume_sum', 'consume_count'],
  ];
  // The days are out of order to test the sorting. May 12 adds up to 100 + 5 = 105 fen and 1 + 2 =
  // 3 orders, with one amount sent as a string. May 9 is dropped because 'x' counts as 0, May 11
  // because it is null, and May 13 because it is today; May 10 stays for its one order.
  const days = {
    '2026-05-08': { bill_sum: '1200', bill_count: '1' },
    '2026-05-07': { bill_sum: 100, bill_count: 1 },
    '2026-05-13': { bill_sum: 100, bill_count: 1 },
    '2026-05-12': { bill_sum: 100, bill_count: 1, consume_sum: '5', consume_count: 2 },
    '2026-05-09': { bill_sum: 0, bill_count: 0, consume_sum: 'x' },
    '2026-05-10': { bill_sum: 0, bill_count: 1 },
    '2026-05-11': null,
  };
  expect(dayRows(days, parts).map(({ d, total_fee, total_count }) => [d, total_fee, total_count])).toEqual([
    ['2026-05-12', 105, 3],
    ['2026-05-10', 0, 1],
    ['2026-05-08', 1200, 1],
  ]);
});

// Without `lastSecond` a range ends at the start of the next day or month. The cases cross a
// year's end, take the current day if the date is omitted, and end a leap year's February on the
// 29th.
it.each([
  [dayRange, '2026-12-31', false, '2026-12-31 00:00:00', '2027-01-01 00:00:00'],
  [dayRange, undefined, true, '2026-05-13 00:00:00', '2026-05-13 23:59:59'],
  [monthRange, '2026-01-31', false, '2026-01-01 00:00:00', '2026-02-01 00:00:00'],
  [monthRange, '2028-02-02', true, '2028-02-01 00:00:00', '2028-02-29 23:59:59'],
])('returns the start and end of a day or month (case %#)', (rangeOf, date, lastSecond, ...range) => {
  setClock(`${day} 10:17:00`);
  expect(rangeOf(date, { lastSecond })).toEqual(range);
});
