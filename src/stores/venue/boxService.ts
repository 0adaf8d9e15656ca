import { get, post } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** A venue's deposit for the AI box, or a user's purchase of one. */
export interface BoxRecord {
  /** Missing or 0 if not paid. */
  id?: number;
  /** For a deposit: empty if paid, "0" while the refund is being processed, anything else once refunded. */
  status?: string | null;
  /** Amount in fen. */
  fee?: number;
}

export const boxService = {
  getStadiumDepositInfo: get('stadium-manage-record/deposit-info', venueParams).returns<BoxRecord | null>(),
  /** Requests a refund of the deposit. */
  getStadiumApplyReject: post('stadium-manage-record/apply-reject', { id: 0, stadium_id: 0 }),
};
