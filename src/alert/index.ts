import { rootStore } from 'kovan-state/rootStore';
import { MaskStore } from 'kovan-state/stores/mask';
import { AlertStore } from './AlertStore';

/** Four dialogs, so that one can open over another: a later one lies over the earlier ones. */
export const alertNames = ['alert', 'alertRepeat', 'alertOther', 'alertAgree'] as const;

export function registerAlerts() {
  for (const name of alertNames) rootStore.addStore(name, new AlertStore());
  rootStore.addStore('mask', new MaskStore());
}
