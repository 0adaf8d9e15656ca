/**
 * For what is said often and costs requests: the first call runs at once, those of the next second together at its
 * end. Several in one go are one.
 */
export function gathered(run: () => unknown, time = 1000) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isAsked = false;

  function step() {
    timer = undefined;
    if (!isAsked) return;
    isAsked = false;
    timer = setTimeout(step, time);
    run();
  }

  function ask() {
    if (!isAsked && !timer) queueMicrotask(step);
    isAsked = true;
  }

  /** For a sign-out: the next person waits for nothing. */
  ask.forget = () => {
    clearTimeout(timer);
    timer = undefined;
    isAsked = false;
  };
  return ask;
}
