import { Center, Row } from 'kovan-component/layout';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import type { DayEntry } from 'kovan-util/date';
import { DayFace } from './DayFace';

export type StripDay = Pick<DayEntry, 'date' | 'isToday' | 'week' | 'weekAlias' | 'weekFull' | 'monthDay'> & {
  /** Whether the day is tomorrow. */
  prev_is_today?: boolean;
};

export interface WeekProps<D extends StripDay = StripDay> {
  data?: readonly D[];
  /** The chosen day. */
  date?: D;
  isSelect?: (day: D, selected?: D) => boolean;
  /** Also called if the day is already chosen. */
  onSelect?: (day: D) => void;
  /** Whether a day ("YYYY-MM-DD") can be chosen. */
  enable?: (date: string) => boolean;
  label?: (day: D, isSelected: boolean) => string;
  /** Whether to show the date below every day, not only below the chosen one. */
  allDates?: boolean;
  width?: number;
  height?: number;
  padding?: number;
  itemWidth?: number;
  itemHeight?: number;
  itemSelectedWidth?: number;
  itemSelectedHeight?: number;
  selectedBg?: Color;
  selectedWeekFontSize?: number;
  selectedWeekBold?: boolean;
  selectedWeekColor?: Color;
  weekFontSize?: number;
  weekColor?: Color;
  weekDisableColor?: Color;
}

const touchSize = 88;

const isSameDay = (day: StripDay, selected?: StripDay) => day.date === selected?.date;

const dayName = ({ isToday, prev_is_today, weekFull }: StripDay) => {
  if (isToday) return '今天';
  return prev_is_today ? '明天' : weekFull;
};

/** A row of days from which the user chooses one. */
export function Week<D extends StripDay>({
  data = [],
  date,
  isSelect = isSameDay,
  onSelect,
  enable = () => true,
  label = dayName,
  allDates = false,
  width = 686,
  height = 120,
  padding = 8,
  itemWidth = 80,
  itemHeight = 80,
  itemSelectedWidth = 94,
  itemSelectedHeight = 94,
  selectedBg = 'brand',
  selectedWeekFontSize = 36,
  selectedWeekBold = true,
  selectedWeekColor = 'black',
  weekFontSize = 30,
  weekColor = 'text2',
  weekDisableColor = '#cccccc',
}: WeekProps<D>) {
  // Make every day wide enough to tap. A row of eight days can then be wider than `width`, and extends into
  // the margins on both sides.
  const rowWidth = Math.max(width - 2 * padding, data.length * touchSize);
  return (
    <Row
      accessibilityRole="radiogroup"
      accessibilityLabel="日期"
      width={rowWidth}
      height={height}
      style={{ marginHorizontal: getSize(width - rowWidth) / 2 }}
    >
      {data.map((day) => {
        const isSelected = isSelect(day, date);
        const canSelect = enable(day.date);
        return (
          <Center
            key={day.date}
            flex
            accessibilityRole="radio"
            accessibilityLabel={`${dayName(day)} ${day.monthDay}`}
            aria-checked={isSelected}
            disabled={!canSelect}
            onPress={() => onSelect?.(day)}
          >
            <DayFace
              text={label(day, isSelected)}
              monthDay={isSelected || allDates ? day.monthDay : undefined}
              width={isSelected ? itemSelectedWidth : itemWidth}
              height={isSelected ? itemSelectedHeight : itemHeight}
              fill={isSelected ? selectedBg : undefined}
              color={isSelected ? selectedWeekColor : canSelect ? weekColor : weekDisableColor}
              size={isSelected ? selectedWeekFontSize : weekFontSize}
              bold={isSelected && selectedWeekBold}
            />
          </Center>
        );
      })}
    </Row>
  );
}

const tileProps = { allDates: true, itemSelectedWidth: 80, itemSelectedHeight: 80, weekFontSize: 26 };

/** A `Week` that shows every day as a small square with its date. */
export const WeekTiles = <D extends StripDay>(props: WeekProps<D>) => (
  <Week {...tileProps} label={({ weekAlias }) => weekAlias} selectedWeekFontSize={26} {...props} />
);

/** A `Week` as wide as the screen, for the top of a page. */
export const WeekBar = <D extends StripDay>(props: WeekProps<D>) => (
  <Week
    allDates
    label={({ week, weekAlias }, isSelected) => (isSelected ? weekAlias : week)}
    width={750}
    height={128}
    itemSelectedWidth={104}
    itemSelectedHeight={92}
    selectedWeekFontSize={30}
    {...props}
  />
);
