import { device } from '../device';

interface NavigationEvent extends Event {
  navigationType: string;
  userInitiated: boolean;
  destination: Entry;
}

interface Entry {
  index: number;
  sameDocument: boolean;
}

/** The browser's Navigation API, which not every browser has. */
const navigationApi = (
  globalThis as { navigation?: EventTarget & { currentEntry: Entry; entries(): Entry[] } }
).navigation;

/**
 * Upcoming `popstate` events to hide from the rest of the app. Each value is the number of history entries to
 * go forward again after the event, or 0 for the event that going forward causes.
 */
const hidden: number[] = [];

/**
 * The latest URL for each `id` that the navigator gives to history entries. `addHistoryEntry` adds a second
 * entry with the same `id`: when the user goes back to the first one, this URL replaces its outdated one.
 */
const entryUrls = new Map<string, string>();
const currentEntryId = (): string | undefined => window.history.state?.id;

if (navigationApi) {
  const { history } = window;
  navigationApi.addEventListener('navigate', () => entryUrls.set(currentEntryId() ?? '', location.href));
  const onPopState = (event: Event) => {
    if (hidden.length) {
      event.stopImmediatePropagation();
      const back = hidden.shift();
      if (back) history.go(back);
      return;
    }
    const address = currentEntryId() && entryUrls.get(currentEntryId()!);
    if (address && address !== location.href) history.replaceState(history.state, '', address);
  };
  window.addEventListener('popstate', onPopState, true);
}

/**
 * Adds a history entry to keep the back button within the page, because the app can't undo a step that leaves
 * the page.
 */
function addHistoryEntry() {
  const { history } = window;
  // If the navigator hasn't started yet, set an `id`: it will use the one that it finds.
  if (!currentEntryId()) history.replaceState({ id: 'first' }, '');
  history.pushState(history.state, '');
}

const isUserNavigation = (event: Event): event is NavigationEvent => {
  const { navigationType, userInitiated, destination } = event as NavigationEvent;
  return navigationType === 'traverse' && userInitiated && destination.sameDocument;
};

/**
 * Calls `run` on every press of Escape or of the browser's back or forward button, even if a handler consumes
 * it.
 */
export function watchBackKey(run: () => void) {
  const onNavigate = (event: Event) => isUserNavigation(event) && run();
  const onKeyDown = ({ key }: KeyboardEvent) => key === 'Escape' && run();
  navigationApi?.addEventListener('navigate', onNavigate);
  // Listen in the capture phase, to run before any handler that consumes the key press.
  window.addEventListener('keydown', onKeyDown, true);
  return () => {
    navigationApi?.removeEventListener('navigate', onNavigate);
    window.removeEventListener('keydown', onKeyDown, true);
  };
}

/**
 * Calls `handle` when the user presses Escape or the browser's back button. If it returns true, for example
 * because it has closed a dialog, the browser's step back is undone.
 */
export function onBackKey(handle: () => boolean) {
  const stopEscape = device.onBack(handle);
  const onNavigate = (event: Event) => {
    if (!isUserNavigation(event)) return;
    const back = navigationApi!.currentEntry.index - event.destination.index;
    if (back <= 0 || !handle()) return;
    event.stopImmediatePropagation();
    hidden.push(back, 0);
  };
  if (navigationApi && !navigationApi.entries()[navigationApi.currentEntry.index - 1]?.sameDocument)
    addHistoryEntry();
  navigationApi?.addEventListener('navigate', onNavigate);
  return () => {
    stopEscape();
    navigationApi?.removeEventListener('navigate', onNavigate);
  };
}
