import { MainButton, OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { readableColor, usePalette } from 'kovan-component/palette';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useNow } from '@/components/screen/useNow';
import type { BillRecord } from '@/stores/orders/types';
import { reloadOnCancelParams } from '../detail/params';
import { acceptOrReject, waitsForAcceptance } from './acceptance';
import { periodLine, renderName, rowAmountOf, showsTransactionAmount } from './billRow';
import { CardLine, CardSum, CardTitle, OrderCard } from './OrderCard';

interface BillCardProps {
  item: BillRecord;
  /**
   * Whether the order is listed in a settlement record. If so, the card shows the order's price and the
   * credited amount, otherwise the amount that can be credited.
   */
  custom?: boolean;
}

/** `from_source` of an order that belongs to no account. */
const withoutAccount = 1;

const styles = createStyle({
  tag: { height: 40, paddingHorizontal: 10, borderWidth: 2, borderRadius: 20 },
  actions: { gap: 24, paddingHorizontal: 28, paddingBottom: 20 },
});

function Remark({ text, time, color }: NonNullable<BillRecord['wechat_bill_remark']>) {
  const palette = usePalette();
  return (
    <CardLine label="备注" color={readableColor(color || 'label', palette)} value={`${text} ${time ?? ''}`} />
  );
}

function AcceptanceButtons({ item }: BillCardProps) {
  const answer = (accepts: boolean) => () => acceptOrReject(item, accepts);
  return (
    <Box row style={styles.actions}>
      <OutlineButton flex height={80} size={32} textColor="text2" onPress={answer(false)}>
        拒绝
      </OutlineButton>
      <MainButton flex height={80} size={32} onPress={answer(true)}>
        接单
      </MainButton>
    </Box>
  );
}

/** An order in a list. Grey if it is over or cancelled. */
export const BillCard = observer(({ item, custom }: BillCardProps) => {
  const { bill, billCustom, stadium } = rootStore;
  useNow();
  const { money, wechat_bill_remark: remark } = item;
  const [tag, stage, needsAcceptance] = [
    bill.detailTitle(item),
    bill.statusText(item),
    waitsForAcceptance(item),
  ];
  const status = needsAcceptance && stage === '未开始' ? '待接单' : stage;
  const isPast = bill.isCancel(item) || !bill.isPlaying(item);
  const color = isPast ? 'label' : 'black';
  const [label, fen] = custom
    ? showsTransactionAmount(money)
      ? ['交易金额', money]
      : ['入账金额', item.add_earning]
    : rowAmountOf(item, item.settle, '可入账金额');
  return (
    <OrderCard
      onPress={billCustom.billDetail(item.id, bill.isCancel(item) ? {} : reloadOnCancelParams)}
      actions={needsAcceptance && <AcceptanceButtons item={item} />}
      head={
        <>
          {tag ? (
            <Box center bcolor="orange" style={styles.tag}>
              <Text size={24} color="brandText">
                {tag}
              </Text>
            </Box>
          ) : null}
          <CardTitle color={color}>{periodLine(item)}</CardTitle>
          {status ? (
            <Status kind={isPast || status === '无效' ? 'past' : status === '进行中' ? 'now' : 'next'}>
              {status}
            </Status>
          ) : null}
        </>
      }
    >
      {item.from_source !== withoutAccount && (
        <CardLine label="账户" color={color} value={renderName(item)} />
      )}
      <CardLine label="订单编号" color={color} value={item.bill_code} />
      <CardLine label="下单时间" color={color} value={formatTime('YYYY/MM/DD HH:mm:ss', item.created_time)} />
      <CardLine label="支付方式" color={color} value={item.channel_name} />
      {custom && (
        <>
          <CardLine label="订单金额" color={color} value={`¥${toYuanWithFen(item.cost)}`} />
          <Box height={2} color="underline" style={styles.mt14} />
        </>
      )}
      <CardSum
        label={label}
        fen={bill.isCancel(item) ? undefined : fen}
        color={isPast ? 'label' : 'brandText'}
      />
      {stadium.wechatStadiumId !== 0 && remark?.text ? <Remark {...remark} /> : null}
    </OrderCard>
  );
});
