import { get, post } from 'kovan-util/service';

export const agreementService = {
  getAgreeInfo: get('agreement-record/info', (code: string) => ({ agreement_code: code })),
  postAgreementReadAt: post('agreement-record/create', (code: string) => ({ agreement_code: code })),
  getAgreeInfoById: get('agreement/detail', (id = 0, { stadium_id = 0, record_id = 0 } = {}) => ({
    id,
    stadium_id,
    record_id,
  })),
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
