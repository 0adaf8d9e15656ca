/*
 * Fills a `CardFace` with a player's own card, from venue and balance to the period of validity.
 * Whether the card is valid decides the colours, the warning and the ending of the last line
 * together.
 */
import { Row } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { styles } from 'kovan-style/style';
import { CardFace, FaceText, FaceValueItem } from './CardFace';
import { getExpiryTip, getValidityLine, kindOf, type PlayerCard } from './wording';

interface VipCardItemProps {
  item: PlayerCard;
  /** Whether the card is still valid. By default, this depends on its `status`. */
  isValid?: boolean;
  borderRadius?: number;
}

/** The front of a membership card that a player owns. */
export function VipCardItem({ item, borderRadius, ...props }: VipCardItemProps) {
  // An explicit `isValid` wins over `status`. A missing or null `status` counts as 1, so the card
  // is valid, while 0 and '0' make it invalid.
  const { isValid = Number(item.status ?? 1) !== 0 } = props;
  // An expired card gets no warning, because `tip` is then false.
  const tip = isValid && getExpiryTip(item);
  return (
    <CardFace kind={kindOf(item)} isValid={isValid} borderRadius={borderRadius}>
      <Row centerV>
        <FaceText size={28} numberOfLines={1} style={[styles.flex, styles.mr16]}>
          {item.stadium_name}
        </FaceText>
        {item.card_code ? <FaceText size={24}>{`NO.${item.card_code}`}</FaceText> : null}
      </Row>
      <FaceValueItem item={item} money={item.balance} discount={item.discount_rate} />
      {tip ? (
        <Row>
          <Status kind="due">{tip}</Status>
        </Row>
      ) : null}
      <FaceText>{`有效期：${getValidityLine(item)}${isValid ? '' : '（已失效）'}`}</FaceText>
    </CardFace>
  );
}
