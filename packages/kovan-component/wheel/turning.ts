import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';

export interface WheelControl {
  /** Turns the wheel by this many entries. */
  turn: (by: number) => void;
  text: string;
  /** Number of entries. */
  count: number;
}

/** Props that make a wheel snap to its entries, and let a screen reader turn it. */
export const wheelProps = (height: number, { turn, text, count }: WheelControl): ScrollViewProps => ({
  // Not `snapToInterval`: Android truncates it to whole pixels, so a long wheel would stop between two
  // entries.
  snapToOffsets: Array.from({ length: count }, (_, at) => at * height),
  decelerationRate: 'fast',
  nestedScrollEnabled: true,
  accessible: true,
  accessibilityRole: 'adjustable',
  accessibilityValue: { text },
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }) => turn(nativeEvent.actionName === 'increment' ? 1 : -1),
});

/**
 * Whether the wheel may scroll before new entries are laid out, as on Android. It then checks its position
 * again when it stops.
 */
export const scrollsBeforeLayout = true;

export const entryProps = (_isSelected: boolean): ViewProps => ({});

/** In browsers, turns the wheel by keyboard and mouse. Does nothing on phones. */
export const useKeysAndMouse = (
  _wheel: { current: ScrollView | null },
  _turn: WheelControl['turn'],
  _onGlide: () => void,
) => {};
