import type { RecordForm } from 'kovan-state/RecordForm';
import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import type { PriceRow } from './cardForms';
import { listOf } from './cardKind';
import { vipSettingService } from './vipSettingService';

interface Priced {
  discount_desc: PriceRow[];
}

/** A card that was saved without the venue's prices, because their answer was lost, reduces none of them. */
export const withPrices = <Card extends Priced>(card: Card, prices: PriceRow[]): Card =>
  card.discount_desc.length ? card : { ...card, discount_desc: prices };

/** Gives a form the venue's prices where it has none. A failure isn't told: most kinds have no use for them. */
export async function loadPrices<Form extends Priced>(form: RecordForm<Form>, venue: number) {
  const reply = await quietly(inScope(vipSettingService.getStadiumRuleSetting(venue)));
  const prices = listOf(reply?.data).map((row) => ({ ...row, new_price: Number(row.new_price) || 0 }));
  runInAction(() => {
    // The records stay the same ones: by that a save that is under way knows its own.
    for (const version of [form.known, form.sent, form.data])
      if (version && !version.discount_desc.length) version.discount_desc = prices;
  });
}
