const pending = new Set<ReturnType<typeof setTimeout>>();

/**
 * Timers for delayed steps after a sign-in or a venue switch. Signing out cancels those that are still
 * pending.
 */
export const timers = {
  after(ms: number, run: () => unknown) {
    const timer = setTimeout(() => {
      pending.delete(timer);
      run();
    }, ms);
    pending.add(timer);
  },
  /** Resolves after `ms` milliseconds, or never if the user signs out first. */
  pause: (ms: number) => new Promise<void>((done) => timers.after(ms, done)),
  cancelAll() {
    for (const timer of pending) clearTimeout(timer);
    pending.clear();
  },
};
