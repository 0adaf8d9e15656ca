/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { WheelPicker } from './WheelPicker';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('a wheel that pauses on its way has still been sent to the last entry', async () => {
  jest.useFakeTimers();
  const chosen = jest.fn();
  const page = document.body.appendChild(document.createElement('div'));
  await act(async () =>
    createRoot(page).render(
      <WheelPicker data={['00', '01', '02', '03']} onItemSelected={({ position }) => chosen(position)} />,
    ),
  );
  const wheel = page.querySelector('[role=listbox]') as HTMLElement;
  const down = () => act(async () => wheel.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' })));
  const pass = (entry: number) =>
    act(async () => {
      wheel.scrollTop = entry * 30;
      wheel.dispatchEvent(new Event('scroll'));
      jest.advanceTimersByTime(300);
    });

  await down();
  await down();
  await pass(1);
  expect(chosen.mock.calls).toEqual([[1], [2]]);

  await pass(2);
  await pass(3);
  expect(chosen).toHaveBeenLastCalledWith(3);
});
