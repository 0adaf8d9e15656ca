import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { Ticker } from './Ticker';

jest.mock('kovan-component/nativeDriver', () => ({ useNativeDriver: false }));
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const title = '五月的场地维护安排';
const layout = (width: number) => ({ nativeEvent: { layout: { width } } });
const place = () => Number(/"translateX":(-?[\d.]+)/.exec(JSON.stringify(screen.toJSON()))![1]);

test.each([
  ['an announcement that is longer than its place still runs after minutes', 400, true],
  ['one that fits stands still', 200, false],
])('%s', (_, length, runs) => {
  jest.useFakeTimers();
  render(<Ticker>{title}</Ticker>);
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'layout', layout(300));
  fireEvent(screen.getByText(title), 'layout', layout(length));
  const places = [120_000, 700, 700].map((time) => {
    act(() => jest.advanceTimersByTime(time));
    return place();
  });
  expect(new Set(places).size > 1).toBe(runs);
});
