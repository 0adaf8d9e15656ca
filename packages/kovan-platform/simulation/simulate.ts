import { missingInBrowser } from '../error';
import { type Outcome, record, simulation } from './record';
import { hasUser, type OutcomeHandlers, settle } from './runOrSimulate';

export interface DialogContent {
  title: string;
  lines?: string[];
}

export interface Choice<T> {
  text: string;
  value: T;
}

/** Whether the app uses real servers, which don't accept simulated results. */
const hasRealServers = () => Boolean(JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}').environments);

/**
 * Simulates a call that opens a vendor's own page: a dialog lets the user choose how the call ends. Rejects
 * if the app uses real servers.
 */
export async function simulate<T>(
  name: string,
  args: unknown[],
  content: DialogContent,
  handlers: OutcomeHandlers<T>,
): Promise<T> {
  record(name, ...args);
  const answer = simulation.answers[name];
  if (answer) return settle(answer.outcome, handlers, answer.value);
  if (hasRealServers()) throw missingInBrowser(content.title);
  if (!hasUser()) return handlers.succeed();
  const { showSheet } = await import('./sheet');
  const outcome = await showSheet<Outcome>(
    content,
    [
      { text: '成功', value: 'succeed' },
      { text: '取消', value: 'cancel' },
      { text: '失败', value: 'fail' },
    ],
    'cancel',
  );
  return settle(outcome, handlers);
}
