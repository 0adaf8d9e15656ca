import { delay } from 'kovan-util/tools';
import { PagedList, rowsOf } from './PagedList';

const rows = (count: number, first = 1) => Array.from({ length: count }, (_, index) => first + index);

/** Creates a list whose requests stay pending until the test settles them, in any order. */
function createList(settings: Partial<PagedList['settings']> = {}) {
  const requests: { page: number; respond: (data?: unknown) => void; fail: () => void }[] = [];
  const api = (page: number) =>
    new Promise<any>((resolve, reject) => {
      requests.push({ page, respond: (data) => resolve({ data }), fail: () => reject(new Error('断网')) });
    });
  const list = new PagedList({ api, ...settings });
  return { list, requests };
}

test.each<[string, unknown, number[], boolean]>([
  ['a short page is the last', rows(3), rows(3), true],
  ['a full page is followed by more', rows(6), rows(6), false],
  ['a full page is followed by more, even if one of its rows is missing', [...rows(5), []], rows(5), false],
  ['the rows are found in an object with the key data', { data: rows(6), total: 9 }, rows(6), false],
  ['the rows are found in an object with the key Data', { data: 'x', Data: rows(2) }, rows(2), true],
  ['a response without data ends the list', undefined, [], true],
  ['an object without rows ends the list', { total: 0 }, [], true],
])('%s', async (_, data, expected, allLoaded) => {
  const { list, requests } = createList();
  const reload = list.onHeaderRefresh();
  expect(list.loading).toBe(true);
  requests[0].respond(data);
  expect(await reload).toBe(true);
  expect({ list: list.list, allLoaded: list.allLoaded, loading: list.loading }).toEqual({
    list: expected,
    allLoaded,
    loading: false,
  });
});

test('finds the rows in the responses of all services', () => {
  for (const data of [{ page_list: [1] }, { data: [1] }, { page_list: [], data: [1] }, [1]])
    expect(rowsOf(data)).toEqual([1]);
  for (const data of [undefined, null, {}, { page_list: [], total: 3 }]) expect(rowsOf(data)).toEqual([]);
});

test('reaching the end requests the next page once, and an empty page ends the list', async () => {
  const { list, requests } = createList();
  list.reachEnd();
  expect(requests).toHaveLength(0);
  const reload = list.onHeaderRefresh();
  requests[0].respond(rows(6));
  await reload;
  list.reachEnd();
  list.reachEnd();
  const more = list.onFooterRefresh();
  expect(requests.map(({ page }) => page)).toEqual([1, 2]);
  requests[1].respond([]);
  await more;
  expect(list.list).toEqual(rows(6));
  list.reachEnd();
  expect(await list.onFooterRefresh()).toBe(true);
  expect(requests).toHaveLength(2);
});

test('a failed reload clears the list, and a next page that failed is requested again', async () => {
  const onRefresh = jest.fn();
  const { list, requests } = createList({ onRefresh });
  const reload = list.onHeaderRefresh();
  requests[0].respond(rows(6));
  await reload;
  const more = list.onFooterRefresh();
  requests[1].fail();
  expect(await more).toBe(false);
  expect([list.list, list.allLoaded, list.loading]).toEqual([rows(6), false, false]);
  list.onFooterRefresh();
  expect(requests[2].page).toBe(2);
  const again = list.onHeaderRefresh();
  requests[3].fail();
  expect(await again).toBe(false);
  expect(list.list).toEqual([]);
  expect(onRefresh.mock.calls).toEqual([[true], [false], [true]]);
});

test('a reload replaces running requests: their responses are ignored, and their callers get its result', async () => {
  const beforeMap = jest.fn((data) => data);
  const { list, requests } = createList({ beforeMap });
  const first = list.onHeaderRefresh();
  requests[0].respond(rows(6));
  await first;
  const more = list.onFooterRefresh();
  const old = list.onHeaderRefresh();
  const newest = list.onHeaderRefresh();
  requests[3].respond(rows(6, 101));
  await newest;
  requests[1].respond(rows(6, 7));
  requests[2].fail();
  expect(await Promise.all([more, old, newest])).toEqual([true, true, true]);
  expect([list.list, list.page]).toEqual([rows(6, 101), 2]);
  expect(beforeMap).toHaveBeenCalledTimes(2);
});

test('rows can be changed and removed by their index', async () => {
  const list = new PagedList<{ id: number }>();
  list.list = rows(5).map((id) => ({ id }));
  list.updateItem(2, { id: 30 });
  list.removeItem(0);
  expect(list.list.map(({ id }) => id)).toEqual([2, 30, 4, 5]);
});

