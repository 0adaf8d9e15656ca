import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native';
import type { NavigationState } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';

const scope = () => `${rootStore.auth.token} ${currentScope().venue}`;

/** Maps each screen's key to the sign-in token and venue that were current when the screen was opened. */
const openedScopes = new Map<string | undefined, string>();

export function recordScopes({ routes }: NavigationState) {
  for (const { key } of routes) if (!openedScopes.has(key)) openedScopes.set(key, scope());
}

type State = StackNavigationState<any>;

/**
 * Wraps the navigator's router. The browser's Back and Forward can reopen screens that were closed long ago.
 * This router allows that only within the same sign-in and venue.
 */
export const scopedRouter = <Action extends NavigationAction>(original: Router<State, Action>) => ({
  getStateForAction(...[state, action, options]: Parameters<typeof original.getStateForAction>) {
    const { type, payload } = action as { type: string; payload?: Partial<State> };
    const isInScope = ({ key }: { key: string }) =>
      openedScopes.get(key) === scope() || state.routes.some((route) => route.key === key);
    // Only the browser's history sends a complete state. If it contains a screen of another sign-in or venue,
    // keep the current screens. Returning a new state object makes the browser's URL match them again.
    if (type === 'RESET' && payload?.stale === false && !payload.routes?.every(isInScope))
      return { ...state };
    return original.getStateForAction(state, action, options);
  },
});
