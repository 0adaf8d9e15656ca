import { device } from '../device';

interface Step extends Event {
  navigationType: string;
  userInitiated: boolean;
  destination: Entry;
}

interface Entry {
  index: number;
  sameDocument: boolean;
}

/** Not every browser tells about its history. */
const steps = (globalThis as { navigation?: EventTarget & { currentEntry: Entry; entries(): Entry[] } })
  .navigation;

/** Steps through the history that the screens must not hear of, with the way back from each. */
const hidden: number[] = [];

if (steps) {
  const hide = (event: Event) => {
    if (!hidden.length) return;
    event.stopImmediatePropagation();
    const back = hidden.shift();
    if (back) window.history.go(back);
  };
  window.addEventListener('popstate', hide, true);
}

/** Escape and the browser's own back button: a step back that only closed a dialog is taken back. */
export function onBackKey(handle: () => boolean) {
  const stopEscape = device.onBack(handle);
  const onStep = (event: Event) => {
    const { navigationType, userInitiated, destination } = event as Step;
    if (navigationType !== 'traverse' || !userInitiated || !destination.sameDocument) return;
    const back = steps!.currentEntry.index - destination.index;
    if (back <= 0 || !handle()) return;
    event.stopImmediatePropagation();
    hidden.push(back, 0);
  };
  // A step out of the page can't be taken back, so there must be one before it.
  if (steps && !steps.entries()[steps.currentEntry.index - 1]?.sameDocument)
    window.history.pushState(window.history.state, '');
  steps?.addEventListener('navigate', onStep);
  return () => {
    stopEscape();
    steps?.removeEventListener('navigate', onStep);
  };
}