/** Returns a list that has loaded its first page. */
async function loadedList() {
  const { list, requests } = createList();
  const first = list.onHeaderRefresh();
  requests[0].respond({ page_list: rows(6) });
  await first;
  return { list, requests };
}

test('after a next page has failed, scrolling does not request it again, but a tap does', async () => {
  const { list, requests } = await loadedList();
  const more = list.onFooterRefresh();
  requests[1].fail();
  await more;
  list.reachEnd();
  expect([requests.length, list.hasFailedMore]).toEqual([2, true]);
  list.onFooterRefresh();
  expect([requests[2].page, list.hasFailedMore]).toEqual([2, false]);
});

test('rows count as outdated after a failed reload until one succeeds, even if more rows load below them', async () => {
  const { list, requests } = await loadedList();
  const pulled = list.pull();
  requests[1].fail();
  await pulled;
  const states = [];
  for (const succeeds of [false, true]) {
    const more = list.onFooterRefresh();
    if (succeeds) requests.at(-1)!.respond(rows(6, 7));
    else requests.at(-1)!.fail();
    await more;
    states.push([list.list.length, list.failure?.message, list.hasFailedMore]);
  }
  expect(states).toEqual([
    [6, '断网', true],
    [12, '断网', false],
  ]);
  const again = list.pullDown();
  expect(list.failure?.message).toBe('断网');
  requests.at(-1)!.respond(rows(6));
  await again;
  expect(list.failure).toBeUndefined();
});

test('rows stay if a pull fails, and are cleared at once if the list restarts', async () => {
  const { list, requests } = await loadedList();
  const pulled = list.pull();
  requests[1].fail();
  await pulled;
  expect([list.list, list.page, list.failure?.message]).toEqual([rows(6), 2, '断网']);
  list.restart();
  expect([list.list, list.loading, requests[2].page]).toEqual([[], true, 1]);
});

interface Order {
  id: number;
  state?: string;
}

/**
 * Returns a list that has loaded four pages of six `orders`. `requestedPages` collects the pages that it
 * requests from then on.
 */
async function orderList(counts = true) {
  const orders: Order[] = rows(40).map((id) => ({ id }));
  const requestedPages: number[] = [];
  const settings = {
    fails: 0,
    api: async (page: number) => {
      requestedPages.push(page);
      if (page === settings.fails) throw new Error('断网');
      return { data: orders.slice(6 * page - 6, 6 * page), rowCount: counts ? orders.length : undefined };
    },
  };
  const list = new PagedList<Order>(settings);
  await list.onHeaderRefresh();
  for (let more = 0; more < 3; more++) await list.onFooterRefresh();
  requestedPages.length = 0;
  return { orders, requestedPages, settings, list, ids: () => list.list.map(({ id }) => id) };
}

test('a reload keeps the length of the list: it shows all reloaded pages together, or none', async () => {
  const { orders, requestedPages, settings, list, ids } = await orderList();
  settings.fails = 3;
  orders.unshift({ id: 0 });
  expect(await list.pull()).toBe(false);
  expect([ids(), list.failure?.message, requestedPages]).toEqual([rows(24), '断网', [1, 2, 3]]);
  settings.fails = 0;
  await list.pull();
  expect([ids(), list.page]).toEqual([rows(30, 0), 6]);

  // The user pulls the list down at its top: only the visible pages are loaded again.
  for (const [visible, kept] of [
    [8, 12],
    [5, 6],
  ]) {
    list.countVisible = () => visible;
    await list.pullDown();
    expect([ids(), list.page]).toEqual([rows(kept!, 0), kept! / 6 + 1]);
  }
});

test.each([
  ['at the top', 5, 600, [1], 6, 0],
  ['at the top, where more than one page is visible', 8, 600, [1, 2], 12, 0],
  ['further down', undefined, 9, [1, 2, 3, 4, 5, 6], 36, 0],
  ['further down, where the visible rows have moved far away', undefined, 600, [1], 6, 1],
])(
  'reloads as many pages as needed after rows were added, with the list %s',
  async (_, visibleCount, addedCount, pages, length, scrollCount) => {
    const { orders, requestedPages, list } = await orderList();
    const scrollTo = jest.fn();
    Object.assign(list, { countVisible: () => visibleCount, scroll: { scrollTo } });
    orders.unshift(...rows(addedCount, 1001).map((id) => ({ id })));
    await list.pull();
    expect([requestedPages, list.list.length, scrollTo.mock.calls.length]).toEqual([
      pages,
      length,
      scrollCount,
    ]);
    requestedPages.length = 0;
    await list.onFooterRefresh();
    expect([requestedPages, list.list.length]).toEqual([[pages.length + 1], length + 6]);
  },
);

