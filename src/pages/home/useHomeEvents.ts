import { eventBus } from 'kovan-util/eventBus';
import { handled } from 'kovan-util/failure';
import { useEffect } from 'react';
import { checkAgreeResign } from './checkAgreeResign';
import { checkPlayerImport, checkPlayerImportByApi } from './playerImport';

const checks = {
  checkAgreeResign,
  checkPlayerImport: () => handled(checkPlayerImport()),
  checkPlayerImportByApi: () => handled(checkPlayerImportByApi()),
};

export type HomeCheck = keyof typeof checks;

/** Those that run by themselves when the home is new. */
const first = ['checkPlayerImport', 'checkPlayerImportByApi'] as const;

/** What other flows ask the Home tab to look after. `without`: what that check looks for has just ended and led here. */
export function useHomeEvents(without?: HomeCheck) {
  useEffect(() => {
    const ends = Object.entries(checks).map(([name, check]) => eventBus.on(name, check));
    for (const name of first) if (name !== without) checks[name]();
    return () => {
      for (const end of ends) end();
    };
  }, [without]);
}
