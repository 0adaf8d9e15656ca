import { userTypeTexts } from './constants';

/** Chinese characters, digits and Latin letters, in their order. */
export const filterWithChinese = (text: string | null | undefined): string[] =>
  (text ?? '').match(/[\u4e00-\u9fa5\dA-Za-z]/g) ?? [];

export const isChineseWithLimit = (text: string | null | undefined, least: number): boolean =>
  ((text ?? '').match(/[\u4e00-\u9fa5]/g)?.length ?? 0) >= Math.max(1, least);

/**
 * The list that `collect` has filled: it gets that and the parts of each match, which are the text found, its groups,
 * its place and the whole text. Without the flag `g` there is only the first match. Kept for callers.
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

/** Authors may be named by the key of their role; everybody else has a name of their own. */
export function getUserNameByNameForCustomer(name: string | null | undefined, fallback = ''): string {
  if (!name) return fallback;
  return (Object.hasOwn(userTypeTexts, name) && userTypeTexts[name]) || name;
}

/** Asks the picture host for a smaller picture. */
export const formatUrl = (path: string, size: number | string): string =>
  /(jpg|png|jpeg|gif)$/.test(path) ? `${path}!s${size}` : path;

/** Each as it is read: an emoji may be several that are joined, and a flag is a pair. */
const letters =
  /[\u{1f1e6}-\u{1f1ff}]{2}|.(?:\u200d.|\ufe0f|\u20e3|[\u{1f3fb}-\u{1f3ff}\u{e0020}-\u{e007f}])*/gsu;

/** Its first letters, `most` units long at most: half an emoji can't be sent. */
export function cutText(text: string, most: number): string {
  if (text.length <= most) return text;
  let end = 0;
  for (const [letter] of text.matchAll(letters)) {
    if (end + letter.length > most) break;
    end += letter.length;
  }
  return text.slice(0, end);
}
