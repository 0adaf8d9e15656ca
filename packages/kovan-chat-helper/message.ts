import type { Content, DeliveredMessage } from 'kovan-platform/messaging';
import { toJson } from 'kovan-util/tools';
import { MESSAGE_TYPE_ENTER, MESSAGE_TYPE_SYSTEM } from './kinds';
import { isPlayersApp } from './side';
import type { CustomMessageAttrs, ImMessage, VideoContent } from './types';

/** The service's own types of messages. */
export const contentTypes = { text: -1, image: -2, voice: -3, video: -4, custom: 1 } as const;

export const enteredText = '进入房间';

/** Any client can write into a room: what is no text counts as an empty one. */
export const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const numberOf = (value: unknown) => (typeof value === 'object' ? 0 : Number(value) || 0);

/** Its texts and numbers. What lies deeper, where one of them belongs, counts as missing. */
export const plainOf = <Row extends object>(record: Row): Row =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => typeof value !== 'object')) as Row;

/** The people or rows that a message names, in whatever form. */
export const recordsIn = <Row extends object>(value: unknown): Row[] =>
  Object.values(Object(value))
    .filter((one): one is Row => typeof one === 'object' && one !== null)
    .map(plainOf);

/** What the platform says in the form of a record: its kind, and its data at the top or in `custom_data`. */
function spoken(text: string): Partial<ImMessage> {
  const { custom_data, ...own } = Object(toJson(text, {}));
  const customData = { ...own, ...(typeof custom_data === 'object' && custom_data) };
  return { text, msgType: textOf(own.msg_type || own.type), customData };
}

function custom({ _lctext }: Content, attrs: CustomMessageAttrs): Partial<ImMessage> {
  if (!attrs.type) return spoken(textOf(_lctext));
  const { type, status, text, extra_data: customData } = attrs;
  // The platform leaves the words to whoever draws them.
  const isEntry = type === MESSAGE_TYPE_SYSTEM && status === MESSAGE_TYPE_ENTER;
  return {
    msgType: textOf(type),
    subType: textOf(status),
    text: isEntry ? enteredText : textOf(text),
    customData,
  };
}

function contentOf(content: Content, attrs: CustomMessageAttrs): Partial<ImMessage> {
  const { _lctype: type, _lcfile: file } = content;
  const path = textOf(file?.url);
  switch (type) {
    case contentTypes.custom:
      return custom(content, attrs);
    case contentTypes.text:
      return { msgType: 'text', text: textOf(content._lctext) };
    case contentTypes.image:
      return { msgType: 'image', image: { ...attrs.image, path } };
    case contentTypes.voice:
      return { msgType: 'voice', voice: { path, duration: numberOf(attrs.duration) } };
    case contentTypes.video:
      // Android ends the whole app over a picture whose address is no text.
      return {
        msgType: 'video',
        video: { ...(attrs as VideoContent), thumb: textOf(attrs.thumb), path: textOf(attrs.path) || path },
      };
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
  const attrs: CustomMessageAttrs = Object(content._lcattrs);
  const speaker = content._lctype === contentTypes.custom && attrs.fromUser?.id;
  return {
    id,
    cid,
    localId: (from === userId && textOf(attrs.sent_key)) || id,
    createdAt: timestamp,
    from: String((typeof speaker !== 'object' && speaker) || from),
    user: { id: userId },
    attrs,
    ...contentOf(content, attrs),
  };
}

const senderData = (message: ImMessage) => message.attrs.extra_data ?? {};

/** Sent by somebody of the venue, as the sender says: good for a picture, not for a right. */
export const isStadiumManagerByMessage = (message: ImMessage) =>
  message.attrs.from_source === 'b' || senderData(message).from_source === 'b';

/** On the right is what the signed-in person has said in this app. */
export const sideOf = (message: ImMessage, userId: string) =>
  message.from === userId && isStadiumManagerByMessage(message) !== isPlayersApp() ? 'right' : 'left';

const customerService = 3;

export const isCustomerServiceByMessage = (message: ImMessage) =>
  [message.attrs.user_type, senderData(message).user_type].some((type) => Number(type) === customerService);

/** What it calls itself in that message. */
export const customerServiceName = (message: ImMessage) =>
  textOf(message.attrs.user_type_name) || textOf(senderData(message).user_type_name);
