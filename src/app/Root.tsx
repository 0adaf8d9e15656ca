import type { ComponentType } from 'react';
import { LogBox, type ViewProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

// Ignore this warning: screens may take functions as parameters, because the parameters are never stored.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/**
 * Simulates the full-screen views that vendors' SDKs open. Only included in builds for the sandbox, a
 * stand-in for the servers.
 */
const SimulationOverlay: ComponentType | undefined =
  process.env.EXPO_PUBLIC_SANDBOX && require('kovan-platform/simulation/Over').Over;

/** Wraps the whole app. On phones, the gestures of navigators and lists need this root view. */
export const Root = ({ style, children }: ViewProps) => (
  <GestureHandlerRootView style={style}>
    {children}
    {SimulationOverlay && <SimulationOverlay />}
  </GestureHandlerRootView>
);
