import { eventBus } from './eventBus';
import { refreshBus } from './refreshBus';

test('calls handlers in order, once where asked, and none that was taken away', () => {
  const heard: string[] = [];
  const hear = (who: string) => (what: string) => heard.push(who + what);
  const first = hear('a');
  eventBus.on('share_dialog', first);
  eventBus.once('share_dialog', hear('b'));
  const takeAway = eventBus.on('share_dialog', hear('c'));
  eventBus.emit('share_dialog', 1);
  takeAway();
  eventBus.emit('share_dialog', 2);
  eventBus.off('share_dialog', first);
  eventBus.emit('share_dialog', 3);
  expect(heard).toEqual(['a1', 'b1', 'c1', 'a2']);
});

test('a handler may remove all others while the event runs', () => {
  const late = jest.fn();
  eventBus.on('base_modal', () => eventBus.removeAll('base_modal'));
  eventBus.on('base_modal', late);
  eventBus.emit('base_modal');
  eventBus.emit('base_modal');
  expect(late).toHaveBeenCalledTimes(1);
});

test('the right header button belongs to the last screen', () => {
  const [former, present] = [jest.fn(), jest.fn()];
  eventBus.registerRightEvent(former);
  eventBus.registerRightEvent(present);
  eventBus.emit('rightMenuEventName');
  expect([former.mock.calls.length, present.mock.calls.length]).toEqual([0, 1]);
});

test('repeated refreshes: one timer per period, each function once, all stopped together', () => {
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
