import type { BarStyle } from 'kovan-platform/device';
import type { StyleProp, ViewStyle } from 'react-native';

interface Defaults {
  /** Lies under every other style of a screen. */
  screen: ViewStyle;
  style?: StyleProp<ViewStyle>;
  statusBar: boolean;
  barStyle: BarStyle;
}

export const safeViewDefaults: Defaults = { screen: {}, statusBar: true, barStyle: 'dark-content' };

/** Called once, before the first screen is drawn. */
export const setSafeViewDefaults = (changes: Partial<Defaults>) => Object.assign(safeViewDefaults, changes);

export const disableStatusBar = () => setSafeViewDefaults({ statusBar: false });
export const enableStatuBar = () => setSafeViewDefaults({ statusBar: true });
