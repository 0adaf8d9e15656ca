import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';

/** Answers "YYYY-MM-DD", and nothing when it was cancelled. */
export const pickDay = (defaultValue?: string, fromYear?: number): Promise<string | undefined> =>
  quietly(rootStore.picker.date({ defaultValue, fromYear, enableString: true }));

/** The last day of a card; a month from now is offered first. */
export const pickEnd = (chosen?: string) =>
  pickDay(chosen || now().add(1, 'month').format('YYYY-MM-DD'), now().year());
