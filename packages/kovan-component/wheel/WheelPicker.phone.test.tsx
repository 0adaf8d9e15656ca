import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { WheelPicker } from './WheelPicker';

const { default: native } = require('react-native/Libraries/Components/ScrollView/ScrollViewCommands');

const density = 2.625;
/** Of a phone that is 1,080 pixels wide, as most are. */
const row = (88 * 1080) / 750 / density;

/** Where Android lets a finger leave it: at whole pixels, also for the step (`setSnapToInterval`, `flingAndSnap`). */
function restNear(y: number, { snapToInterval = 0, snapToOffsets }: ScrollViewProps) {
  const step = Math.trunc(snapToInterval * density);
  const stops =
    snapToOffsets?.map((one) => Math.trunc(one * density)) ??
    Array.from({ length: 999 }, (_, at) => at * step);
  const distance = (stop: number) => Math.abs(stop / density - y);
  return stops.reduce((best, stop) => (distance(stop) < distance(best) ? stop : best)) / density;
}

test('a long wheel rests at its entries, not between them', () => {
  const years = Array.from({ length: 127 }, (_, at) => String(1900 + at));
  render(<WheelPicker data={years} style={{ height: 5 * row }} />);
  const { props } = screen.UNSAFE_getByType(ScrollView);
  const off = years.map((_, at) => Math.abs(restNear(at * row, props) - at * row) / row);
  expect(Math.max(...off)).toBeLessThan(0.02);
});

test('a wheel that Android scrolled before it had laid out its new entries gets where it was sent', () => {
  jest.useFakeTimers();
  const chosen = jest.fn();
  const draw = (count: number) => (
    <WheelPicker
      data={Array.from({ length: count }, (_, at) => String(at))}
      selectedItemPosition={count - 1}
      onItemSelected={chosen}
      style={{ height: 5 * row }}
    />
  );
  render(draw(3));
  act(() => jest.runAllTimers());
  const wheel = screen.UNSAFE_getByType(ScrollView);
  const sent = jest.spyOn(native, 'scrollTo').mockImplementation(() => {});
  screen.rerender(draw(9));
  // As far as the old entries went.
  fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { y: 2 * row } } });
  sent.mockClear();
  act(() => jest.runAllTimers());
  expect([sent.mock.lastCall?.slice(1), chosen.mock.calls]).toEqual([[0, 8 * row, false], []]);
});
