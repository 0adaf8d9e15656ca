import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { refused, statusOf, venueOf } from '../entry/state';
import { toEntryHome } from './toEntryHome';

/**
 * Leads home from a page on which the application waits at that stage, once it is refused, which the home tells,
 * or when the manager comes back from the page that a later stage has opened over it.
 */
export function useAnswered(stadiumId: number, stage: number) {
  const isFocused = useIsFocused();
  const venue = venueOf(stadiumId);
  const status = statusOf(venue);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new stage opens its page by itself
  useEffect(() => {
    if (isFocused && (status === refused || Number(venue?.apply_stage) > stage)) toEntryHome(stadiumId);
  }, [isFocused, status]);
}
