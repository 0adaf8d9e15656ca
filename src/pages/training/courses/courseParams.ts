import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';

/** Returns the current venue and the user's role there. The servers filter courses by both. */
export const courseParams = () => ({
  stadium_id: currentScope().venue,
  role_id: rootStore.stadium.info.role_id,
});
