/*
 * Shows a brief Android toast, which disappears by itself.
 */
import { ToastAndroid } from 'react-native';

export const nativeToast = (text: string) => ToastAndroid.show(text, ToastAndroid.SHORT);
