/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from '../text';
import { RefreshView } from './RefreshView';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
jest.useFakeTimers();

test('a search asks for the text that stands there, and tells a failure from finding nothing', async () => {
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
          question={keyword}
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

test('a question that changes as the screen opens is asked once', async () => {
  const api = jest.fn(async (_channel: string) => ({ data: [] }));
  const root = createRoot(document.createElement('div'));
  for (const channel of ['balance', ''])
    await act(async () => root.render(<RefreshView question={channel} api={() => api(channel)} />));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(api.mock.calls).toEqual([['']]);
});
