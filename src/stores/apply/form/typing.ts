import { digitsIn, format_number } from 'kovan-util/number';
import { telOrMobileFormat } from 'kovan-util/phone';
import { filterWithChinese } from 'kovan-util/text';
import { yuanFields } from './application';

export type Kind = 'name' | 'phone' | 'decimal' | 'whole';

const all = (kind: Kind, names: readonly string[]) => names.map((name) => [name, kind] as const);

export const fieldKinds: Readonly<Record<string, Kind>> = Object.fromEntries([
  ...all('name', ['stadium_name', 'stadium_addr', 'business_units', 'bank_name', 'other_order_ways']),
  ...all('name', ['publicity_material_receiver', 'emergency_name', 'principal_name']),
  ...all('phone', ['stadium_phone', 'complaint_mobile', 'manager_mobile', 'emergency_mobile']),
  ...all('phone', ['principal_phone', 'legal_phone']),
  ...all('decimal', yuanFields),
  ...all('decimal', ['stadium_size', 'ground_height_low', 'ground_height_high']),
  ...all('whole', ['members_count', 'ground_count']),
]);

const wholeNumber = (text: string) => {
  const digits = digitsIn(text);
  return digits && Number(digits);
};

/** Puts a text in order. An empty answer says that it makes no sense. */
type Format = (text: string) => string | number;

/** While it is typed: a name is still being composed, and "12." will be 12.5. */
export const whileTyping: { [kind in Kind]?: Format } = {
  phone: telOrMobileFormat,
  decimal: format_number,
  whole: wholeNumber,
};

/** When the field is left. */
export const whenLeft: Record<Kind, Format> = {
  name: (text) => filterWithChinese(text).join(''),
  phone: telOrMobileFormat,
  decimal: (text) => format_number(text) && String(Number(format_number(text))),
  whole: wholeNumber,
};
