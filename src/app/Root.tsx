import type { ComponentType } from 'react';
import { LogBox, type ViewProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

// Screens are handed functions on purpose: nothing stores their parameters.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/** Shows what stands in for a vendor's own view. No other build holds it. */
const Over: ComponentType | undefined =
  process.env.EXPO_PUBLIC_SANDBOX && require('kovan-platform/simulation/Over').Over;

/** Gestures of the phone's navigators and lists need this around everything. */
export const Root = ({ style, children }: ViewProps) => (
  <GestureHandlerRootView style={style}>
    {children}
    {Over && <Over />}
  </GestureHandlerRootView>
);
