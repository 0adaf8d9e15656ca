import { rootStore } from 'kovan-state/rootStore';
import { configure } from 'mobx';
import { registerAlerts } from '@/alert';
import { registerAccountStores } from '@/stores/accounts';
import { registerBaseStores, registerCoreStores } from '@/stores/core';
import { addRoutes } from './addRoutes';
import { loadSharedBundleFirst } from './sharedFirst';

/**
 * Turns off MobX's warning about store fields that are changed outside an action, as many are when a response
 * arrives. Outside an action, observers simply run after each change, instead of once at the end.
 */
configure({ enforceActions: 'never' });

/**
 * Registers the stores needed until sign-in, and defines how the others are loaded. Every store is created
 * once and lives as long as the app.
 */
export function registerStartStores() {
  loadSharedBundleFirst();
  registerBaseStores();
  registerAlerts();
  registerCoreStores();
  registerAccountStores();
  rootStore.env.setInitBaseUrlCallback(() =>
    rootStore.club?.setClubChatBaseUrl(rootStore.env.getBaseChatUrl()),
  );
  rootStore.boot.setStoreLoader({
    async home() {
      const { registerHomeStageStores, workRoutes } = await import('./homeStores');
      registerHomeStageStores();
      await addRoutes(workRoutes);
    },
    all: async () => (await import('./areaStores')).registerAreaStores(),
  });
}
