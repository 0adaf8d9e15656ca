import { now } from 'kovan-util/clock';
import { fetchSecretImage } from 'kovan-util/objectStorage';
import { rootStore } from './rootStore';
import { userKey } from './scope';

/** Signatures end after a while, so an address is asked for anew before that. */
const lifetime = 5 * 60_000;

const signed = new Map<string, { address: Promise<string>; until: number }>();

/** Where a stored picture can be loaded from. Private ones take a signature, which a person gets once a picture. */
export function pictureAddress(path: string, secret = false): Promise<string> {
  if (!path || !secret) return Promise.resolve(path && rootStore.file.commonUrl(path));
  const key = userKey(path);
  const time = now().valueOf();
  const known = signed.get(key);
  // A clock that was put back would keep one for ever.
  if (known && known.until > time && known.until <= time + lifetime) return known.address;
  const address = fetchSecretImage(path);
  signed.set(key, { address, until: time + lifetime });
  address.catch(() => signed.delete(key));
  return address;
}
