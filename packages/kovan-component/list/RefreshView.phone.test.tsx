import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { DeviceEventEmitter, RefreshControl, ScrollView, Text, View } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import type { PagedList } from './PagedList';
import { RefreshView } from './RefreshView';

const { default: focus } = jest.requireActual('react-native/Libraries/Components/TextInput/TextInputState');

test('a search result opens at the first tap, even while the keyboard is open', () => {
  render(<RefreshView disableInit list={['李敏']} renderItem={({ item }) => <Text>{item}</Text>} />);
  act(
    () => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500, height: 300 } }),
  );
  const field = {};
  focus.registerInput(field);
  focus.focusInput(field);
  const [list] = screen.UNSAFE_root.findAll(({ type }) => String(type) === 'RCTScrollView');
  // Otherwise the scroll view captures the tap and only closes the keyboard.
  expect(list!.props.onStartShouldSetResponderCapture({ target: {}, nativeEvent: {} })).toBe(false);
});

test('a reload shows its indicator only at the top of the list, so that scrolled rows do not move', async () => {
  let pagedList!: PagedList<number>;
  let respond = () => {};
  const api = () =>
    new Promise<{ data: number[] }>((resolve) => {
      respond = () => resolve({ data: [1, 2, 3] });
    });
  render(
    <RefreshView
      disableInit
      list={[1, 2, 3]}
      api={api}
      getRef={(list) => {
        pagedList = list;
      }}
      renderItem={({ item }) => <Text>{item}</Text>}
    />,
  );
  /**
   * Reloads the rows at scroll position `y`. Returns whether the refresh indicator shows: iOS moves the rows
   * down to make room for it (`beginRefreshingProgrammatically`).
   */
  const showsIndicatorAt = async (y: number) => {
    const [contentOffset, layoutMeasurement, contentSize] = [{ y }, { height: 600 }, { height: 2000 }];
    const nativeEvent = { contentOffset, layoutMeasurement, contentSize };
    act(() => screen.UNSAFE_getByType(ScrollView).props.onScroll({ nativeEvent }));
    await act(async () => void pagedList.pull());
    const { refreshing } = screen.UNSAFE_getByType(RefreshControl).props;
    await act(async () => respond());
    return refreshing;
  };
  expect([await showsIndicatorAt(0), await showsIndicatorAt(200), await showsIndicatorAt(0)]).toEqual([
    true,
    false,
    true,
  ]);
});

/** Reports the heights of the list and of each group of rows, as a phone does, until the layout is stable. */
async function layOut(rowHeight: number, listHeight?: number) {
  const reportHeight = (view: ReactTestInstance, height: number) =>
    fireEvent(view, 'layout', { nativeEvent: { layout: { y: 0, height } } });
  for (let round = 0; round < 20; round++) {
    const rows = screen.queryAllByText('订单').length;
    reportHeight(screen.UNSAFE_getByType(ScrollView), listHeight ?? rows * rowHeight + 48);
    const groups = screen.UNSAFE_getAllByType(View).filter(({ props }) => props.onLayout);
    for (const group of groups) reportHeight(group, within(group).queryAllByText('订单').length * rowHeight);
    await act(async () => {});
  }
}

const orders = (page: number) => [1, 2, 3, 4, 5, 6].map((row) => ({ id: 6 * page + row }));
const firstThen = (next: () => unknown) => (page: number) => (page === 1 ? orders(1) : next());
const fail = () => Promise.reject(new Error('断网'));
const neverResolve = () => new Promise(() => {});

test.each<[string, number[], { row?: number; list?: number; page?: (at: number) => unknown }]>([
  ['until they fill the list', [1, 2, 3], {}],
  ['but not if they fill the list', [1], { row: 200 }],
  ['but not if the list is hidden', [1], { list: 0 }],
  ['until they fill the screen, if the list is as high as its rows', [1, 2, 3, 4, 5], { list: undefined }],
  ['but only once if they have no height', [1, 2], { row: 0 }],
  ['but only once if the same rows arrive again', [1, 2], { page: firstThen(() => orders(1)) }],
  ['but only once if the next page fails', [1, 2], { page: firstThen(fail) }],
  ['but only once while the next page is loading', [1, 2], { page: firstThen(neverResolve) }],
])('more rows load if there is space left below them, %s', async (_, expected, options) => {
  const { row = 50, page = orders } = options;
  const api = jest.fn(async (at: number) => ({ data: (await page(at)) as { id: number }[] }));
  jest.useFakeTimers();
  render(<RefreshView api={api} renderItem={() => <Text>订单</Text>} />);
  await act(() => jest.advanceTimersByTimeAsync(100));
  jest.useRealTimers();
  await layOut(row, 'list' in options ? options.list : 800);
  expect(api.mock.calls.flat()).toEqual(expected);
});
