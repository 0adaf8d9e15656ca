import { chosenTexts, columnsOf } from 'kovan-state/picker/columns';
import { rootStore } from 'kovan-state/rootStore';
import { formatNumber } from 'kovan-util/number';

type Hours = [start: string, end: string];

/**
 * Returns a picker for a start and an end time, in steps of `step` minutes. The second wheel only offers
 * times after the start.
 */
const hourPicker =
  (step: number) =>
  async ([start, end]: Hours): Promise<Hours> => {
    const times = Array.from({ length: (24 * 60) / step + 1 }, (_, index) =>
      [Math.floor((index * step) / 60), (index * step) % 60].map(formatNumber).join(':'),
    );
    const wheels = columnsOf(times.slice(0, -1).map((time, index) => ({ [time]: times.slice(index + 1) })));
    const chosen = await rootStore.picker.open(wheels, [start || '18:00', end || '20:00'], '选择时段');
    return chosenTexts(wheels, chosen) as Hours;
  };

/** Picks a period in whole hours. Rejects if cancelled. */
export const pickerWithStartLessThanEnd = hourPicker(60);
export const pickerWithHalfHours = hourPicker(30);
