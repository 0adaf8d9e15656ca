import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';

export interface AfterSave {
  /** Screen to open after the video is saved. If missing, the store that saves it decides. */
  afterSaveRoute?: { name: string; params?: object };
  afterSaveCallback?: () => unknown;
}

/**
 * Opens the screen in `afterSaveRoute`, then runs `afterSaveCallback`. Call this after a video is saved. If
 * no screen is set, does neither and returns false.
 */
export function openAfterSave({ afterSaveRoute, afterSaveCallback }: AfterSave): boolean {
  if (!afterSaveRoute) return false;
  rootStore.nav.navigate(afterSaveRoute.name as RouteName, afterSaveRoute.params);
  afterSaveCallback?.();
  return true;
}
