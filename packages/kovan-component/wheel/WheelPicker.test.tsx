/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { stopWheels } from './rest';
import { WheelPicker } from './WheelPicker';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

async function renderWheel() {
  jest.useFakeTimers();
  const chosen = jest.fn();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const show = (selectedItemPosition = 0, data = ['00', '01', '02', '03']) =>
    act(async () =>
      root.render(
        <WheelPicker
          data={data}
          selectedItemPosition={selectedItemPosition}
          onItemSelected={({ position }) => chosen(position)}
        />,
      ),
    );
  await show();
  const wheel = page.querySelector('[role=listbox]') as HTMLElement;
  const scrollTo = (entry: number) =>
    act(async () => {
      wheel.scrollTop = entry * 30;
      wheel.dispatchEvent(new Event('scroll'));
    });
  return { wheel, chosen, scrollTo, show };
}

test('touching something else stops a turning wheel and selects the entry that it shows', async () => {
  const { chosen, scrollTo } = await renderWheel();
  await scrollTo(1);
  jest.advanceTimersByTime(50);
  await scrollTo(2);
  expect(chosen).not.toHaveBeenCalled();
  await act(async () => stopWheels());
  expect(chosen.mock.calls).toEqual([[2]]);
});

test('a wheel can be turned right after another one has moved it', async () => {
  const { chosen, scrollTo, show } = await renderWheel();
  await show(3);
  await scrollTo(1);
  await act(async () => jest.advanceTimersByTime(300));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('a wheel still works after another one has removed the entry under the finger', async () => {
  const { wheel, chosen, scrollTo, show } = await renderWheel();
  await show(3);
  const last = wheel.querySelector('[role=option]:last-child')!;
  const touch = (type: string) => act(async () => last.dispatchEvent(new Event(type, { bubbles: true })));
  await touch('touchstart');
  await show(2, ['00', '01', '02']);
  await scrollTo(1);
  await touch('touchend');
  await act(async () => jest.advanceTimersByTime(300));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('the touched entry is selected, even if another wheel has put a new one under the finger', async () => {
  const { wheel, chosen, show } = await renderWheel();
  const entry = wheel.querySelectorAll('[role=option]')[2]!;
  await act(async () => entry.dispatchEvent(new Event('touchstart', { bubbles: true })));
  await show(0, ['01', '02', '03', '04']);
  await act(async () => entry.dispatchEvent(new MouseEvent('click', { bubbles: true })));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('the entry pressed with a mouse is selected, even if the wheel turns before the release', async () => {
  const { wheel, chosen } = await renderWheel();
  const [, pressed, , now] = wheel.querySelectorAll('[role=option]');
  await act(async () => pressed!.dispatchEvent(new MouseEvent('mousedown', { bubbles: true })));
  await act(async () => now!.dispatchEvent(new MouseEvent('mouseup', { bubbles: true })));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('a wheel reaches its target even if a busy browser never scrolls it', async () => {
  const { wheel } = await renderWheel();
  await act(async () => wheel.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' })));
  wheel.scrollTop = 0;
  await act(async () => jest.advanceTimersByTime(300));
  expect(wheel.scrollTop).toBe(30);
});

test('a wheel that pauses or overshoots on its way still selects its target', async () => {
  const { wheel, chosen, scrollTo } = await renderWheel();
  const down = () => act(async () => wheel.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' })));
  const scrollAndWait = async (entry: number) => {
    await scrollTo(entry);
    await act(async () => jest.advanceTimersByTime(300));
  };

  await down();
  await down();
  await scrollAndWait(1);
  expect(chosen.mock.calls).toEqual([[1], [2]]);

  // Sliding past the target doesn't select another entry either: the wheel returns.
  await scrollAndWait(2);
  await scrollAndWait(3);
  expect([wheel.scrollTop, chosen.mock.calls]).toEqual([60, [[1], [2]]]);

  // Only the user can select another entry, here with a touchpad.
  await act(async () => wheel.dispatchEvent(new WheelEvent('wheel', { deltaY: 4 })));
  await scrollAndWait(3);
  expect(chosen).toHaveBeenLastCalledWith(3);
});
