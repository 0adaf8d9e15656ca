/** A browser has its own gestures; the phone's would double the first bundle. */
export { View as Root } from 'react-native';
