import { Image } from 'kovan-component/image';
import { Column, Row } from 'kovan-component/layout';
import { Seal } from 'kovan-component/Seal';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { createContext, type ReactNode, use } from 'react';
import { cardKinds } from '@/stores/members/vipSettingService';
import { type CardValue, type Phrase, valuePhrases } from './value';

const brown = '#3A322A';
const stripes = require('@/assets/cards/stripes.webp');

/** Background colour and pattern of each kind of membership card. */
const faces: Record<number, [fill: string, pattern: number]> = {
  [cardKinds.stored]: [brown, require('@/assets/cards/coins.webp')],
  [cardKinds.discount]: ['#7A2418', stripes],
  [cardKinds.storedDiscount]: [brown, stripes],
  [cardKinds.season]: ['#0F4A3A', require('@/assets/cards/court-lines.webp')],
  [cardKinds.memberPrices]: [brown, stripes],
};

const gold = '#FFDD94';
const TextColorContext = createContext(gold);

const styles = createStyle({
  face: { flexGrow: 1, gap: 8, paddingTop: 28, paddingBottom: 26, paddingHorizontal: 36 },
  pattern: { position: 'absolute', right: 0, bottom: 0 },
  worth: { alignItems: 'baseline', columnGap: 12 },
  seal: { position: 'absolute', top: 16, right: 20 },
  besideSeal: { paddingRight: 148 },
});

/** Small text on the front of a membership card, in that card's text colour. */
export const FaceText = (props: Parameters<typeof Text>[0]) => (
  <Text size={25} color={use(TextColorContext)} {...props} />
);

function Phrases({ phrases }: { phrases: Phrase[] }) {
  const isCrowded = phrases.length > 4;
  const textStyles = {
    figure: { size: isCrowded ? 56 : 68, lineHeight: 76, family: 'DINAlternate-Bold' },
    headline: { size: 48, lineHeight: 76, bold: true },
    note: { size: 24 },
  };
  return (
    <Row wrap style={styles.worth}>
      {phrases.map(([text, look], index) => (
        <FaceText key={index} size={30} {...(look && textStyles[look])}>
          {text}
        </FaceText>
      ))}
    </Row>
  );
}

/** The large line on the front of a membership card that says what the card is worth. */
export const FaceValueItem = (value: CardValue) => <Phrases phrases={valuePhrases(value)} />;

export interface CardFaceProps {
  /** One of `cardKinds`. */
  kind: number;
  /** If false, the whole card is grey. */
  isValid?: boolean;
  /** Text of the seal in the upper right corner. */
  sealText?: string;
  minHeight?: 240 | 280;
  borderRadius?: number;
  children: ReactNode;
}

const heights = createStyle({ 240: { minHeight: 240 }, 280: { minHeight: 280 } });

/** The front of a membership card. Fills the available width. */
export function CardFace(props: CardFaceProps) {
  const { kind, isValid = true, sealText, minHeight = 280, borderRadius = 0, children } = props;
  const [fill, pattern] = faces[kind] ?? faces[cardKinds.stored];
  return (
    <Column
      color={isValid ? fill : 'lineDark'}
      borderRadius={borderRadius}
      overflow="hidden"
      style={[styles.face, styles.between, heights[minHeight], Boolean(sealText) && styles.besideSeal]}
    >
      <Image
        aria-hidden
        source={pattern}
        width={340}
        height={280}
        tintColor={isValid ? undefined : '#fff'}
        style={styles.pattern}
      />
      <TextColorContext value={isValid ? gold : 'underline'}>{children}</TextColorContext>
      {sealText ? (
        <Column style={styles.seal}>
          <Seal
            text={sealText}
            outerWidth={120}
            innerWidth={102}
            textSize={28}
            outerColor="white50"
            innerColor="white50"
            textColor="underline"
          />
        </Column>
      ) : null}
    </Column>
  );
}
