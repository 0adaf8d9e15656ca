import { enteredText, textOf } from './message';
import type { ImMessage } from './types';

/** Returns the version of a message to keep: the one that the service has confirmed, or else the latest. */
function pickVersion(old: ImMessage, next: ImMessage): ImMessage {
  if (old.id) return old;
  // Keep the local image file: loading the uploaded one would make the image flicker.
  const { image } = old;
  return next.id && image && next.image ? { ...next, image: { ...next.image, ...image } } : next;
}

/**
 * Sorts by time, with messages that are still being sent at the end. If two messages from one person have the
 * same timestamp, they stay in the order in which they were sent.
 */
function compareMessages(one: ImMessage, other: ImMessage): number {
  const [isSent, isOtherSent] = [one.status !== 'send', other.status !== 'send'];
  if (isSent !== isOtherSent) return isSent ? -1 : 1;
  const [key, otherKey] = [one, other].map(({ attrs }) => textOf(attrs.sent_key));
  const isTie = one.createdAt === other.createdAt && key && otherKey;
  return isTie ? key.localeCompare(otherKey) : one.createdAt - other.createdAt;
}

/** Adds messages to a list sorted by time, without duplicates. */
export function mergeMessages(list: readonly ImMessage[], added: readonly ImMessage[]): ImMessage[] {
  const merged = new Map(list.map((message) => [message.localId, message]));
  for (const message of added) {
    const old = merged.get(message.localId);
    merged.set(message.localId, old ? pickVersion(old, message) : message);
  }
  return [...merged.values()].sort(compareMessages);
}

/**
 * If two consecutive 进入房间 messages from the same person are at most this many seconds apart, the first one is
 * removed as a repeat.
 */
const repeatSeconds = 42;

/**
 * Removes repeated 进入房间 messages: if several from one person directly follow each other within a short time,
 * only the last one stays.
 */
export const dropRepeats = (list: readonly ImMessage[]): ImMessage[] =>
  list.filter((message, at) => {
    const next = list[at + 1];
    if (!next || message.text !== enteredText) return true;
    const isSame = (['from', 'msgType', 'subType'] as const).every((field) => message[field] === next[field]);
    return !isSame || Math.floor((next.createdAt - message.createdAt) / 1000) > repeatSeconds;
  });
