import { get, post } from 'kovan-util/service';

/** Proof that the signed-in manager has read an agreement. */
export interface AgreementReadRecord {
  /** Above 0 if the agreement has been read. */
  id?: number;
  agree_time?: string;
  min_agree_time?: string;
  created_time?: string;
  [more: string]: unknown;
}

export const agreementService = {
  getAgreeInfo: get('agreement-record/info', (code: string) => ({
    agreement_code: code,
  })).returns<AgreementReadRecord | null>(),
  postAgreementReadAt: post('agreement-record/create', (code: string) => ({ agreement_code: code })),
  getAgreeInfoById: get('agreement/detail', (id = 0, { stadium_id = 0, record_id = 0 } = {}) => ({
    id,
    stadium_id,
    record_id,
  })).returns<AgreementReadRecord | null>(),
  postAgreeById: post(
    'agreement/agree',
    ({ agree_id = 0, stadium_id = 0, record_id = 0, is_agree = 1 } = {}) => ({
      agreement_id: agree_id,
      stadium_id,
      record_id,
      is_agree,
    }),
  ),
};
