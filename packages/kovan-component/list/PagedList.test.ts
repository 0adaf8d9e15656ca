import { delay } from 'kovan-util/tools';
import { PagedList, rowsOf } from './PagedList';

const rows = (count: number, first = 1) => Array.from({ length: count }, (_, index) => first + index);

/** A list whose requests wait until the test answers them, in any order. */
function waiting(settings: Partial<PagedList['settings']> = {}) {
  const asked: { page: number; answer: (data?: unknown) => void; fail: () => void }[] = [];
  const api = (page: number) =>
    new Promise<any>((resolve, reject) => {
      asked.push({ page, answer: (data) => resolve({ data }), fail: () => reject(new Error('断网')) });
    });
  const list = new PagedList({ api, ...settings });
  return { list, asked };
}

test.each<[string, unknown, number[], boolean]>([
  ['a short page is the last', rows(3), rows(3), true],
  ['a full page is followed by more', rows(6), rows(6), false],
  ['also where one of its rows is missing', [...rows(5), []], rows(5), false],
  ['a page record with data', { data: rows(6), total: 9 }, rows(6), false],
  ['a page record with Data', { data: 'x', Data: rows(2) }, rows(2), true],
  ['no data', undefined, [], true],
  ['an empty record', { total: 0 }, [], true],
])('%s', async (_, data, expected, allLoaded) => {
  const { list, asked } = waiting();
  const reload = list.onHeaderRefresh();
  expect(list.loading).toBe(true);
  asked[0].answer(data);
  expect(await reload).toBe(true);
  expect({ list: list.list, allLoaded: list.allLoaded, loading: list.loading }).toEqual({
    list: expected,
    allLoaded,
    loading: false,
  });
});

test('one picker finds the rows in the pages of all services', () => {
  for (const data of [{ page_list: [1] }, { data: [1] }, { page_list: [], data: [1] }, [1]])
    expect(rowsOf(data)).toEqual([1]);
  for (const data of [undefined, null, {}, { page_list: [], total: 3 }]) expect(rowsOf(data)).toEqual([]);
});

test('the end in sight asks for the next page once, and an empty one ends the list', async () => {
  const { list, asked } = waiting();
  list.reachEnd();
  expect(asked).toHaveLength(0);
  const reload = list.onHeaderRefresh();
  asked[0].answer(rows(6));
  await reload;
  list.reachEnd();
  list.reachEnd();
  const more = list.onFooterRefresh();
  expect(asked.map(({ page }) => page)).toEqual([1, 2]);
  asked[1].answer([]);
  await more;
  expect(list.list).toEqual(rows(6));
  list.reachEnd();
  expect(await list.onFooterRefresh()).toBe(true);
  expect(asked).toHaveLength(2);
});

test('a failed reload empties the list, failed further rows are asked for again', async () => {
  const onRefresh = jest.fn();
  const { list, asked } = waiting({ onRefresh });
  const reload = list.onHeaderRefresh();
  asked[0].answer(rows(6));
  await reload;
  const more = list.onFooterRefresh();
  asked[1].fail();
  expect(await more).toBe(false);
  expect([list.list, list.allLoaded, list.loading]).toEqual([rows(6), false, false]);
  list.onFooterRefresh();
  expect(asked[2].page).toBe(2);
  const again = list.onHeaderRefresh();
  asked[3].fail();
  expect(await again).toBe(false);
  expect(list.list).toEqual([]);
  expect(onRefresh.mock.calls).toEqual([[true], [false], [true]]);
});

test('a reload supersedes what runs: older answers are dropped, their callers get the newest outcome', async () => {
  const beforeMap = jest.fn((data) => data);
  const { list, asked } = waiting({ beforeMap });
  const first = list.onHeaderRefresh();
  asked[0].answer(rows(6));
  await first;
  const more = list.onFooterRefresh();
  const old = list.onHeaderRefresh();
  const newest = list.onHeaderRefresh();
  asked[3].answer(rows(6, 101));
  await newest;
  asked[1].answer(rows(6, 7));
  asked[2].fail();
  expect(await Promise.all([more, old, newest])).toEqual([true, true, true]);
  expect([list.list, list.page]).toEqual([rows(6, 101), 2]);
  expect(beforeMap).toHaveBeenCalledTimes(2);
});

test('changed and removed rows', async () => {
  const list = new PagedList<{ id: number }>();
  list.list = rows(5).map((id) => ({ id }));
  list.updateItem(2, { id: 30 });
  list.removeItem(0);
  expect(list.list.map(({ id }) => id)).toEqual([2, 30, 4, 5]);
});

