import { useEffect, useRef } from 'react';
import type { ScrollView, ScrollViewProps, ViewProps, ViewStyle } from 'react-native';

type Turn = (by: number) => void;

export const boxProps = (_control: object): ViewProps => ({});

export const wheelProps = (_height: number, { label }: { label: string }): ScrollViewProps => ({
  accessibilityLabel: label,
  // React Native's types lack this role.
  role: 'listbox' as ScrollViewProps['role'],
  tabIndex: 0,
  style: { scrollSnapType: 'y mandatory', overscrollBehavior: 'contain' } as ViewStyle,
});

export const scrollsBeforeLayout = false;

export const entryProps = (isSelected: boolean): ViewProps => ({
  role: 'option',
  'aria-selected': isSelected,
  style: { scrollSnapAlign: 'center' } as ViewStyle,
});

const keys: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/**
 * Smallest `deltaY` that one notch of a mouse wheel sends. A notch turns the picker by only one entry,
 * whereas the browser would scroll several. Touchpads send smaller values.
 */
const minMouseDelta = 50;

/** Turns the wheel by keyboard and mouse. A touchpad scrolls the wheel directly, which `onGlide` reports. */
export function useKeysAndMouse(wheel: { current: ScrollView | null }, turn: Turn, onGlide: () => void) {
  const newest = useRef({ turn, onGlide });
  newest.current = { turn, onGlide };
  useEffect(() => {
    const box = wheel.current as unknown as HTMLElement;
    const turnForEvent = (event: Event, by: number | undefined) => {
      if (!by) return;
      event.preventDefault();
      newest.current.turn(by);
    };
    const press = (event: KeyboardEvent) => turnForEvent(event, keys[event.key]);
    const onWheel = (event: WheelEvent) => {
      if (Math.abs(event.deltaY) >= minMouseDelta || event.deltaMode)
        turnForEvent(event, Math.sign(event.deltaY));
      else newest.current.onGlide();
    };
    // Send the click here if the entry has moved away from the pointer before the mouse button is released:
    // browsers don't send one in that case.
    const onMouseDown = ({ target, clientY, button }: MouseEvent) => {
      const onMouseUp = (end: MouseEvent) => {
        if (end.target !== target && Math.abs(end.clientY - clientY) < 10) (target as HTMLElement).click();
      };
      if (!button) window.addEventListener('mouseup', onMouseUp, { once: true });
    };
    box.addEventListener('mousedown', onMouseDown);
    box.addEventListener('keydown', press);
    box.addEventListener('wheel', onWheel, { passive: false });
    return () => {
      box.removeEventListener('mousedown', onMouseDown);
      box.removeEventListener('keydown', press);
      box.removeEventListener('wheel', onWheel);
    };
  }, [wheel]);
}
