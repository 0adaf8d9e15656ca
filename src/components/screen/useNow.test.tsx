/** @jest-environment jsdom */
import { setClock } from 'kovan-util/clock';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { useNow } from './useNow';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

const Time = () => useNow().format('HH:mm');

test('the time is updated as soon as the app is visible again', () => {
  setClock('2026-05-13 10:17:00');
  const page = document.createElement('div');
  const root = createRoot(page);
  act(() => root.render(<Time />));
  setClock('2026-05-13 11:04:00');
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  expect(page.textContent).toBe('11:04');
  act(() => root.unmount());
});
