import { rootStore } from 'kovan-state/rootStore';
import { MaskStore } from 'kovan-state/stores/mask';
import { AlertStore } from './AlertStore';
import { alertNames } from './names';

export function registerAlerts() {
  for (const name of alertNames) rootStore.addStore(name, new AlertStore());
  rootStore.addStore('mask', new MaskStore());
}
