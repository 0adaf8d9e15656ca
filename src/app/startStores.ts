import { rootStore } from 'kovan-state/rootStore';
import { configure } from 'mobx';
import { registerAlerts } from '@/alert';
import { registerAccountStores } from '@/stores/accounts';
import { registerBaseStores, registerCoreStores } from '@/stores/core';
import { addRoutes } from './addRoutes';
import { loadSharedFirst } from './sharedFirst';

/** Stores change their fields wherever an answer arrives; there is one thread and no need for ceremony. */
configure({ enforceActions: 'never' });

/** What the app needs until somebody is signed in. Every store is made once and lives as long as the app. */
export function registerStartStores() {
  loadSharedFirst();
  registerBaseStores();
  registerAlerts();
  registerCoreStores();
  registerAccountStores();
  rootStore.env.setInitBaseUrlCallback(() =>
    rootStore.club?.setClubChatBaseUrl(rootStore.env.getBaseChatUrl()),
  );
  rootStore.boot.setStoreLoader({
    async home() {
      const { registerFirstStores, workRoutes } = await import('./homeStores');
      registerFirstStores();
      await addRoutes(workRoutes);
    },
    all: async () => (await import('./areaStores')).registerAreaStores(),
  });
}
