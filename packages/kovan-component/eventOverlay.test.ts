import { eventBus } from 'kovan-util/eventBus';
import { listenOverlay } from './eventOverlay';

it('opens only the newest of those that wait for a name, closes all, and ends with each', () => {
  const heard: string[] = [];
  const mount = (name: string, label: string) =>
    listenOverlay(
      name,
      (value) => heard.push(`${label} ${value}`),
      () => heard.push(`${label} closed`),
    );
  const told = (name: string, ...values: unknown[]) => {
    eventBus.emit(name, ...values);
    return heard.splice(0);
  };

  mount('explain', 'first');
  const end = mount('explain', 'second');
  mount('explain_more', 'other');
  expect(told('explain', 1)).toEqual(['second 1']);
  expect(told('explain.close')).toEqual(['first closed', 'second closed']);
  expect(told('explain.hide')).toEqual(['first closed', 'second closed']);
  end();
  expect(told('explain', 2)).toEqual(['first 2']);
  expect(told('explain.close')).toEqual(['first closed']);
});
