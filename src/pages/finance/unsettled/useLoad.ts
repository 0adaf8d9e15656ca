import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';

/** Has a store load when the screen opens and for another venue. The screen shows the `failure`. */
export const useLoad = (load: () => unknown, question: unknown[] = []) =>
  useAnswer(async () => ({ data: await load() }), question, { quiet: true });

/** The overview has loaded them, unless a link opened the page, or venue or month are others by now. */
export function useFigures() {
  const { unSettlement } = rootStore;
  const { figures, range } = unSettlement;
  return useLoad(() => unSettlement.figures ?? unSettlement.fetchInfo(), [range, !figures]);
}
