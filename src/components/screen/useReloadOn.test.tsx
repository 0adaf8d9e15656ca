/** @jest-environment jsdom */
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { act, useLayoutEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { useOnEvent, useReloadOn } from './useReloadOn';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const reloaded: string[] = [];

function List({ name, isShown }: { name: string; isShown: boolean }) {
  const getRef = useReloadOn('moved', 'pull', isShown);
  useLayoutEffect(() => {
    const note = (how: string) => () => reloaded.push(`${how} ${name}`);
    getRef({ pull: note('pull'), restart: note('restart') } as never);
  });
  return null;
}

test('a list that was hidden during a change restarts without its old rows when it is shown again', () => {
  const root = createRoot(document.createElement('div'));
  const showList = (shown: string) =>
    act(() =>
      root.render(['all', 'waiting'].map((name) => <List key={name} name={name} isShown={name === shown} />)),
    );
  showList('all');
  showList('waiting');
  eventBus.emit('moved');
  eventBus.emit('moved');
  showList('all');
  showList('waiting');
  showList('all');
  expect(reloaded).toEqual(['pull waiting', 'pull waiting', 'restart all']);
  act(() => root.unmount());
});

test('an event calls the handler of the latest render', () => {
  const reloadedMonths: string[] = [];
  const Month = observer(({ month }: { month: string }) => {
    useOnEvent('moved', () => reloadedMonths.push(month));
    return null;
  });
  const root = createRoot(document.createElement('div'));
  for (const month of ['2026-04', '2026-05']) act(() => root.render(<Month month={month} />));
  eventBus.emit('moved');
  expect(reloadedMonths).toEqual(['2026-05']);
  act(() => root.unmount());
});
