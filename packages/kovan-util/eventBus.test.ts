import { eventBus } from './eventBus';
import { refreshBus } from './refreshBus';

test('calls handlers in order, those added with `once` a single time, and removed ones no longer', () => {
  const calls: string[] = [];
  const createHandler = (who: string) => (what: string) => calls.push(who + what);
  const first = createHandler('a');
  eventBus.on('share_dialog', first);
  eventBus.once('share_dialog', createHandler('b'));
  const unsubscribe = eventBus.on('share_dialog', createHandler('c'));
  eventBus.emit('share_dialog', 1);
  unsubscribe();
  eventBus.emit('share_dialog', 2);
  eventBus.off('share_dialog', first);
  eventBus.emit('share_dialog', 3);
  expect(calls).toEqual(['a1', 'b1', 'c1', 'a2']);
});

test('handlers that are removed during an event still receive it, but no later ones', () => {
  const laterHandler = jest.fn();
  eventBus.on('base_modal', () => eventBus.removeAll('base_modal'));
  eventBus.on('base_modal', laterHandler);
  eventBus.emit('base_modal');
  eventBus.emit('base_modal');
  expect(laterHandler).toHaveBeenCalledTimes(1);
});

test('the right header button calls only the handler of the screen that opened last', () => {
  const [previous, present] = [jest.fn(), jest.fn()];
  eventBus.registerRightEvent(previous);
  eventBus.registerRightEvent(present);
  eventBus.emit('rightMenuEventName');
  expect([previous.mock.calls.length, present.mock.calls.length]).toEqual([0, 1]);
});

test('periodic refreshes share a timer per period, call each function once, and stop together', () => {
  jest.useFakeTimers();
  const run = jest.fn();
  refreshBus.on(run);
  refreshBus.on(run);
  refreshBus.on(run, 1000);
  expect(jest.getTimerCount()).toBe(2);
  jest.advanceTimersByTime(300000);
  expect(run).toHaveBeenCalledTimes(301);
  refreshBus.offAll();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
