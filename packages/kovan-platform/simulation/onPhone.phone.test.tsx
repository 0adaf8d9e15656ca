import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { showPanel } from '../cameraView/panel';
import type { ViewEvents } from '../cameraView/types';
import { Over } from './Over';
import { showSheet } from './sheet';

const gate = { device_id: 'F1', channel_no: 2, isEntrance: true };
const options = { name: '正门', speaks: false, warns: true, keepsOpen: 0, setsPeriod: true };

test('a panel simulates the camera view until it is closed', async () => {
  const calls: unknown[][] = [];
  const events = new Proxy({} as ViewEvents, {
    get:
      (_, name) =>
      (...args: unknown[]) =>
        calls.push([name, ...args]),
  });
  const user = userEvent.setup();
  const press = (name: string) => user.press(screen.getByRole('button', { name }));
  render(<Over />);
  const panel = await act(async () => showPanel(gate, options, () => events));

  await press('开门');
  await act(async () => panel.tell('门已打开'));
  await act(async () => panel.setDoor(['1,1', '1,0,30,00:30', '1,1', '']));
  screen.getByText('门已打开');
  expect(screen.getByRole('button', { name: '开门' })).toBeDisabled();
  await press('关闭常开 00:30');
  await press('关闭');
  await act(async () => panel.tell('门已关闭'));
  expect(screen.queryByText('门已关闭')).toBeNull();
  expect(calls).toEqual([['askDoor'], ['openDoor'], ['keepOpenDoor', '0'], ['closed']]);
}, 30_000);

test('a native dialog asks how a simulated vendor call should end', async () => {
  const showAlert = jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _text, buttons) => buttons?.[1]?.onPress?.());
  const choices = [
    { text: '成功', value: 'succeed' },
    { text: '取消', value: 'cancel' },
  ];
  expect(await showSheet({ title: '微信支付', lines: ['60.00元'] }, choices, 'cancel')).toBe('cancel');
  expect(showAlert.mock.calls[0]!.slice(0, 2)).toEqual(['微信支付（模拟）', '60.00元']);
});
