import { digitsIn, format_number } from 'kovan-util/number';
import { telOrMobileFormat } from 'kovan-util/phone';
import { filterWithChinese } from 'kovan-util/text';
import { yuanFields } from './application';

export type Kind = 'name' | 'phone' | 'decimal' | 'whole';

const entriesFor = (kind: Kind, names: readonly string[]) => names.map((name) => [name, kind] as const);

export const fieldKinds: Readonly<Record<string, Kind>> = Object.fromEntries([
  ...entriesFor('name', ['stadium_name', 'stadium_addr', 'business_units', 'bank_name', 'other_order_ways']),
  ...entriesFor('name', ['publicity_material_receiver', 'emergency_name', 'principal_name']),
  ...entriesFor('phone', ['stadium_phone', 'complaint_mobile', 'manager_mobile', 'emergency_mobile']),
  ...entriesFor('phone', ['principal_phone', 'legal_phone']),
  ...entriesFor('decimal', yuanFields),
  ...entriesFor('decimal', ['stadium_size', 'ground_height_low', 'ground_height_high']),
  ...entriesFor('whole', ['members_count', 'ground_count']),
]);

const wholeNumber = (text: string) => {
  const digits = digitsIn(text);
  return digits && Number(digits);
};

/** Formats what the user has typed. Returns '' if it is invalid. */
type Format = (text: string) => string | number;

/**
 * Formats a field while the user types. Names are left out, because an input method may still be composing
 * them. "12." stays as it is, because it may become 12.5.
 */
export const formatWhileTyping: { [kind in Kind]?: Format } = {
  phone: telOrMobileFormat,
  decimal: format_number,
  whole: wholeNumber,
};

/** Formats a field when it loses focus. */
export const formatOnBlur: Record<Kind, Format> = {
  name: (text) => filterWithChinese(text).join(''),
  phone: telOrMobileFormat,
  decimal: (text) => format_number(text) && String(Number(format_number(text))),
  whole: wholeNumber,
};
