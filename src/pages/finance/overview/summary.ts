import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { useOrderChanges } from '@/components/screen/useReloadOn';
import type { IncomeSummary } from '@/stores/finance/incomeTypes';
import { earningService } from '@/stores/home/earningService';

/** The income of the days that are chosen on the finance home. The screen is an `observer`. */
export function useSummary() {
  const { financy } = rootStore;
  const answer = useAnswer<IncomeSummary>(
    async () => ({ data: (await earningService.getEarningSummary(financy.params(true))).data ?? {} }),
    [financy.range],
  );
  useOrderChanges(answer.reload);
  return answer;
}
