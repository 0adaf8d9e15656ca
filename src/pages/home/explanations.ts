import { explainPopup, type Line } from '@/components/dialog/ExplainPopup';

const title = '今日收到订单';

const received: Line[] = [
  ['今日收到订单：', '是指场馆今日收到的所有订单'],
  ['实收金额：', '是指通过平台交易实际收到的金额，包括订场订单和会员卡购买订单'],
  ['会员卡支付：', '是指会员使用会员卡余额支付，包括订场订单和场馆内消费订单'],
  '*  场馆内消费指会员在场馆内购买如绑线、球拍等其他商品，场馆同意会员使用会员卡余额支付时，由馆长通过「会员管理」中的「添加消费订单」功能手动添加的订单',
  '*  若一个订单同时包括会员卡支付和微信等其他支付方式将会在实收金额和会员卡支付中分别显示相应的部分',
];

export const TodayReceiveExplain = explainPopup('today_income_bill_ai_modal', received, title);

export const TodayIncomeExplain = explainPopup(
  'today_income_bill_modal',
  [
    ...received,
    [
      '手动添加订场：',
      '是指馆长将其他订场渠道的订单进行添加，添加后球友就能收到订场确认短信，球友也可以按短信指引完成线上支付',
    ],
    '*  如果有其他订场渠道的订单，请一定要手动添加。以避免场地订单冲突，导致球友投诉和赔偿。',
    '*  其他订场渠道是指通过场馆电话、馆长个人微信、场馆自有公众号小程序、其他第三方订场平台等渠道',
  ],
  title,
);

export const TodayPlayExplain = explainPopup('today_play_bill_modal', [
  ['今日打球订单：', '会在今日完成打球的订单'],
  '* 包括未开始、进行中、已结束三种类型订单',
]);
