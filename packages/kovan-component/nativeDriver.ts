/** Animations that run beside the app's own thread; a browser has no such thing. */
export const useNativeDriver = true;
