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
import { formOfVersion, versionNames, versionOf } from './kindVersions';
import type { KnownKind } from './sameKinds';
import { loadPrices, withPrices } from './venuePrices';

export const soldText = '该卡已售卖过，不能修改';

/**
 * The state of one card form: `useForm(card, { rules })` with `kindRules` or `memberCardRules`. Every screen
 * makes its own, so that nothing of one card is saved on another.
 */
export class VipCardRule extends RecordForm<CardForm> {
  /** Of the kind that is changed. */
  readonly id: number;

  constructor(kind?: Partial<KnownKind>) {
    super(formOf(kind));
    this.id = kind?.id ?? 0;
  }

  /** What was typed as it stands is no change. */
  override get isChanged() {
    return isEdited(this.#versions);
  }

  get #versions() {
    const { known, sent = known, data } = this;
    return { known: versionOf(known), sent: versionOf(sent), data: versionOf(data) };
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

  /** For a change of the discount mode: yuan are no percent. */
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

  /** Whether the form knows the kind as it is by now, perhaps by a save of its own that had no answer. */
  isShown(now: CardKind): boolean {
    const { known, sent = known } = this;
    const [present, ...seen] = [this.#formOf(now), known, sent].map((form) => {
      const { valid_sn: _, sale_count: __, ...terms } = versionOf(form);
      return terms;
    });
    return seen.some((terms) => compareStructural(terms, present));
  }

  /** For `before` of a save, with the kind as it is by now. */
  async follow(kind: CardKind): Promise<boolean> {
    const now = this.#formOf(kind);
    if (now.sale_count > 0) throw new Failure(soldText);
    const versions = this.#versions;
    if (!(await catchUp(versions, versionOf(now), versionNames))) return false;
    this.known = formOfVersion(versions.known);
    this.sent = undefined;
    this.data = formOfVersion(versions.data);
    const fault = firstFailure(this.data, kindRules);
    if (fault) throw new Failure(fault.message);
    return true;
  }
}
