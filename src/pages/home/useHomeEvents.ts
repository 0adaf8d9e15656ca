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

/** What other flows ask the Home tab to look after. */
export function useHomeEvents() {
  useEffect(() => {
    const ends = Object.entries(checks).map(([name, check]) => eventBus.on(name, check));
    checks.checkPlayerImport();
    checks.checkPlayerImportByApi();
    return () => {
      for (const end of ends) end();
    };
  }, []);
}
