import { Stadium } from 'kovan-stadium/engines';
import { STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { handled } from 'kovan-util/failure';
import { useCallback, useEffect, useState } from 'react';

export interface Slot {
  hour: number;
  time: string;
  /** Free grounds; nothing while that isn't known. */
  left?: number;
}

/** The slots of a day, loaded anew with the home's figures. */
export function useSlots(date: string) {
  // The card's own: bookings choose their days in another.
  const [engine] = useState(() => new Stadium().setCanClearHour(false));
  const [answer, setAnswer] = useState({ date: '', slots: [] as Slot[] });
  const [failedDate, setFailedDate] = useState<string>();

  const load = useCallback(() => {
    const { venue } = currentScope();
    // While another account signs in, the home stays without a venue for a moment.
    if (!venue) return undefined;
    engine.setStadiumId(venue).setDate(date);
    const show = () => {
      if (engine.hour_state !== STATE_SUCCEED) return setFailedDate(date);
      const slots = engine.src_data.map(({ hour, hourMin, avaliable, src_leave_count }) => ({
        hour,
        time: hourMin,
        left: avaliable ? src_leave_count : 0,
      }));
      setAnswer({ date, slots });
      setFailedDate(undefined);
    };
    return handled(engine.fetchCanUseHours().then(show));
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

  const isKnown = answer.date === date;
  // Another day's times stay, so that the strip keeps its place; its counts don't.
  const slots = isKnown ? answer.slots : answer.slots.map(({ hour, time }) => ({ hour, time }));
  return { slots, isKnown, hasFailed: failedDate === date, load };
}
