import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native';
import type { NavigationState } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';

const scope = () => `${rootStore.auth.token} ${currentScope().venue}`;

/** In whose sign-in, and at which venue, each screen was opened. */
const opened = new Map<string | undefined, string>();

export function markOpened({ routes }: NavigationState) {
  for (const { key } of routes) if (!opened.has(key)) opened.set(key, scope());
}

type State = StackNavigationState<any>;

/**
 * A browser's Back and Forward bring screens again that were closed long ago: only in the same sign-in and at the same
 * venue.
 */
export const ownScreens = <Action extends NavigationAction>(original: Router<State, Action>) => ({
  getStateForAction(...[state, action, options]: Parameters<typeof original.getStateForAction>) {
    const { type, payload } = action as { type: string; payload?: Partial<State> };
    const isOwn = ({ key }: { key: string }) =>
      opened.get(key) === scope() || state.routes.some((route) => route.key === key);
    // Only the browser's history has whole states. The address follows a new one, though the screens are the same.
    if (type === 'RESET' && payload?.stale === false && !payload.routes?.every(isOwn)) return { ...state };
    return original.getStateForAction(state, action, options);
  },
});
