import { record } from '../simulation/record';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { PermissionState, Permissions } from './types';

export type * from './types';

const states: Record<BrowserPermissionState, PermissionState> = {
  granted: 'granted',
  denied: 'blocked',
  prompt: 'undetermined',
};
type BrowserPermissionState = 'granted' | 'denied' | 'prompt';

async function locationState(): Promise<PermissionState> {
  if (!hasPage()) return 'granted';
  if (!navigator.geolocation) return 'blocked';
  const found = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  return found ? states[found.state] : 'undetermined';
}

/**
 * Asks for the location permission by reading the position, because browsers have no separate request for it.
 */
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

/**
 * Checks and requests only the location permission, and reports all others as granted. A browser asks for
 * them by itself when a feature needs them, if at all.
 */
export const permissions: Permissions = {
  check: (kind) =>
    runOrSimulate('permissions.check', [kind], () => (kind === 'location' ? locationState() : 'granted')),
  request: (kind) =>
    runOrSimulate('permissions.request', [kind], () => (kind === 'location' ? askForLocation() : 'granted')),
  async openSettings() {
    record('permissions.openSettings');
    if (!hasPage()) return;
    const { showSheet } = await import('../simulation/sheet');
    const lines = ['请点击浏览器地址栏左侧的图标，在网站设置中修改权限'];
    await showSheet({ title: '修改权限', lines }, [{ text: '我知道了', value: undefined }], undefined);
  },
};
