import { eventBus } from 'kovan-util/eventBus';
import { listenOverlay } from './eventOverlay';

it('opens only the overlay added last for an event, closes all of them, and ignores removed ones', () => {
  const calls: string[] = [];
  const mount = (name: string, label: string) =>
    listenOverlay(
      name,
      (value) => calls.push(`${label} ${value}`),
      () => calls.push(`${label} closed`),
    );
  const callsAfter = (name: string, ...values: unknown[]) => {
    eventBus.emit(name, ...values);
    return calls.splice(0);
  };

  mount('explain', 'first');
  const end = mount('explain', 'second');
  mount('explain_more', 'other');
  expect(callsAfter('explain', 1)).toEqual(['second 1']);
  expect(callsAfter('explain.close')).toEqual(['first closed', 'second closed']);
  expect(callsAfter('explain.hide')).toEqual(['first closed', 'second closed']);
  end();
  expect(callsAfter('explain', 2)).toEqual(['first 2']);
  expect(callsAfter('explain.close')).toEqual(['first closed']);
});
