import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';

export interface Turning {
  /** By how many entries. */
  turn: (by: number) => void;
  text: string;
  /** Of the entries. */
  count: number;
}

/** How a wheel stops at its entries, and how it is turned without a finger. */
export const wheelProps = (height: number, { turn, text, count }: Turning): ScrollViewProps => ({
  // Android cuts a step to whole pixels: far down a long wheel it would stop between two entries.
  snapToOffsets: Array.from({ length: count }, (_, at) => at * height),
  decelerationRate: 'fast',
  nestedScrollEnabled: true,
  accessible: true,
  accessibilityRole: 'adjustable',
  accessibilityValue: { text },
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }) => turn(nativeEvent.actionName === 'increment' ? 1 : -1),
});

/** Android scrolls before it has laid out new entries: a wheel that is sent there looks once more when it rests. */
export const scrollsEarly = true;

export const entryProps = (_isSelected: boolean): ViewProps => ({});

/** Phones have no keys and no mouse to listen to. */
export const useKeysAndMouse = (
  _wheel: { current: ScrollView | null },
  _turn: Turning['turn'],
  _onGlide: () => void,
) => {};
