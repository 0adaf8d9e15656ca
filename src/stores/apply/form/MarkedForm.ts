import { notice } from 'kovan-state/alerts';
import { currentScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observable } from 'mobx';
import { stadiumService } from '../../venue/stadiumService';
import { ApplyFormBase, type Field } from './ApplyFormBase';

/**
 * The platform's verdict on one item of a venue's application, such as a picture. A `status` of 2 rejects the
 * item.
 */
interface Verdict {
  code: string;
  status: number;
}

const isRejected = ({ status }: Verdict) => Number(status) === 2;

/**
 * The two sides of the applicant's identity card. `front` is the side with the emblem. In `is_front`,
 * however, the servers call the side with the portrait the front.
 */
const cards = {
  principal_identity_card_pic_positive: { side: 'front', is_front: 0, title: '申请人身份证国徽面' },
  principal_identity_card_pic_contrary: { side: 'back', is_front: 1, title: '申请人身份证人像面' },
} as const;

const validStatus = () => ({ message: '', valid: true });

/** An application form that also knows which items the platform has rejected. */
export class MarkedForm extends ApplyFormBase {
  @observable accessor errors: Verdict[] = [];
  /** Results of checking the identity card's pictures. `front` is the side with the emblem. */
  @observable accessor idcard_status = { front: validStatus(), back: validStatus() };

  get errorLength(): number {
    return this.errors.filter(isRejected).length;
  }
  get hasError(): boolean {
    return this.errorLength > 0;
  }
  getError(code: string): Verdict | undefined {
    return this.errors.find((mark) => mark.code === code && isRejected(mark));
  }
  get businessLicenseError() {
    return this.getError('BUSINESS_LICENSE_PIC');
  }
  get businessLicensePersonError() {
    return this.getError('BUSINESS_LICENSE_PERSON_PIC');
  }
  get businessUnitsError() {
    return this.getError('BUSINESS_UNITS_CODE');
  }
  get principalIDCardPositiveError() {
    return this.getError('PRINCIPAL_IDENTITY_CARD_PIC_POSITIVE');
  }
  get principalIDCardContraryError() {
    return this.getError('PRINCIPAL_IDENTITY_CARD_PIC_CONTRARY');
  }
  get principalIDCardPersonError() {
    return this.getError('PRINCIPAL_IDENTITY_CARD_PERSON_PIC');
  }
  get principalNameError() {
    return this.getError('PRINCIPAL_NAME');
  }
  get signVideoError() {
    return this.getError('SIGN_VIDEO');
  }

  protected override afterEdit(field: Field) {
    if (field in cards) this.#checkCard(field as keyof typeof cards);
  }

  /**
   * Asks the servers whether a picture of the identity card is valid. A rejected picture stays in the form,
   * with the reason.
   */
  async #checkCard(field: keyof typeof cards) {
    const { side, is_front, title } = cards[field];
    const pic_url = this.temp_data[field];
    this.idcard_status[side] = validStatus();
    if (!pic_url) return;
    const getState = () => [currentScope(), this.temp_data[field]];
    const check = stadiumService.postCheckIDCardValid({
      stadium_id: currentScope().venue,
      pic_url,
      is_front,
    });
    await ifUnchanged(getState, check).catch((cause) => {
      if (!isRefusal(cause)) return;
      const { message } = Failure.from(cause);
      this.idcard_status[side] = { message, valid: false };
      notice({ title, contentText: message, alertText: '确定' });
    });
  }

  resetIdCardStatus() {
    this.idcard_status = { front: validStatus(), back: validStatus() };
  }

  override reset() {
    super.reset();
    this.resetIdCardStatus();
    this.errors = [];
  }
}
