import type { Content, DeliveredMessage } from 'kovan-platform/messaging';
import { toJson } from 'kovan-util/tools';
import { MESSAGE_TYPE_ENTER, MESSAGE_TYPE_SYSTEM } from './kinds';
import { isPlayersApp } from './side';
import type { CustomMessageAttrs, ImMessage, VideoContent } from './types';

/** The messaging service's own message types. */
export const contentTypes = { text: -1, image: -2, voice: -3, video: -4, custom: 1 } as const;

export const enteredText = '进入房间';

/**
 * Returns strings unchanged, and '' for anything else. Any client can post to a room, so a field may contain
 * anything.
 */
export const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const numberOf = (value: unknown) => (typeof value === 'object' ? 0 : Number(value) || 0);

/**
 * Returns a copy without the fields that hold an object. Only strings and numbers are expected, so an object
 * is treated as missing.
 */
export const withoutObjects = <Row extends object>(record: Row): Row =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => typeof value !== 'object')) as Row;

/** Returns the records in a field of a message, whether the field holds an array or an object. */
export const recordsIn = <Row extends object>(value: unknown): Row[] =>
  Object.values(Object(value))
    .filter((one): one is Row => typeof one === 'object' && one !== null)
    .map(withoutObjects);

/**
 * Parses a message that the platform sent as JSON. The message's data is at the top level or in
 * `custom_data`.
 */
function parseJsonMessage(text: string): Partial<ImMessage> {
  const { custom_data, ...fields } = Object(toJson(text, {}));
  const customData = { ...fields, ...(typeof custom_data === 'object' && custom_data) };
  return { text, msgType: textOf(fields.msg_type || fields.type), customData };
}

function custom({ _lctext }: Content, attrs: CustomMessageAttrs): Partial<ImMessage> {
  if (!attrs.type) return parseJsonMessage(textOf(_lctext));
  const { type, status, text, extra_data: customData } = attrs;
  // When someone enters the room, the platform sends a message without text: each client supplies its own.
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
      // Accept only strings: on Android, an image whose URL isn't a string crashes the app.
      return {
        msgType: 'video',
        video: { ...(attrs as VideoContent), thumb: textOf(attrs.thumb), path: textOf(attrs.path) || path },
      };
    default:
      return {};
  }
}

/**
 * Converts a message from the messaging service to the format that the screens use. The user's own messages
 * get their `sent_key` as `localId`, so that the same message is recognised in the response, on the user's
 * other devices and in the history.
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

/**
 * Whether the message claims to come from the venue. Any sender can claim that: use it for avatars, never for
 * permissions.
 */
export const isStadiumManagerByMessage = (message: ImMessage) =>
  message.attrs.from_source === 'b' || senderData(message).from_source === 'b';

/** Returns 'right' for messages that the signed-in user sent from this app, and 'left' for all others. */
export const sideOf = (message: ImMessage, userId: string) =>
  message.from === userId && isStadiumManagerByMessage(message) !== isPlayersApp() ? 'right' : 'left';

const customerService = 3;

export const isCustomerServiceByMessage = (message: ImMessage) =>
  [message.attrs.user_type, senderData(message).user_type].some((type) => Number(type) === customerService);

/** Returns the name under which customer service sent this message. */
export const customerServiceName = (message: ImMessage) =>
  textOf(message.attrs.user_type_name) || textOf(senderData(message).user_type_name);
