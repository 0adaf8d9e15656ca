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

export function useKeysAndMouse(wheel: { current: ScrollView | null }, turn: Turn) {
  const newest = useRef(turn);
  newest.current = turn;
  useEffect(() => {
    const box = wheel.current as unknown as HTMLElement;
    const act = (event: Event, by: number | undefined) => {
      if (!by) return;
      event.preventDefault();
      newest.current(by);
    };
    const press = (event: KeyboardEvent) => act(event, keys[event.key]);
    const roll = (event: WheelEvent) =>
      act(event, Math.abs(event.deltaY) >= notch || event.deltaMode ? Math.sign(event.deltaY) : 0);
    box.addEventListener('keydown', press);
    box.addEventListener('wheel', roll, { passive: false });
    return () => {
      box.removeEventListener('keydown', press);
      box.removeEventListener('wheel', roll);
    };
  }, [wheel]);
}
