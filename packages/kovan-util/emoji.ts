import table from './emoji.data.json';

export interface Emoji {
  name: string;
  /** The character itself. */
  code: string;
}

/** Removes the variation selector, which some keyboards add to an emoji and others don't. */
const bare = (code: string) => code.replaceAll('\ufe0f', '');

const emojiByKey = new Map<string, Emoji>();

/** All emoji, in keyboard order. Importing this module loads a table of 16 KB. */
export const emojis = (table as [string, string, ...string[]][]).map(([code, ...names]) => {
  const entry: Emoji = { name: names[0], code };
  for (const key of [bare(code), ...names]) emojiByKey.set(key, entry);
  return entry;
});

/** Finds an emoji by its name, with or without colons, or by its character. */
export const find = (nameOrCode: string): Emoji | undefined =>
  emojiByKey.get(bare(nameOrCode).replace(/^:|:$/g, ''));

export const get = (name: string): string | undefined => find(name)?.code;

const pattern = (code: string) =>
  [...bare(code)].map((part) => `${part.replace('*', '\\*')}\ufe0f?`).join('');

/** Matches any emoji. The longest come first, so that a family emoji isn't matched as a single person. */
const anyEmoji = new RegExp(
  emojis
    .map(({ code }) => pattern(code))
    .sort((one, other) => other.length - one.length)
    .join('|'),
  'g',
);

/** Replaces emoji with short codes such as ":smile:", the form in which messages are sent. */
export const stringify = (text: string): string => text.replace(anyEmoji, (code) => `:${find(code)!.name}:`);

/**
 * Replaces short codes with emoji. A colon that doesn't end an emoji's name may begin one, such as the second
 * colon in "18:00:smile:".
 */
export function parse(text: string): string {
  const parts = text.split(':');
  let parsed = parts[0]!;
  for (let at = 1; at < parts.length; at++) {
    const part = parts[at]!;
    const isName = at < parts.length - 1 && /^[\w+-]+$/.test(part);
    const emoji = isName ? emojiByKey.get(part) : undefined;
    parsed += emoji ? emoji.code + parts[++at] : `:${part}`;
  }
  return parsed;
}
