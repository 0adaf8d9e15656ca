import { device } from 'kovan-platform/device';

interface Traversal extends Event {
  navigationType: string;
  userInitiated: boolean;
}

/** Not every browser tells about a step through its history before it is taken. */
const steps = (globalThis as { navigation?: EventTarget & { canGoBack: boolean } }).navigation;

/** Escape and the browser's own back button. */
export function onBackKey(handle: () => boolean) {
  const stopEscape = device.onBack(handle);
  const onStep = (event: Event) => {
    const { navigationType, userInitiated, cancelable } = event as Traversal;
    if (navigationType === 'traverse' && userInitiated && cancelable && handle()) event.preventDefault();
  };
  // A step that leaves the page can't be held back, so there must be one before it.
  if (steps && !steps.canGoBack) window.history.pushState(window.history.state, '');
  steps?.addEventListener('navigate', onStep);
  return () => {
    stopEscape();
    steps?.removeEventListener('navigate', onStep);
  };
}
