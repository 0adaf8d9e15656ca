import type { PhoneBookEntry } from 'kovan-platform/contacts';
import { unreachableFailure } from 'kovan-util/apiResult';
import { isMobile } from 'kovan-util/phone';

/** A mobile number in the phone book, with the name it belongs to. */
export interface ContactRecord {
  /** Name as stored in the phone book. */
  src_name: string;
  /** The name to show. `remark` and `localName` are the same. */
  name: string;
  remark: string;
  localName: string;
  mobile: string;
  /** Letter of the contact's section. */
  fw: string;
  pinyin: string;
}

export interface Section {
  header: string;
  items: ContactRecord[];
}

export type ContactsByLetter = Record<string, ContactRecord[]>;

export const words_with_pp = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'];

/**
 * Returns the name to show, without the repetition that some phones store (张三张三). If there is no name,
 * returns 用户 followed by the number's last four digits, or the whole number if `rawMobile` is true.
 */
export function filter_duplicate(name = '', mobile = '', rawMobile = false): string | undefined {
  if (!name) return !mobile ? undefined : rawMobile ? mobile : `用户${mobile.slice(-4)}`;
  const half = name.slice(0, name.length / 2);
  return name.length >= 4 && name === half + half ? half : name;
}

function nameOf({ familyName, givenName }: PhoneBookEntry) {
  const [family, given] = [familyName?.trim() ?? '', givenName?.trim() ?? ''];
  return family.length >= 2 && family === given ? given : family + given;
}

/**
 * Converts phone book entries to contacts. Keeps only mobile numbers of mainland China, each only once, with
 * the name from the first entry that has it. The table of pinyin initials is large, so it is loaded on first
 * use.
 */
export async function filter_contact(
  entries: PhoneBookEntry[],
  excluded: readonly string[] = [],
): Promise<ContactRecord[]> {
  const { initialsOf } = await import('kovan-util/pinyin').catch(() => Promise.reject(unreachableFailure()));
  const seen = new Set(excluded);
  return entries.flatMap((entry) =>
    (entry.phoneNumbers ?? []).flatMap(({ number }) => {
      const mobile = (number ?? '').replace(/\D/g, '');
      // The length alone isn't enough: "+1 415 555 2671" has eleven digits too.
      if (mobile.length !== 11 || !isMobile(number) || seen.has(mobile)) return [];
      seen.add(mobile);
      const src_name = nameOf(entry);
      const name = filter_duplicate(src_name, mobile)!;
      const pinyin = initialsOf(name);
      const fw = words_with_pp.includes(pinyin[0]) ? pinyin[0] : '#';
      return [{ src_name, name, remark: name, localName: name, mobile, fw, pinyin }];
    }),
  );
}

export function getContactsByWords(records: ContactRecord[]): ContactsByLetter {
  const byLetter: ContactsByLetter = Object.fromEntries(words_with_pp.map((letter) => [letter, []]));
  for (const record of records) byLetter[record.fw].push(record);
  return byLetter;
}

/**
 * Returns the sections with the contacts whose name, pinyin initials or number contains `text`. Initials
 * match only in capitals.
 */
export function getContactForSectionList(byLetter: ContactsByLetter = {}, text = ''): Section[] {
  const matches = ({ localName, pinyin, mobile }: ContactRecord) =>
    localName.includes(text) || pinyin.includes(text) || mobile.includes(text);
  return words_with_pp
    .map((header) => ({ header, items: byLetter[header]?.filter(matches) ?? [] }))
    .filter(({ items }) => items.length > 0);
}
