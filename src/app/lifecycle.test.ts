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

/** Starts the app. Answers what it reads from then on, and how it goes out of sight and comes back. */
function begin() {
  let time = Date.parse('2026-05-13T10:00:00+08:00');
  setClock(() => time);
  const called: string[] = [];
  const note = (name: string) => () => void called.push(name);
  const homeRefresh = { forceRefreshCurrent: note('readHome'), refreshAfterPause: note('readAll') };
  jest.replaceProperty(rootStore, 'homeRefresh', homeRefresh as never);
  rootStore.boot.agreed = true;
  start();
  const sight = jest.spyOn(document, 'visibilityState', 'get');
  const show = (state: 'visible' | 'hidden') => {
    sight.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const comeBackAfter = (seconds: number) => {
    show('hidden');
    time += seconds * 1000;
    show('visible');
  };
  return { called, comeBackAfter };
}

test.each([
  ['a picture was chosen', 15, ['readHome']],
  ['a customer was answered, and once more when the line is back', 30, ['readAll', 'readAll']],
])('all that lies open is read again only when it may be old: %s', (_, seconds, expected) => {
  const { called, comeBackAfter } = begin();
  comeBackAfter(seconds);
  window.dispatchEvent(new Event('online'));
  window.dispatchEvent(new Event('online'));
  stop();
  expect(called).toEqual(expected);
});

test('a window that was only uncovered is read again when it is worked in', () => {
  jest.useFakeTimers({ doNotFake: ['Date'] });
  const { called, comeBackAfter } = begin();
  jest.spyOn(document, 'hasFocus').mockReturnValue(false);
  comeBackAfter(60);
  jest.advanceTimersByTime(1000);
  window.dispatchEvent(new Event('focus'));
  window.dispatchEvent(new Event('focus'));
  jest.useRealTimers();
  stop();
  expect(called).toEqual(['readAll', 'readAll']);
});
