import table from './emoji.data.json';

export interface Emoji {
  name: string;
  /** The character itself. */
  code: string;
}

/** Keyboards write some emoji with the sign that asks for a picture, others without. */
const bare = (code: string) => code.replaceAll('\ufe0f', '');

const known = new Map<string, Emoji>();

/** In the order of a keyboard. Brings a table of 16 KB along. */
export const emojis = (table as [string, string, ...string[]][]).map(([code, ...names]) => {
  const entry: Emoji = { name: names[0], code };
  for (const key of [bare(code), ...names]) known.set(key, entry);
  return entry;
});

/** By its name, with or without colons, or by its character. */
export const find = (nameOrCode: string): Emoji | undefined =>
  known.get(bare(nameOrCode).replace(/^:|:$/g, ''));

export const get = (name: string): string | undefined => find(name)?.code;

const pattern = (code: string) =>
  [...bare(code)].map((part) => `${part.replace('*', '\\*')}\ufe0f?`).join('');

/** The longest first: a family is not its members. */
const anyEmoji = new RegExp(
  emojis
    .map(({ code }) => pattern(code))
    .sort((one, other) => other.length - one.length)
    .join('|'),
  'g',
);

/** Texts travel with their emoji as short codes: ":smile:". */
export const stringify = (text: string): string => text.replace(anyEmoji, (code) => `:${find(code)!.name}:`);

/** A colon that closes no known name may open the next one: "18:00:smile:". */
export function parse(text: string): string {
  const parts = text.split(':');
  let parsed = parts[0]!;
  for (let at = 1; at < parts.length; at++) {
    const part = parts[at]!;
    const isName = at < parts.length - 1 && /^[\w+-]+$/.test(part);
    const emoji = isName ? known.get(part) : undefined;
    parsed += emoji ? emoji.code + parts[++at] : `:${part}`;
  }
  return parsed;
}
