import { Empty, Failed, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { useMemo } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { openRecord } from '@/stores/finance/openRecord';
import { SettlementRecord } from '@/stores/finance/settlementRecord';
import { type SettleListParams, settleListService } from '@/stores/orders/settleListService';
import { type GetTapHandler, getOrdersTapHandler, ordersQueryOf } from '../statement/lineOrders';
import { titles } from '../statement/lineStyles';
import { StatementLines } from '../statement/StatementLines';
import { TotalCard } from '../statement/TotalCard';

/**
 * Returns what a tap on a line opens: nothing for a top-level line, the settlement record for a heading,
 * otherwise the orders behind the line. Leaves out the line's `click.key`, which would open this page again.
 */
const getTapHandlerFor =
  (venue: number): GetTapHandler =>
  (line, level) => {
    if (level === 'top') return undefined;
    const query = ordersQueryOf(line);
    if (level !== 'heading')
      return getOrdersTapHandler({ ...line, click: { param: query } }, titles.byName, venue);
    return query && (() => openRecord({ stadium_id: query.stadium_id ?? venue, settle_id: query.settle_id }));
  };

function Cycle({ params }: { params: SettleListParams }) {
  const { data, loading, failure, reload } = useRequest(
    () => settleListService.getFeeCycle(params),
    [params],
  );
  const record = useMemo(() => data && SettlementRecord.of(data), [data]);
  if (failure) return <Failed failure={failure} onRetry={reload} />;
  if (!record) return loading ? <Loading text="加载中..." /> : <Empty text="暂无记录" />;
  const { total_money, date_from, date_end, list } = record;
  return (
    <>
      <TotalCard fen={total_money}>
        <Text size={28} lineHeight={40} color="text2">
          {`结算周期： ${date_from} 至 ${date_end}`}
        </Text>
      </TotalCard>
      <StatementLines
        lines={list.data}
        styleName="cycle"
        getTapHandler={getTapHandlerFor(Number(params.stadium_id))}
      />
    </>
  );
}

/** Breakdown of one fee on a statement: either the fee for text messages or the payment fee. */
export default function CyclePage(screen: ScreenProps<'SettledAccountDetailForSMSFee'>) {
  const params = getParam(screen, 'params');
  return <CardPage>{params ? <Cycle params={params} /> : <Empty text="暂无记录" />}</CardPage>;
}
