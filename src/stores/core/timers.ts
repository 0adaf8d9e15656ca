const waiting = new Set<ReturnType<typeof setTimeout>>();

/** Steps that follow a moment after a sign-in or a venue switch. A sign-out forgets those that still wait. */
export const timers = {
  after(ms: number, run: () => unknown) {
    const timer = setTimeout(() => {
      waiting.delete(timer);
      run();
    }, ms);
    waiting.add(timer);
  },
  /** Never ends when a sign-out comes between. */
  pause: (ms: number) => new Promise<void>((done) => timers.after(ms, done)),
  forget() {
    for (const timer of waiting) clearTimeout(timer);
    waiting.clear();
  },
};
