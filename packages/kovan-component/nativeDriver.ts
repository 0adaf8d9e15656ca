/**
 * Whether animations run on the native UI thread instead of the JavaScript thread. Browsers don't support
 * that.
 */
export const useNativeDriver = true;
