import { Absolute, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import { CardFace } from '@/components/cardFace/CardFace';
import type { MemberCard } from '@/stores/members/vipSettingService';

interface CardOptionProps {
  card: MemberCard;
  chosen: boolean;
  onPress: () => void;
}

const styles = createStyle({
  head: { minHeight: 88, paddingHorizontal: 36, paddingVertical: 12 },
  note: { paddingHorizontal: 36, paddingVertical: 20 },
});

/** A card to choose, under its name; all of it takes the tap. */
export function CardOption({ card, chosen, onPress }: CardOptionProps) {
  const note = card.reason || card.remark;
  return (
    <Column
      color={chosen ? 'chosen' : 'white'}
      borderRadius={16}
      overflow="hidden"
      accessibilityRole="radio"
      aria-checked={chosen}
      onPress={onPress}
    >
      <Row centerV style={styles.head}>
        <Text bold size={32} color="black" numberOfLines={2} style={[styles.flex, styles.mr16]}>
          {card.card_name || '会员卡'}
        </Text>
        <Radio enable={chosen} />
      </Row>
      <CardFace card={card} borderRadius={0} />
      {note ? (
        <Text size={26} color={card.reason ? 'danger' : 'text2'} style={styles.note}>
          {note}
        </Text>
      ) : null}
      {chosen && (
        <Absolute pointerEvents="none" borderRadius={16} bcolor="brand" style={[styles.full, styles.bw4]} />
      )}
    </Column>
  );
}
