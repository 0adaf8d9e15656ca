import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { phoneText } from 'kovan-util/phone';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import type { CardSale } from '@/stores/payments/paymentService';
import { payTextWith } from '@/stores/payments/payText';
import { dateTimeText, faceValueOf } from '../list/billRow';
import { cardSaleList } from '../turnover/lists';
import { type BillListPreset, PagedBillList } from '../turnover/PagedBillList';
import type { ListRowProps } from '../turnover/rows';

function RechargeRow({ item, params }: ListRowProps<CardSale>) {
  const name = [...(item.username ?? '')].slice(0, 3).join('');
  const faceValue = toYuanWithFen(faceValueOf(item));
  const isPaid = !isZero(item.paid_time);
  return (
    <TwoLineRow
      title={`${name} ${phoneText(item.mobile)}`.trim()}
      detail={`面值${faceValue}元\n${dateTimeText(item.paid_at)}`.trim()}
      note={payTextWith(undefined, item.channel_code, isPaid)}
      noteColor={item.channel_code === 'off_line' && !isPaid ? 'danger' : undefined}
      value={<RowAmount label="入账金额 " fen={Number(item.fee) || 0} />}
      onPress={rootStore.billCustom.billDetail(item.id, params)}
    />
  );
}

export type RechargeListParams = { params: { from_time?: string; to_time?: string } };

/** Lists the card sales of a period, each with the amount credited to the venue. */
export default function RechargeList(screen: ScreenProps<'RechargeList'>) {
  const { from_time = '', to_time = '' } = getParams(screen).params ?? {};
  const list: BillListPreset = {
    ...cardSaleList(() => [from_time, to_time]),
    pageSize: 6,
    Row: RechargeRow,
    totalLabel: '入账金额合计:',
    nodataText: '找不到符合结果',
  };
  return (
    <SafeView>
      <PagedBillList list={list} showTotal />
    </SafeView>
  );
}
