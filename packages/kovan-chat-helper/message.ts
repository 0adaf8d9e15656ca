import type { Content, DeliveredMessage } from 'kovan-platform/messaging';
import { toJson } from 'kovan-util/tools';
import { MESSAGE_TYPE_ENTER, MESSAGE_TYPE_SYSTEM } from './kinds';
import type { CustomMessageAttrs, ImMessage, VideoContent } from './types';

/** The service's own types of messages. */
export const contentTypes = { text: -1, image: -2, voice: -3, video: -4, custom: 1 } as const;

const enteredText = '进入房间';

/** What the platform says in the form of a record: its kind, and its data at the top or in `custom_data`. */
function spoken(text: string): Partial<ImMessage> {
  const { custom_data, ...own } = toJson<Record<string, any>>(text, {});
  const customData = { ...own, ...(typeof custom_data === 'object' && custom_data) };
  return { text, msgType: customData.msg_type || customData.type, customData };
}

function custom({ _lctext = '', _lcattrs: attrs = {} }: Content): Partial<ImMessage> {
  if (!attrs.type) return spoken(_lctext);
  const { type, status, text, extra_data: customData } = attrs;
  // The platform leaves the words to whoever draws them.
  const isEntry = type === MESSAGE_TYPE_SYSTEM && status === MESSAGE_TYPE_ENTER;
  return { msgType: type, subType: status, text: isEntry ? enteredText : text, customData };
}

function contentOf(content: Content): Partial<ImMessage> {
  const { _lctype: type, _lcattrs: attrs = {}, _lcfile: file } = content;
  const path = file?.url ?? '';
  switch (type) {
    case contentTypes.custom:
      return custom(content);
    case contentTypes.text:
      return { msgType: 'text', text: content._lctext ?? '' };
    case contentTypes.image:
      return { msgType: 'image', image: { ...attrs.image, path } };
    case contentTypes.voice:
      return { msgType: 'voice', voice: { path, duration: Number(attrs.duration) || 0 } };
    case contentTypes.video:
      return { msgType: 'video', video: { ...(attrs as VideoContent), path: attrs.path || path } };
    default:
      return {};
  }
}

/**
 * A message of the service as the screens know it. What this person has sent is recognised by the key that was
 * sent along, whether it comes as the answer, from another phone or with the history.
 */
export function toMessage(
  { id, cid, from, timestamp, content }: DeliveredMessage,
  userId: string,
): ImMessage {
  const attrs: CustomMessageAttrs = content._lcattrs ?? {};
  const sender = String((content._lctype === contentTypes.custom && attrs.fromUser?.id) || from);
  return {
    id,
    cid,
    localId: (from === userId && attrs.sent_key) || id,
    createdAt: timestamp,
    from: sender,
    user: { id: userId },
    attrs,
    ...contentOf(content),
  };
}

const senderData = (message: ImMessage) => message.attrs.extra_data ?? {};

/** Sent by somebody of the venue, as the sender says: good for a picture, not for a right. */
export const isStadiumManagerByMessage = (message: ImMessage) =>
  message.attrs.from_source === 'b' || senderData(message).from_source === 'b';

const customerService = 3;

export const isCustomerServiceByMessage = (message: ImMessage) =>
  [message.attrs.user_type, senderData(message).user_type].some((type) => Number(type) === customerService);
