import { rootStore } from 'kovan-state/rootStore';
import { AuthStore } from './auth';
import { PermissionStore } from './permission';
import { UserStore } from './user';

/** Signing in, the signed-in person and what it may do. */
export function registerAccountStores() {
  rootStore.addStore('auth', new AuthStore());
  rootStore.addStore('user', new UserStore());
  rootStore.addStore('permission', new PermissionStore());
}
