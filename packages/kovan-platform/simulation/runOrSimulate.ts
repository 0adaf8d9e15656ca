import { cancelled, PlatformError } from '../error';
import { type Outcome, record, simulation } from './record';

export interface OutcomeHandlers<T> {
  succeed: () => T | Promise<T>;
  cancel?: () => unknown;
  fail?: () => unknown;
}

/** Ends a simulated call with the given outcome. `value` replaces the default result or error. */
export async function settle<T>(outcome: Outcome, handlers: OutcomeHandlers<T>, value?: unknown): Promise<T> {
  if (outcome === 'succeed') return value === undefined ? handlers.succeed() : (value as T);
  if (outcome === 'cancel') throw value ?? handlers.cancel?.() ?? cancelled();
  throw value ?? handlers.fail?.() ?? new PlatformError('操作失败');
}

/**
 * Records a call and ends it with the outcome that a test has prepared for it. If there is none, runs
 * `succeed`.
 */
export async function runOrSimulate<T>(
  name: string,
  args: unknown[],
  succeed: OutcomeHandlers<T>['succeed'],
): Promise<T> {
  record(name, ...args);
  const answer = simulation.answers[name];
  return answer ? settle(answer.outcome, { succeed }, answer.value) : succeed();
}

/** Whether there is a browser page. False on a phone, and in tests that need no page. */
export const hasPage = (): boolean => typeof document !== 'undefined';

/** Whether there is a user who can answer a dialog. False in tests without a browser page. */
export const hasUser = (): boolean => hasPage() || globalThis.navigator?.product === 'ReactNative';
