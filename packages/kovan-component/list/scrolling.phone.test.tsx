import { act, render, screen } from '@testing-library/react-native';
import { RefreshControl, ScrollView, Text } from 'react-native';
import type { PagedList } from './PagedList';
import { RefreshView } from './RefreshView';

test('rows that somebody has scrolled a little stay where they are while they are read again', async () => {
  jest.useFakeTimers();
  let rows!: PagedList<{ id: number }>;
  let answer = () => {};
  const page = { data: Array.from({ length: 6 }, (_, id) => ({ id })) };
  const api = () => new Promise<typeof page>((resolve) => (answer = () => resolve(page)));
  render(
    <RefreshView
      api={api}
      getRef={(list) => {
        rows = list;
      }}
      renderItem={({ item }) => <Text>{item.id}</Text>}
    />,
  );
  await act(() => jest.advanceTimersByTimeAsync(100));
  await act(async () => answer());
  const scrolledTo = (y: number) =>
    act(() =>
      screen.UNSAFE_getByType(ScrollView).props.onScroll({
        nativeEvent: {
          contentOffset: { x: 0, y },
          layoutMeasurement: { height: 600 },
          contentSize: { height: 2000 },
        },
      }),
    );
  // An iPhone makes room for its sign wherever the list stands (`beginRefreshingProgrammatically`).
  const makesRoom = () => screen.UNSAFE_getByType(RefreshControl).props.refreshing;
  const reload = async () => {
    await act(async () => void rows.pull());
    const seen = makesRoom();
    await act(async () => answer());
    return seen;
  };
  expect(await reload()).toBe(true);
  scrolledTo(200);
  expect(await reload()).toBe(false);
  scrolledTo(0);
  expect(await reload()).toBe(true);
});
