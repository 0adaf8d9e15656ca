import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { dayjs } from 'kovan-util/clock';
import type { IncomeSummary } from '@/stores/finance/incomeTypes';
import { earningService } from '@/stores/home/earningService';

export const dotted = (day: string) => dayjs(day).format('YYYY.MM.DD');

/** The income of the days that are chosen on the finance home. The screen is an `observer`. */
export function useSummary() {
  const { financy } = rootStore;
  return useAnswer<IncomeSummary>(
    async () => ({ data: (await earningService.getEarningSummary(financy.params(true))).data ?? {} }),
    [financy.range],
  );
}
