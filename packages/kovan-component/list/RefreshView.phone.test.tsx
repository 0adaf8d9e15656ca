import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { DeviceEventEmitter, RefreshControl, ScrollView, Text, View } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import type { PagedList } from './PagedList';
import { RefreshView } from './RefreshView';

const { default: focus } = jest.requireActual('react-native/Libraries/Components/TextInput/TextInputState');

test('what a search has found opens at the first tap, though the keyboard is up', () => {
  render(<RefreshView disableInit list={['李敏']} renderItem={({ item }) => <Text>{item}</Text>} />);
  act(
    () => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500, height: 300 } }),
  );
  const field = {};
  focus.registerInput(field);
  focus.focusInput(field);
  const [list] = screen.UNSAFE_root.findAll(({ type }) => String(type) === 'RCTScrollView');
  // Else the scroll view takes it for itself, and only closes the keyboard.
  expect(list!.props.onStartShouldSetResponderCapture({ target: {}, nativeEvent: {} })).toBe(false);
});

test('rows that somebody has scrolled a little stay where they are while they are read again', async () => {
  let rows!: PagedList<number>;
  let answer = () => {};
  const api = () =>
    new Promise<{ data: number[] }>((resolve) => {
      answer = () => resolve({ data: [1, 2, 3] });
    });
  render(
    <RefreshView
      disableInit
      list={[1, 2, 3]}
      api={api}
      getRef={(list) => {
        rows = list;
      }}
      renderItem={({ item }) => <Text>{item}</Text>}
    />,
  );
  /** An iPhone moves them down to make room for its sign (`beginRefreshingProgrammatically`). */
  const makesRoomAt = async (y: number) => {
    const [contentOffset, layoutMeasurement, contentSize] = [{ y }, { height: 600 }, { height: 2000 }];
    const nativeEvent = { contentOffset, layoutMeasurement, contentSize };
    act(() => screen.UNSAFE_getByType(ScrollView).props.onScroll({ nativeEvent }));
    await act(async () => void rows.pull());
    const { refreshing } = screen.UNSAFE_getByType(RefreshControl).props;
    await act(async () => answer());
    return refreshing;
  };
  expect([await makesRoomAt(0), await makesRoomAt(200), await makesRoomAt(0)]).toEqual([true, false, true]);
});

/** As a phone does: tells the list how high it is, and each group of rows, until nothing changes any more. */
async function layOut(rowHeight: number, listHeight?: number) {
  const tell = (view: ReactTestInstance, height: number) =>
    fireEvent(view, 'layout', { nativeEvent: { layout: { y: 0, height } } });
  for (let round = 0; round < 20; round++) {
    const rows = screen.queryAllByText('订单').length;
    tell(screen.UNSAFE_getByType(ScrollView), listHeight ?? rows * rowHeight + 48);
    const groups = screen.UNSAFE_getAllByType(View).filter(({ props }) => props.onLayout);
    for (const group of groups) tell(group, within(group).queryAllByText('订单').length * rowHeight);
    await act(async () => {});
  }
}

const orders = (page: number) => [1, 2, 3, 4, 5, 6].map((row) => ({ id: 6 * page + row }));
const firstThen = (next: () => unknown) => (page: number) => (page === 1 ? orders(1) : next());
const fail = () => Promise.reject(new Error('断网'));
const hang = () => new Promise(() => {});

test.each<[string, number[], { row?: number; list?: number; page?: (at: number) => unknown }]>([
  ['until they fill the list', [1, 2, 3], {}],
  ['not where they fill it', [1], { row: 200 }],
  ['not where the list is hidden', [1], { list: 0 }],
  ['until they fill the screen, where the list is as high as its rows', [1, 2, 3, 4, 5], { list: undefined }],
  ['but once where they have no height', [1, 2], { row: 0 }],
  ['but once where the same ones come again', [1, 2], { page: firstThen(() => orders(1)) }],
  ['but once where the next ones fail', [1, 2], { page: firstThen(fail) }],
  ['but once while the next ones are on their way', [1, 2], { page: firstThen(hang) }],
])('rows that leave room below them are followed by more, %s', async (_, expected, how) => {
  const { row = 50, page = orders } = how;
  const api = jest.fn(async (at: number) => ({ data: (await page(at)) as { id: number }[] }));
  jest.useFakeTimers();
  render(<RefreshView api={api} renderItem={() => <Text>订单</Text>} />);
  await act(() => jest.advanceTimersByTimeAsync(100));
  jest.useRealTimers();
  await layOut(row, 'list' in how ? how.list : 800);
  expect(api.mock.calls.flat()).toEqual(expected);
});
