import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { dottedDate, isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { PurchaseCard } from '@/components/list/PurchaseCard';
import {
  type ManageFeeRecord,
  operationService,
  purchasesPerPage,
} from '@/stores/operation/operationService';
import { ValidityCard } from './ValidityCard';

const styles = createStyle({
  page: { paddingTop: 16, paddingBottom: 24 },
});

/**
 * Formats the period that a purchase covers, such as "2026.01.15-2026.04.14（2个月）". Rounds the number of
 * months down.
 */
const periodText = ({ start_date, expired_date }: ManageFeeRecord) => {
  const months = dayjs(expired_date).diff(start_date, 'month');
  const length = isZero(start_date) || isZero(expired_date) ? '' : `（${months}个月）`;
  return `${dottedDate(start_date)}-${dottedDate(expired_date)}${length}`;
};

const linesOf = (item: ManageFeeRecord) => [
  `购买时间：${dottedDate(item.created_time)}`,
  `系统有效期：${periodText(item)}`,
  `支付方式：${item.channel_name ?? ''}`,
];

/** Lists the venue's payments for the management system. */
export default observer(function PurchasesPage() {
  const { venue } = currentScope();
  return (
    <SafeView bottomBar={<ValidityCard />}>
      <RefreshView<ManageFeeRecord>
        flex
        // Reload when the subscription's expiry date changes, to show the new payment: the manager is told to
        // check this list if it is unclear whether a payment has succeeded.
        queryKey={[venue, rootStore.stadium.info.expired_date]}
        perpage={purchasesPerPage}
        api={(page) => operationService.getPurchases(venue, page)}
        empty="暂无记录"
        contentStyle={styles.page}
        renderItem={({ item }) => (
          <PurchaseCard title={item.title || '经营管理系统续费'} fen={item.fee ?? 0} lines={linesOf(item)} />
        )}
      />
    </SafeView>
  );
});
