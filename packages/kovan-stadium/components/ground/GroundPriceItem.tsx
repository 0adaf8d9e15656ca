import { Center, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';

export interface Ground {
  id: number;
  name?: string;
  price?: number | string;
}

export interface GroundLook<G extends Ground> {
  isSelect?: (ground: G) => boolean;
  /** The ground can't be chosen now; taps still arrive. */
  isDisable?: (ground: G, isSelected: boolean) => boolean;
  /** In yuan; the ground's own price without it. */
  getPrice?: (ground: G) => number | string;
  /** Drawn in the place of name and price. */
  renderPrice?: (ground: G) => ReactNode;
  onAdd?: (ground: G) => void;
  onRemove?: (ground: G) => void;
}

export const groundSize = { width: 146, height: 198 };

const styles = createStyle({
  plain: { borderWidth: 2, padding: 2 },
  chosen: { borderWidth: 4, overflow: 'hidden' },
  badge: { left: 0, top: 0, borderBottomRightRadius: 12 },
});

function Item<G extends Ground>({ info, ...look }: { info: G } & GroundLook<G>) {
  const isSelected = look.isSelect?.(info) ?? false;
  const isDisabled = look.isDisable?.(info, isSelected) ?? false;
  const price = look.getPrice ? look.getPrice(info) : info.price;
  const isChosen = isSelected && !isDisabled;
  const ownLabel = look.renderPrice?.(info);
  const ink = isDisabled ? 'text2' : 'black';
  return (
    <Center
      {...groundSize}
      borderRadius={16}
      color={isDisabled ? 'bg' : isChosen ? 'chosen' : 'white'}
      bcolor={isDisabled ? 'bg' : isChosen ? 'brand' : 'underline'}
      style={isChosen ? styles.chosen : styles.plain}
      accessibilityRole="checkbox"
      accessibilityLabel={ownLabel ? undefined : `${info.name} ¥${price}${isDisabled ? ' 不可选' : ''}`}
      aria-checked={isSelected}
      onPress={() => (isSelected ? look.onRemove : look.onAdd)?.(info)}
    >
      {ownLabel ?? (
        <>
          <Text center size={28} bold={isChosen} color={ink} numberOfLines={3}>
            {info.name}
          </Text>
          <Text
            size={28}
            bold={!isDisabled}
            color={ink}
            numberOfLines={1}
            adjustsFontSizeToFit
            style={styles.mt16}
          >
            ¥{price}
          </Text>
        </>
      )}
      {isChosen && (
        <Positioned center width={36} height={32} color="brand" style={styles.badge}>
          <Icons name="check" size={24} color="black" />
        </Positioned>
      )}
    </Center>
  );
}

/**
 * A court with its price; a tap adds it to the choice or takes it out. It asks stores through its functions, so it
 * has to follow them by itself.
 */
export const GroundPriceItem = observer(Item) as typeof Item;
