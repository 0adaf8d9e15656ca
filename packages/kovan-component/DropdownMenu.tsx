import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import { type ComponentType, Fragment, type ReactElement, type ReactNode, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Box, Button } from './Box';
import { Popup } from './Popup';
import { measure, type Rect, relativeTo } from './rect';
import { Text } from './text';

interface DropdownMenuProps<Item> {
  menuList: readonly Item[];
  /** What the user taps to open the menu. It must not contain a button. */
  children: ReactElement;
  onPress?: (item: Item) => unknown;
  containerStyle?: StyleProp<ViewStyle>;
  /** Field that contains an item's name, by default `name`. Not used if the items are strings. */
  label?: string;
  /** Name of the selected item. */
  content?: string | number;
  /** Gap between the children and the list. */
  paddingWidth?: number;
  /** Renders an item, instead of showing its name. */
  privateMenuItem?: (item: Item, index: number, isChosen: boolean) => ReactNode;
  /** Style of the list. Overrides its computed position. */
  modalStyle?: StyleProp<ViewStyle>;
  activeMenuStyle?: StyleProp<ViewStyle>;
  unActiveMenuStyle?: StyleProp<ViewStyle>;
  activeMenuTextStyle?: StyleProp<TextStyle>;
  unActiveMenuTextStyle?: StyleProp<TextStyle>;
  ItemSeparatorComponent?: ComponentType;
}

const styles = createStyle({
  menu: { position: 'absolute' },
  item: { minHeight: 96, paddingHorizontal: 32, gap: 32 },
  name: { flexShrink: 1 },
});

const Line = () => <Box height={2} color="underline" />;

/**
 * Returns the position of a list: below its anchor, or above it if the anchor is in the lower half of the
 * screen.
 */
export function placeBeside(anchor: Rect, screen: Pick<Rect, 'width' | 'height'>, gap = 0): ViewStyle {
  const edge = getSize(20);
  const left = Math.max(anchor.left, edge);
  return {
    ...(anchor.top > screen.height / 2
      ? { bottom: screen.height - anchor.top + gap }
      : { top: anchor.top + anchor.height + gap }),
    left,
    maxWidth: screen.width - left - edge,
    maxHeight: screen.height * 0.4,
  };
}

interface MenuProps<Item> extends DropdownMenuProps<Item> {
  anchor: View | null;
  onClose: () => void;
}

function Menu<Item>({ anchor, menuList, onPress, onClose, ...props }: MenuProps<Item>) {
  const { label = 'name', content = '', ItemSeparatorComponent: Separator = Line } = props;
  const screen = useRef<View>(null);
  const [position, setPosition] = useState<ViewStyle>();

  async function updatePosition(size: Pick<Rect, 'width' | 'height'>) {
    const [screenRect, anchorRect] = await Promise.all([measure(screen.current), measure(anchor)]);
    setPosition(
      placeBeside(relativeTo(screenRect, size.width)(anchorRect), size, getSize(props.paddingWidth ?? 0)),
    );
  }
  const nameOf = (item: Item) => String((item as Record<string, unknown>)[label] || item);
  const choose = (item: Item) => {
    onPress?.(item);
    onClose();
  };

  return (
    <View
      ref={screen}
      collapsable={false}
      style={StyleSheet.absoluteFill}
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => updatePosition(nativeEvent.layout)}
    >
      {position && (
        <Box
          role="radiogroup"
          color="white"
          borderRadius={16}
          overflow="hidden"
          style={[styles.menu, position, props.modalStyle]}
        >
          <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
            {menuList.map((item, index) => {
              const name = nameOf(item);
              const isChosen = name === String(content);
              return (
                <Fragment key={index}>
                  {index > 0 && <Separator />}
                  <Button
                    row
                    centerV
                    spread
                    accessibilityRole="radio"
                    aria-checked={isChosen}
                    style={[styles.item, isChosen ? props.activeMenuStyle : props.unActiveMenuStyle]}
                    onPress={() => choose(item)}
                  >
                    {props.privateMenuItem?.(item, index, isChosen) ?? (
                      <>
                        <Text
                          size={32}
                          bold={isChosen}
                          color={isChosen ? 'brandText' : 'black'}
                          style={[
                            styles.name,
                            isChosen ? props.activeMenuTextStyle : props.unActiveMenuTextStyle,
                          ]}
                        >
                          {name}
                        </Text>
                        {isChosen && <Icons name="check" size={40} color="brandText" />}
                      </>
                    )}
                  </Button>
                </Fragment>
              );
            })}
          </ScrollView>
        </Box>
      )}
    </View>
  );
}

/** When its children are tapped, opens a list beside them, from which the user can choose an item. */
export function DropdownMenu<Item>(props: DropdownMenuProps<Item>) {
  const anchor = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <Button
        innerRef={anchor}
        aria-expanded={isOpen}
        style={props.containerStyle}
        onPress={() => setOpen(props.menuList.length > 0)}
      >
        {props.children}
      </Button>
      <Popup visible={isOpen} label="请选择" dialogAnimation="fade" onCancel={close} onOutside={close}>
        <Menu {...props} anchor={anchor.current} onClose={close} />
      </Popup>
    </>
  );
}
