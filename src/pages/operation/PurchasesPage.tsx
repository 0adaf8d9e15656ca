import { Card, Column, Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { Price } from '@/components/Amount';
import { type ManageFeeRecord, operationService, purchasesOfPage } from '@/stores/operation/operationService';
import { ValidityCard } from './ValidityCard';

const styles = createStyle({
  page: { paddingTop: 16, paddingBottom: 24 },
  card: { marginBottom: 16, paddingHorizontal: 32, paddingTop: 24, paddingBottom: 20 },
  title: { gap: 16, paddingBottom: 20 },
  lines: { paddingTop: 16 },
});

const dayOf = (time: string) => dayjs(time).format('YYYY.MM.DD');

/** "系统有效期：2026.01.15-2026.04.14（2个月）": whole months only. */
const spanOf = ({ start_date, expired_date }: ManageFeeRecord) =>
  `${dayOf(start_date)}-${dayOf(expired_date)}（${dayjs(expired_date).diff(start_date, 'month')}个月）`;

const Purchase = ({ item }: { item: ManageFeeRecord }) => (
  <Card color="white" style={styles.card}>
    <Row centerV spread style={styles.title}>
      <Text bold size={32} lineHeight={46} color="black" style={styles.flex}>
        {item.title || '经营管理系统续费'}
      </Text>
      <Price fen={item.fee} />
    </Row>
    <Column height={2} color="underline" />
    <Column style={styles.lines}>
      {[
        `购买时间：${dayOf(item.created_time)}`,
        `系统有效期：${spanOf(item)}`,
        `支付方式：${item.channel_name}`,
      ].map((line) => (
        <Text key={line} size={28} lineHeight={48} color="text2">
          {line}
        </Text>
      ))}
    </Column>
  </Card>
);

/** What the venue has paid for the operation system. */
export default observer(function PurchasesPage() {
  const { venue } = currentScope();
  return (
    <SafeView bottomBar={<ValidityCard />}>
      <RefreshView<ManageFeeRecord>
        flex
        question={venue}
        perpage={purchasesOfPage}
        api={(page) => operationService.getPurchases(venue, page)}
        empty="暂无记录"
        contentStyle={styles.page}
        renderItem={({ item }) => <Purchase item={item} />}
      />
    </SafeView>
  );
});
