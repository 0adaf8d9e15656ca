import { rootStore } from 'kovan-state/rootStore';
import { MaskStore } from 'kovan-state/stores/mask';
import { AlertStore } from './AlertStore';
import { GuideTipsDialog } from './GuideTipsDialog';
import { alertNames } from './names';

export function registerAlerts() {
  for (const name of alertNames) rootStore.addStore(name, new AlertStore());
  rootStore.addStore('mask', new MaskStore());

  const { confirm, alert } = GuideTipsDialog;
  Object.assign(globalThis, { yConfirm: confirm, yAlert: alert });
  Object.assign(globalThis, { tapConfirmBase: confirm, tapAlertBase: alert });
}
