import { isSelectWeek, weekList } from 'kovan-util/weekUtil';
import { type Ref, useImperativeHandle, useState } from 'react';
import { ItemPlus } from './item';
import { Radio } from './toggles';

export interface WeekHandle {
  /** Selects all days, or clears the selection if all were selected. */
  onAllSelected: () => void;
  onReset: () => void;
  isAllSelected: () => boolean;
  isSelect: (day: number) => boolean;
}

export interface WeekProps {
  checked?: number[];
  allSelected?: boolean;
  onSelect?: (days: number[]) => void;
  onAllSelected?: (days: number[], isAll: boolean) => void;
  /** Shows a divider below the last day. */
  lastShowLine?: boolean;
  ref?: Ref<WeekHandle>;
}

const allDays = weekList.map(({ value }) => value);

/** A list of the days of the week, any of which can be selected. */
export function Week({
  checked = [],
  allSelected = false,
  onSelect,
  onAllSelected,
  lastShowLine = true,
  ref,
}: WeekProps) {
  const given = checked.join();
  const [days, setDays] = useState(checked);
  const [last, setLast] = useState(given);
  const [isAll, setAll] = useState(allSelected);
  if (given !== last) {
    setLast(given);
    setDays(checked);
  }

  useImperativeHandle(ref, () => ({
    onAllSelected() {
      const picked = isAll ? [] : allDays;
      setDays(picked);
      setAll(!isAll);
      onAllSelected?.(picked, !isAll);
    },
    onReset: () => setDays([]),
    isAllSelected: () => isAll,
    isSelect: (day) => isSelectWeek(day, days),
  }));

  const toggle = (day: number) => {
    const picked = isSelectWeek(day, days) ? days.filter((other) => other !== day) : [...days, day];
    setDays(picked);
    setAll(picked.length === allDays.length);
    onSelect?.(picked);
  };
  return weekList.map(({ label, value }, index) => (
    <ItemPlus
      key={value}
      height={104}
      accessibilityRole="checkbox"
      aria-checked={isSelectWeek(value, days)}
      label={label}
      next={<Radio enable={isSelectWeek(value, days)} width={40} height={40} />}
      divide={index < weekList.length - 1 || lastShowLine}
      onPress={() => toggle(value)}
    />
  ));
}
