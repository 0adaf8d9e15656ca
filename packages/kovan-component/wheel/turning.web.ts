import { useEffect, useRef } from 'react';
import type { ScrollView, ScrollViewProps, ViewProps, ViewStyle } from 'react-native';

type Turn = (by: number) => void;

export const wheelProps = (_height: number, _turning: object): ScrollViewProps => ({
  // The toolkit's types lack this role.
  role: 'listbox' as ScrollViewProps['role'],
  tabIndex: 0,
  style: { scrollSnapType: 'y mandatory', overscrollBehavior: 'contain' } as ViewStyle,
});

export const scrollsEarly = false;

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

/** A notch of a mouse wheel scrolls several entries at once, touch pads send small steps. */
const notch = 50;

/** `onGlide` hears of a touch pad, which scrolls the wheel itself. */
export function useKeysAndMouse(wheel: { current: ScrollView | null }, turn: Turn, onGlide: () => void) {
  const newest = useRef({ turn, onGlide });
  newest.current = { turn, onGlide };
  useEffect(() => {
    const box = wheel.current as unknown as HTMLElement;
    const act = (event: Event, by: number | undefined) => {
      if (!by) return;
      event.preventDefault();
      newest.current.turn(by);
    };
    const press = (event: KeyboardEvent) => act(event, keys[event.key]);
    const roll = (event: WheelEvent) => {
      if (Math.abs(event.deltaY) >= notch || event.deltaMode) act(event, Math.sign(event.deltaY));
      else newest.current.onGlide();
    };
    // What was pressed may have turned away from under the mouse before the release: the browser makes no click of it.
    const point = ({ target, clientY, button }: MouseEvent) => {
      const letGo = (end: MouseEvent) => {
        if (end.target !== target && Math.abs(end.clientY - clientY) < 10) (target as HTMLElement).click();
      };
      if (!button) window.addEventListener('mouseup', letGo, { once: true });
    };
    box.addEventListener('mousedown', point);
    box.addEventListener('keydown', press);
    box.addEventListener('wheel', roll, { passive: false });
    return () => {
      box.removeEventListener('mousedown', point);
      box.removeEventListener('keydown', press);
      box.removeEventListener('wheel', roll);
    };
  }, [wheel]);
}
