export type Outcome = 'succeed' | 'cancel' | 'fail';

export interface Call {
  name: string;
  args: unknown[];
}

interface Prepared {
  outcome: Outcome;
  value?: unknown;
}

/** Enough for a test to look back on; a page that stays open for days must not grow. */
const KEPT = 200;

/** A browser test may have left answers on the page before the app started. */
const page = globalThis as { kovanSimulation?: { answers?: Record<string, Prepared> } };

const listeners = new Map<string, Set<(payload: any) => void>>();

/**
 * What was asked of the phone or a vendor outside a phone, and what it shall answer. Names are
 * `capability.operation`, such as "wechat.pay". Browser tests reach it as `window.kovanSimulation`.
 */
export const simulation = {
  calls: [] as Call[],
  answers: { ...page.kovanSimulation?.answers } as Record<string, Prepared>,
  callsOf(name: string): unknown[][] {
    return simulation.calls.filter((call) => call.name === name).map((call) => call.args);
  },
  /**
   * Holds until `reset`. `value` is what the call resolves with, or, unless it succeeds, rejects with;
   * without it the usual one.
   */
  answer(name: string, outcome: Outcome, value?: unknown) {
    simulation.answers[name] = { outcome, value };
  },
  /** An event that a phone or a vendor would send, such as "push.receive". */
  emit(event: string, payload?: unknown) {
    for (const handle of [...(listeners.get(event) ?? [])]) handle(payload);
  },
  reset() {
    simulation.calls = [];
    simulation.answers = {};
    listeners.clear();
  },
};

page.kovanSimulation = simulation;

export function record(name: string, ...args: unknown[]) {
  simulation.calls.push({ name, args });
  if (simulation.calls.length > KEPT) simulation.calls.shift();
}

export function listen(event: string, handle: (payload: any) => void): () => void {
  const own = (payload: any) => handle(payload);
  const known = listeners.get(event) ?? new Set();
  listeners.set(event, known.add(own));
  return () => void known.delete(own);
}
