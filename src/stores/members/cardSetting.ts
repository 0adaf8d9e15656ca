import type { FieldNames } from 'kovan-state/catchUp';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { shortYuan, toYuan, typedFen } from 'kovan-util/money';
import { numToChinese } from 'kovan-util/numerals';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { type CardKind, fieldsOfKind } from './cardKind';
import { moneyLine, validityLine } from './kindVersions';
import { newId, recognised } from './sameKinds';
import type { VipCardSetting } from './vipSettingService';

/** A kind of card as it is edited. Its other fields go back as they came. */
export interface RechargeRule {
  /** Yuan, as typed. */
  face_value: string;
  sale_price: string;
  /** 0: no end. */
  valid_month: number | '';
  card_type?: number;
  /** By which its versions are known; a new one gets it with the first save. */
  id?: number;
  /** What the servers have under that name. */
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

/** An amount that was typed, as it comes back. */
const asRead = (yuan: string) => (Number.isNaN(typedFen(yuan)) ? yuan : shortYuan(typedFen(yuan)));

/** Kinds that can't be read are a failure: taken for none, the next save would wipe them out. */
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

/** A discount card and a season card hold no money. */
export const hasFaceValue = ({ card_type }: RechargeRule) =>
  !card_type || Boolean(fieldsOfKind(card_type).money);

/** With the rules that were `known` before, its own are known again. */
export function readSetting(sent: VipCardSetting | null, known?: RechargeRule[]): EditedSetting {
  const rules = recognised(parseRules(sent?.recharge_rules), known);
  return {
    ...blankSetting(),
    ...sent,
    status: Number(sent?.status) || 0,
    recharge_rules: atLeastOne(rules),
  };
}

export function writeSetting(setting: EditedSetting): VipCardSetting {
  const { valid_time_end: end } = setting;
  const rules = setting.recharge_rules
    .filter((rule) => !isBlank(rule))
    .map(({ id: _, given_id: id, ...rule }, at) => {
      const face_value = typedFen(rule.face_value) || 0;
      const sale_price = typedFen(rule.sale_price) || 0;
      const price = toYuan(sale_price);
      const shown = { fee: price, value: price, present: toYuan(face_value) - price };
      return {
        ...rule,
        ...shown,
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

interface RuleVersion {
  id: number;
  /** A price is for a face value: they are one thing. */
  money: [Pick<RechargeRule, 'face_value' | 'sale_price'>];
  valid_month: RechargeRule['valid_month'];
  [more: string]: unknown;
}

type SettingVersion = Omit<EditedSetting, 'recharge_rules'> & { recharge_rules: RuleVersion[] };

/** As versions of it are compared: without rules that were never filled in, with amounts as the servers write them. */
export const versionOfSetting = ({ recharge_rules, ...setting }: EditedSetting): SettingVersion => ({
  ...setting,
  recharge_rules: recharge_rules
    .filter((rule) => !isBlank(rule))
    .map(({ face_value, sale_price, ...rule }) => ({
      ...rule,
      id: rule.id ?? newId(),
      money: [{ face_value: asRead(face_value), sale_price: asRead(sale_price) }],
    })),
});

export const settingOfVersion = ({ recharge_rules, ...setting }: SettingVersion): EditedSetting => ({
  ...setting,
  recharge_rules: atLeastOne(recharge_rules.map(({ money: [money], ...rule }) => ({ ...rule, ...money }))),
});

/** With the numbers under which the rules stand in the form. */
export const clashNames = ({ recharge_rules: shown }: SettingVersion): FieldNames<SettingVersion> => ({
  recharge_rules: ({ recharge_rules }) =>
    recharge_rules
      .map((rule) => {
        const number = numToChinese(shown.findIndex(({ id }) => id === rule.id) + 1);
        return `类型${number}：${moneyLine(rule.money[0])}，${validityLine(rule)}`;
      })
      .join('\n'),
});

const isAmount = (yuan: string) => !Number.isNaN(typedFen(yuan));
const isPositive = (yuan: string) => typedFen(yuan) > 0;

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

/** Names a field of the rule at that position. */
export const fieldOf = (at: number, name: string) => `${at}.${name}`;

/** The first thing that keeps the setting from being saved. Nothing is checked while no cards are sold. */
export function faultOf(setting: EditedSetting): { field: string; message: string } | undefined {
  if (!setting.status) return undefined;
  if (Number(setting.valid_time_status) && !setting.valid_time_end)
    return { field: 'valid_time_end', message: '请选择截止日期' };
  for (const [at, rule] of setting.recharge_rules.entries()) {
    const failed = firstFailure(rule, checks);
    if (failed) return { field: fieldOf(at, failed.field), message: `类型${at + 1}${failed.message}` };
  }
  return undefined;
}
