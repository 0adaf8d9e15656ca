import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import type { AccountType } from './codes';

interface WechatProfile {
  /** A path in the common bucket, or a whole address. */
  avatar?: string;
  nickname?: string;
}

interface BankCard {
  card_name: string;
  card_no: string;
  bank_name: string;
  phone: string;
}

/** The account that gets a venue's money; each channel fills its own fields. */
export interface ReceiveAccount extends WechatProfile, Partial<BankCard> {
  /** Only a bound account has one. */
  id?: number | string;
  wechat?: string;
  mobile?: string;
  /** The WeChat id or the Alipay account. */
  remark?: string;
  /** A personal Alipay account. */
  bp_mobile?: string;
  /** The name under which the Alipay account is certified. */
  signature?: string;
  business_license?: string;
  /** 0: by hand at any time; else every Wednesday. */
  auto_settle?: number | string;
}

export interface ReceiveAccountSetting {
  /** The platform assigns it. */
  type: AccountType | string;
  data?: ReceiveAccount | null;
}

type OfVenue<Fields> = Fields & { stadium_id: number };

export const receiveAccountService = {
  getAuthorizeList: get('stadium-manager-bank/authorize-list', ofVenue).gives<
    ReceiveAccountSetting[] | null
  >(),
  postAuthorizeWeixin: post(
    'stadium-manager-bank/authorize-weixin',
    fields<OfVenue<{ wechat: string; mobile: string; code: string }>>,
  ).gives<WechatProfile | null>(),
  /** With the picture of the licence, or with an invitation code in its place. */
  postAuthorizeBank: post(
    'stadium-manager-bank/authorize-bank',
    fields<OfVenue<BankCard & ({ business_license: string } | { code: string })>>,
  ),
  postAuthorizeAlipay: post(
    'stadium-manager-bank/authorize-alipay',
    fields<OfVenue<{ account: string; realname: string; auto_settle: number }>>,
  ),
};
