import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { rejected, statusOf, venueOf } from '../entry/state';
import { toEntryHome } from './toEntryHome';

/**
 * Closes a page about one `stage` of a venue's application once it is out of date, and goes back to
 * `EntryHomePage`. Either the application has been rejected, which `EntryHomePage` reports, or the manager
 * has come back from the page of a later stage, which had opened on top.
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
