import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';

/** Person, venue and the screen on top. As the question of `whileAsked`, it drops an answer for one who has left. */
export const place = () => JSON.stringify([currentScope(), rootStore.nav.topRoute?.key]);
