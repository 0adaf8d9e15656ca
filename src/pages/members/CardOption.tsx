import { Absolute, Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import { CardHead } from '@/components/cardFace/CardPlate';
import { FoldedMore } from '@/components/cardFace/More';
import { VipCardItem } from '@/components/cardFace/VipCardItem';
import { getRules } from '@/components/cardFace/wording';
import type { MemberCard } from '@/stores/members/vipSettingService';

interface CardOptionProps {
  card: MemberCard;
  chosen: boolean;
  onPress: () => void;
}

const styles = createStyle({
  note: { paddingHorizontal: 36, paddingVertical: 20 },
});

/** A selectable membership card, with rules that fold out. Tapping the rules doesn't select the card. */
export function CardOption({ card, chosen, onPress }: CardOptionProps) {
  const note = card.reason || card.remark;
  return (
    <Column color={chosen ? 'chosen' : 'white'} borderRadius={16} overflow="hidden">
      <Column accessibilityRole="radio" aria-checked={chosen} onPress={onPress}>
        <CardHead name={card.card_name}>
          <Radio enable={chosen} />
        </CardHead>
        <VipCardItem item={card} />
        {note ? (
          <Text size={26} color={card.reason ? 'danger' : 'text2'} style={styles.note}>
            {note}
          </Text>
        ) : null}
      </Column>
      <FoldedMore item={getRules(card)} card={card} />
      {chosen && (
        <Absolute pointerEvents="none" borderRadius={16} bcolor="brand" style={[styles.full, styles.bw4]} />
      )}
    </Column>
  );
}
