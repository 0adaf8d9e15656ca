export type Outcome = 'succeed' | 'cancel' | 'fail';

export interface Call {
  name: string;
  args: unknown[];
}

interface PreparedOutcome {
  outcome: Outcome;
  value?: unknown;
}

/**
 * Maximum number of calls to keep: enough for a test, without filling the memory of a page that stays open
 * for days.
 */
const maxCalls = 200;

/** Browser tests can set `kovanSimulation.answers` on the page before the app starts. */
const page = globalThis as { kovanSimulation?: { answers?: Record<string, PreparedOutcome> } };

const listeners = new Map<string, Set<(payload: any) => void>>();

/**
 * Records the calls to simulated phone features and vendors' SDKs, and holds the outcomes that tests prepare
 * for them. Calls are named `capability.operation`, such as "wechat.pay". Browser tests use this object as
 * `window.kovanSimulation`.
 */
export const simulation = {
  calls: [] as Call[],
  answers: { ...page.kovanSimulation?.answers } as Record<string, PreparedOutcome>,
  callsOf(name: string): unknown[][] {
    return simulation.calls.filter((call) => call.name === name).map((call) => call.args);
  },
  /**
   * Sets the outcome of all calls with this name, until `reset`. They resolve to `value` if the outcome is
   * "succeed", and otherwise reject with it. Without `value`, the default result or error is used.
   */
  answer(name: string, outcome: Outcome, value?: unknown) {
    simulation.answers[name] = { outcome, value };
  },
  /** Simulates an event from the phone or a vendor, such as "push.receive". */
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
  if (simulation.calls.length > maxCalls) simulation.calls.shift();
}

export function listen(event: string, handle: (payload: any) => void): () => void {
  const listener = (payload: any) => handle(payload);
  const eventListeners = listeners.get(event) ?? new Set();
  listeners.set(event, eventListeners.add(listener));
  return () => void eventListeners.delete(listener);
}
