import type { FieldLabels } from 'kovan-state/catchUp';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { shortYuan, toYuan, typedYuanToFen } from 'kovan-util/money';
import { numToChinese } from 'kovan-util/numerals';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { type CardKind, fieldsOfKind } from './cardKind';
import { moneyLine, validityLine } from './kindVersions';
import { assignIds, newId } from './sameKinds';
import type { VipCardSetting } from './vipSettingService';

/**
 * A kind of membership card, as edited in the settings for card sales. Fields that aren't listed here are
 * sent back as they were loaded, except those that `serialiseSetting` calculates.
 */
export interface RechargeRule {
  /** In yuan, as typed. */
  face_value: string;
  sale_price: string;
  /** In months; 0: unlimited. */
  valid_month: number | '';
  card_type?: number;
  /**
   * Local id by which the rule is recognised in other versions of the setting. A new rule gets one when it is
   * first saved.
   */
  id?: number;
  /** The rule's `id` on the servers, which is sent back unchanged. */
  given_id?: unknown;
  [more: string]: unknown;
}

export type EditedSetting = Omit<VipCardSetting, 'recharge_rules'> & { recharge_rules: RechargeRule[] };

export const blankRule = (): RechargeRule => ({
  face_value: '',
  sale_price: '',
  valid_month: '',
  discount: 100,
  status: 'off',
  disable_time: [],
  discount_mode: 0,
  discount_desc: [],
});

export const blankSetting = (): EditedSetting => ({
  id: 0,
  stadium_id: 0,
  status: 0,
  valid_time_status: 0,
  valid_time_start: '',
  valid_time_end: '',
  recharge_rules: [blankRule()],
});

/** Formats a typed amount in the same way as the amounts that are loaded from the servers. */
const formatAmount = (yuan: string) =>
  Number.isNaN(typedYuanToFen(yuan)) ? yuan : shortYuan(typedYuanToFen(yuan));

/**
 * Parses the kinds of card. Throws if the JSON is invalid: if it returned an empty list instead, the next
 * save would delete all kinds.
 */
export function parseKinds(text?: string | null): CardKind[] {
  try {
    return (JSON.parse(text || '[]') ?? []).filter(Boolean);
  } catch {
    throw new Failure('会员卡设置读取失败');
  }
}

const parseRules = (text?: string | null): RechargeRule[] =>
  parseKinds(text).map(({ id: given_id, ...kind }: CardKind & { id?: unknown }) => ({
    ...kind,
    given_id,
    face_value: shortYuan(kind.face_value),
    sale_price: shortYuan(kind.sale_price),
    valid_month: Number(kind.valid_month) || 0,
  }));

const isBlank = (rule: RechargeRule) =>
  !rule.face_value && !rule.sale_price && rule.valid_month === '' && !rule.valid_sn;

const atLeastOne = (rules: RechargeRule[]) => (rules.length ? rules : [blankRule()]);

/** Whether the card holds money. Discount cards and season cards don't. */
export const hasFaceValue = ({ card_type }: RechargeRule) =>
  !card_type || Boolean(fieldsOfKind(card_type).money);

/** Converts the response to form values. A rule that matches one in `known` gets the same `id`. */
export function parseSetting(response: VipCardSetting | null, known?: RechargeRule[]): EditedSetting {
  const rules = assignIds(parseRules(response?.recharge_rules), known);
  return {
    ...blankSetting(),
    ...response,
    status: Number(response?.status) || 0,
    recharge_rules: atLeastOne(rules),
  };
}

