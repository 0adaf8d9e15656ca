import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { FullHeightCard } from '@/components/list/ListCard';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { type DevopsPaymentRow, devopsPageSize, devopsService } from '@/stores/payments/devopsService';

/** The venue's payments for its maintenance service. */
export default observer(function RecordPage() {
  const { venue } = currentScope();
  return (
    <SafeView>
      <FullHeightCard>
        <RefreshView<DevopsPaymentRow>
          flex
          queryKey={venue}
          perpage={devopsPageSize}
          api={(page) => devopsService.getDevopsPayments({ stadium_id: venue, page })}
          empty="暂无记录"
          renderItem={({ item }) => (
            <TwoLineRow
              title={item.title}
              detail={item.created_time}
              note={item.channel_name}
              value={<RowAmount label={`${item.money_title ?? ''}  `} yuan={item.money ?? ''} />}
            />
          )}
        />
      </FullHeightCard>
    </SafeView>
  );
});
