/*
 * Fills a `CardFace` with the card's value, its price and how long it will be valid. The value
 * line gets `face_value` under the label 面值, where a player's card shows its balance.
 */
import { toYuanWithFen } from 'kovan-util/money';
import { CardFace, FaceText, FaceValueItem } from './CardFace';
import type { CardValue } from './value';
import { getCardDesc, getExpiredMonth, kindOf, toNumber } from './wording';

interface SaleCardFaceProps extends Pick<CardValue, 'item' | 'isClientB'> {
  sealText?: string;
}

/** The front of a membership card as it is offered for sale, with its price. */
export function SaleCardFace({ item, isClientB, sealText }: SaleCardFaceProps) {
  const price = `¥${toYuanWithFen(item.sale_price)}`;
  // With a positive `usable_count`, such as '3', the last line consists of the validity alone.
  // Otherwise the card's description follows it.
  const rights = toNumber(item.usable_count) > 0 ? '' : getCardDesc(item.card_type, ' | ', item);
  return (
    <CardFace kind={kindOf(item)} minHeight={240} sealText={sealText}>
      <FaceValueItem
        item={item}
        isClientB={isClientB}
        money={item.face_value}
        moneyTxt="面值"
        discount={item.discount}
      />
      {isClientB ? (
        <FaceText size={28}>{`售价 ${price}`}</FaceText>
      ) : (
        <FaceText bold size={36}>
          {`仅售 ${price}`}
        </FaceText>
      )}
      <FaceText>{getExpiredMonth(item) + rights}</FaceText>
    </CardFace>
  );
}
