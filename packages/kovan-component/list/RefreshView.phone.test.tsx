import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, RefreshControl, ScrollView, Text } from 'react-native';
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
