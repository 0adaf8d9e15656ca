import { device } from 'kovan-platform/device';
import { onSecretRemoved, secrets } from 'kovan-platform/secrets';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import type { UserRecord } from './types';

const tokenKey = 'USERTOKEN';
const userKey = 'USERINFO';

const clearOldToken = () => storage.clear(tokenKey);
const clearToken = async () => {
  await Promise.all([secrets.remove(tokenKey).catch(() => {}), clearOldToken()]);
};

/** The token that was last read or stored by this browser tab or, on a phone, by the app. */
let currentToken = '';

/**
 * Whether another browser tab has signed in since this tab last read or stored the token. If so, this tab
 * must not remove the stored sign-in.
 */
async function hasNewerSignIn() {
  const stored = device.os === 'web' && currentToken && (await ignoreFailure(secrets.get(tokenKey)));
  return Boolean(stored) && stored !== currentToken;
}

const clearUser = async () => {
  if (!(await hasNewerSignIn())) await storage.clear(userKey);
};

/**
 * Resolves to the stored token. Earlier versions of the app stored the token unencrypted. Such an old token
 * is moved to the secure store, so that an update signs nobody out. It is deleted if the secure store already
 * has a token, and kept if the secure store can't save it.
 */
async function getToken() {
  const token = await secrets.get(tokenKey);
  const oldToken = await storage.get<string>(tokenKey);
  currentToken = token || oldToken || '';
  if (!oldToken) return token;
  const isInSecureStore = token || (await ignoreFailure(secrets.set(tokenKey, oldToken).then(() => true)));
  if (isInSecureStore) await clearOldToken();
  return token || oldToken;
}

async function setToken(token: string) {
  if (!token) return (await hasNewerSignIn()) ? undefined : clearToken();
  // Don't write a token that is already stored, such as one restored at start-up: if the write failed, the
  // token would be lost.
  if ((await ignoreFailure(getToken())) === token) return;
  currentToken = token;
  await secrets.set(tokenKey, token).then(clearOldToken, clearToken);
}

/**
 * All access to the stored sign-in goes through here. The token is in the phone's secure store. If it can't
 * be saved there, the user stays signed in only until the app closes. The previous token is removed all the
 * same, so that the next start doesn't restore the previous user.
 */
export const tokenStorage = {
  setToken,
  getToken,
  clearToken,
  /** Calls `run` when the user signs out in another browser tab. */
  onCleared: (run: () => void) => onSecretRemoved(tokenKey, run),
  setUser: (user: UserRecord, was_manager: boolean) =>
    storage.set(userKey, { ...user, was_manager }).catch(clearUser),
  getUser: () => storage.get<UserRecord>(userKey),
  clearUser,
};
