import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import type { CardSaleOrderRow } from '@/stores/orders/saleService';
import { payTextWith } from '@/stores/payments/payText';
import { dateTimeText, faceValueOf } from '../list/billRow';
import { CardLine, CardSum, CardTitle, OrderCard } from '../list/OrderCard';

export const VipRechargeItem = observer(({ item }: { item: CardSaleOrderRow }) => {
  const { ai, billCustom } = rootStore;
  const { trade_no, channel_code, channel_name } = item;
  const fee = Number(item.fee) || 0;
  const time = dateTimeText(item.created_time);
  const isPaid = !isZero(item.paid_time) || !isZero(item.paid_at);
  const title = `购买会员卡：面值${toYuanWithFen(faceValueOf(item))} 售价${toYuanWithFen(fee)}`;
  return (
    <OrderCard head={<CardTitle>{title}</CardTitle>} onPress={billCustom.billDetail(item.id, { is_old: 1 })}>
      <CardLine label="账户" value={item.user_name} />
      {trade_no ? <CardLine label="订单编号" value={trade_no} /> : null}
      {time ? <CardLine label="下单时间" value={time} /> : null}
      {channel_code ? (
        <CardLine label="支付方式" value={payTextWith(channel_name, channel_code, isPaid)} />
      ) : null}
      {fee !== 0 && <CardSum label={ai.isAi ? '交易金额' : '入账金额'} fen={fee} />}
    </OrderCard>
  );
});
