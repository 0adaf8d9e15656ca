import { Stadium } from 'kovan-stadium/engines';
import { STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { markHandled } from 'kovan-util/failure';
import { useCallback, useEffect, useState } from 'react';

export interface Slot {
  hour: number;
  time: string;
  /** Number of free courts, or `undefined` until it has loaded. */
  left?: number;
}

/** Returns a day's time slots, which reload together with the home screen's other data. */
export function useSlots(date: string) {
  // Use a separate `Stadium`, because booking pages select other days in theirs.
  const [engine] = useState(() => new Stadium().setCanClearHour(false));
  const [loadedDay, setLoadedDay] = useState({ date: '', slots: [] as Slot[] });
  const [failedDate, setFailedDate] = useState<string>();

  const load = useCallback(() => {
    const { venue } = currentScope();
    // Nothing to load yet: there is briefly no venue while another account signs in.
    if (!venue) return undefined;
    engine.setStadiumId(venue).setDate(date);
    const show = () => {
      if (engine.hour_state !== STATE_SUCCEED) return setFailedDate(date);
      const slots = engine.src_data.map(({ hour, hourMin, avaliable, src_leave_count }) => ({
        hour,
        time: hourMin,
        left: avaliable ? src_leave_count : 0,
      }));
      setLoadedDay({ date, slots });
      setFailedDate(undefined);
    };
    return markHandled(engine.fetchCanUseHours().then(show));
  }, [engine, date]);

  useEffect(() => {
    const { home } = rootStore;
    const card = { refresh: load };
    home.situationRef = card;
    void load();
    return () => {
      if (home.situationRef === card) home.situationRef = undefined;
    };
  }, [load]);

  const isKnown = loadedDay.date === date;
  // While a day loads, keeps the previous day's times but not its counts, so that the strip doesn't lose its
  // scroll position.
  const slots = isKnown ? loadedDay.slots : loadedDay.slots.map(({ hour, time }) => ({ hour, time }));
  return { slots, isKnown, hasFailed: failedDate === date, load };
}
