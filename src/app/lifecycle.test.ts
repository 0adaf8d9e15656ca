/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { setClock, today } from 'kovan-util/clock';
import { autorun } from 'mobx';
import { start, stop } from './lifecycle';
import { assembleStores } from './stores';

assembleStores();

test('shows the new day at once when the manager returns to the app after a night', () => {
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

/**
 * Starts the app. Returns the names of the reloads from then on, and a function that sends the app to the
 * background for some seconds.
 */
function startApp(agreed = true) {
  let time = Date.parse('2026-05-13T10:00:00+08:00');
  setClock(() => time);
  const called: string[] = [];
  const note = (name: string) => () => void called.push(name);
  const homeRefresh = { forceRefreshCurrent: note('readHome'), refreshAfterPause: note('readAll') };
  jest.replaceProperty(rootStore, 'homeRefresh', homeRefresh as never);
  rootStore.boot.agreed = agreed;
  start();
  const visibility = jest.spyOn(document, 'visibilityState', 'get');
  const show = (state: 'visible' | 'hidden') => {
    visibility.mockReturnValue(state);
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
  ['only the home screen after 15 seconds away, as when choosing a picture', 15, ['readHome']],
  ['all open screens after 30 seconds away, and again when the network returns', 30, ['readAll', 'readAll']],
])('returning to the app reloads %s', (_, seconds, expected) => {
  const { called, comeBackAfter } = startApp();
  comeBackAfter(seconds);
  window.dispatchEvent(new Event('online'));
  window.dispatchEvent(new Event('online'));
  stop();
  expect(called).toEqual(expected);
});

test('returning to the app before the consent reloads nothing', () => {
  const { called, comeBackAfter } = startApp(false);
  comeBackAfter(30);
  stop();
  expect(called).toEqual([]);
});

test('a window that becomes visible without focus reloads again once it gets the focus', () => {
  jest.useFakeTimers({ doNotFake: ['Date'] });
  const { called, comeBackAfter } = startApp();
  jest.spyOn(document, 'hasFocus').mockReturnValue(false);
  comeBackAfter(60);
  jest.advanceTimersByTime(1000);
  window.dispatchEvent(new Event('focus'));
  window.dispatchEvent(new Event('focus'));
  jest.useRealTimers();
  stop();
  expect(called).toEqual(['readAll', 'readAll']);
});
