import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { dottedDate } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { PurchaseCard } from '@/components/list/PurchaseCard';
import { type MaterialRecord, promotionService, recordPageSize } from '@/stores/promotion/promotionService';

const linesOf = ({ created_at, products }: MaterialRecord) => [
  `定制时间：${dottedDate(created_at)}`,
  `物料信息：${(products ?? []).map(({ product_name = '', amount = 0, unit = '' }) => `${product_name}*${amount}${unit}`).join('、')}`,
  '支付方式：微信支付',
];

/** The materials that the venue has ordered. */
export default observer(function RecordsPage() {
  const { venue } = currentScope();
  return (
    <SafeView>
      <RefreshView<MaterialRecord>
        flex
        queryKey={venue}
        perpage={recordPageSize}
        api={(page) => promotionService.getRecords(venue, page)}
        empty="暂无资料"
        contentStyle={styles.ptb16}
        renderItem={({ item }) => (
          <PurchaseCard
            title="场馆物料订制"
            fen={Number(item.money)}
            lines={linesOf(item)}
            onPress={() => rootStore.nav.navigate('StadiumPublicityRecordDetail', { info: item })}
          />
        )}
      />
    </SafeView>
  );
});
