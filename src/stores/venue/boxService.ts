import { get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** A venue's deposit for the AI box, or somebody's purchase of one. */
export interface BoxRecord {
  /** None or 0: not paid. */
  id?: number;
  /** Of a deposit. Empty: paid, "0": the refund is being handled, anything else: refunded. */
  status?: string | null;
  /** Fen. */
  fee?: number;
}

export const boxService = {
  getStadiumDepositInfo: get('stadium-manage-record/deposit-info', ofVenue).gives<BoxRecord | null>(),
  /** Asks for the deposit back. */
  getStadiumApplyReject: post('stadium-manage-record/apply-reject', { id: 0, stadium_id: 0 }),
};
