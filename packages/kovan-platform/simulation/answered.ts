import { cancelled, PlatformError } from '../error';
import { type Outcome, record, simulation } from './record';

export interface Ways<T> {
  succeed: () => T | Promise<T>;
  cancel?: () => unknown;
  fail?: () => unknown;
}

/** Ends a call in one of its three ways. A given value takes the place of the usual one. */
export async function settle<T>(outcome: Outcome, ways: Ways<T>, value?: unknown): Promise<T> {
  if (outcome === 'succeed') return value === undefined ? ways.succeed() : (value as T);
  if (outcome === 'cancel') throw value ?? ways.cancel?.() ?? cancelled();
  throw value ?? ways.fail?.() ?? new PlatformError('操作失败');
}

/** Notes the call; a prepared answer wins over what the browser would do. */
export async function answered<T>(name: string, args: unknown[], succeed: Ways<T>['succeed']): Promise<T> {
  record(name, ...args);
  const answer = simulation.answers[name];
  return answer ? settle(answer.outcome, { succeed }, answer.value) : succeed();
}

/** False on a phone, and in tests of rules and stores. */
export const hasPage = (): boolean => typeof document !== 'undefined';

/** False in tests, where nobody is there to be asked. */
export const hasUser = (): boolean => hasPage() || globalThis.navigator?.product === 'ReactNative';
