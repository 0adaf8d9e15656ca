import type { Navigator } from 'kovan-state/navigator';

/** Closes the screen of that navigator, also when another has opened above it. */
export const closeScreen = (navigation: Navigator) =>
  navigation.dispatch({ type: 'GO_BACK', target: navigation.getState().key });
