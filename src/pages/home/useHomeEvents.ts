import { inScope } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { handled, quietly } from 'kovan-util/failure';
import { useEffect } from 'react';
import { checkAgreeResign } from './checkAgreeResign';
import { checkPlayerImport, checkPlayerImportByApi } from './playerImport';
import { tellOfVenue } from './tellOfVenue';

const checks = {
  checkAgreeResign,
  checkPlayerImport: () => handled(checkPlayerImport()),
  // The walkthroughs come first.
  checkPlayerImportByApi: () => quietly(inScope(quietly(checkPlayerImportByApi())).then(tellOfVenue)),
};

export type HomeCheck = keyof typeof checks;

/** Those that run by themselves when the home is new. */
const first = ['checkPlayerImport', 'checkPlayerImportByApi'] as const;

/** What other flows ask the Home tab to look after. `without`: what that check looks for has just ended and led here. */
export function useHomeEvents(without?: HomeCheck) {
  useEffect(() => {
    const ends = Object.entries(checks).map(([name, check]) => eventBus.on(name, check));
    for (const name of first) if (name !== without) checks[name]();
    if (without === 'checkPlayerImportByApi') quietly(tellOfVenue());
    return () => {
      for (const end of ends) end();
    };
  }, [without]);
}
