import { leadingNumber } from 'kovan-util/number';
import { withDefaults } from 'kovan-util/service';
import { toJson } from 'kovan-util/tools';
import {
  type Application,
  blankApplication,
  blankPrice,
  type PriceRow,
  pairedFields,
  yuanFields,
} from './application';
import type { StoredApplication } from './formService';
import { fieldKinds } from './typing';

const split = (text: unknown, separator = ',') => (text ? String(text).split(separator) : []);

const parseList = <Row>(text: unknown): Row[] => {
  const rows = toJson<unknown>(text, []);
  return Array.isArray(rows) ? rows : [];
};

const mapFields = (names: readonly string[], valueFor: (name: string) => unknown) =>
  Object.fromEntries(names.map((name) => [name, valueFor(name)]));

/** Converts the lists of a form into the text fields in which the servers store them. */
export const listTexts = (form: Application) => ({
  ...Object.fromEntries(
    Object.entries(pairedFields).flatMap(([pair, singles]) =>
      singles.map((single, at) => [single, form[pair as keyof typeof pairedFields][at]]),
    ),
  ),
  other_order_ways: form.other_order_ways_arr.join('、'),
  ground_height: form.ground_height_arr.join(),
  price_desc: JSON.stringify(form.priceList),
  tags: JSON.stringify(form.tag_ids),
  stadium_pic: form.stadiumMediaList.join(),
  business_license: form.business_license_arr.join(),
  identity_card_pic: form.identity_card_pic_arr.join(),
});

export function fromServer(stored: StoredApplication): Application {
  const amounts = mapFields(yuanFields, (name) => leadingNumber(stored[name as keyof Application]) / 100);
  const form = withDefaults(blankApplication(), { ...stored, ...amounts });
  const [low = form.ground_height_low, high = form.ground_height_high] = split(form.ground_height);
  Object.assign(form, {
    // Cleared, so that the area's names are looked up by its ids.
    province_name: '',
    city_name: '',
    county_name: '',
    ground_height_arr: [low, high],
    other_order_ways_arr: split(form.other_order_ways, '、'),
    priceList: parseList<PriceRow>(form.price_desc).map((row) => withDefaults(blankPrice(), row)),
    tag_ids: parseList(form.tags),
    stadiumMediaList: split(form.stadium_pic),
    business_license_arr: [form.business_license_pic, form.business_license_person_pic],
    identity_card_pic_arr: [
      form.principal_identity_card_pic_positive,
      form.principal_identity_card_pic_contrary,
    ],
  });
  return Object.assign(form, listTexts(form));
}

const phoneFields = Object.keys(fieldKinds).filter((name) => fieldKinds[name] === 'phone');

export function toServer(form: Application): StoredApplication {
  const textOf = (name: string) => String(form[name as keyof Application] ?? '');
  return {
    ...form,
    ...listTexts(form),
    // Convert to fen. The servers accept only whole yuan, so decimals are cut off.
    ...mapFields(yuanFields, (name) => leadingNumber(textOf(name)) * 100),
    ...mapFields(phoneFields, (name) => textOf(name).replace(/\s/g, '')),
  };
}