export function serialiseSetting(setting: EditedSetting): VipCardSetting {
  const { valid_time_end: end } = setting;
  const rules = setting.recharge_rules
    .filter((rule) => !isBlank(rule))
    .map(({ id: _, given_id: id, ...rule }, at) => {
      const face_value = typedYuanToFen(rule.face_value) || 0;
      const sale_price = typedYuanToFen(rule.sale_price) || 0;
      const price = toYuan(sale_price);
      const displayFields = { fee: price, value: price, present: toYuan(face_value) - price };
      return {
        ...rule,
        ...displayFields,
        id,
        face_value,
        sale_price,
        valid_month: Number(rule.valid_month),
        valid_sn: at + 1,
      };
    });
  return {
    ...setting,
    valid_time_end: isZero(end) ? end : dayjs(end).format('YYYY-MM-DD HH:mm:ss'),
    recharge_rules: JSON.stringify(rules),
  };
}

interface ComparableRule {
  id: number;
  /** In an array, so that both amounts are merged as one value: a sale price belongs to its face value. */
  money: [Pick<RechargeRule, 'face_value' | 'sale_price'>];
  valid_month: RechargeRule['valid_month'];
  [more: string]: unknown;
}

type ComparableSetting = Omit<EditedSetting, 'recharge_rules'> & { recharge_rules: ComparableRule[] };

/**
 * Converts the setting to the format in which its versions are compared and merged: without rules that were
 * never filled in, and with typed amounts formatted like loaded ones.
 */
export const toComparableSetting = ({ recharge_rules, ...setting }: EditedSetting): ComparableSetting => ({
  ...setting,
  recharge_rules: recharge_rules
    .filter((rule) => !isBlank(rule))
    .map(({ face_value, sale_price, ...rule }) => ({
      ...rule,
      id: rule.id ?? newId(),
      money: [{ face_value: formatAmount(face_value), sale_price: formatAmount(sale_price) }],
    })),
});

export const fromComparableSetting = ({ recharge_rules, ...setting }: ComparableSetting): EditedSetting => ({
  ...setting,
  recharge_rules: atLeastOne(recharge_rules.map(({ money: [money], ...rule }) => ({ ...rule, ...money }))),
});

/** Returns descriptions of rules with conflicting changes, numbered as in the form. */
export const conflictLabels = ({
  recharge_rules: formRules,
}: ComparableSetting): FieldLabels<ComparableSetting> => ({
  recharge_rules: ({ recharge_rules }) =>
    recharge_rules
      .map((rule) => {
        const number = numToChinese(formRules.findIndex(({ id }) => id === rule.id) + 1);
        return `类型${number}：${moneyLine(rule.money[0])}，${validityLine(rule)}`;
      })
      .join('\n'),
});

const isAmount = (yuan: string) => !Number.isNaN(typedYuanToFen(yuan));
const isPositive = (yuan: string) => typedYuanToFen(yuan) > 0;

const checks: Rule<RechargeRule>[] = [
  { field: 'face_value', test: isAmount, message: '请填写“面值”' },
  {
    field: 'face_value',
    test: (yuan, rule) => isPositive(yuan) || !hasFaceValue(rule),
    message: '“面值”不能小于0',
  },
  { field: 'sale_price', test: isAmount, message: '请填写“售价”' },
  { field: 'sale_price', test: isPositive, message: '“售价”不能小于0' },
  { field: 'valid_month', test: (months) => months !== '', message: '请选择“有效期”' },
];

/** Returns the key of an input: the field `name` of the rule with the index `at`. */
export const ruleFieldKey = (at: number, name: string) => `${at}.${name}`;

/**
 * Returns the first error that prevents saving, if any. Nothing is checked while the sale of cards is off.
 */
export function validateSetting(setting: EditedSetting): { field: string; message: string } | undefined {
  if (!setting.status) return undefined;
  if (Number(setting.valid_time_status) && !setting.valid_time_end)
    return { field: 'valid_time_end', message: '请选择截止日期' };
  for (const [at, rule] of setting.recharge_rules.entries()) {
    const failed = firstFailure(rule, checks);
    if (failed) return { field: ruleFieldKey(at, failed.field), message: `类型${at + 1}${failed.message}` };
  }
  return undefined;
}
