import { answered, hasPage } from '../simulation/answered';
import { record } from '../simulation/record';
import type { PermissionState, Permissions } from './types';

export type * from './types';

const states: Record<PermissionStateOfBrowser, PermissionState> = {
  granted: 'granted',
  denied: 'blocked',
  prompt: 'undetermined',
};
type PermissionStateOfBrowser = 'granted' | 'denied' | 'prompt';

async function locationState(): Promise<PermissionState> {
  if (!hasPage()) return 'granted';
  if (!navigator.geolocation) return 'blocked';
  const found = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  return found ? states[found.state] : 'undetermined';
}

/** Browsers have no question of its own for this: they ask when the position is read. */
async function askForLocation(): Promise<PermissionState> {
  const before = await locationState();
  if (before !== 'undetermined') return before;
  return new Promise((resolve) => {
    navigator.geolocation.getCurrentPosition(
      () => resolve('granted'),
      (error) => resolve(error.code === error.PERMISSION_DENIED ? 'denied' : 'granted'),
    );
  });
}

/** Whatever else the app uses, a browser asks for by itself at the moment of use, or not at all. */
export const permissions: Permissions = {
  check: (kind) =>
    answered('permissions.check', [kind], () => (kind === 'location' ? locationState() : 'granted')),
  request: (kind) =>
    answered('permissions.request', [kind], () => (kind === 'location' ? askForLocation() : 'granted')),
  async openSettings() {
    record('permissions.openSettings');
    if (!hasPage()) return;
    const { showSheet } = await import('../simulation/sheet');
    const lines = ['请点击浏览器地址栏左侧的图标，在网站设置中修改权限'];
    await showSheet({ title: '修改权限', lines }, [{ text: '我知道了', value: undefined }], undefined);
  },
};
