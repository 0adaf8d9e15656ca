import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { rejected, statusOf, venueOf } from '../entry/state';
import { toEntryHome } from './toEntryHome';

/**
 * Returns from a page about an application at `stage` to `EntryHomePage`. This happens once the application
 * is rejected, because `EntryHomePage` reports that. It also happens when the manager comes back from the
 * page that a later stage has opened on top.
 */
export function useLeaveWhenDecided(stadiumId: number, stage: number) {
  const isFocused = useIsFocused();
  const venue = venueOf(stadiumId);
  const status = statusOf(venue);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new stage opens its page by itself
  useEffect(() => {
    if (isFocused && (status === rejected || Number(venue?.apply_stage) > stage)) toEntryHome(stadiumId);
  }, [isFocused, status]);
}
