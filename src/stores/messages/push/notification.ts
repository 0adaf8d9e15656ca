import { type PushMessage, push } from 'kovan-platform/push';
import { forUser, userKey } from 'kovan-state/scope';
import { kept } from 'kovan-state/userVenueStorage';
import { quietly } from 'kovan-util/failure';
import { get } from 'kovan-util/service';
import { storage } from 'kovan-util/storage';
import { toJson } from 'kovan-util/tools';

/** What was pushed; once it is complete, with the notification that the server keeps for it over it. */
export interface NotificationMessage {
  /** The notification's key on the server. */
  uni_md5?: string;
  msg_type?: number | string;
  msg_sub_type?: number;
  business_type?: string;
  /** 1: approved. */
  business_status?: number | string;
  /** JSON text, with `stadium_id` and `id`. */
  business_data?: unknown;
  id?: number;
  title?: string;
  content?: string;
  created_time?: string;
  extra?: Record<string, any>;
  /** `extra` as the server sent it. */
  srcExtra?: string;
}

type Stored = Omit<NotificationMessage, 'extra'> & { extra?: string };

const getNotification = get('notification/by-uni-md5', (uni_md5: string) => ({
  uni_md5,
})).gives<Stored | null>();

const storageId = 'push';

/** Whatever is no record, nor the JSON text of one, is an empty record. */
export function recordOf(value: unknown): Record<string, any> {
  const read = toJson(value);
  return typeof read === 'object' ? read : {};
}

export function unwrap(message: PushMessage): NotificationMessage {
  const extras = recordOf(push.contentOf(message));
  return extras.json ? recordOf(extras.json) : extras;
}

async function load(key: string, payload: NotificationMessage) {
  const known = await kept.get<NotificationMessage | undefined>(key, undefined);
  if (known) return known;
  const { data } = await forUser(getNotification(payload.uni_md5!));
  if (!data) return undefined;
  const full: NotificationMessage = {
    ...payload,
    ...data,
    srcExtra: data.extra,
    extra: recordOf(data.extra),
  };
  kept.set(key, full, storageId);
  return full;
}

const loading = new Map<string, Promise<NotificationMessage | undefined>>();

/** The complete message, asked for once and then kept on the device; nothing when it can't be had. */
export async function getInfo(payload: NotificationMessage): Promise<NotificationMessage | undefined> {
  if (!payload.uni_md5) return undefined;
  // The name comes from outside, and must not meet one of the app's own.
  const key = userKey(`push-${payload.uni_md5}`);
  if (!loading.has(key))
    loading.set(
      key,
      quietly(load(key, payload)).finally(() => loading.delete(key)),
    );
  return loading.get(key);
}

export const forgetNotifications = () => storage.clearId(storageId);
