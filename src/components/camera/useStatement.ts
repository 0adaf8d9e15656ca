import { useRequest } from 'kovan-state/useRequest';
import { applyService } from '@/stores/apply/applyService';

/** Loads the text that a venue's manager has to read aloud. Returns it as props for a `StatementRecorder`. */
export function useStatement(params: Parameters<typeof applyService.getSignVideoContent>[0]) {
  const { data, failure, reload } = useRequest(() => applyService.getSignVideoContent(params), [], {
    quiet: true,
  });
  return { text: data?.content ?? '', hasFailed: Boolean(failure), onRetry: reload };
}
