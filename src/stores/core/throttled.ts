/**
 * Returns a throttled version of `run`, for frequent calls that cause requests. The first call runs at the
 * end of the current tick, together with any others from that tick. All further calls within `time`
 * milliseconds are combined into one run at the end.
 */
export function throttled(run: () => unknown, time = 1000) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isPending = false;

  function step() {
    timer = undefined;
    if (!isPending) return;
    isPending = false;
    timer = setTimeout(step, time);
    run();
  }

  function schedule() {
    if (!isPending && !timer) queueMicrotask(step);
    isPending = true;
  }

  /** Resets the throttle at sign-out, so that the next user's first call runs at once. */
  schedule.forget = () => {
    clearTimeout(timer);
    timer = undefined;
    isPending = false;
  };
  return schedule;
}
