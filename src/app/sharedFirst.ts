/** Does nothing: on phones the whole app is loaded from the start. */
export const loadSharedBundleFirst = () => {};
