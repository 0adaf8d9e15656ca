import { type RefObject, useEffect } from 'react';
import type { PressableProps, View, ViewProps } from 'react-native';

export const inertIf = (inert: boolean) => ({ inert }) as ViewProps;

/**
 * Elements that have had the focus, most recent last. They are recorded as soon as they are focused: by the
 * time a dialog opens, the page below has already lost the focus.
 */
let focusHistory: HTMLElement[] = [];
const connectedHistory = () => focusHistory.filter(({ isConnected }) => isConnected);

globalThis.document?.addEventListener('focusin', ({ target }) => {
  focusHistory = [...connectedHistory().slice(-20), target as HTMLElement];
});

export const announce = (_text: string) => {};

function refocus(last?: HTMLElement) {
  // Don't focus an input on a touch screen: that would open the keyboard.
  if (last?.matches('input, textarea') && navigator.maxTouchPoints) return;
  last?.focus({ preventScroll: true });
}

export function restoreFocus() {
  if (document.activeElement === document.body) refocus(connectedHistory().at(-1));
}

/** Focuses `box`, unless something inside it has the focus. The Tab key still skips the box itself. */
function focusContainer(box: HTMLElement) {
  box.tabIndex = -1;
  box.style.outline = 'none';
  if (!box.contains(document.activeElement)) box.focus({ preventScroll: true });
}

/**
 * When a screen comes to the front, focuses the element that had the focus there last, or the screen itself.
 */
export function useScreenFocus(view: RefObject<View | null>, isInFront: boolean) {
  useEffect(() => {
    const screen = view.current as unknown as HTMLElement;
    if (!isInFront || document.activeElement?.closest('[role=dialog]')) return;
    refocus(connectedHistory().findLast((one) => screen.contains(one)));
    focusContainer(screen);
  }, [view, isInFront]);
}

/** Lets the space bar press an element that isn't a button. By default, it only presses buttons. */
function pressBySpace(event: KeyboardEvent) {
  if (event.key !== ' ' || event.repeat || event.target !== event.currentTarget) return;
  event.preventDefault();
  (event.target as HTMLElement).click();
}

const focusableSelector =
  ':is(button, input, textarea, a[href], iframe, [tabindex]):not([tabindex="-1"], :disabled)';

function trapTab(dialog: HTMLElement, event: KeyboardEvent) {
  if (event.key !== 'Tab') return;
  const all = [...dialog.querySelectorAll<HTMLElement>(focusableSelector)].filter(
    (stop) => stop.offsetParent,
  );
  if (event.shiftKey) all.reverse();
  const isAtEnd = event.target === all.at(-1) || (event.target === dialog && (event.shiftKey || !all.length));
  if (!isAtEnd) return;
  event.preventDefault();
  all[0]?.focus();
}

/**
 * Moves the focus into a dialog, keeps the Tab key inside it, and returns the focus when the dialog closes.
 */
export function useFocusTrap(view: RefObject<View | null>, _label: string) {
  useEffect(() => {
    const dialog = view.current as unknown as HTMLElement;
    focusContainer(dialog);
    dialog.addEventListener('keydown', (event) => trapTab(dialog, event));
    return restoreFocus;
  }, [view]);
}

/**
 * Translates a button's props for browsers, where buttons use `aria-pressed` instead of `aria-selected`, and
 * `accessible` and `focusable` don't exist.
 */
export function accessibleButtonProps({
  'aria-selected': selected,
  accessible,
  focusable,
  ...props
}: PressableProps) {
  const given: Record<string, unknown> = props;
  const role = props.role ?? props.accessibilityRole ?? 'button';
  if (selected !== undefined) given[role === 'button' ? 'aria-pressed' : 'aria-selected'] = selected;
  if (role !== 'button') given.onKeyDown = pressBySpace;
  if (accessible === false && !props.children) given['aria-hidden'] = true;
  if (focusable === false) given.tabIndex = -1;
  return given as PressableProps;
}

export const keepInputFocus = {
  tabIndex: -1,
  onMouseDown: (event: Event) => event.preventDefault(),
} as ViewProps;
