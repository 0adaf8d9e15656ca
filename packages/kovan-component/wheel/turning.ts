import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';

export interface WheelControl {
  /** Names the wheel for screen readers. */
  label: string;
  /** Turns the wheel by this many entries. */
  turn: (by: number) => void;
  text: string;
  /** Number of entries. */
  count: number;
}

/**
 * Props for the box around the wheel, with which a screen reader turns it entry by entry. They can't be on the
 * scroll view itself: on Android it ignores `accessibilityActions`, and scrolls by its whole height instead.
 */
export const boxProps = ({ label, turn, text }: WheelControl): ViewProps => ({
  accessible: true,
  accessibilityLabel: label,
  accessibilityRole: 'adjustable',
  accessibilityValue: { text },
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }) => turn(nativeEvent.actionName === 'increment' ? 1 : -1),
});

/** Props that make a wheel snap to its entries, and hide it from screen readers, which use the box. */
export const wheelProps = (height: number, { count }: WheelControl): ScrollViewProps => ({
  // Not `snapToInterval`: Android truncates it to whole pixels, so a long wheel would stop between two
  // entries.
  snapToOffsets: Array.from({ length: count }, (_, at) => at * height),
  decelerationRate: 'fast',
  nestedScrollEnabled: true,
  importantForAccessibility: 'no-hide-descendants',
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
