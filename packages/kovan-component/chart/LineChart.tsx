import { area, line } from 'd3-shape';
import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { View } from 'react-native';
import Svg, { Circle, G, Line, Path, Text } from 'react-native-svg';
import { usePalette } from '../palette';

interface Series {
  values: readonly number[];
  color?: Color;
  /** Colour of the area under the line. */
  fill?: Color;
  /** Lower edge of the area at each point. Defaults to the bottom of the chart. */
  base?: readonly number[];
  /** Leaves out the dots, for lines with many points. */
  hidesDots?: boolean;
  /** Returns the label above a point, or `undefined` if it needs none. */
  labelOf?: (value: number, index: number) => string | undefined;
}

export interface LineChartProps {
  series: readonly Series[];
  /** Labels below the points. Use an empty string for a point without a label. */
  labels: readonly string[];
  accessibilityLabel: string;
  /** In design units. Put a chart that is wider than the page into a horizontal scroll view. */
  width?: number;
  height?: number;
  /** Lowest and highest value on the vertical axis. By default, the axis covers all values and 0. */
  domain?: readonly [number, number];
  /** Values that get a horizontal line, with the value to its left. */
  ticks?: readonly number[];
  /** Font size of the labels. Choose a smaller one if there are many labels. */
  labelSize?: number;
}

const [topMargin, bottomMargin, defaultFontSize] = [40, 48, 22];

/** A line chart with evenly spaced points. It is drawn in design units and scaled as a whole. */
export function LineChart({
  series,
  labels,
  width = 622,
  height = 320,
  ticks = [],
  labelSize = defaultFontSize,
  ...props
}: LineChartProps) {
  const palette = usePalette();
  const all = [...series.flatMap(({ values }) => values), ...ticks];
  const [low, high] = props.domain ?? [Math.min(0, ...all), Math.max(0, ...all)];
  const left = Math.max(0, ...ticks.map((tick) => 16 + String(tick).length * defaultFontSize * 0.6));
  const count = Math.max(labels.length, ...series.map(({ values }) => values.length), 1);
  const x = (index: number) => left + ((width - left) * (index + 0.5)) / count;
  // `|| 1` avoids a division by 0: if all values are 0, the line runs along the bottom.
  const y = (value: number) =>
    height - bottomMargin - ((height - topMargin - bottomMargin) * (value - low)) / (high - low || 1);
  const xOf = (_: number, index: number) => x(index);
  const textProps = {
    fontSize: defaultFontSize,
    fontFamily: 'sans-serif',
    fill: palette.text2,
    textAnchor: 'middle',
  } as const;

  return (
    <View role="img" accessible accessibilityLabel={props.accessibilityLabel}>
      <Svg width={getSize(width)} height={getSize(height)} viewBox={`0 0 ${width} ${height}`}>
        {ticks.map((tick, index) => (
          <G key={index}>
            <Line x1={left} x2={width} y1={y(tick)} y2={y(tick)} stroke={palette.line} />
            <Text {...textProps} textAnchor="end" x={left - 12} y={y(tick) + defaultFontSize / 3}>
              {tick}
            </Text>
          </G>
        ))}
        {series.map(({ values, color = 'brand', fill, base, hidesDots, labelOf }, seriesIndex) => (
          <G key={seriesIndex}>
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
                {!hidesDots && <Circle cx={x(index)} cy={y(value)} r={5} fill={colorOf(color)} />}
                <Text {...textProps} fill={palette.text} x={x(index)} y={y(value) - 14}>
                  {labelOf?.(value, index)}
                </Text>
              </G>
            ))}
          </G>
        ))}
        {labels.map((label, index) => (
          <Text key={index} {...textProps} fontSize={labelSize} x={x(index)} y={height - 10}>
            {label}
          </Text>
        ))}
      </Svg>
    </View>
  );
}
