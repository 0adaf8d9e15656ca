import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { ListCard } from '@/components/ListCard';
import { TotalsBar } from '@/components/TotalsBar';
import { RowAmount, TwoLineRow } from '@/components/TwoLineRow';
import type { BillTotals } from '@/stores/orders/types';
import type { CardSale } from '@/stores/payments/paymentService';
import { payTextWith } from '@/stores/payments/payText';
import { timeIn } from '../list/billRow';
import { cardSaleList } from '../turnover/lists';
import { sourceOf } from '../turnover/PagedBillList';

function RechargeRow({ item, params }: { item: CardSale; params?: object }) {
  const fee = Number(item.fee) || 0;
  const name = [...(item.username ?? '')].slice(0, 3).join('');
  const worth = toYuanWithFen(fee + (Number(item.recharge_present) || 0));
  const isPaid = !isZero(item.paid_time);
  return (
    <TwoLineRow
      title={`${name} ${item.mobile ?? ''}`.trim()}
      detail={`面值${worth}元\n${timeIn('YYYY.MM.DD HH:mm', item.paid_at)}`.trim()}
      note={payTextWith(undefined, item.channel_code, isPaid)}
      noteColor={item.channel_code === 'off_line' && !isPaid ? 'danger' : undefined}
      value={<RowAmount label="入账金额 " fen={fee} />}
      onPress={rootStore.billCustom.billDetail(item.id, params)}
    />
  );
}

function footer(totals: BillTotals | undefined, failed: boolean) {
  const figure = (name: keyof BillTotals) => totals && (Number(totals[name]) || 0);
  const sums = [{ label: '入账金额合计:', fen: figure('total_cost') }];
  return <TotalsBar count={figure('total_counts')} sums={sums} failed={failed} />;
}

type Params = { params: { from_time?: string; to_time?: string } };

/** The card sales behind a line of a statement, with what the venue is credited for them. */
export default observer(function RechargeList(screen: ScreenProps<Params>) {
  const { from_time = '', to_time = '' } = getParams(screen).params ?? {};
  const list = { ...cardSaleList(() => [from_time, to_time]), pageSize: 6 };
  const { query, ask } = sourceOf(list);
  return (
    <SafeView>
      <ListCard<CardSale, BillTotals>
        question={query}
        load={ask}
        perpage={list.pageSize}
        empty="找不到符合结果"
        renderItem={({ item }) => <RechargeRow item={item} params={list.extParams} />}
        footer={footer}
      />
    </SafeView>
  );
});
