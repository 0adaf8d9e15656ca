import type { ViewStyle } from 'react-native';
import { backgroundImage } from './backgroundImage';

interface Point {
  x: number;
  y: number;
}

export interface Gradient {
  colors: string[];
  /** Between 0 and 1 in both directions; from top to bottom unless said otherwise. */
  start?: Point;
  end?: Point;
  /** From the left edge to the right edge, whatever `start` and `end` say. */
  horizontal?: boolean;
  locations?: number[];
  style?: ViewStyle;
}

const top = { x: 0.5, y: 0 };
const bottom = { x: 0.5, y: 1 };
const left = { x: 0, y: 0.5 };
const right = { x: 1, y: 0.5 };

function cssGradient({ colors, start = top, end = bottom, locations }: Gradient) {
  const x = end.x - start.x;
  const y = end.y - start.y;
  // Where a point lies on the line that CSS draws through the middle of the box.
  const along = (point: Point) =>
    ((point.x - 0.5) * x + (point.y - 0.5) * y) / (Math.abs(x) + Math.abs(y)) + 0.5;
  const from = along(start);
  const length = along(end) - from;
  const stops = colors.map((color, index) => {
    const place = locations?.[index] ?? index / (colors.length - 1);
    return `${color} ${(100 * (from + place * length)).toFixed(2)}%`;
  });
  return `linear-gradient(${90 + (Math.atan2(y, x) * 180) / Math.PI}deg, ${stops.join(', ')})`;
}

export function gradientStyle(gradient: Gradient): ViewStyle {
  if (!gradient.colors?.length) return {};
  const drawn = gradient.horizontal ? { ...gradient, start: left, end: right } : gradient;
  return Object.assign({ [backgroundImage]: cssGradient(drawn) }, gradient.style);
}
