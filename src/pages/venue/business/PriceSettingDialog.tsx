import { ask } from 'kovan-component/ask';
import type { Hours } from '@/components/form/HourWheels';
import type { GroundEntry, PriceItem } from '@/stores/venue/business/types';
import { GroundPickerPanel, TimePickerPanel, WeekPickerPanel } from './panels';

const numbers = (list?: number[]) => (list ?? []).map(Number);

/**
 * Dialogs for choosing the weekdays, the hours and the courts to which a price applies. Each method resolves
 * to the choice, or to `undefined` if cancelled.
 */
export const PriceSettingDialog = {
  showWeek: ({ weeks }: PriceItem) =>
    ask<number[]>((answer) => <WeekPickerPanel value={numbers(weeks)} onAnswer={answer} />),

  showTime: ({ hour_from, hour_to }: PriceItem) =>
    ask<Hours>((answer) => (
      <TimePickerPanel
        value={{ hour_from: Number(hour_from) || 0, hour_to: Number(hour_to) || 0 }}
        onAnswer={answer}
      />
    )),

  showGround: (item: PriceItem, grounds: GroundEntry[], readOnly?: boolean) =>
    ask<number[]>((answer) => (
      <GroundPickerPanel
        value={numbers(item.grounds)}
        grounds={grounds}
        readOnly={readOnly}
        onAnswer={answer}
      />
    )),
};
