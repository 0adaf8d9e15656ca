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

const styles = createStyle({
  court: { borderWidth: 1, overflow: 'hidden' },
  badge: { left: 0, top: 0, borderBottomRightRadius: 16 },
});

function Item<G extends Ground>({ info, ...look }: { info: G } & GroundLook<G>) {
  const isSelected = look.isSelect?.(info) ?? false;
  const isDisabled = look.isDisable?.(info, isSelected) ?? false;
  const price = look.getPrice ? look.getPrice(info) : info.price;
  const isChosen = isSelected && !isDisabled;
  const ink = isDisabled ? '#BBBBBB' : 'black';
  return (
    <Center
      width={146}
      height={198}
      borderRadius={16}
      color={isDisabled ? 'bg' : isChosen ? '#FFF6DC' : 'white'}
      bcolor={isChosen ? 'brand' : 'underline'}
      style={styles.court}
      accessibilityRole="checkbox"
      accessibilityLabel={`${info.name} ¥${price}${isDisabled ? ' 不可选' : ''}`}
      aria-checked={isSelected}
      onPress={() => (isSelected ? look.onRemove : look.onAdd)?.(info)}
    >
      {look.renderPrice?.(info) ?? (
        <>
          <Text size={28} color={ink} numberOfLines={1}>
            {info.name}
          </Text>
          <Text size={28} bold color={ink} numberOfLines={1} adjustsFontSizeToFit style={styles.mt16}>
            ¥{price}
          </Text>
        </>
      )}
      {isChosen && (
        <Positioned center width={44} height={44} color="brand" style={styles.badge}>
          <Icons name="check" size={32} color="black" />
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
