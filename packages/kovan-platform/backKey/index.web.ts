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

/**
 * The address of every entry, by the `id` under which the navigator knows it. The one that is there to step back to has
 * that of the one above it, whose address goes on changing.
 */
const addresses = new Map<string, string>();
const ownId = (): string | undefined => window.history.state?.id;

if (steps) {
  const { history } = window;
  steps.addEventListener('navigate', () => addresses.set(ownId() ?? '', location.href));
  const onArrival = (event: Event) => {
    if (hidden.length) {
      event.stopImmediatePropagation();
      const back = hidden.shift();
      if (back) history.go(back);
      return;
    }
    const address = ownId() && addresses.get(ownId()!);
    if (address && address !== location.href) history.replaceState(history.state, '', address);
  };
  window.addEventListener('popstate', onArrival, true);
}

/** A step out of the page can't be taken back, so there must be one before it. */
function stepUp() {
  const { history } = window;
  // The navigator may not have begun, and takes the id that it finds.
  if (!ownId()) history.replaceState({ id: 'first' }, '');
  history.pushState(history.state, '');
}

const isByHand = (event: Event): event is Step => {
  const { navigationType, userInitiated, destination } = event as Step;
  return navigationType === 'traverse' && userInitiated && destination.sameDocument;
};

/** Hears of every press, whoever deals with it. */
export function hearBackKey(run: () => void) {
  const hear = (event: Event) => isByHand(event) && run();
  const press = ({ key }: KeyboardEvent) => key === 'Escape' && run();
  steps?.addEventListener('navigate', hear);
  // Before whoever deals with it.
  window.addEventListener('keydown', press, true);
  return () => {
    steps?.removeEventListener('navigate', hear);
    window.removeEventListener('keydown', press, true);
  };
}

/** Escape and the browser's own back button: a step back that only closed a dialog is taken back. */
export function onBackKey(handle: () => boolean) {
  const stopEscape = device.onBack(handle);
  const onStep = (event: Event) => {
    if (!isByHand(event)) return;
    const back = steps!.currentEntry.index - event.destination.index;
    if (back <= 0 || !handle()) return;
    event.stopImmediatePropagation();
    hidden.push(back, 0);
  };
  if (steps && !steps.entries()[steps.currentEntry.index - 1]?.sameDocument) stepUp();
  steps?.addEventListener('navigate', onStep);
  return () => {
    stopEscape();
    steps?.removeEventListener('navigate', onStep);
  };
}
