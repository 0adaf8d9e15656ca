import { catchUp, isEdited } from 'kovan-state/catchUp';
import { RecordForm } from 'kovan-state/RecordForm';
import { currentScope } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { compareStructural } from 'mobx';
import { kindRules } from './cardChecks';
import { type CardForm, formOf } from './cardForms';
import { type CardKind, fieldsOfKind, type KindFields } from './cardKind';
import { type CardRequest, cardRequest } from './cardRequests';
import { fromComparableKind, kindFieldLabels, toComparableKind } from './kindVersions';
import type { KindWithId } from './sameKinds';
import { loadPrices, withPrices } from './venuePrices';

export const soldText = '该卡已售卖过，不能修改';

/**
 * State of a form for a membership card. Pass it to `useForm(card, { rules })` with `kindRules` or
 * `memberCardRules`. Every screen creates its own instance, so that values of one card are never saved on
 * another.
 */
export class VipCardRule extends RecordForm<CardForm> {
  /** Id of the kind of card being edited; 0 for a new one. */
  readonly id: number;

  constructor(kind?: Partial<KindWithId>) {
    super(formOf(kind));
    this.id = kind?.id ?? 0;
  }

  /** Whether there are unsaved changes. Retyping the same value isn't a change. */
  override get isChanged() {
    return isEdited(this.#versions);
  }

  get #versions() {
    const { known, sent = known, data } = this;
    return { known: toComparableKind(known), sent: toComparableKind(sent), data: toComparableKind(data) };
  }

  get shows(): KindFields {
    return fieldsOfKind(this.data.card_type);
  }

  get getPostParams(): CardRequest {
    return cardRequest(this.data);
  }

  edit(change: Partial<CardForm>) {
    Object.assign(this.data, change);
  }

  setKind(card_type: number) {
    this.edit({ card_type, face_value: '', discount: fieldsOfKind(card_type).limit ? 0 : '' });
  }

  /**
   * Clears the entered prices when the discount mode changes. Otherwise, amounts in yuan would be read as
   * percentages, or vice versa.
   */
  clearPrices() {
    this.data.discount_desc = this.data.discount_desc.map(({ typed: _, ...row }) => ({
      ...row,
      new_price: 0,
      ischange: false,
    }));
  }

  loadPrices() {
    return loadPrices(this, currentScope().venue);
  }

  #formOf(now: CardKind) {
    return withPrices(formOf(now), this.known.discount_desc);
  }

  /**
   * Whether the form already has `now`, the latest version on the servers: it has either loaded this version,
   * or sent it in a save whose response was lost.
   */
  isShown(now: CardKind): boolean {
    const { known, sent = known } = this;
    const [latest, ...formVersions] = [this.#formOf(now), known, sent].map((form) => {
      const { valid_sn: _, sale_count: __, ...terms } = toComparableKind(form);
      return terms;
    });
    return formVersions.some((terms) => compareStructural(terms, latest));
  }

  /**
   * Merges `kind`, the latest version on the servers, into the form. Call this in the `before` option of a
   * save. Resolves to false if the manager cancels.
   */
  async mergeLatest(kind: CardKind): Promise<boolean> {
    const now = this.#formOf(kind);
    if (now.sale_count > 0) throw new Failure(soldText);
    const versions = this.#versions;
    if (!(await catchUp(versions, toComparableKind(now), kindFieldLabels))) return false;
    this.known = fromComparableKind(versions.known);
    this.sent = undefined;
    this.data = fromComparableKind(versions.data);
    const fault = firstFailure(this.data, kindRules);
    if (fault) throw new Failure(fault.message);
    return true;
  }
}
