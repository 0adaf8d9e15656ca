import { rootStore } from 'kovan-state/rootStore';
import { UsersStore } from './users';

/** Registers the store for the sub-accounts with which a venue's staff sign in. */
export function registerStaffStores() {
  rootStore.addStore('users', new UsersStore());
}
