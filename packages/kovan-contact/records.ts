import type { PhoneBookEntry } from 'kovan-platform/contacts';
import { unreachable } from 'kovan-util/apiResult';
import { isMobile } from 'kovan-util/phone';

/** One mobile number of the phone book. */
export interface ContactRecord {
  /** As the phone book has it. */
  src_name: string;
  /** These three are the name to show. */
  name: string;
  remark: string;
  localName: string;
  mobile: string;
  /** The letter of its section. */
  fw: string;
  pinyin: string;
}

export interface Section {
  header: string;
  items: ContactRecord[];
}

export type ContactsByLetter = Record<string, ContactRecord[]>;

export const words_with_pp = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'];

/** Some phones store a name twice over: 张三张三. */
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
 * Mainland mobile numbers only, each once, from the entry that comes first. The table of initials is large, and
 * loads only now.
 */
export async function filter_contact(
  entries: PhoneBookEntry[],
  without: readonly string[] = [],
): Promise<ContactRecord[]> {
  const { initialsOf } = await import('kovan-util/pinyin').catch(() => Promise.reject(unreachable()));
  const taken = new Set(without);
  return entries.flatMap((entry) =>
    (entry.phoneNumbers ?? []).flatMap(({ number }) => {
      const mobile = (number ?? '').replace(/\D/g, '');
      // "+1 415 555 2671" has eleven digits too.
      if (mobile.length !== 11 || !isMobile(number) || taken.has(mobile)) return [];
      taken.add(mobile);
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

/** The letters under which the text finds somebody: by name, by capital initials or by number. */
export function getContactForSectionList(byLetter: ContactsByLetter = {}, text = ''): Section[] {
  const isFound = ({ localName, pinyin, mobile }: ContactRecord) =>
    localName.includes(text) || pinyin.includes(text) || mobile.includes(text);
  return words_with_pp
    .map((header) => ({ header, items: byLetter[header]?.filter(isFound) ?? [] }))
    .filter(({ items }) => items.length > 0);
}
