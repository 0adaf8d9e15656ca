import { Alert } from 'react-native';

/** Shows a system dialog. Unlike the app's toasts, it is also visible above the carrier's sign-in page. */
export const nativeToast = (text: string) => Alert.alert('提示', text);
