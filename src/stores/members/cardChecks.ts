import { today } from 'kovan-util/clock';
import { isoDate } from 'kovan-util/date';
import { typedYuanToFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { type CardForm, priceFault } from './cardForms';
import { fieldsOfKind, type KindFields } from './cardKind';

export const MAX_NAME_LENGTH = 15;
const maxBalance = 100_000_00;

type Check = Rule<CardForm> & { test: (value: any, form: CardForm) => boolean };

const isFilled = (value: string | number) => String(value).trim() !== '';
/** An empty amount is valid and means 0. */
const isAmount = (yuan: string) => !isFilled(yuan) || typedYuanToFen(yuan) >= 0;

/** Applies the checks only to kinds of card whose form shows `kindField`. */
const ifShown = (kindField: keyof KindFields, ...checks: Check[]): Check[] =>
  checks.map((check) => ({
    ...check,
    test: (value, form) => !fieldsOfKind(form.card_type)[kindField] || check.test(value, form),
  }));

const faceValue: Check = { field: 'face_value', test: isAmount, message: '请填写正确的面值' };
const salePrice: Check = { field: 'sale_price', test: isAmount, message: '请填写正确的售价' };

const discount = ifShown(
  'discount',
  { field: 'discount', test: isFilled, message: '请填写订场折扣' },
  { field: 'discount', test: (percent) => percent >= 0 && percent <= 100, message: '请填写正确的订场折扣' },
);

const prices = ifShown('prices', {
  field: 'discount_desc',
  test: (rows, form) => !priceFault(rows, form.discount_mode),
  message: (form) => priceFault(form.discount_desc, form.discount_mode)!,
});

/** Rules for adding or changing a kind of card. */
export const kindRules: Check[] = [
  { field: 'card_name', test: isFilled, message: '请填写会员卡名称' },
  {
    field: 'card_name',
    test: (name) => name.length <= MAX_NAME_LENGTH,
    message: `会员卡名称最多${MAX_NAME_LENGTH}个字`,
  },
  { field: 'sale_price', test: isFilled, message: '请填写售价' },
  salePrice,
  ...ifShown('money', { field: 'face_value', test: isFilled, message: '请填写面值' }, faceValue),
  ...ifShown('prices', { field: 'discount_mode', test: isFilled, message: '请填写优惠方式' }),
  ...discount,
  { field: 'valid_month', test: isFilled, message: '请填写会员卡有效期' },
  ...prices,
];

/** Rules for adding a card for a member. */
export const memberCardRules: Check[] = [
  ...ifShown(
    'money',
    faceValue,
    { field: 'balance', test: isFilled, message: '请填写余额' },
    { field: 'balance', test: (yuan) => typedYuanToFen(yuan) > 0, message: '请填写正确的余额' },
    {
      field: 'balance',
      test: (yuan, form) =>
        typedYuanToFen(yuan) <= (typedYuanToFen(form.face_value) || Number.POSITIVE_INFINITY),
      message: '余额不能大于面值',
    },
    { field: 'balance', test: (yuan) => typedYuanToFen(yuan) <= maxBalance, message: '余额不能大于十万元' },
  ),
  ...discount,
  salePrice,
  { field: 'valid_time_end', test: isFilled, message: '请填写会员卡有效期' },
  {
    field: 'valid_time_end',
    test: (end) => isoDate(end) > today(),
    message: '会员卡有效期不能小于今天',
  },
  ...prices,
];
