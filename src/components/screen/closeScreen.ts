import type { Navigator } from 'kovan-state/navigator';

/** Closes the screen that `navigation` belongs to, even if another one has opened above it. */
export const closeScreen = (navigation: Navigator) =>
  navigation.dispatch({ type: 'GO_BACK', target: navigation.getState().key });
