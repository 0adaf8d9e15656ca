/*
 * Shows a bought card as a `CardPlate` whose front is a `VipCardItem`, above a row that folds the
 * purchase details in and out. The tap areas are separate: the front calls `onItemPress`, the
 * button beside the name calls `onChangeStatus`, and the product row only toggles the local
 * `isOpen` state.
 */
import { OutlineButton } from 'kovan-component/ActionButton';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { useState } from 'react';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { CardPlate } from './CardPlate';
import { productOf } from './rights';
import { VipCardItem } from './VipCardItem';

interface CardItemSearchProps {
  item: MemberCard;
  statusTxt: string;
  /** The card's index in its list, which `onChangeStatus` and `onItemPress` receive. */
  index?: number;
  /**
   * The button is shown even without this callback, and pressing it then does nothing.
   */
  onChangeStatus?: (item: MemberCard, index?: number) => unknown;
  onItemPress: (item: MemberCard, index?: number) => unknown;
  /**
   * Leaving this out means invalid, even if the card's `status` says otherwise: the front turns
   * grey and the details gain a line with the reason.
   */
  isValid?: boolean;
}

const styles = createStyle({
  product: { minHeight: 88, paddingHorizontal: 36 },
  details: { gap: 12, paddingHorizontal: 36, paddingBottom: 28 },
});

/** A membership card that a player bought, with the product, price and time of the purchase. */
export function CardItemSearch({ item, index, isValid = false, ...props }: CardItemSearchProps) {
  const [isOpen, setOpen] = useState(true);
  // These lines also serve as React keys below, so they have to differ from each other. Their
  // labels ensure that, even if two values are equal.
  const details = [
    `购买价格： ¥${toYuanWithFen(item.sale_price)}`,
    `购买时间： ${formatTime('YYYY.MM.DD HH:mm', item.recharge_time)}`,
    ...(isValid ? [] : [`失效原因： ${item.expired_reason || '暂无'}`]),
  ];
  return (
    <CardPlate
      name={item.card_name}
      actions={
        <OutlineButton small onPress={() => props.onChangeStatus?.(item, index)}>
          {props.statusTxt}
        </OutlineButton>
      }
      face={<VipCardItem item={item} isValid={isValid} />}
      onPress={() => props.onItemPress(item, index)}
    >
      <Row centerV aria-expanded={isOpen} style={styles.product} onPress={() => setOpen(!isOpen)}>
        <Text size={28} color="black" style={styles.flex}>
          产品信息： {productOf(item)}
        </Text>
        <Icons name={isOpen ? 'arrow_up' : 'arrow_down'} size={26} color="hint" />
      </Row>
      {isOpen && (
        <Column style={styles.details}>
          {details.map((line) => (
            <Text key={line} size={28} color="text2">
              {line}
            </Text>
          ))}
        </Column>
      )}
    </CardPlate>
  );
}
