import { device } from 'kovan-platform/device';
import { onSecretRemoved, secrets } from 'kovan-platform/secrets';
import { quietly } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import type { UserRecord } from './types';

const tokenKey = 'USERTOKEN';
const userKey = 'USERINFO';

const clearFormer = () => storage.clear(tokenKey);
const clearToken = async () => {
  await Promise.all([secrets.remove(tokenKey).catch(() => {}), clearFormer()]);
};

/** The token that this page has read or stored last. */
let own = '';

/** Somebody has signed in in another tab of the browser since: that isn't for this one to end. */
async function isReplaced() {
  const stored = device.os === 'web' && own && (await quietly(secrets.get(tokenKey)));
  return Boolean(stored) && stored !== own;
}

const clearUser = async () => {
  if (!(await isReplaced())) await storage.clear(userKey);
};

/**
 * An update signs nobody out: earlier versions kept the token beside the user's record, in the clear. It moves over,
 * unless somebody has signed in since, and stays only while the secure store can't take it.
 */
async function getToken() {
  const token = await secrets.get(tokenKey);
  const former = await storage.get<string>(tokenKey);
  own = token || former || '';
  if (!former) return token;
  const isSafe = token || (await quietly(secrets.set(tokenKey, former).then(() => true)));
  if (isSafe) await clearFormer();
  return token || former;
}

async function setToken(token: string) {
  if (!token) return (await isReplaced()) ? undefined : clearToken();
  // A start that restores it doesn't lose it to a store that can't write at present.
  if ((await quietly(getToken())) === token) return;
  own = token;
  await secrets.set(tokenKey, token).then(clearFormer, clearToken);
}

/**
 * The only place that touches the stored sign-in. The token lies in the phone's secure store. A phone that
 * can't store it lets the person work and asks for a new sign-in at its next start; the former person's sign-in
 * must not come back then.
 */
export const tokenStorage = {
  setToken,
  getToken,
  clearToken,
  /** Somebody has signed out in another tab of the browser. */
  onCleared: (run: () => void) => onSecretRemoved(tokenKey, run),
  setUser: (user: UserRecord, was_manager: boolean) =>
    storage.set(userKey, { ...user, was_manager }).catch(clearUser),
  getUser: () => storage.get<UserRecord>(userKey),
  clearUser,
};
