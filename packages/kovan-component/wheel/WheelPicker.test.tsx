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
  const show = (selectedItemPosition = 0) =>
    act(async () =>
      root.render(
        <WheelPicker
          data={['00', '01', '02', '03']}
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

  await pass(2);
  await pass(3);
  expect(chosen).toHaveBeenLastCalledWith(3);
});
