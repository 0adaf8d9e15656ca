import { rootStore } from 'kovan-state/rootStore';
import { RoleStore } from '../kept/role';
import { UsersStore } from './users';

/** The sub accounts with which a venue's staff sign in. */
export function registerStaffStores() {
  rootStore.addMulti({ role: new RoleStore(), users: new UsersStore() });
}
