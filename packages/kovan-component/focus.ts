import type { RefObject } from 'react';
import type { PressableProps, View, ViewProps } from 'react-native';

/**
 * Returns props for content that can be covered, for example by a dialog. While `isCovered` is true, screen
 * readers skip it; in browsers, it can't be clicked or focused either.
 */
export const inertIf = (isCovered: boolean): ViewProps => ({
  // Otherwise, the phone would remove and re-add the view's content whenever `isCovered` changes.
  collapsable: false,
  accessibilityElementsHidden: isCovered,
  importantForAccessibility: isCovered ? 'no-hide-descendants' : 'auto',
});

/** In browsers, keeps the focus inside an open dialog. On phones, screen readers do so by themselves. */
export const useFocusTrap = (_dialog: RefObject<View | null>) => {};

/** In browsers, focuses a screen that comes to the front. On phones, screen readers do so by themselves. */
export const useScreenFocus = (_screen: RefObject<View | null>, _isInFront: boolean) => {};

/**
 * In browsers, translates a button's props into those that exist there. On phones, returns them unchanged.
 */
export const accessibleButtonProps = (props: PressableProps) => props;

/** Props for a button beside an input: pressing the button keeps the focus in the input. */
export const keepInputFocus: ViewProps = {};

/** In browsers, if the focus was lost, returns it to the element that had it last. */
export const restoreFocus = () => {};
