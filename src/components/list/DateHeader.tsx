import { readableColor, usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { dayjs, today } from 'kovan-util/clock';
import { dottedDate, getWeekByDateString } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';

interface DateHeaderProps {
  color?: Color;
  size?: number;
  /** With `custom`, the day to show instead of today. With `useMonth`, a day in the month to show. */
  date?: string | null;
  custom?: boolean;
  useMonth?: boolean;
  monthFormat?: string;
  /** Puts "|" before the weekday. */
  sep?: boolean;
}

/** Shows today's date with its weekday, or another day or month. */
export const DateHeader = observer((props: DateHeaderProps) => {
  const { size = 26, date = '2019.09.27', custom, useMonth, monthFormat, sep } = props;
  const color = readableColor(props.color ?? 'text2', usePalette());
  const [day, week] = useMonth
    ? [dayjs(date ?? today()).format(monthFormat || 'YYYY-MM'), '']
    : custom && date
      ? [date, getWeekByDateString(date)]
      : [dottedDate(today()), getWeekByDateString(today())];
  return (
    <Text color={color} size={size}>
      <Text color={color} size={size} family="DINCondensed-Bold">
        {day}
      </Text>
      {` ${sep ? '|' : ''} ${week}`}
    </Text>
  );
});
