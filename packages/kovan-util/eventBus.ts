type Handler = (...values: any[]) => void;

interface Entry {
  run: Handler;
  once: boolean;
}

const handlers = new Map<string, Entry[]>();

function filterHandlers(name: string, isKept: (entry: Entry) => boolean) {
  const left = handlers.get(name)?.filter(isKept);
  if (left?.length) handlers.set(name, left);
  else handlers.delete(name);
}

function add(name: string, run: Handler, once = false) {
  const own = { run, once };
  handlers.set(name, [...(handlers.get(name) ?? []), own]);
  return () => filterHandlers(name, (entry) => entry !== own);
}

const off = (name: string, run?: Handler) =>
  filterHandlers(name, (entry) => run !== undefined && entry.run !== run);

/**
 * Calls the handlers of an event. If handlers are added or removed during the call, this takes effect only
 * from the next call on.
 */
function emit(name: string, ...values: any[]) {
  const present = handlers.get(name) ?? [];
  filterHandlers(name, (entry) => !entry.once);
  for (const { run } of present) run(...values);
}

const measureEvent = 'measure';
const rightMenuEvent = 'rightMenuEventName';

/** The app's event bus. Adding a handler returns a function that removes it. */
export const eventBus = {
  on: (name: string, handler: Handler) => add(name, handler),
  once: (name: string, handler: Handler) => add(name, handler, true),
  off,
  removeAll: (name: string) => off(name),
  emit,

  /**
   * Adds a handler that measures a position on the screen. `measure` calls all of these handlers, for example
   * after a sign-in. Kept for code outside this repository.
   */
  onMeasure: (handler: () => void) => add(measureEvent, handler),
  measure: () => emit(measureEvent),
  offMeasure: () => off(measureEvent),

  /**
   * Sets the handler of the header's right button. It replaces the previous one, so only the screen that
   * opened last gets the event.
   */
  registerRightEvent(handler: Handler) {
    off(rightMenuEvent);
    return add(rightMenuEvent, handler);
  },
};
