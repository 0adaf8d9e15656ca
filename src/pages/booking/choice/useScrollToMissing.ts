import type { SafeViewHandle } from 'kovan-component/SafeView';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { type RefObject, useState } from 'react';
import type { CourtChoice, Missing } from './CourtChoice';

/**
 * Returns `scrollToMissing`, which scrolls up to the `CourtPicker` and repeats a failed load, and `highlight`,
 * the part of the picker to point out until the problem is fixed.
 */
export function useScrollToMissing(courts: CourtChoice, screen: RefObject<SafeViewHandle | null>) {
  const [target, setTarget] = useState<Missing>();
  const { missing } = courts;
  if (target && target.text !== missing?.text) setTarget(undefined);
  function scrollToMissing() {
    setTarget(missing);
    dismissKeyboard();
    screen.current?.scrollToTop();
    if (missing?.place === 'retry') courts.time.refresh();
  }
  return { highlight: target?.place, scrollToMissing };
}
