/** @jest-environment jsdom */
import { watchBackKey } from 'kovan-platform/backKey';
import { device } from 'kovan-platform/device';
import { showSheet } from '../simulation/sheet';

test('Escape in a field goes back, but not during text composition or while a sheet is open', async () => {
  const field = document.body.appendChild(document.createElement('input'));
  field.addEventListener('keydown', (event) => event.stopPropagation());
  const back = jest.fn(() => true);
  device.onBack(back);
  const onBackKey = jest.fn();
  watchBackKey(onBackKey);
  const press = (more = {}) =>
    field.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true, ...more }),
    );
  press({ isComposing: true });
  const answer = showSheet({ title: '相机' }, [], 'closed');
  press();
  expect([await answer, back.mock.calls.length]).toEqual(['closed', 0]);
  expect([press(), back.mock.calls.length]).toEqual([false, 1]);
  expect(onBackKey).toHaveBeenCalledTimes(3);
});
