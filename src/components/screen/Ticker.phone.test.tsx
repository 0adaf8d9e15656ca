import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { Ticker } from './Ticker';

jest.mock('kovan-component/nativeDriver', () => ({ useNativeDriver: false }));
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const title = '五月的场地维护安排';
const layout = (width: number) => ({ nativeEvent: { layout: { width } } });
const offset = () => Number(/"translateX":(-?[\d.]+)/.exec(JSON.stringify(screen.toJSON()))![1]);

test.each([
  ['an announcement that is too long for its line still scrolls after minutes', 400, true],
  ['an announcement that fits does not scroll', 200, false],
])('%s', (_, textWidth, runs) => {
  jest.useFakeTimers();
  render(<Ticker>{title}</Ticker>);
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'layout', layout(300));
  fireEvent(screen.getByText(title), 'layout', layout(textWidth));
  const offsets = [120_000, 700, 700].map((time) => {
    act(() => jest.advanceTimersByTime(time));
    return offset();
  });
  expect(new Set(offsets).size > 1).toBe(runs);
});
