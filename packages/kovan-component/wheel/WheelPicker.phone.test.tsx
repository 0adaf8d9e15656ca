import { render, screen } from '@testing-library/react-native';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { WheelPicker } from './WheelPicker';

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
