import { secrets } from 'kovan-platform/secrets';
import { storage } from 'kovan-util/storage';
import type { UserRecord } from './types';

const tokenKey = 'USERTOKEN';
const userKey = 'USERINFO';

/** The only place that touches the stored sign-in. The token lies in the phone's secure store. */
export const tokenStorage = {
  setToken: (token: string) => secrets.set(tokenKey, token),
  getToken: () => secrets.get(tokenKey),
  clearToken: () => secrets.remove(tokenKey),
  setUser: (user: UserRecord) => storage.set(userKey, user),
  getUser: () => storage.get<UserRecord>(userKey),
  clearUser: () => storage.clear(userKey),
};
