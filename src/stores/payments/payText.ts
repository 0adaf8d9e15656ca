const texts = new Map([
  ['wechat_app', '微信支付'],
  ['alipay', '支付宝支付'],
  ['balance', 'Kovan余额支付'],
  ['stadium_balance', '场馆会员卡支付'],
]);

export function payText(code = '', isPaid = false): string {
  if (code === 'off_line') return isPaid ? '已收款/非平台交易' : '未收款';
  return texts.get(code) ?? '';
}

/** Returns how an order was paid: the first of the server's channel names, or else the label for `code`. */
export const payTextWith = (names: string | undefined, code = '', isPaid = false): string =>
  names ? names.replace(/,.*/s, '...') : payText(code, isPaid);
