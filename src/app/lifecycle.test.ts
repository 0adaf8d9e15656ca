/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { setClock, today } from 'kovan-util/clock';
import { autorun } from 'mobx';
import { start, stop } from './lifecycle';
import { assembleStores } from './stores';

assembleStores();

test('whoever comes back to the app after a night sees the new day at once', () => {
  let time = Date.parse('2026-05-13T22:00:00+08:00');
  setClock(() => time);
  start();
  const days: string[] = [];
  const end = autorun(() => days.push(today()));
  time = Date.parse('2026-05-14T08:00:00+08:00');
  document.dispatchEvent(new Event('visibilitychange'));
  expect(days).toEqual(['2026-05-13', '2026-05-14']);
  end();
  stop();
});

test.each([
  ['a picture was chosen', 15, ['readHome']],
  ['a customer was answered, and once more when the line is back', 30, ['readAll', 'readAll']],
])('all that lies open is read again only when it may be old: %s', (_, seconds, expected) => {
  let time = Date.parse('2026-05-13T10:00:00+08:00');
  setClock(() => time);
  const called: string[] = [];
  const note = (name: string) => () => void called.push(name);
  const homeRefresh = { forceRefreshCurrent: note('readHome'), refreshAfterPause: note('readAll') };
  jest.replaceProperty(rootStore, 'homeRefresh', homeRefresh as never);
  rootStore.boot.agreed = true;
  start();
  const visible = jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  time += seconds * 1000;
  visible.mockReturnValue('visible');
  document.dispatchEvent(new Event('visibilitychange'));
  window.dispatchEvent(new Event('online'));
  window.dispatchEvent(new Event('online'));
  stop();
  expect(called).toEqual(expected);
});
