import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';

const place = () => JSON.stringify([currentScope(), rootStore.nav.topRoute?.key]);

/** For after a wait or a question: says whether person, venue and screen are still those of now. */
export function stillHere(): () => boolean {
  const here = place();
  return () => place() === here;
}
