import { ifSameVenue } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { useEffect } from 'react';
import { checkAgreeResign } from './checkAgreeResign';
import { checkPlayerImport, checkPlayerImportByApi } from './playerImport';
import { showVenueNotices } from './showVenueNotices';

const checks = {
  checkAgreeResign,
  checkPlayerImport: () => markHandled(checkPlayerImport()),
  // The venue's notices come after this check: if it opens a walkthrough, they wait until the home screen is
  // visible again.
  checkPlayerImportByApi: () =>
    ignoreFailure(ifSameVenue(ignoreFailure(checkPlayerImportByApi())).then(showVenueNotices)),
};

export type HomeCheck = keyof typeof checks;

/** Checks that run as soon as the home screen opens, without waiting for their event. */
const initialChecks = ['checkPlayerImport', 'checkPlayerImportByApi'] as const;

/**
 * Runs the home screen's checks when it opens, and whenever an event asks for one. `finishedCheck` is the
 * check whose walkthrough has just ended and led here. It is skipped on opening, so that the walkthrough
 * doesn't open again.
 */
export function useHomeEvents(finishedCheck?: HomeCheck) {
  useEffect(() => {
    const unsubscribers = Object.entries(checks).map(([name, check]) => eventBus.on(name, check));
    for (const name of initialChecks) if (name !== finishedCheck) checks[name]();
    if (finishedCheck === 'checkPlayerImportByApi') ignoreFailure(showVenueNotices());
    return () => {
      for (const end of unsubscribers) end();
    };
  }, [finishedCheck]);
}
