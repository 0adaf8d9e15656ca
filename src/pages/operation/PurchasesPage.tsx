import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { dayText, isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { PurchaseCard } from '@/components/list/PurchaseCard';
import { type ManageFeeRecord, operationService, purchasesOfPage } from '@/stores/operation/operationService';
import { ValidityCard } from './ValidityCard';

const styles = createStyle({
  page: { paddingTop: 16, paddingBottom: 24 },
});

/** "系统有效期：2026.01.15-2026.04.14（2个月）": whole months only. */
const spanOf = ({ start_date, expired_date }: ManageFeeRecord) => {
  const months = dayjs(expired_date).diff(start_date, 'month');
  const length = isZero(start_date) || isZero(expired_date) ? '' : `（${months}个月）`;
  return `${dayText(start_date)}-${dayText(expired_date)}${length}`;
};

const linesOf = (item: ManageFeeRecord) => [
  `购买时间：${dayText(item.created_time)}`,
  `系统有效期：${spanOf(item)}`,
  `支付方式：${item.channel_name ?? ''}`,
];

/** What the venue has paid for the operation system. */
export default observer(function PurchasesPage() {
  const { venue } = currentScope();
  return (
    <SafeView bottomBar={<ValidityCard />}>
      <RefreshView<ManageFeeRecord>
        flex
        // After a payment whose answer was lost the manager is told to look here.
        question={[venue, rootStore.stadium.info.expired_date]}
        perpage={purchasesOfPage}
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
