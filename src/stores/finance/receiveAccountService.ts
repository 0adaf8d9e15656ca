import { get, post, typedParams } from 'kovan-util/service';
import { venueParams } from '../venueParams';
import type { AccountType } from './codes';

interface WechatProfile {
  /** Storage path in the common bucket, or a complete URL. */
  avatar?: string;
  nickname?: string;
}

interface BankCard {
  card_name: string;
  card_no: string;
  bank_name: string;
  phone: string;
}

/** The account that receives a venue's money. Each type of account uses its own fields. */
export interface ReceiveAccount extends WechatProfile, Partial<BankCard> {
  /** Missing until an account has been linked. */
  id?: number | string;
  wechat?: string;
  mobile?: string;
  /**
   * The WeChat id or the Alipay account, unless it is in `wechat` or, for a person's Alipay account, in
   * `bp_mobile`.
   */
  remark?: string;
  /** A personal Alipay account. */
  bp_mobile?: string;
  /** Verified name of the Alipay account's owner. */
  signature?: string;
  business_license?: string;
  /**
   * 0 if the manager settles by hand, at any time; otherwise the money is settled automatically every
   * Wednesday.
   */
  auto_settle?: number | string;
}

export interface ReceiveAccountSetting {
  /** Which kind of account the venue has to use. The platform decides this. */
  type: AccountType | string;
  data?: ReceiveAccount | null;
}

type WithVenueId<Fields> = Fields & { stadium_id: number };

export const receiveAccountService = {
  getAuthorizeList: get('stadium-manager-bank/authorize-list', venueParams).returns<
    ReceiveAccountSetting[] | null
  >(),
  postAuthorizeWeixin: post(
    'stadium-manager-bank/authorize-weixin',
    typedParams<WithVenueId<{ wechat: string; mobile: string; code: string }>>,
  ).returns<WechatProfile | null>(),
  /** Requires a picture of the business licence or, instead, an invitation code. */
  postAuthorizeBank: post(
    'stadium-manager-bank/authorize-bank',
    typedParams<WithVenueId<BankCard & ({ business_license: string } | { code: string })>>,
  ),
  postAuthorizeAlipay: post(
    'stadium-manager-bank/authorize-alipay',
    typedParams<WithVenueId<{ account: string; realname: string; auto_settle: number }>>,
  ),
};
