import { missingInBrowser } from '../error';
import { hasUser, settle, type Ways } from './answered';
import { type Outcome, record, simulation } from './record';

export interface Question {
  title: string;
  lines?: string[];
}

export interface Choice<T> {
  text: string;
  value: T;
}

/** Real servers take nothing that is only played. */
const hasRealServers = () => Boolean(JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}').environments);

/** Takes the place of a vendor's own page: whoever tries the app chooses how the call ends. */
export async function simulate<T>(
  name: string,
  args: unknown[],
  question: Question,
  ways: Ways<T>,
): Promise<T> {
  record(name, ...args);
  const answer = simulation.answers[name];
  if (answer) return settle(answer.outcome, ways, answer.value);
  if (hasRealServers()) throw missingInBrowser(question.title);
  if (!hasUser()) return ways.succeed();
  const { showSheet } = await import('./sheet');
  const outcome = await showSheet<Outcome>(
    question,
    [
      { text: '成功', value: 'succeed' },
      { text: '取消', value: 'cancel' },
      { text: '失败', value: 'fail' },
    ],
    'cancel',
  );
  return settle(outcome, ways);
}
