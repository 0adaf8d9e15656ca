import { Empty, Failed, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useAnswer } from 'kovan-state/useAnswer';
import { useMemo } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { openRecord } from '@/stores/finance/openRecord';
import { SettlementRecord } from '@/stores/finance/settlementRecord';
import { type SettleListParams, settleListService } from '@/stores/orders/settleListService';
import { type Opener, ordersBehind, queryOf } from '../statement/lineOrders';
import { titles } from '../statement/lineStyles';
import { StatementLines } from '../statement/StatementLines';
import { TotalCard } from '../statement/TotalCard';

/** A heading stands for a record; every other line for orders, whatever its key. */
const openerFor =
  (venue: number): Opener =>
  (line, place) => {
    if (place === 'top') return undefined;
    const query = queryOf(line);
    if (place !== 'heading') return ordersBehind({ ...line, click: { param: query } }, titles.byName, venue);
    return query && (() => openRecord({ stadium_id: query.stadium_id ?? venue, settle_id: query.settle_id }));
  };

function Cycle({ params }: { params: SettleListParams }) {
  const { data, loading, failure, reload } = useAnswer(() => settleListService.getFeeCycle(params), [params]);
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
      <StatementLines lines={list.data} look="cycle" opener={openerFor(Number(params.stadium_id))} />
    </>
  );
}

/** What a fee of a statement is made of: text messages, or payments. */
export default function CyclePage(screen: ScreenProps<'SettledAccountDetailForSMSFee'>) {
  const params = getParam(screen, 'params');
  return <CardPage>{params ? <Cycle params={params} /> : <Empty text="暂无记录" />}</CardPage>;
}
