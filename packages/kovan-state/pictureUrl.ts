import { now } from 'kovan-util/clock';
import { fetchSecretImage } from 'kovan-util/objectStorage';
import { rootStore } from './rootStore';
import { userKey } from './scope';

/** How long a signed URL is reused, in milliseconds. The signature expires later than that. */
const lifetime = 5 * 60_000;

const signed = new Map<string, { address: Promise<string>; until: number }>();

/**
 * Resolves to the URL of a picture, given its storage path. If `secret` is true, the picture is private and
 * its URL is signed. Signed URLs are reused for a while, but only for the same user.
 */
export function pictureUrl(path: string, secret = false): Promise<string> {
  if (!path || !secret) return Promise.resolve(path && rootStore.file.commonUrl(path));
  const key = userKey(path);
  const time = now().valueOf();
  const cached = signed.get(key);
  // The second check is for a clock that was set back: without it, the URL would be reused even after it has
  // expired.
  if (cached && cached.until > time && cached.until <= time + lifetime) return cached.address;
  const address = fetchSecretImage(path);
  signed.set(key, { address, until: time + lifetime });
  address.catch(() => signed.delete(key));
  return address;
}
