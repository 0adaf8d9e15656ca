import type { SafeViewHandle } from 'kovan-component/SafeView';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { type RefObject, useState } from 'react';
import type { CourtChoice, Missing } from './CourtChoice';

/**
 * Leads to what the choice of courts, at the top of the screen, still lacks. `sought` is its place for as long as that
 * is missing.
 */
export function useCourtLead(courts: CourtChoice, screen: RefObject<SafeViewHandle | null>) {
  const [sought, setSought] = useState<Missing>();
  const { missing } = courts;
  if (sought && sought.text !== missing?.text) setSought(undefined);
  function lead() {
    setSought(missing);
    dismissKeyboard();
    screen.current?.scrollToTop();
    if (missing?.place === 'retry') courts.time.refresh();
  }
  return { sought: sought?.place, lead };
}
