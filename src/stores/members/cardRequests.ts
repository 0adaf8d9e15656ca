import { dayjs } from 'kovan-util/clock';
import { toYuanWithFen, typedYuanToFen } from 'kovan-util/money';
import { type CardForm, type PriceRow, priceOf, type RightsForm } from './cardForms';
import { type CardKind, type DisableTime, fieldsOfKind, listOf } from './cardKind';
import { cardKinds, type MemberCard } from './vipSettingService';

const fenOrBlank = (yuan: string): number | '' => (yuan.trim() ? typedYuanToFen(yuan) : '');

/**
 * Converts the price rows to JSON. They are sent for every kind of card, even if its form hides them. An
 * invalid price in a hidden row is sent as 0.
 */
export const pricesText = (rows: PriceRow[], mode: CardKind['discount_mode'] | undefined) =>
  JSON.stringify(
    rows.map(({ typed, ...row }) => {
      const new_price = priceOf({ ...row, typed }, mode) || 0;
      // Retyping the same price isn't a change.
      const isChanged = new_price !== (Number(row.new_price) || 0);
      return { ...row, new_price, ...(isChanged && { ischange: true }) };
    }),
  );

const periodsText = (periods: DisableTime[]) =>
  JSON.stringify(
    periods.map(({ weeks, time_start, time_end, status }) => ({
      weeks: (weeks ?? [])
        .map((day) => Number(day) || 7)
        .sort()
        .map((day) => day % 7),
      time_start,
      time_end,
      status: status ?? 0,
    })),
  );

/**
 * Returns the parameters for saving a kind of card, or for adding a card for a member. Amounts are in fen.
 */
export const cardRequest = ({ sale_count: _, ...form }: CardForm) => ({
  ...form,
  face_value: fenOrBlank(form.face_value),
  sale_price: fenOrBlank(form.sale_price),
  // Don't send a balance that was typed for another kind of card: it is hidden and hasn't been checked.
  balance: fieldsOfKind(form.card_type).money ? fenOrBlank(form.balance) : '',
  discount: form.card_type === cardKinds.stored ? 100 : form.discount,
  discount_desc: pricesText(form.discount_desc, form.discount_mode),
  disable_time: periodsText(form.disable_time),
  valid_holiday: form.valid_holiday ? 1 : 0,
  allow_other: form.allow_other ? 1 : 0,
});

export type CardRequest = ReturnType<typeof cardRequest>;

/**
 * Returns the parameters for changing the benefits of a member's card. Unlike in `cardRequest`, the balance
 * is in yuan. `rule` contains the rules that the card was sold with.
 */
export const rightsRequest = (card: MemberCard, rule: Partial<CardKind>, form: RightsForm) => ({
  id: card.id,
  limit_order: form.limit_order,
  remark: form.remark,
  valid_time_end: dayjs(form.valid_time_end).format('YYYY-MM-DD'),
  balance: toYuanWithFen(typedYuanToFen(form.balance)),
  is_auto_disable: form.is_auto_disable,
  is_recharge: [cardKinds.discount, cardKinds.season].includes(Number(card.card_type)) ? 0 : form.is_recharge,
  // Leave out the prices if the card was loaded without them and none was typed: the servers then keep the
  // stored ones.
  discount_desc:
    listOf(rule.discount_desc).length || form.discount_desc.some((row) => priceOf(row, rule.discount_mode))
      ? pricesText(form.discount_desc, rule.discount_mode)
      : undefined,
});

export type RightsRequest = ReturnType<typeof rightsRequest>;
