import { GestureHandlerRootView } from 'react-native-gesture-handler';

/** Gestures of the phone's navigators and lists need this around everything. */
export const Root = GestureHandlerRootView;
