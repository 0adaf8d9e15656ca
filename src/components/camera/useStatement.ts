import { useAnswer } from 'kovan-state/useAnswer';
import { applyService } from '@/stores/apply/applyService';

/** Loads what a venue's manager reads aloud, for a `StatementRecorder`. */
export function useStatement(asked: Parameters<typeof applyService.getSignVideoContent>[0]) {
  const { data, failure, reload } = useAnswer(() => applyService.getSignVideoContent(asked), [], {
    quiet: true,
  });
  return { text: data?.content ?? '', hasFailed: Boolean(failure), onRetry: reload };
}
