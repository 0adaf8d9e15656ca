import { Image } from 'kovan-component/image';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { urlConstants } from 'kovan-util/urls';
import { CardItemMore } from '@/components/cardFace/CardItemMore';
import { getRules, type PlayerCard } from '@/components/cardFace/wording';
import type { ApiRowItem, BillDetailSection } from '@/stores/orders/detailTypes';

const styles = createStyle({
  row: { gap: 24, paddingVertical: 8 },
  line: { gap: 24, alignItems: 'baseline' },
});

/** Returns the membership card that was sold, or `undefined` if the section isn't about a card sale. */
export function boughtCardOf(section: BillDetailSection): PlayerCard | undefined {
  const data = section.class === 'product' ? section.items?.[0]?.click?.param?.data : undefined;
  return data?.id ? data : undefined;
}

export function BoughtCard({ card }: { card: PlayerCard }) {
  const rules = getRules(card);
  const disable_time_list = rootStore.stadiumVipSetting.getDisableBusinessTimeArr(rules);
  return (
    <CardItemMore
      isSale
      isClientB
      bottomType="more"
      item={rules}
      card={{ ...card, disable_time_list }}
      style={styles.mlr16}
    />
  );
}

export const ProductRow = ({ row: { icon, name, value, desc } }: { row: ApiRowItem }) => (
  <Row centerV style={styles.row}>
    {icon ? (
      <Image size={120} borderRadius={12} color="bg" source={{ uri: `${urlConstants.DATA}/${icon}` }} />
    ) : null}
    <Column flex>
      <Row style={styles.line}>
        <Text bold size={32} color="black" numberOfLines={2} style={styles.flex}>
          {name}
        </Text>
        <Text bold size={32} color="black">
          {value}
        </Text>
      </Row>
      {desc ? (
        <Text size={28} color="text2" style={styles.mt8}>
          {desc}
        </Text>
      ) : null}
    </Column>
  </Row>
);
