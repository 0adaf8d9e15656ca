/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { restWheels } from './rest';
import { WheelPicker } from './WheelPicker';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

async function draw() {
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

test('what a wheel shows counts as soon as something else is touched', async () => {
  const { chosen, scrollTo } = await draw();
  await scrollTo(1);
  jest.advanceTimersByTime(50);
  await scrollTo(2);
  expect(chosen).not.toHaveBeenCalled();
  await act(async () => restWheels());
  expect(chosen.mock.calls).toEqual([[2]]);
});

test('a wheel that another one has moved can be turned at once', async () => {
  const { chosen, scrollTo, show } = await draw();
  await show(3);
  await scrollTo(1);
  await act(async () => jest.advanceTimersByTime(300));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('a wheel still counts whose entry under the finger another one has taken away', async () => {
  const { wheel, chosen, scrollTo, show } = await draw();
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

test('the entry that was touched is chosen, though another wheel has put a new one under the finger', async () => {
  const { wheel, chosen, show } = await draw();
  const entry = wheel.querySelectorAll('[role=option]')[2]!;
  await act(async () => entry.dispatchEvent(new Event('touchstart', { bubbles: true })));
  await show(0, ['01', '02', '03', '04']);
  await act(async () => entry.dispatchEvent(new MouseEvent('click', { bubbles: true })));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('the entry that a mouse has pressed is chosen, though it has turned away before the release', async () => {
  const { wheel, chosen } = await draw();
  const [, pressed, , now] = wheel.querySelectorAll('[role=option]');
  await act(async () => pressed!.dispatchEvent(new MouseEvent('mousedown', { bubbles: true })));
  await act(async () => now!.dispatchEvent(new MouseEvent('mouseup', { bubbles: true })));
  expect(chosen.mock.calls).toEqual([[1]]);
});

test('a wheel that a busy browser never moves still gets where it was sent', async () => {
  const { wheel } = await draw();
  await act(async () => wheel.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' })));
  wheel.scrollTop = 0;
  await act(async () => jest.advanceTimersByTime(300));
  expect(wheel.scrollTop).toBe(30);
});

test('a wheel that pauses on its way has still been sent to the last entry', async () => {
  const { wheel, chosen, scrollTo } = await draw();
  const down = () => act(async () => wheel.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' })));
  const pass = async (entry: number) => {
    await scrollTo(entry);
    await act(async () => jest.advanceTimersByTime(300));
  };

  await down();
  await down();
  await pass(1);
  expect(chosen.mock.calls).toEqual([[1], [2]]);

  // So has one that slides past it.
  await pass(2);
  await pass(3);
  expect([wheel.scrollTop, chosen.mock.calls]).toEqual([60, [[1], [2]]]);

  // Only a hand turns it away, here one on a touch pad.
  await act(async () => wheel.dispatchEvent(new WheelEvent('wheel', { deltaY: 4 })));
  await pass(3);
  expect(chosen).toHaveBeenLastCalledWith(3);
});
