import { onSecretRemoved, secrets } from 'kovan-platform/secrets';
import { quietly } from 'kovan-util/failure';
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
  /** The version before this one kept it beside the user's record: it moves over, so that an update signs nobody out. */
  async getToken() {
    const token = await secrets.get(tokenKey);
    const former = await quietly(storage.get(tokenKey));
    if (!former) return token;
    if (!token) await tokenStorage.setToken(String(former));
    await storage.clear(tokenKey);
    return token || String(former);
  },
  clearToken,
  /** Somebody has signed out in another tab of the browser. */
  onCleared: (run: () => void) => onSecretRemoved(tokenKey, run),
  setUser: (user: UserRecord, was_manager: boolean) =>
    storage.set(userKey, { ...user, was_manager }).catch(clearUser),
  getUser: () => storage.get<UserRecord>(userKey),
  clearUser,
};