/** A list whose first page has come. */
async function standing() {
  const { list, asked } = waiting();
  const first = list.onHeaderRefresh();
  asked[0].answer({ page_list: rows(6) });
  await first;
  return { list, asked };
}

test('after further rows have failed, scrolling asks for nothing; a tap does', async () => {
  const { list, asked } = await standing();
  const more = list.onFooterRefresh();
  asked[1].fail();
  await more;
  list.reachEnd();
  expect([asked.length, list.hasFailedMore]).toEqual([2, true]);
  list.onFooterRefresh();
  expect([asked[2].page, list.hasFailedMore]).toEqual([2, false]);
});

test('rows that could not be read again count as old until they have been, whatever comes below them', async () => {
  const { list, asked } = await standing();
  const pulled = list.pull();
  asked[1].fail();
  await pulled;
  const told = [];
  for (const isDone of [false, true]) {
    const more = list.onFooterRefresh();
    if (isDone) asked.at(-1)!.answer(rows(6, 7));
    else asked.at(-1)!.fail();
    await more;
    told.push([list.list.length, list.failure?.message, list.hasFailedMore]);
  }
  expect(told).toEqual([
    [6, '断网', true],
    [12, '断网', false],
  ]);
  const again = list.pullDown();
  expect(list.failure?.message).toBe('断网');
  asked.at(-1)!.answer(rows(6));
  await again;
  expect(list.failure).toBeUndefined();
});

test('rows stay when a pull fails, and go at once with their question', async () => {
  const { list, asked } = await standing();
  const pulled = list.pull();
  asked[1].fail();
  await pulled;
  expect([list.list, list.page, list.failure?.message]).toEqual([rows(6), 2, '断网']);
  list.restart();
  expect([list.list, list.loading, asked[2].page]).toEqual([[], true, 1]);
});

interface Order {
  id: number;
  state?: string;
}

/** A list of servers' `orders`, of which four pages of six stand, and the pages that it asks for from then on. */
async function ofOrders(counts = true) {
  const orders: Order[] = rows(40).map((id) => ({ id }));
  const asked: number[] = [];
  const settings = {
    fails: 0,
    api: async (page: number) => {
      asked.push(page);
      if (page === settings.fails) throw new Error('断网');
      return { data: orders.slice(6 * page - 6, 6 * page), rowCount: counts ? orders.length : undefined };
    },
  };
  const list = new PagedList<Order>(settings);
  await list.onHeaderRefresh();
  for (let more = 0; more < 3; more++) await list.onFooterRefresh();
  asked.length = 0;
  return { orders, asked, settings, list, ids: () => list.list.map(({ id }) => id) };
}

test('a list that is read again keeps its length: all pages come at once, or none', async () => {
  const { orders, asked, settings, list, ids } = await ofOrders();
  settings.fails = 3;
  orders.unshift({ id: 0 });
  expect(await list.pull()).toBe(false);
  expect([ids(), list.failure?.message, asked]).toEqual([rows(24), '断网', [1, 2, 3]]);
  settings.fails = 0;
  await list.pull();
  expect([ids(), list.page]).toEqual([rows(30, 0), 6]);

  // By hand, at the top.
  for (const [seen, stay] of [
    [8, 12],
    [5, 6],
  ]) {
    list.countSeen = () => seen;
    await list.pullDown();
    expect([ids(), list.page]).toEqual([rows(stay!, 0), stay! / 6 + 1]);
  }
});

test.each([
  ['at the top', 5, 600, [1], 6, 0],
  ['at the top, where more than a page is seen', 8, 600, [1, 2], 12, 0],
  ['further down', undefined, 9, [1, 2, 3, 4, 5, 6], 36, 0],
  ['further down, where what was seen is far off now', undefined, 600, [1], 6, 1],
])('after others have come, a list is read again %s', async (_, seen, come, pages, length, jumps) => {
  const { orders, asked, list } = await ofOrders();
  const scrollTo = jest.fn();
  Object.assign(list, { countSeen: () => seen, scroll: { scrollTo } });
  orders.unshift(...rows(come, 1001).map((id) => ({ id })));
  await list.pull();
  expect([asked, list.list.length, scrollTo.mock.calls.length]).toEqual([pages, length, jumps]);
  asked.length = 0;
  await list.onFooterRefresh();
  expect([asked, list.list.length]).toEqual([[pages.length + 1], length + 6]);
});

