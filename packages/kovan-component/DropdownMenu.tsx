import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import { type ComponentType, Fragment, type ReactElement, type ReactNode, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Box, Button } from './Box';
import { Popup } from './Popup';
import { measure, type Place, within } from './place';
import { Text } from './text';

interface DropdownMenuProps<Item> {
  menuList: readonly Item[];
  /** Where it opens; it holds no button of its own. */
  children: ReactElement;
  onPress?: (item: Item) => unknown;
  containerStyle?: StyleProp<ViewStyle>;
  /** The field that names an item, unless it is a text itself. */
  label?: string;
  /** The name of the chosen one. */
  content?: string | number;
  /** Between the children and the list. */
  paddingWidth?: number;
  /** Draws an item in the place of its name. */
  privateMenuItem?: (item: Item, index: number, isChosen: boolean) => ReactNode;
  /** Of the list, over what its place gives it. */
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

/** Below its anchor, or above one that lies in the lower half. */
export function placeBeside(anchor: Place, screen: Pick<Place, 'width' | 'height'>, gap = 0): ViewStyle {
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
  const [place, setPlace] = useState<ViewStyle>();

  async function settle(size: Pick<Place, 'width' | 'height'>) {
    const [frame, found] = await Promise.all([measure(screen.current), measure(anchor)]);
    setPlace(placeBeside(within(frame, size.width)(found), size, getSize(props.paddingWidth ?? 0)));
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
      onLayout={({ nativeEvent }) => settle(nativeEvent.layout)}
    >
      {place && (
        <Box
          role="radiogroup"
          color="white"
          borderRadius={16}
          overflow="hidden"
          style={[styles.menu, place, props.modalStyle]}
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

/** A tap on what it holds opens a list beside it, to choose one of several. */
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
