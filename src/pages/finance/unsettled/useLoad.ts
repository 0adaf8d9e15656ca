import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { useRef } from 'react';
import { useOrderChanges } from '@/components/screen/useReloadOn';

/** Has a store load when the screen opens and for another venue. The screen shows the `failure`. */
export const useLoad = (load: () => unknown, question: unknown[] = []) =>
  useAnswer(async () => ({ data: await load() }), question, { quiet: true });

/** What another page has loaded serves until an order changes. */
export function useLoaded(held: () => unknown, load: () => unknown, question?: unknown[]) {
  const isOld = useRef(false);
  const answer = useLoad(() => (!isOld.current && held()) || load(), question);
  useOrderChanges(() => {
    isOld.current = true;
    answer.reload();
  });
  return answer;
}

/** The overview has loaded them, unless a link opened the page, or venue or month are others by now. */
export function useFigures() {
  const { unSettlement } = rootStore;
  const { figures, range, fetchInfo } = unSettlement;
  return useLoaded(() => unSettlement.figures, fetchInfo, [range, !figures]);
}
