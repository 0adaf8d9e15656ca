import { type RefObject, useEffect } from 'react';
import type { PressableProps, View, ViewProps } from 'react-native';

export const covered = (inert: boolean) => ({ inert }) as ViewProps;

/** What has had the focus, the latest last. A dialog can't ask when it opens: the focus is taken away before. */
let visited: HTMLElement[] = [];
const stillThere = () => visited.filter(({ isConnected }) => isConnected);

globalThis.document?.addEventListener('focusin', ({ target }) => {
  visited = [...stillThere().slice(-20), target as HTMLElement];
});

function resume(last?: HTMLElement) {
  // On a phone the keyboard would come up unasked.
  if (last?.matches('input, textarea') && navigator.maxTouchPoints) return;
  last?.focus({ preventScroll: true });
}

export function giveBack() {
  if (document.activeElement === document.body) resume(stillThere().at(-1));
}

/** A box that is no stop of the tab key has the focus, unless something in it has. */
function enter(box: HTMLElement) {
  box.tabIndex = -1;
  box.style.outline = 'none';
  if (!box.contains(document.activeElement)) box.focus({ preventScroll: true });
}

/** A screen that comes to the front takes the focus: where it had it, or else at its beginning. */
export function useScreenFocus(view: RefObject<View | null>, isInFront: boolean) {
  useEffect(() => {
    const screen = view.current as unknown as HTMLElement;
    if (!isInFront || document.activeElement?.closest('[role=dialog]')) return;
    resume(stillThere().findLast((one) => screen.contains(one)));
    enter(screen);
  }, [view, isInFront]);
}

/** The space bar presses only what is a button by its role. */
function pressBySpace(event: KeyboardEvent) {
  if (event.key !== ' ' || event.repeat || event.target !== event.currentTarget) return;
  event.preventDefault();
  (event.target as HTMLElement).click();
}

const stops = ':is(button, input, textarea, a[href], iframe, [tabindex]):not([tabindex="-1"], :disabled)';

function goRound(dialog: HTMLElement, event: KeyboardEvent) {
  if (event.key !== 'Tab') return;
  const all = [...dialog.querySelectorAll<HTMLElement>(stops)].filter((stop) => stop.offsetParent);
  if (event.shiftKey) all.reverse();
  const isAtEnd = event.target === all.at(-1) || (event.target === dialog && (event.shiftKey || !all.length));
  if (!isAtEnd) return;
  event.preventDefault();
  all[0]?.focus();
}

/** A dialog takes the focus, keeps the tab key within itself, and gives the focus back when it goes. */
export function useHeldFocus(view: RefObject<View | null>) {
  useEffect(() => {
    const dialog = view.current as unknown as HTMLElement;
    enter(dialog);
    dialog.addEventListener('keydown', (event) => goRound(dialog, event));
    return giveBack;
  }, [view]);
}

/** A browser's button is pressed, not selected, and knows no `accessible` and `focusable`. */
export function forReaders({ 'aria-selected': selected, accessible, focusable, ...props }: PressableProps) {
  const given: Record<string, unknown> = props;
  const role = props.role ?? props.accessibilityRole ?? 'button';
  if (selected !== undefined) given[role === 'button' ? 'aria-pressed' : 'aria-selected'] = selected;
  if (role !== 'button') given.onKeyDown = pressBySpace;
  if (accessible === false && !props.children) given['aria-hidden'] = true;
  if (focusable === false) given.tabIndex = -1;
  return given as PressableProps;
}

export const besideInput = {
  tabIndex: -1,
  onMouseDown: (event: Event) => event.preventDefault(),
} as ViewProps;