test('rows that the user scrolls to while the first page reloads stay in the list', async () => {
  const { list, requests } = await loadedList();
  const more = list.onFooterRefresh();
  requests[1].respond(rows(6, 7));
  await more;
  let visibleCount: number | undefined = 5;
  list.countVisible = () => visibleCount;
  const pulled = list.pull();
  visibleCount = undefined;
  requests[2].respond(rows(6));
  await delay(0);
  requests[3].respond(rows(6, 7));
  await pulled;
  expect(list.list).toEqual(rows(12));
});

test('several events at the same time do not reload all pages several times', async () => {
  const { requestedPages, list } = await orderList();
  expect(await Promise.all([list.pull(), list.pullRow(3), list.pull()])).toEqual([true, true, true]);
  expect(requestedPages).toEqual([1, 1, 1, 2, 3, 4]);
});

test('a reload finishes even if events keep arriving, and then loads more if the end was reached meanwhile', async () => {
  const { list, requests } = await loadedList();
  const pages = () => requests.map(({ page }) => page);
  const more = list.onFooterRefresh();
  requests[1].respond(rows(6, 7));
  await more;
  const pulled = list.pull();
  requests[2].respond(rows(6));
  await delay(0);
  const again = list.pull();
  list.reachEnd();
  expect(pages()).toEqual([1, 2, 1, 2]);
  requests[3].respond([...rows(5, 7), 20]);
  await pulled;
  expect(list.list.at(-1)).toBe(20);
  await delay(0);
  for (const page of [1, 2, 3]) {
    requests.at(-1)!.respond(rows(6, 6 * page - 5));
    await delay(0);
  }
  expect([await again, list.list]).toEqual([true, rows(18)]);
});

test('a reload includes the next page if that was already loading', async () => {
  const { list, ids } = await orderList();
  await Promise.all([list.onFooterRefresh(), list.pull(), list.pull()]);
  expect([ids(), list.page]).toEqual([rows(30), 6]);
});

test.each<[string, (orders: Order[]) => unknown, number[], number[]]>([
  ['stays in its place', () => {}, [3], rows(24)],
  [
    'is gone from the list',
    (orders) => orders.splice(13, 1),
    [3, 1, 2, 3, 4],
    rows(25).filter((id) => id !== 14),
  ],
  [
    'moves to the top',
    (orders) => orders.unshift(...orders.splice(13, 1)),
    [3, 1, 2, 3, 4],
    [14, ...rows(13), ...rows(10, 15)],
  ],
])('reloads only the necessary pages if a changed order %s', async (_, change, pages, expected) => {
  const { orders, requestedPages, list, ids } = await orderList();
  orders[13] = { id: 14, state: '已取消' };
  change(orders);
  expect(await list.pullRow(14)).toBe(true);
  expect([requestedPages, ids()]).toEqual([pages, expected]);
  expect(list.list.find(({ id }) => id === 14)?.state).toBe(expected.includes(14) ? '已取消' : undefined);
});

test.each([
  ['first', [1, 2]],
  ['last', [2, 1]],
])(
  'after two changes on one page, the newest response counts if the older one arrives %s',
  async (_, order) => {
    const { list, requests } = createList();
    const page = (...states: string[]) => rows(6).map((id) => ({ id, state: states[id - 1] ?? '待确认' }));
    const first = list.onHeaderRefresh();
    requests[0].respond(page());
    await first;
    const both = [list.pullRow(1), list.pullRow(2)];
    for (const at of order) {
      requests[at].respond(at === 1 ? page('已取消') : page('已取消', '已取消'));
      await delay(0);
    }
    expect([await Promise.all(both), list.list, requests.length]).toEqual([
      [true, true],
      page('已取消', '已取消'),
      3,
    ]);
  },
);

test.each<[string, boolean, (orders: Order[]) => unknown, number[]]>([
  ['added', true, (orders) => orders.unshift({ id: -1 }, { id: 0 }), rows(30, -1)],
  ['removed', true, (orders) => orders.splice(0, 2), rows(30, 3)],
  [
    'added, though the servers report no total',
    false,
    (orders) => orders.unshift({ id: -1 }, { id: 0 }),
    rows(28),
  ],
])(
  'the next page neither repeats nor skips rows after others were %s',
  async (_, counts, change, expected) => {
    const { orders, list, ids } = await orderList(counts);
    change(orders);
    await list.onFooterRefresh();
    expect(ids()).toEqual(expected);
  },
);

test('an order and its refund both stay in the list, although they share an id', async () => {
  const both = [{ id: 1 }, { id: 1, state: '退款' }];
  const list = new PagedList({ api: async () => ({ data: both }) });
  await list.pull();
  expect(list.list).toEqual(both);
});
