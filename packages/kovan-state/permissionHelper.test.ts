import { device } from 'kovan-platform/device';
import { resetPlatform, simulation } from 'kovan-platform/testing';
import { AlertBase } from './AlertBase';
import { permissionHelper } from './permissionHelper';
import { rootStore } from './rootStore';

afterEach(resetPlatform);

test.each([
  ['ios', 'camera', '相机'],
  ['ios', 'storage', '照片'],
  ['ios', 'location', '位置'],
  ['android', 'storage', '存储'],
] as const)(
  'on %s, the dialog about the denied %s permission uses the name from the system settings',
  async (os, kind, name) => {
    jest.replaceProperty(device, 'os', os);
    simulation.answer('permissions.request', 'succeed', 'blocked');
    const alert = new AlertBase();
    const explain = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
    rootStore.addStore('alertRepeat', alert as never);
    await permissionHelper[kind].request();
    expect(explain.mock.lastCall![0]!.contentText).toContain(`${name}权限`);
  },
);
