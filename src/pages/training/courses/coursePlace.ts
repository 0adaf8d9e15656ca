import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';

/** The current venue and the person's role there: the servers choose by both. */
export const coursePlace = () => ({
  stadium_id: currentScope().venue,
  role_id: rootStore.stadium.info.role_id,
});