test('whoever scrolls on while the first page is on its way keeps what he has come to', async () => {
  const { list, asked } = await standing();
  const more = list.onFooterRefresh();
  asked[1].answer(rows(6, 7));
  await more;
  let seen: number | undefined = 5;
  list.countSeen = () => seen;
  const pulled = list.pull();
  seen = undefined;
  asked[2].answer(rows(6));
  await delay(0);
  asked[3].answer(rows(6, 7));
  await pulled;
  expect(list.list).toEqual(rows(12));
});

test('events that come together ask for the pages once', async () => {
  const { asked, list } = await ofOrders();
  expect(await Promise.all([list.pull(), list.pullRow(3), list.pull()])).toEqual([true, true, true]);
  expect(asked).toEqual([1, 1, 1, 2, 3, 4]);
});

test('under steady news the rows that are read again come all the same, and the end that was reached meanwhile', async () => {
  const { list, asked } = await standing();
  const pages = () => asked.map(({ page }) => page);
  const more = list.onFooterRefresh();
  asked[1].answer(rows(6, 7));
  await more;
  const pulled = list.pull();
  asked[2].answer(rows(6));
  await delay(0);
  const again = list.pull();
  list.reachEnd();
  expect(pages()).toEqual([1, 2, 1, 2]);
  asked[3].answer([...rows(5, 7), 20]);
  await pulled;
  expect(list.list.at(-1)).toBe(20);
  await delay(0);
  for (const page of [1, 2, 3]) {
    asked.at(-1)!.answer(rows(6, 6 * page - 5));
    await delay(0);
  }
  expect([await again, list.list]).toEqual([true, rows(18)]);
});

test('further rows that are on their way come with those that are read again', async () => {
  const { list, ids } = await ofOrders();
  await Promise.all([list.onFooterRefresh(), list.pull(), list.pull()]);
  expect([ids(), list.page]).toEqual([rows(30), 6]);
});

test.each<[string, (orders: Order[]) => unknown, number[], number[]]>([
  ['stays', () => {}, [3], rows(24)],
  ['goes', (orders) => orders.splice(13, 1), [3, 1, 2, 3, 4], rows(25).filter((id) => id !== 14)],
  [
    'moves',
    (orders) => orders.unshift(...orders.splice(13, 1)),
    [3, 1, 2, 3, 4],
    [14, ...rows(13), ...rows(10, 15)],
  ],
])('of a changed order that %s the list reads what it must', async (_, change, pages, expected) => {
  const { orders, asked, list, ids } = await ofOrders();
  orders[13] = { id: 14, state: '已取消' };
  change(orders);
  expect(await list.pullRow(14)).toBe(true);
  expect([asked, ids()]).toEqual([pages, expected]);
  expect(list.list.find(({ id }) => id === 14)?.state).toBe(expected.includes(14) ? '已取消' : undefined);
});

test.each([
  ['first', [1, 2]],
  ['last', [2, 1]],
])(
  'of two orders changed on one page the newest reading counts, also where the older one comes %s',
  async (_, order) => {
    const { list, asked } = waiting();
    const page = (...states: string[]) => rows(6).map((id) => ({ id, state: states[id - 1] ?? '待确认' }));
    const first = list.onHeaderRefresh();
    asked[0].answer(page());
    await first;
    const both = [list.pullRow(1), list.pullRow(2)];
    for (const at of order) {
      asked[at].answer(at === 1 ? page('已取消') : page('已取消', '已取消'));
      await delay(0);
    }
    expect([await Promise.all(both), list.list, asked.length]).toEqual([
      [true, true],
      page('已取消', '已取消'),
      3,
    ]);
  },
);

test.each<[string, boolean, (orders: Order[]) => unknown, number[]]>([
  ['come', true, (orders) => orders.unshift({ id: -1 }, { id: 0 }), rows(30, -1)],
  ['gone', true, (orders) => orders.splice(0, 2), rows(30, 3)],
  ['come, though nobody counts them', false, (orders) => orders.unshift({ id: -1 }, { id: 0 }), rows(28)],
])('further rows repeat none and leave none out when others have %s', async (_, counts, change, expected) => {
  const { orders, list, ids } = await ofOrders(counts);
  change(orders);
  await list.onFooterRefresh();
  expect(ids()).toEqual(expected);
});

test('an order and its refund share an id', async () => {
  const both = [{ id: 1 }, { id: 1, state: '退款' }];
  const list = new PagedList({ api: async () => ({ data: both }) });
  await list.pull();
  expect(list.list).toEqual(both);
});
