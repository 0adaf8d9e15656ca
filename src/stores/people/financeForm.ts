import { filter, mobileFilter } from 'kovan-util/phone';

const accountFields = ['card_no', 'card_name', 'bank_name', 'phone'] as const;

/** They travel as typed: no amount among them is fen. */
const integerFields = [
  'lately_month',
  'lately_turnover',
  'other_earning_ways',
  'rent_cost',
  'members_payment',
  'members_count',
  'utilities',
  'earning_top_month',
  'earning_under_month',
] as const;

const businessFields = ['rent_date_start', ...integerFields] as const;

type Field = (typeof accountFields | typeof businessFields)[number];

/** The account that a venue is paid to, and its business in figures. */
export type FinanceForm = Record<Field, string | number>;

export interface FinanceRecord {
  stadium_manager_bank?: { id?: number } & Partial<Record<(typeof accountFields)[number], string>>;
  stadium_detail?: Partial<FinanceForm> | null;
}

const each = (fields: readonly Field[], valueFor: (field: Field) => unknown): Partial<FinanceForm> =>
  Object.fromEntries(fields.map((field) => [field, valueFor(field) ?? '']));

const taken = (fields: readonly Field[], from: Partial<FinanceForm>) => each(fields, (field) => from[field]);

export const financeConfig = taken([...accountFields, ...businessFields], {}) as FinanceForm;

/** The fields that a record fills; a part that it lacks fills none. */
export const filledBy = ({ stadium_manager_bank: account, stadium_detail: detail }: FinanceRecord) => ({
  ...(account && { ...taken(accountFields, account), phone: mobileFilter(account.phone) }),
  ...(detail && taken(businessFields, detail)),
});

export const asSent = (form: FinanceForm): FinanceForm => ({
  ...form,
  ...each(integerFields, (field) => Number.parseFloat(String(form[field])) || 0),
  card_no: String(form.card_no).replace(/\D/g, ''),
  phone: filter(form.phone),
});
