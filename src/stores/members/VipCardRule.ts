import { FormBase } from 'kovan-state/FormBase';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import { type CardForm, formOf } from './cardForms';
import { type CardKind, fieldsOfKind, type KindFields, listOf } from './cardKind';
import { type CardRequest, cardRequest } from './cardRequests';
import { vipSettingService } from './vipSettingService';

/**
 * The state of one card form: `useForm(card, { rules })` with `kindRules` or `memberCardRules`. Every screen
 * makes its own, so that nothing of one card is saved on another.
 */
export class VipCardRule extends FormBase<CardForm> {
  #start: string;

  constructor(kind?: Partial<CardKind>) {
    super(formOf(kind));
    this.#start = JSON.stringify(this.data);
  }

  get shows(): KindFields {
    return fieldsOfKind(this.data.card_type);
  }

  get isChanged(): boolean {
    return JSON.stringify(this.data) !== this.#start;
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

  /** The venue's prices as the rows of a new card. A failure isn't told: most kinds have no use for them. */
  async loadPrices() {
    const reply = await quietly(inScope(vipSettingService.getStadiumRuleSetting(currentScope().venue)));
    if (!reply) return;
    const discount_desc = listOf(reply.data);
    this.#start = JSON.stringify({ ...JSON.parse(this.#start), discount_desc });
    runInAction(() => this.edit({ discount_desc }));
  }
}
