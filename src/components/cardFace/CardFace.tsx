import { Image } from 'kovan-component/image';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { validityOf } from '@/stores/members/CardChoice';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';
import { kindOf, type Piece, worthOf } from './worth';

const brown = '#3A322A';
const stripes = require('@/assets/cards/stripes.webp');

/** Colour and pattern tell the kinds apart. */
const faces: Record<number, [fill: string, pattern: number]> = {
  [cardKinds.stored]: [brown, require('@/assets/cards/coins.webp')],
  [cardKinds.discount]: ['#7A2418', stripes],
  [cardKinds.storedDiscount]: [brown, stripes],
  [cardKinds.season]: ['#0F4A3A', require('@/assets/cards/court-lines.webp')],
  [cardKinds.memberPrices]: [brown, stripes],
};

const styles = createStyle({
  face: { minHeight: 280, paddingTop: 28, paddingBottom: 26, paddingHorizontal: 36 },
  pattern: { position: 'absolute', right: 0, bottom: 0 },
  worth: { alignItems: 'baseline', columnGap: 12 },
  number: { opacity: 0.8, marginLeft: 16 },
  validity: { opacity: 0.85 },
});

function Worth({ pieces, color }: { pieces: Piece[]; color: string }) {
  const isCrowded = pieces.length > 4;
  const looks = {
    figure: { size: isCrowded ? 56 : 68, lineHeight: 76, family: 'DINAlternate-Bold' },
    headline: { size: 48, lineHeight: 76, bold: true },
    note: { size: 24 },
  };
  return (
    <Row wrap style={styles.worth}>
      {pieces.map(([text, look], index) => (
        <Text key={index} size={30} color={color} {...(look && looks[look])}>
          {text}
        </Text>
      ))}
    </Row>
  );
}

/** A membership card that somebody holds, as wide as its place; grey when it is no longer valid. */
export function CardFace({ card, borderRadius = 16 }: { card: MemberCard; borderRadius?: number }) {
  const [fill, pattern] = faces[kindOf(card)] ?? faces[cardKinds.stored];
  const isValid = Number(card.status ?? 1) !== 0;
  const color = isValid ? '#FFDD94' : 'underline';
  const validity = validityOf({ ...card, created_time: card.recharge_time || card.created_time }, ' — ');
  return (
    <Column
      color={isValid ? fill : 'lineDark'}
      borderRadius={borderRadius}
      overflow="hidden"
      style={[styles.face, styles.between]}
    >
      <Image
        aria-hidden
        source={pattern}
        width={340}
        height={280}
        tintColor={isValid ? undefined : '#fff'}
        style={styles.pattern}
      />
      <Row centerV>
        <Text size={28} color={color} numberOfLines={1} style={styles.flex}>
          {card.stadium_name}
        </Text>
        {card.card_code ? (
          <Text size={24} color={color} style={styles.number}>
            NO.{card.card_code}
          </Text>
        ) : null}
      </Row>
      <Worth pieces={worthOf(card)} color={color} />
      <Text size={25} color={color} style={styles.validity}>
        有效期：{validity || '永久有效'}
        {isValid ? '' : '（已失效）'}
      </Text>
    </Column>
  );
}
