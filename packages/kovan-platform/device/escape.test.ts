/** @jest-environment jsdom */
import { hearBackKey } from 'kovan-platform/backKey';
import { device } from 'kovan-platform/device';
import { showSheet } from '../simulation/sheet';

test('Escape goes back from within a field, but not over a word list or a sheet that lies above', async () => {
  const field = document.body.appendChild(document.createElement('input'));
  field.addEventListener('keydown', (event) => event.stopPropagation());
  const back = jest.fn(() => true);
  device.onBack(back);
  const heard = jest.fn();
  hearBackKey(heard);
  const press = (more = {}) =>
    field.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true, ...more }),
    );
  press({ isComposing: true });
  const answer = showSheet({ title: '相机' }, [], 'closed');
  press();
  expect([await answer, back.mock.calls.length]).toEqual(['closed', 0]);
  expect([press(), back.mock.calls.length]).toEqual([false, 1]);
  expect(heard).toHaveBeenCalledTimes(3);
});
