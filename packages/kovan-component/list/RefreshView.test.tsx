/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from '../text';
import { type PagedList, RefreshView } from './RefreshView';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
jest.useFakeTimers();

test('a search uses the current text, and tells a failure from an empty result', async () => {
  let isDown = true;
  const search = async (keyword: string) => {
    if (isDown) throw new Error('断网');
    return { data: { page_list: ['订场', '收入'].filter((title) => title.includes(keyword)) } };
  };
  const box = document.createElement('div');
  const root = createRoot(box);
  const type = (keyword: string) =>
    act(async () =>
      root.render(
        <RefreshView<string>
          queryKey={keyword}
          api={() => search(keyword)}
          empty="找不到符合结果"
          loadMore={false}
          renderItem={({ item }) => <Text>{item}</Text>}
        />,
      ),
    );
  await type('');
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(box.textContent).toBe('加载失败断网重试');
  isDown = false;
  await act(async () => box.querySelector('button')!.click());
  expect(box.textContent).toBe('订场收入');
  await type('收');
  expect(box.textContent).toBe('收入');
  await type('收款');
  expect(box.textContent).toBe('找不到符合结果');
});

test('a query that changes while the screen opens is requested only once', async () => {
  const api = jest.fn(async (_channel: string) => ({ data: [] }));
  const root = createRoot(document.createElement('div'));
  for (const channel of ['balance', ''])
    await act(async () => root.render(<RefreshView queryKey={channel} api={() => api(channel)} />));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(api.mock.calls).toEqual([['']]);
});

test('a failed reload keeps the rows and shows the error, and two taps retry it only once', async () => {
  let answer: (failure?: Error) => void = () => {};
  const api = jest.fn(
    () =>
      new Promise<{ data: string[] }>((resolve, reject) => {
        answer = (failure) => (failure ? reject(failure) : resolve({ data: ['订场'] }));
      }),
  );
  let rows!: PagedList;
  const box = document.createElement('div');
  const shownText = () => box.textContent?.replace(/\p{Co}/gu, '');
  await act(async () =>
    createRoot(box).render(
      <RefreshView<string>
        api={api}
        loadMore={false}
        getRef={(list) => {
          rows = list;
        }}
        renderItem={({ item }) => <Text>{item}</Text>}
      />,
    ),
  );
  await act(() => jest.advanceTimersByTimeAsync(100));
  await act(async () => answer());
  await act(async () => void rows.pull());
  await act(async () => answer(new Error('断网')));
  expect(shownText()).toBe('断网重试订场');
  for (let taps = 0; taps < 2; taps++) await act(async () => box.querySelector('button')!.click());
  expect([shownText(), api.mock.calls.length]).toEqual(['正在加载...订场', 3]);
  await act(async () => answer(new Error('断网')));
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(shownText()).toBe('断网重试订场');
});

test('loading another page renders the earlier rows again only if they use the whole list', async () => {
  const lists = new Set<PagedList>();
  const common = {
    perpage: 4,
    api: async (page: number) => ({ data: [1, 2, 3, 4].map((place) => 4 * (page - 1) + place) }),
    getRef: (rows: PagedList) => void lists.add(rows),
  };
  const drawn: number[] = [];
  const box = document.createElement('div');
  await act(async () =>
    createRoot(box).render(
      <>
        <RefreshView<number> {...common} renderItem={({ item }) => void drawn.push(item)} />
        <RefreshView<number>
          {...common}
          renderItem={({ item, list }) => <Text>{`${item}/${list.length} `}</Text>}
        />
      </>,
    ),
  );
  await act(() => jest.advanceTimersByTimeAsync(100));
  await act(async () => {
    for (const rows of lists) rows.reachEnd();
  });
  expect(drawn).toEqual([1, 2, 3, 4]);
  expect(box.textContent).toContain('1/8 2/8 3/8 4/8');
});
