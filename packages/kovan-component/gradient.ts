import type { ViewStyle } from 'react-native';
import { backgroundImage } from './backgroundImage';

interface Point {
  x: number;
  y: number;
}

export interface Gradient {
  colors: string[];
  /**
   * Where the gradient starts and ends in the box, from 0 to 1 on both axes. By default, it runs from top to
   * bottom.
   */
  start?: Point;
  end?: Point;
  /** Runs the gradient from left to right, regardless of `start` and `end`. */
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
  // Returns a point's position along CSS's gradient line, which runs through the centre of the box.
  const positionOf = (point: Point) =>
    ((point.x - 0.5) * x + (point.y - 0.5) * y) / (Math.abs(x) + Math.abs(y)) + 0.5;
  const from = positionOf(start);
  const length = positionOf(end) - from;
  const stops = colors.map((color, index) => {
    const fraction = locations?.[index] ?? index / (colors.length - 1);
    return `${color} ${(100 * (from + fraction * length)).toFixed(2)}%`;
  });
  return `linear-gradient(${90 + (Math.atan2(y, x) * 180) / Math.PI}deg, ${stops.join(', ')})`;
}

export function gradientStyle(gradient: Gradient): ViewStyle {
  if (!gradient.colors?.length) return {};
  const drawn = gradient.horizontal ? { ...gradient, start: left, end: right } : gradient;
  return Object.assign({ [backgroundImage]: cssGradient(drawn) }, gradient.style);
}
