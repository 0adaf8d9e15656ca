import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { WheelPicker } from './WheelPicker';

const {
  default: nativeCommands,
} = require('react-native/Libraries/Components/ScrollView/ScrollViewCommands');

const density = 2.625;
/**
 * Height of an entry in density-independent pixels, on a phone that is 1,080 physical pixels wide, like most.
 */
const row = (88 * 1080) / 750 / density;

/**
 * Returns where an Android scroll view comes to rest near `y`. Android rounds the snap interval and all
 * offsets down to whole pixels (`setSnapToInterval`, `flingAndSnap`).
 */
function restNear(y: number, { snapToInterval = 0, snapToOffsets }: ScrollViewProps) {
  const step = Math.trunc(snapToInterval * density);
  const stops =
    snapToOffsets?.map((one) => Math.trunc(one * density)) ??
    Array.from({ length: 999 }, (_, at) => at * step);
  const distance = (stop: number) => Math.abs(stop / density - y);
  return stops.reduce((best, stop) => (distance(stop) < distance(best) ? stop : best)) / density;
}

test('a long wheel stops at its entries, not between them', () => {
  const years = Array.from({ length: 127 }, (_, at) => String(1900 + at));
  render(<WheelPicker data={years} style={{ height: 5 * row }} />);
  const { props } = screen.UNSAFE_getByType(ScrollView);
  const off = years.map((_, at) => Math.abs(restNear(at * row, props) - at * row) / row);
  expect(Math.max(...off)).toBeLessThan(0.02);
});

test('a wheel reaches its target even if Android scrolls it before its new entries are laid out', () => {
  jest.useFakeTimers();
  const chosen = jest.fn();
  const wheelWith = (count: number) => (
    <WheelPicker
      data={Array.from({ length: count }, (_, at) => String(at))}
      selectedItemPosition={count - 1}
      onItemSelected={chosen}
      style={{ height: 5 * row }}
    />
  );
  render(wheelWith(3));
  act(() => jest.runAllTimers());
  const wheel = screen.UNSAFE_getByType(ScrollView);
  const scrollTo = jest.spyOn(nativeCommands, 'scrollTo').mockImplementation(() => {});
  screen.rerender(wheelWith(9));
  // Simulate Android, which scrolls only as far as the old entries reached.
  fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { y: 2 * row } } });
  scrollTo.mockClear();
  act(() => jest.runAllTimers());
  expect([scrollTo.mock.lastCall?.slice(1), chosen.mock.calls]).toEqual([[0, 8 * row, false], []]);
});

test('a screen reader turns a wheel entry by entry', () => {
  jest.useFakeTimers();
  const chosen = jest.fn();
  render(
    <WheelPicker accessibilityLabel="开始时间" data={['18:00', '19:00', '20:00']} onItemSelected={chosen} />,
  );
  const wheel = screen.getByRole('adjustable', { name: '开始时间', value: { text: '18:00' } });
  // On Android, a scroll view ignores these actions and scrolls by its whole height instead.
  expect(wheel.type).toBe('View');
  fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  act(() => jest.runAllTimers());
  expect(chosen.mock.calls).toEqual([[{ position: 1 }]]);
});
