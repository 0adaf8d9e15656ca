import { type RefObject, useEffect } from 'react';
import { AccessibilityInfo, type PressableProps, type View, type ViewProps } from 'react-native';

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

/**
 * Lets the phone's screen reader say `text`: iPhones have no live regions, and Android's are only meant for text
 * that changes, not for text that appears. Does nothing in browsers.
 */
export const announce = (text: string) =>
  // Some toasts show a response's `data`, where a text of only digits has become a number. Android throws an error
  // if it gets anything but a string.
  AccessibilityInfo.announceForAccessibilityWithOptions(String(text), { queue: true });

/**
 * In browsers, keeps the focus inside an open dialog. On phones, lets the screen reader say the dialog's name:
 * the dialog isn't a window of its own, so it would open silently.
 */
export const useFocusTrap = (_dialog: RefObject<View | null>, label: string) =>
  useEffect(() => announce(label), [label]);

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
