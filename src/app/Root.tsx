import { Over } from 'kovan-platform/simulation/Over';
import { LogBox, type ViewProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

// Screens are handed functions on purpose: nothing stores their parameters.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/** Gestures of the phone's navigators and lists need this around everything. */
export const Root = ({ style, children }: ViewProps) => (
  <GestureHandlerRootView style={style}>
    {children}
    {process.env.EXPO_PUBLIC_SANDBOX && <Over />}
  </GestureHandlerRootView>
);
