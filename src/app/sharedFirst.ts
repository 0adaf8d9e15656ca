/** On a phone the whole app is there from the start. */
export const loadSharedFirst = () => {};
