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
  forget() {
    for (const timer of waiting) clearTimeout(timer);
    waiting.clear();
  },
};
