import type { BarStyle } from 'kovan-platform/device';
import type { StyleProp, ViewStyle } from 'react-native';

interface Defaults {
  /** Base style of all screens, overridden by any other style. */
  screen: ViewStyle;
  style?: StyleProp<ViewStyle>;
  statusBar: boolean;
  barStyle: BarStyle;
}

export const safeViewDefaults: Defaults = { screen: {}, statusBar: true, barStyle: 'dark-content' };

/** Changes the defaults of all screens. Called once, before the first screen renders. */
export const setSafeViewDefaults = (changes: Partial<Defaults>) => Object.assign(safeViewDefaults, changes);

export const disableStatusBar = () => setSafeViewDefaults({ statusBar: false });
export const enableStatuBar = () => setSafeViewDefaults({ statusBar: true });
