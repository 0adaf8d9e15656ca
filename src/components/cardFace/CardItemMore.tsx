import { OutlineButton } from 'kovan-component/ActionButton';
import type { ReactNode } from 'react';
import { CardPlate, type CardPlateProps } from './CardPlate';
import { FoldedMore } from './More';
import { SaleCardFace } from './SaleCardFace';
import { VipCardItem } from './VipCardItem';
import { type CardRules, kindOf, type PlayerCard, toNumber } from './wording';

interface CardItemMoreProps<Kind> extends Pick<CardPlateProps, 'style'> {
  /** The card's rules: for a card on sale, its own record; for a player's card, the result of `getRules`. */
  item: Kind;
  card?: PlayerCard;
  /** Text of the button beside the name. */
  statusTxt?: string;
  /** The card's index in its list, which `onChangeStatus` and `onItemPress` receive. */
  index?: number;
  onChangeStatus?: (item: Kind, index?: number) => unknown;
  onItemPress?: (item: Kind, index?: number) => unknown;
  /**
   * If true, shows the card as it is offered for sale, with its price. Otherwise, shows it as a player's
   * card.
   */
  isSale?: boolean;
  sealText?: string;
  isValid?: boolean;
  isClientB?: boolean;
  /** Adds a button below the card that expands the card's rules. */
  bottomType?: 'more';
  /** Renders other content in place of the rules. */
  renderBottomView?: () => ReactNode;
}

/**
 * A membership card, with its name above it and its rules below. The rules are collapsed until the user opens
 * them.
 */
export function CardItemMore<Kind extends CardRules>(props: CardItemMoreProps<Kind>) {
  const { item, index, card, statusTxt, onItemPress, isClientB, sealText, isValid = true } = props;
  const face = props.isSale ? (
    <SaleCardFace item={{ ...card, ...item }} isClientB={isClientB} sealText={sealText} />
  ) : (
    <VipCardItem
      item={card ?? { card_type: kindOf(item), discount_rate: toNumber(item.discount) }}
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
