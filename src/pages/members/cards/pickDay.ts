import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';

/**
 * Opens a date picker. Resolves to the date as "YYYY-MM-DD", or to `undefined` if the picker is cancelled.
 */
export const pickDay = (defaultValue?: string, fromYear?: number): Promise<string | undefined> =>
  ignoreFailure(rootStore.picker.date({ defaultValue, fromYear, enableString: true }));

/**
 * Like `pickDay`, but for the last day on which a card is valid. The picker starts at `chosen`, or a month
 * from now.
 */
export const pickEndDate = (chosen?: string) =>
  pickDay(chosen || now().add(1, 'month').format('YYYY-MM-DD'), now().year());
