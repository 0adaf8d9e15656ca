import { rootStore } from 'kovan-state/rootStore';
import { configure } from 'mobx';
import { registerAlerts } from '@/alert';
import { registerAccountStores } from '@/stores/accounts';
import { registerBaseStores, registerCoreStores } from '@/stores/core';
import { registerDateStores } from '@/stores/dates';
import { registerHomeStores } from '@/stores/home';
import { registerBillStores } from '@/stores/orders';
import { registerPayStores } from '@/stores/payments';
import { registerPeopleStores } from '@/stores/people';
import { registerVenueStores } from '@/stores/venue';

/** Stores change their fields wherever an answer arrives; there is one thread and no need for ceremony. */
configure({ enforceActions: 'never' });

/** Makes every store once; they live as long as the app. */
export function assembleStores() {
  registerBaseStores();
  registerAlerts();
  registerCoreStores();
  registerBillStores();
  registerDateStores();
  registerHomeStores();
  registerPeopleStores();
  registerPayStores();
  registerVenueStores();
  registerAccountStores();
  rootStore.env.setInitBaseUrlCallback(() => {
    rootStore.club?.setClubChatBaseUrl(rootStore.env.getBaseChatUrl());
    rootStore.club?.setClubBaseUrl(rootStore.env.getBaseUrl());
  });
}
