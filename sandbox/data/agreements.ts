/*
 * Holds the agreements and rules of the sandbox's venues. Three documents are created for each of
 * the venues 101 to 106, followed by one extra each for 101 and 102. The list is built once, when
 * the module loads, so its dates count back from that moment.
 */
import { now } from 'kovan-util/clock';
import { urlConstants } from 'kovan-util/urls';
import { stamp } from '../replies';

const ago = (days: number) => stamp(now().subtract(days, 'day'));

export interface AgreementSeed {
  id: number;
  stadium_id: number;
  /** 0 agreements, 1 rules */
  cate_type: number;
  agreement_code: string;
  title: string;
  url: string;
  desc: string;
  is_new: number;
  agree_time: string;
  min_agree_time: string;
  audit_status: number;
  audit_reason: string;
  ai_sign_picurl: string;
  updated_time: string;
}

/**
 * Raised before use, so the first id is 601. Ids follow the order of the calls: venue 102 gets 604
 * to 606, and the two extras at the end get 619 and 620. Inserting an entry shifts the ids after
 * it.
 */
let id = 600;
const agreement = (
  stadium_id: number,
  cate_type: number,
  agreement_code: string,
  title: string,
  more: Partial<AgreementSeed> = {},
): AgreementSeed => ({
  id: ++id,
  stadium_id,
  cate_type,
  agreement_code,
  title,
  url: `${urlConstants.AGREEMENT_PATH}1.6/${agreement_code}.html`,
  desc: '',
  is_new: 0,
  agree_time: ago(60),
  min_agree_time: '',
  audit_status: 3,
  audit_reason: '',
  ai_sign_picurl: '',
  updated_time: ago(61),
  ...more,
});

/**
 * Spread last in `agreement`, these fields replace the default `audit_status` of 3 and the empty
 * reason.
 */
const refused = { audit_status: 4, audit_reason: '视频没有声音，请重新录制' };

export const agreements: AgreementSeed[] = [
  ...[101, 102, 103, 104, 105, 106].flatMap((venue) => [
    agreement(venue, 0, 'stadium_residence_agreement', '场馆入驻协议', venue === 102 ? refused : {}),
    agreement(venue, 0, 'stadium_service_agreement', '平台服务协议'),
    agreement(venue, 1, 'stadium_manage_rules', '场馆管理规范'),
  ]),
  agreement(101, 0, 'stadium_investment_agreement', 'AI球馆投资协议', { agree_time: ago(130) }),
  agreement(102, 0, 'stadium_privacy_agreement', '用户信息保护协议', {
    is_new: 1,
    agree_time: '',
    updated_time: ago(1),
  }),
];
