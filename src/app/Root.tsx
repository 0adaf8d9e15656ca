import { LogBox } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

// Screens are handed functions on purpose: nothing stores their parameters.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/** Gestures of the phone's navigators and lists need this around everything. */
export const Root = GestureHandlerRootView;
