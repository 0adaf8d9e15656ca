type Handler = (...values: any[]) => void;

interface Entry {
  run: Handler;
  once: boolean;
}

const handlers = new Map<string, Entry[]>();

function keep(name: string, isKept: (entry: Entry) => boolean) {
  const left = handlers.get(name)?.filter(isKept);
  if (left?.length) handlers.set(name, left);
  else handlers.delete(name);
}

function add(name: string, run: Handler, once = false) {
  const own = { run, once };
  handlers.set(name, [...(handlers.get(name) ?? []), own]);
  return () => keep(name, (entry) => entry !== own);
}

const off = (name: string, run?: Handler) => keep(name, (entry) => run !== undefined && entry.run !== run);

/** Handlers that are added or removed while it runs count from the next time on. */
function emit(name: string, ...values: any[]) {
  const present = handlers.get(name) ?? [];
  keep(name, (entry) => !entry.once);
  for (const { run } of present) run(...values);
}

const measureEvent = 'measure';
const rightMenuEvent = 'rightMenuEventName';

/** One bus for the whole app, device events included. What adds a handler answers a function that takes it away. */
export const eventBus = {
  on: (name: string, handler: Handler) => add(name, handler),
  once: (name: string, handler: Handler) => add(name, handler, true),
  off,
  removeAll: (name: string) => off(name),
  emit,

  /** Whoever needs a position on the screen registers here; `measure` asks all of them to look again. */
  onMeasure: (handler: () => void) => add(measureEvent, handler),
  measure: () => emit(measureEvent),
  offMeasure: () => off(measureEvent),

  /** The header's right button has one listener: the screen that opened last. */
  registerRightEvent(handler: Handler) {
    off(rightMenuEvent);
    return add(rightMenuEvent, handler);
  },
};
