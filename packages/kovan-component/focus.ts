import type { RefObject } from 'react';
import type { PressableProps, View, ViewProps } from 'react-native';

/** For what lies under a dialog: readers pass it by. */
export const covered = (isCovered: boolean): ViewProps => ({
  // Else the phone takes all that is in it off the screen and puts it back, whenever this changes.
  collapsable: false,
  accessibilityElementsHidden: isCovered,
  importantForAccessibility: isCovered ? 'no-hide-descendants' : 'auto',
});

/** A phone's reader turns to a modal view by itself. */
export const useHeldFocus = (_dialog: RefObject<View | null>) => {};

/** And to a screen that comes to the front. */
export const useScreenFocus = (_screen: RefObject<View | null>, _isInFront: boolean) => {};

/** A button's properties as this platform's readers want them. */
export const forReaders = (props: PressableProps) => props;

/** For a button beside an input: a tap on it leaves the cursor where it is. */
export const besideInput: ViewProps = {};

/** For what has taken the focus away for a while. */
export const giveBack = () => {};
