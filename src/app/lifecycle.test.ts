/** @jest-environment jsdom */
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
