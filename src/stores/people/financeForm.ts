import { filter, mobileFilter } from 'kovan-util/phone';

const accountFields = ['card_no', 'card_name', 'bank_name', 'phone'] as const;

/** Fields that are sent as numbers. The amounts among them aren't converted to fen. */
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

/**
 * The bank account to which a venue's money is paid, and data about the venue's business, such as rent and
 * turnover.
 */
export type FinanceForm = Record<Field, string | number>;

export interface FinanceRecord {
  stadium_manager_bank?: { id?: number } & Partial<Record<(typeof accountFields)[number], string>>;
  stadium_detail?: Partial<FinanceForm> | null;
}

const mapFields = (fields: readonly Field[], valueFor: (field: Field) => unknown): Partial<FinanceForm> =>
  Object.fromEntries(fields.map((field) => [field, valueFor(field) ?? '']));

const pickFields = (fields: readonly Field[], from: Partial<FinanceForm>) =>
  mapFields(fields, (field) => from[field]);

export const financeConfig = pickFields([...accountFields, ...businessFields], {}) as FinanceForm;

/**
 * Converts a record to form values. If the record lacks the bank account or the business data, their fields
 * are left out.
 */
export const formFieldsOf = ({ stadium_manager_bank: account, stadium_detail: detail }: FinanceRecord) => ({
  ...(account && { ...pickFields(accountFields, account), phone: mobileFilter(account.phone) }),
  ...(detail && pickFields(businessFields, detail)),
});

export const toRequest = (form: FinanceForm): FinanceForm => ({
  ...form,
  ...mapFields(integerFields, (field) => Number.parseFloat(String(form[field])) || 0),
  card_no: String(form.card_no).replace(/\D/g, ''),
  phone: filter(form.phone),
});
