import { onSecretRemoved, secrets } from 'kovan-platform/secrets';
import { storage } from 'kovan-util/storage';
import type { UserRecord } from './types';

const tokenKey = 'USERTOKEN';
const userKey = 'USERINFO';

const clearToken = () => secrets.remove(tokenKey).catch(() => {});
const clearUser = () => storage.clear(userKey);

/**
 * The only place that touches the stored sign-in. The token lies in the phone's secure store. A phone that
 * can't store it lets the person work and asks for a new sign-in at its next start; the former person's sign-in
 * must not come back then.
 */
export const tokenStorage = {
  setToken: (token: string) => (token ? secrets.set(tokenKey, token).catch(clearToken) : clearToken()),
  getToken: () => secrets.get(tokenKey),
  clearToken,
  /** Somebody has signed out in another tab of the browser. */
  onCleared: (run: () => void) => onSecretRemoved(tokenKey, run),
  setUser: (user: UserRecord, was_manager: boolean) =>
    storage.set(userKey, { ...user, was_manager }).catch(clearUser),
  getUser: () => storage.get<UserRecord>(userKey),
  clearUser,
};
