import { unsupported } from '../error';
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

/** Only the sandbox takes somebody's word for it that he has paid. With real servers a browser has no vendors. */
export function refuseWithRealServers(what: string) {
  const { environments } = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}');
  if (environments) throw unsupported(`浏览器中无法使用“${what}”，请在手机上操作`);
}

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
  refuseWithRealServers(question.title);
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
