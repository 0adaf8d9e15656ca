import { Alert } from 'react-native';

/** Shows above a vendor's own page too, which covers the toasts of the app. */
export const nativeToast = (text: string) => Alert.alert('提示', text);
