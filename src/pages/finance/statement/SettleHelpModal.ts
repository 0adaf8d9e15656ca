import { explainPopup, type Line } from '@/components/dialog/ExplainPopup';

/** The totals that `SettleHelpModal` can explain. */
export const helpModes = { transfer: 0, fees: 1, paidOut: 2, monthArrival: 3 } as const;

const formula = (text: string, ...notes: string[]): Line[] => [[text, ''], ['注：', ...notes].join('\n')];

const thirdPartyFee =
  '2、第三方支付手续费：指球友通过微信、支付宝等第三方支付平台付款与商户转出所产生的手续费';

const transfer = (isWechat: boolean) =>
  formula(
    isWechat
      ? '结算后可转出金额 = 场馆原营业额 + 其它'
      : '结算后可转出金额 = 场馆原营业额 + AI机器人增收+AI机器人降本 + 其它',
    '1、转出到微信实时到账，转出到银行卡T+1到账。',
    thirdPartyFee,
  );

const monthArrival = [
  '1. 本月到账金额=交易金额-其中已付金额-未结算',
  '    2. 交易金额指场馆微信账户收到的交易金额',
  '    3. 应付总计指场馆应付给服务商分成及费用，包括已付金额+未付金额',
];

const texts: Record<number, Line[]> = {
  [helpModes.fees]: formula(
    '支付费用 = 场馆应付分成 + 合作方返还 + 其他费用',
    '1、每月1号确定上月应付结算金额，请在7天内完成结算，否则将导致球友端订场功能被锁定。',
    '2、场馆应付分成是指球友通过会员卡订场，场馆应付给合作方的分成。',
  ),
  [helpModes.paidOut]: formula(
    '已分配到账收入金额 = 场馆原营业额 + 增收分成 + 其它',
    '1、所有资金已实时分账到场馆的微信支付账户上。',
    thirdPartyFee,
  ),
  [helpModes.monthArrival]: [[monthArrival.join('\n'), '']],
};

/** Explains how a total of a statement is calculated. Render it once per page, then call `show`. */
export class SettleHelpModal extends explainPopup(
  'assetle_question_modal',
  (isWechat: boolean, mode: number) => texts[mode] ?? transfer(isWechat),
) {
  static show(wechatStadiumId = 0, mode = 0) {
    SettleHelpModal.open(wechatStadiumId > 0, mode);
  }
}
