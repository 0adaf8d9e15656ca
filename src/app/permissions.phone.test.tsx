import { act, screen, waitFor } from '@testing-library/react-native';
import { permissions } from 'kovan-platform/permissions';
import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { control, press, signIn, start, text } from '../../sandbox/phoneSteps';
import { settled } from '../../sandbox/testing';

test('a photo needs only the permission for the camera', async () => {
  const requested: string[] = [];
  jest.spyOn(permissions, 'request').mockImplementation(async (kind) => {
    if (kind === 'camera' || kind === 'microphone') requested.push(kind);
    return kind === 'microphone' ? 'denied' : 'granted';
  });
  start();
  await press(text('同意并继续'));
  await signIn('13800000001');
  await press(text('飞羽智能羽毛球馆'));
  await control('button', '添加订场');

  const takePhoto = jest.fn();
  eventBus.on('upload_by_camera', takePhoto);
  await act(async () => eventBus.emit('sheet_dialog', {}));
  await press(text('拍照'));
  expect([takePhoto.mock.calls.length, requested]).toEqual([1, ['camera']]);

  await act(() => rootStore.nav.navigatePure('FaceTake'));
  await waitFor(() => expect(requested.length).toBeGreaterThan(1));
  await act(settled);
  expect(screen.queryByText('相机未打开')).toBeNull();
  expect(requested).toEqual(['camera', 'camera']);
}, 90_000);
