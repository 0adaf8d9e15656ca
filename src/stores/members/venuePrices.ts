import type { RecordForm } from 'kovan-state/RecordForm';
import { ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import type { PriceRow } from './cardForms';
import { listOf } from './cardKind';
import { vipSettingService } from './vipSettingService';

interface Priced {
  discount_desc: PriceRow[];
}

/**
 * Adds the venue's prices to a card that has none. Such a card was saved after the prices had failed to load,
 * so it gives no reduction on any of them.
 */
export const withPrices = <Card extends Priced>(card: Card, prices: PriceRow[]): Card =>
  card.discount_desc.length ? card : { ...card, discount_desc: prices };

/**
 * Loads the venue's prices into a form that has none. Ignores failures, because most kinds of card don't need
 * the prices.
 */
export async function loadPrices<Form extends Priced>(form: RecordForm<Form>, venue: number) {
  const reply = await ignoreFailure(ifSameVenue(vipSettingService.getStadiumRuleSetting(venue)));
  const prices = listOf(reply?.data).map((row) => ({ ...row, new_price: Number(row.new_price) || 0 }));
  runInAction(() => {
    // Change the records instead of replacing them: a save in progress recognises its record by identity.
    for (const version of [form.known, form.sent, form.data])
      if (version && !version.discount_desc.length) version.discount_desc = prices;
  });
}
