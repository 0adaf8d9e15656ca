import { OutlineButton } from 'kovan-component/ActionButton';
import type { ReactNode } from 'react';
import { CardPlate, type CardPlateProps } from './CardPlate';
import { FoldedMore } from './More';
import { SaleCardFace } from './SaleCardFace';
import { VipCardItem } from './VipCardItem';
import { type CardRules, type HeldCard, kindOf, numberOf } from './wording';

interface CardItemMoreProps<Kind> extends Pick<CardPlateProps, 'style'> {
  /** The kind of card; of a held one, its `getRules`. */
  item: Kind;
  card?: HeldCard;
  /** The text of the button beside the name. */
  statusTxt?: string;
  /** Its place in a list, for the two functions. */
  index?: number;
  onChangeStatus?: (item: Kind, index?: number) => unknown;
  onItemPress?: (item: Kind, index?: number) => unknown;
  /** Shows the card as it is offered, not as it is held. */
  isSale?: boolean;
  sealText?: string;
  isValid?: boolean;
  isClientB?: boolean;
  /** Offers the card's rules under its face. */
  bottomType?: 'more';
  /** In place of the rules. */
  renderBottomView?: () => ReactNode;
}

/** A card under its name, with its rules to unfold. */
export function CardItemMore<Kind extends CardRules>(props: CardItemMoreProps<Kind>) {
  const { item, index, card, statusTxt, onItemPress, isClientB, sealText, isValid = true } = props;
  const face = props.isSale ? (
    <SaleCardFace item={{ ...card, ...item }} isClientB={isClientB} sealText={sealText} />
  ) : (
    <VipCardItem
      item={card ?? { card_type: kindOf(item), discount_rate: numberOf(item.discount) }}
      isValid={isValid}
    />
  );
  const status = statusTxt ? (
    <OutlineButton small onPress={() => props.onChangeStatus?.(item, index)}>
      {statusTxt}
    </OutlineButton>
  ) : null;
  return (
    <CardPlate
      name={item.card_name || card?.card_name}
      actions={status}
      face={face}
      onPress={onItemPress && (() => onItemPress(item, index))}
      style={props.style}
    >
      {props.renderBottomView
        ? props.renderBottomView()
        : props.bottomType && <FoldedMore item={item} card={card} isClientB={isClientB} />}
    </CardPlate>
  );
}
