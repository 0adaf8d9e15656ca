import { ask } from 'kovan-component/ask';
import { PickerField } from 'kovan-component/PickerRow';
import { Text } from 'kovan-component/text';
import { WeekModal } from 'kovan-component/weekModal';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import { observer } from 'mobx-react-lite';
import { Keyboard } from 'react-native';
import type { BlockEditor } from './BlockEditor';
import { BlockGroundPicker } from './BlockGroundPicker';
import { suggestedEnd } from './form';
import { pickerWithHalfHours, pickerWithStartLessThanEnd } from './hourPickers';

/**
 * Props for the labels of this page's rows. They are black, like the labels of the switch and the card below
 * and those on the page for a single booking.
 */
export const labelProps = { width: 200, labelColor: 'black' };

/**
 * Returns the functions that open the pickers for the courts, weekdays, hours and dates, keyed by field.
 * Closing a picker keeps the old value.
 */
export function pickersOf(editor: BlockEditor) {
  const { data, setPeriod } = editor;
  const day = (name: 'date_from' | 'date_end', title: string, suggested?: () => string) => async () => {
    const defaultValue = data[name] || suggested?.();
    const date = await ignoreFailure(rootStore.picker.date({ defaultValue, enableString: true, title }));
    if (date) setPeriod({ [name]: date });
  };
  return {
    async grounds() {
      Keyboard.dismiss();
      const grounds = await ask<number[]>((answer) => (
        <BlockGroundPicker selected={[...data.grounds]} onAnswer={answer} />
      ));
      if (grounds) setPeriod({ grounds });
    },
    weeks() {
      Keyboard.dismiss();
      WeekModal.open((weeks) => setPeriod({ weeks }), [...data.weeks]);
    },
    async hour_from() {
      const pick = Number(rootStore.stadium.info.is_half_time)
        ? pickerWithHalfHours
        : pickerWithStartLessThanEnd;
      const hours = await ignoreFailure(pick([data.hour_from, data.hour_end]));
      if (hours) setPeriod({ hour_from: hours[0], hour_end: hours[1] });
    },
    date_from: day('date_from', '选择开始日期'),
    date_end: day('date_end', '选择结束日期', () => suggestedEnd(data.date_from)),
  };
}

/** A label followed by a smaller note in brackets. */
export const Label = ({ text, note }: { text: string; note: string }) => (
  <Text size={30} color="black">
    {text}
    <Text size={24} color="text2">{` (${note})`}</Text>
  </Text>
);

export const BlockPeriodEditor = observer(({ editor }: { editor: BlockEditor }) => {
  const { grounds, weeks, hour_from, hour_end, date_from, date_end } = editor.data;
  const pick = pickersOf(editor);
  const names = rootStore.ground.list.data
    .filter(({ id }) => grounds.includes(Number(id)))
    .map(({ name }) => name);
  return (
    <>
      <PickerField
        label="片场"
        {...labelProps}
        value={names.join('、') || editor.record?.ground_desc}
        placeholder="请选择片场"
        onPress={pick.grounds}
      />
      <PickerField
        label={<Label text="星期" note="每周" />}
        {...labelProps}
        value={weeks.length ? `每周${getWeekDayStrArr(weeks).join('、')}` : ''}
        placeholder="请选择周期"
        onPress={pick.weeks}
      />
      <PickerField
        label="时段"
        {...labelProps}
        value={hour_from && `${hour_from}-${hour_end}`}
        placeholder="请选择时间"
        onPress={pick.hour_from}
      />
      <PickerField
        label="开始日期"
        {...labelProps}
        value={date_from}
        placeholder="请选择开始日期"
        onPress={pick.date_from}
      />
      <PickerField
        label="结束日期"
        {...labelProps}
        value={date_end}
        placeholder="请选择结束日期"
        onPress={pick.date_end}
      />
      <WeekModal />
    </>
  );
});
