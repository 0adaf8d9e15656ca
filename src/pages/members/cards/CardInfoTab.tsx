import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { formatTime, isZeroDate } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { More } from '@/components/cardFace/More';
import { getDiscountText, getRules, kindOf, toNumber } from '@/components/cardFace/wording';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';

const styles = createStyle({
  page: { gap: 24, paddingHorizontal: 16, paddingVertical: 24 },
  row: { minHeight: 88, gap: 16, paddingVertical: 16 },
  value: { flex: 1, textAlign: 'right' },
});

function discountTitle(card: MemberCard): string {
  const rules = getRules(card);
  if (kindOf(card) !== cardKinds.memberPrices || !Object.keys(rules).length)
    return getDiscountText(card.discount_rate ?? 100);
  return toNumber(rules.discount_mode) ? '会员折扣' : '会员价';
}

function purchaseRows(card: MemberCard): [label: string, value: string][] {
  const purchaseTime = isZeroDate(card.recharge_time) ? card.created_time : card.recharge_time;
  return [
    ['购买单号', card.payment_id ? `ID${String(card.payment_id).padStart(8, '0')}` : '-'],
    ['产品详情', `面值¥${toYuanWithFen(card.face_value)}+订场${discountTitle(card)}`],
    ['购买时间', formatTime('YYYY.MM.DD HH:mm', purchaseTime) || '-'],
    ['支付金额', `¥${toYuanWithFen(card.sale_price)}（${card.channel_name || '元'}）`],
  ];
}

/** How a card was bought, and its rules. */
export const CardInfoTab = observer(({ card }: { card: MemberCard }) => {
  const { billCustom, stadiumVipSetting } = rootStore;
  const rules = getRules(card);
  const disable_time_list = stadiumVipSetting.getDisableBusinessTimeArr(rules);
  // Cards bought at the counter have no order to open.
  const openOrder = card.payment_id
    ? () => ignoreFailure(billCustom.billDetail(card.payment_id, { is_old: 1 })())
    : undefined;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Column color="white" borderRadius={16} style={styles.plr36} onPress={openOrder}>
        {purchaseRows(card).map(([label, value], index) => (
          <Column key={label}>
            {index > 0 && <Column height={2} color="rule" />}
            <Row centerV style={styles.row}>
              <Text size={28} color="text2">
                {label}
              </Text>
              <Text size={28} color="black" style={styles.value}>
                {value}
              </Text>
              {index === 0 && openOrder && <Icons name="arrow_right" size={28} color="hint" />}
            </Row>
          </Column>
        ))}
      </Column>
      <Column color="white" borderRadius={16}>
        <More item={rules} card={{ ...card, disable_time_list }} />
      </Column>
    </ScrollView>
  );
});
