import { userTypeTexts } from './constants';

/** Returns the Chinese characters, digits and Latin letters of `text`, in order. */
export const filterWithChinese = (text: string | null | undefined): string[] =>
  (text ?? '').match(/[\u4e00-\u9fa5\dA-Za-z]/g) ?? [];

export const isChineseWithLimit = (text: string | null | undefined, minimum: number): boolean =>
  ((text ?? '').match(/[\u4e00-\u9fa5]/g)?.length ?? 0) >= Math.max(1, minimum);

/**
 * Calls `collect` for each match of `pattern`, or only for the first one if the pattern lacks the `g` flag.
 * Returns the list that `collect` fills. `parts` holds the match, its groups, its index and the whole text.
 *
 * Kept for code outside this repository.
 */
export function match<Item>(
  text: string | null | undefined,
  pattern: RegExp,
  collect: (list: Item[], parts: any[]) => unknown,
): Item[] {
  const list: Item[] = [];
  if (text)
    text.replace(pattern, (...parts) => {
      collect(list, parts);
      return '';
    });
  return list;
}

/**
 * Returns the display name of a comment's author. Instead of a name, the servers may send a role's key, such
 * as "coach", which is translated here.
 */
export function getUserNameByNameForCustomer(name: string | null | undefined, fallback = ''): string {
  if (!name) return fallback;
  return (Object.hasOwn(userTypeTexts, name) && userTypeTexts[name]) || name;
}

/** Returns the URL of a smaller version of the image, which the image host creates. */
export const formatUrl = (path: string, size: number | string): string =>
  /(jpg|png|jpeg|gif)$/.test(path) ? `${path}!s${size}` : path;

/**
 * Matches one visible character. An emoji may consist of several joined code points, and a flag consists of
 * two.
 */
const visibleCharacters =
  /[\u{1f1e6}-\u{1f1ff}]{2}|.(?:\u200d.|\ufe0f|\u20e3|[\u{1f3fb}-\u{1f3ff}\u{e0020}-\u{e007f}])*/gsu;

/**
 * Truncates `text` to at most `maxLength` UTF-16 units without splitting an emoji, because half an emoji
 * can't be sent.
 */
export function cutText(text: string, maxLength: number): string {
  if (text.length <= maxLength) return text;
  let end = 0;
  for (const [letter] of text.matchAll(visibleCharacters)) {
    if (end + letter.length > maxLength) break;
    end += letter.length;
  }
  return text.slice(0, end);
}
