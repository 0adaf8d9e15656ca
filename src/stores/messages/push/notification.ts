import { type PushMessage, push } from 'kovan-platform/push';
import { ifSameUser, userKey } from 'kovan-state/scope';
import { safeStorage } from 'kovan-state/userVenueStorage';
import { ignoreFailure } from 'kovan-util/failure';
import { get } from 'kovan-util/service';
import { storage } from 'kovan-util/storage';
import { toJson } from 'kovan-util/tools';

/**
 * Content of a push message. `getInfo` adds the notification that is stored on the server, whose fields take
 * precedence.
 */
export interface NotificationMessage {
  /** Key of the notification on the server. */
  uni_md5?: string;
  msg_type?: number | string;
  msg_sub_type?: number;
  business_type?: string;
  /** For a decision by the platform: 1 if it is an approval. */
  business_status?: number | string;
  /** JSON with `stadium_id` and `id`. */
  business_data?: unknown;
  id?: number;
  title?: string;
  content?: string;
  created_time?: string;
  extra?: Record<string, any>;
  /** `extra` as the server sent it. */
  srcExtra?: string;
}

type StoredNotification = Omit<NotificationMessage, 'extra'> & { extra?: string };

const getNotification = get('notification/by-uni-md5', (uni_md5: string) => ({
  uni_md5,
})).returns<StoredNotification | null>();

const storageId = 'push';

/** Returns `value` as an object. Parses JSON strings; anything that isn't an object becomes an empty one. */
export function toObject(value: unknown): Record<string, any> {
  const read = toJson(value);
  return typeof read === 'object' ? read : {};
}

export function unwrap(message: PushMessage): NotificationMessage {
  const extras = toObject(push.contentOf(message));
  return extras.json ? toObject(extras.json) : extras;
}

async function load(key: string, payload: NotificationMessage) {
  const cached = await safeStorage.get<NotificationMessage | undefined>(key, undefined);
  if (cached) return cached;
  const { data } = await ifSameUser(getNotification(payload.uni_md5!));
  if (!data) return undefined;
  const full: NotificationMessage = {
    ...payload,
    ...data,
    srcExtra: data.extra,
    extra: toObject(data.extra),
  };
  safeStorage.set(key, full, storageId);
  return full;
}

const loading = new Map<string, Promise<NotificationMessage | undefined>>();

/**
 * Returns the complete message, or `undefined` if it isn't available. It is requested once and then stored on
 * the device.
 */
export async function getInfo(payload: NotificationMessage): Promise<NotificationMessage | undefined> {
  if (!payload.uni_md5) return undefined;
  // The prefix prevents a clash with the app's own keys, because `uni_md5` comes from outside the app.
  const key = userKey(`push-${payload.uni_md5}`);
  if (!loading.has(key))
    loading.set(
      key,
      ignoreFailure(load(key, payload)).finally(() => loading.delete(key)),
    );
  return loading.get(key);
}

export const forgetNotifications = () => storage.clearId(storageId);
