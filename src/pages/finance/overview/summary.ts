import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { useOrderChanges } from '@/components/screen/useReloadOn';
import type { IncomeSummary } from '@/stores/finance/incomeTypes';
import { earningService } from '@/stores/home/earningService';

/**
 * Loads the income for the days chosen on the finance home screen. Call it in an `observer`, so that it loads
 * again when other days are chosen.
 */
export function useSummary() {
  const { financy } = rootStore;
  const request = useRequest<IncomeSummary>(
    async () => ({ data: (await earningService.getEarningSummary(financy.params(true))).data ?? {} }),
    [financy.range],
  );
  useOrderChanges(request.reload);
  return request;
}
