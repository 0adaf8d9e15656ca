import { enteredText, textOf } from './message';
import type { ImMessage } from './types';

/** What the service has confirmed stays as it is; before that its latest state counts. */
function newer(old: ImMessage, next: ImMessage): ImMessage {
  if (old.id) return old;
  // The file is on this device already: loading it anew would make the picture blink.
  const { image } = old;
  return next.id && image && next.image ? { ...next, image: { ...next.image, ...image } } : next;
}

/** What is on its way stands last; of one person's messages that came in one moment the first one sent is first. */
function inOrder(one: ImMessage, other: ImMessage): number {
  const [isSent, isOtherSent] = [one.status !== 'send', other.status !== 'send'];
  if (isSent !== isOtherSent) return isSent ? -1 : 1;
  const [key, otherKey] = [one, other].map(({ attrs }) => textOf(attrs.sent_key));
  const isTie = one.createdAt === other.createdAt && key && otherKey;
  return isTie ? key.localeCompare(otherKey) : one.createdAt - other.createdAt;
}

/** Adds messages to a list that is sorted by time, each once. */
export function mergeMessages(list: readonly ImMessage[], added: readonly ImMessage[]): ImMessage[] {
  const merged = new Map(list.map((message) => [message.localId, message]));
  for (const message of added) {
    const old = merged.get(message.localId);
    merged.set(message.localId, old ? newer(old, message) : message);
  }
  return [...merged.values()].sort(inOrder);
}

/** Whole seconds. */
const repeatTime = 42;

/** Of somebody's entries in a row, each soon after the other, only the last one counts. */
export const dropRepeats = (list: readonly ImMessage[]): ImMessage[] =>
  list.filter((message, at) => {
    const next = list[at + 1];
    if (!next || message.text !== enteredText) return true;
    const isSame = (['from', 'msgType', 'subType'] as const).every((field) => message[field] === next[field]);
    return !isSame || Math.floor((next.createdAt - message.createdAt) / 1000) > repeatTime;
  });
