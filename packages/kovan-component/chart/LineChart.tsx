import { area, line } from 'd3-shape';
import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { View } from 'react-native';
import Svg, { Circle, G, Line, Path, Text } from 'react-native-svg';
import { useInk } from '../ground';

interface Series {
  values: readonly number[];
  color?: Color;
  /** Of the area under the line. */
  fill?: Color;
  /** The area begins at these values, not at the floor. */
  base?: readonly number[];
  /** No dots: for many points. */
  plain?: boolean;
  /** What stands above a point; nothing for one that needs no words. */
  labelOf?: (value: number, index: number) => string | undefined;
}

export interface LineChartProps {
  series: readonly Series[];
  /** Under the points; an empty one leaves its place free. */
  labels: readonly string[];
  /** What the chart says, for those who can't see it. */
  accessibilityLabel: string;
  /** In design units. A chart wider than the page goes into a horizontal scroll view. */
  width?: number;
  height?: number;
  /** Lowest and highest value of the scale; else from 0, or the lowest value below it, to the highest. */
  domain?: readonly [number, number];
  /** Values that get a line across and stand at its left. */
  ticks?: readonly number[];
  /** Of the labels, where many have to fit. */
  labelSize?: number;
}

const [above, below, type] = [40, 48, 22];

/** Lines over evenly spaced points. It is drawn in design units and scaled as a whole. */
export function LineChart({
  series,
  labels,
  width = 622,
  height = 320,
  ticks = [],
  labelSize = type,
  ...props
}: LineChartProps) {
  const ink = useInk();
  const all = [...series.flatMap(({ values }) => values), ...ticks];
  const [low, high] = props.domain ?? [Math.min(0, ...all), Math.max(0, ...all)];
  const left = Math.max(0, ...ticks.map((tick) => 16 + String(tick).length * type * 0.6));
  const count = Math.max(labels.length, ...series.map(({ values }) => values.length), 1);
  const x = (index: number) => left + ((width - left) * (index + 0.5)) / count;
  // Nothing but zeros is a line on the floor.
  const y = (value: number) =>
    height - below - ((height - above - below) * (value - low)) / (high - low || 1);
  const xOf = (_: number, index: number) => x(index);
  const words = { fontSize: type, fontFamily: 'sans-serif', fill: ink.text2, textAnchor: 'middle' } as const;

  return (
    <View role="img" accessible accessibilityLabel={props.accessibilityLabel}>
      <Svg width={getSize(width)} height={getSize(height)} viewBox={`0 0 ${width} ${height}`}>
        {ticks.map((tick, index) => (
          <G key={index}>
            <Line x1={left} x2={width} y1={y(tick)} y2={y(tick)} stroke={ink.line} />
            <Text {...words} textAnchor="end" x={left - 12} y={y(tick) + type / 3}>
              {tick}
            </Text>
          </G>
        ))}
        {series.map(({ values, color = 'brand', fill, base, plain, labelOf }, place) => (
          <G key={place}>
            {fill && (
              <Path
                d={area(xOf, (_, index) => y(base?.[index] ?? low), y)(values) ?? ''}
                fill={colorOf(fill)}
              />
            )}
            <Path
              d={line(xOf, y)(values) ?? ''}
              fill="none"
              stroke={colorOf(color)}
              strokeWidth={4}
              strokeLinejoin="round"
            />
            {values.map((value, index) => (
              <G key={index}>
                {!plain && <Circle cx={x(index)} cy={y(value)} r={5} fill={colorOf(color)} />}
                <Text {...words} fill={ink.text} x={x(index)} y={y(value) - 14}>
                  {labelOf?.(value, index)}
                </Text>
              </G>
            ))}
          </G>
        ))}
        {labels.map((label, index) => (
          <Text key={index} {...words} fontSize={labelSize} x={x(index)} y={height - 10}>
            {label}
          </Text>
        ))}
      </Svg>
    </View>
  );
}
