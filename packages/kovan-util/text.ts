import { userTypeTexts } from './constants';

/** Chinese characters, digits and Latin letters, in their order. */
export const filterWithChinese = (text: string | null | undefined): string[] =>
  (text ?? '').match(/[\u4e00-\u9fa5\dA-Za-z]/g) ?? [];

export const isChineseWithLimit = (text: string | null | undefined, least: number): boolean =>
  ((text ?? '').match(/[\u4e00-\u9fa5]/g)?.length ?? 0) >= Math.max(1, least);

/** Authors may be named by the key of their role; everybody else has a name of their own. */
export function getUserNameByNameForCustomer(name: string | null | undefined, fallback = ''): string {
  if (!name) return fallback;
  return (Object.hasOwn(userTypeTexts, name) && userTypeTexts[name]) || name;
}

/** Asks the picture host for a smaller picture. */
export const formatUrl = (path: string, size: number | string): string =>
  /(jpg|png|jpeg|gif)$/.test(path) ? `${path}!s${size}` : path;
