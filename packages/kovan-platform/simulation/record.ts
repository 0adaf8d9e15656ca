export type Outcome = 'succeed' | 'cancel' | 'fail';

export interface Call {
  name: string;
  args: unknown[];
}

interface Prepared {
  outcome: Outcome;
  value?: unknown;
}

interface Book {
  calls: Call[];
  answers: Record<string, Prepared>;
}

/** Enough for a test to look back on; a page that stays open for days must not grow. */
const KEPT = 200;

/** Lies on the page itself, so that a browser test can prepare answers before the app starts. */
const page = globalThis as { kovanSimulation?: Book };

function book(): Book {
  page.kovanSimulation ??= { calls: [], answers: {} };
  return page.kovanSimulation;
}

/**
 * What was asked of the phone or a vendor outside a phone, and what it shall answer. Names are
 * `capability.operation`, such as "wechat.pay". An answer stays until `reset`.
 */
export const simulation = {
  get calls(): Call[] {
    return book().calls;
  },
  callsOf: (name: string): unknown[][] =>
    book()
      .calls.filter((call) => call.name === name)
      .map((call) => call.args),
  /** `value` is what the call resolves with, or, for "fail", rejects with; without it the usual one. */
  answer(name: string, outcome: Outcome, value?: unknown) {
    book().answers[name] = { outcome, value };
  },
  reset() {
    page.kovanSimulation = { calls: [], answers: {} };
  },
};

export function record(name: string, ...args: unknown[]) {
  const { calls } = book();
  calls.push({ name, args });
  if (calls.length > KEPT) calls.shift();
}

export const prepared = (name: string): Prepared | undefined => book().answers[name];
