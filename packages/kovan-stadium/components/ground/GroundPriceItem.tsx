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

export interface GroundItemProps<G extends Ground> {
  isSelect?: (ground: G) => boolean;
  /**
   * Whether the court can't be chosen now. Taps still call `onAdd` and `onRemove`, so that the caller can say
   * why, and can remove a court that was chosen earlier.
   */
  isDisable?: (ground: G, isSelected: boolean) => boolean;
  /** Returns the price in yuan. Defaults to the court's own `price`. */
  getPrice?: (ground: G) => number | string;
  /** Returns what to show instead of the name and price. */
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

function Item<G extends Ground>({ info, ...itemProps }: { info: G } & GroundItemProps<G>) {
  const isSelected = itemProps.isSelect?.(info) ?? false;
  const isDisabled = itemProps.isDisable?.(info, isSelected) ?? false;
  const price = itemProps.getPrice ? itemProps.getPrice(info) : info.price;
  const isChosen = isSelected && !isDisabled;
  const customLabel = itemProps.renderPrice?.(info);
  const textColor = isDisabled ? 'text2' : 'black';
  return (
    <Center
      {...groundSize}
      borderRadius={16}
      color={isDisabled ? 'bg' : isChosen ? 'chosen' : 'white'}
      bcolor={isDisabled ? 'bg' : isChosen ? 'brand' : 'underline'}
      style={isChosen ? styles.chosen : styles.plain}
      accessibilityRole="checkbox"
      accessibilityLabel={customLabel ? undefined : `${info.name} ¥${price}${isDisabled ? ' 不可选' : ''}`}
      aria-checked={isSelected}
      onPress={() => (isSelected ? itemProps.onRemove : itemProps.onAdd)?.(info)}
    >
      {customLabel ?? (
        <>
          <Text center size={28} bold={isChosen} color={textColor} numberOfLines={3}>
            {info.name}
          </Text>
          <Text
            size={28}
            bold={!isDisabled}
            color={textColor}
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
 * A court with its price. Tapping it selects or deselects it. It is an observer itself, because its callbacks
 * read from stores.
 */
export const GroundPriceItem = observer(Item) as typeof Item;
