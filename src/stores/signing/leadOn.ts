import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';

export interface AfterSave {
  /** Without one, whoever saves the video decides. */
  afterSaveRoute?: { name: string; params?: object };
  afterSaveCallback?: () => unknown;
}

/** From a saved video to where its signing was started. Answers no where that isn't given. */
export function leadOn({ afterSaveRoute, afterSaveCallback }: AfterSave): boolean {
  if (!afterSaveRoute) return false;
  rootStore.nav.navigate(afterSaveRoute.name as RouteName, afterSaveRoute.params);
  afterSaveCallback?.();
  return true;
}
