import { Icon } from 'kovan-icon/Icon';
import { Icons } from 'kovan-icon/Icons';
import { createStyle, styles } from 'kovan-style/style';
import { isValidElement, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Box, Button, type ButtonProps } from './Box';
import { figureRows } from './figureRows';
import { Column, Flex, Row } from './layout';
import { usePalette } from './palette';
import { isButton } from './press';
import { Text } from './text';
import { Radio } from './toggles';

export interface ItemProps extends Omit<ButtonProps, 'style' | 'left' | 'children'> {
  label?: ReactNode;
  /** If `label` is an element, renders it as is, without wrapping it in a `Text`. */
  labelCustom?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  /** Name of an `Icon`, or an element. */
  icon?: string | ReactElement;
  iconStyle?: StyleProp<ViewStyle>;
  /** URL of an image to show instead of the icon. */
  iconUri?: string;
  value?: ReactNode;
  showNext?: boolean;
  /** Replaces the arrow. */
  next?: ReactNode;
  /** Shows `next` at the start of the row, before the icon, instead of at its end. */
  left?: boolean;
  /** Makes the arrow white, for a dark background that the row can't detect. */
  black?: boolean;
  /** A line of text below the row. */
  desc?: ReactNode;
  divide?: boolean;
  divideUp?: boolean;
  divideStyle?: StyleProp<ViewStyle>;
  /** Style of the row's main line, without `desc` and the dividers. */
  style?: StyleProp<ViewStyle>;
  leftStyle?: StyleProp<ViewStyle>;
  styleWrap?: StyleProp<ViewStyle>;
}

export interface RadioProps extends ItemProps {
  checked?: boolean;
}

const Divider = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Column height={2} color={usePalette().line} style={[styles.mlr32, style]} />
);

const sheet = createStyle({
  line: { height: 104, maxWidth: '100%', paddingHorizontal: 32, paddingVertical: 8 },
  high: { height: 144 },
  shrinking: { flexShrink: 1, paddingVertical: 12 },
  valueSide: { flexShrink: 1, maxWidth: '70%', marginLeft: 16 },
  desc: { paddingHorizontal: 32, paddingBottom: 24 },
});

/** Replaces `height` with `minHeight`, so that the row grows if its text wraps. */
function withMinHeight(style: StyleProp<ViewStyle>) {
  const { height, ...others } = StyleSheet.flatten(style);
  return { minHeight: height, ...others };
}

/**
 * The base of all list rows: a line with a label, a value and an arrow. It can be pressed if it has an
 * `onPress` or a route to open. If it has both, it only opens the route.
 */
export function BaseItem({
  label,
  labelCustom,
  labelStyle,
  icon,
  iconStyle,
  iconUri,
  value,
  showNext,
  next,
  left,
  black,
  desc,
  divide,
  divideUp,
  divideStyle,
  style,
  leftStyle,
  styleWrap,
  full,
  onPress,
  ...button
}: ItemProps) {
  const opens = Boolean(button.navigation && button.to);
  const isPressable = isButton({ ...button, onPress });
  const Frame = isPressable ? Button : Box;
  const palette = usePalette(button.color);
  return (
    <Frame {...button} onPress={opens ? undefined : onPress} style={styleWrap}>
      {divideUp && <Divider />}
      <Row width={full ? '100%' : 686} centerV style={withMinHeight([sheet.line, style])}>
        <Flex row centerV style={leftStyle}>
          {left && next ? <Column style={styles.mr16}>{next}</Column> : null}
          {typeof icon === 'string' ? (
            <Icon name={icon} uri={iconUri} style={[styles.mr32, iconStyle]} />
          ) : icon ? (
            <Column style={[styles.mr32, iconStyle]}>{icon}</Column>
          ) : null}
          {labelCustom && isValidElement(label) ? (
            label
          ) : (
            <Text size={32} color={palette.text} style={[sheet.shrinking, labelStyle]}>
              {label}
            </Text>
          )}
        </Flex>
        <Row centerV style={sheet.valueSide}>
          {isValidElement(value) ? (
            value
          ) : value ? (
            <Text right size={32} color={palette.text2} style={sheet.shrinking}>
              {value}
            </Text>
          ) : null}
          {showNext && !left ? (
            next ? (
              <Column style={styles.ml16}>{next}</Column>
            ) : (
              <Icons name="arrow_right" size={28} color={black ? 'white' : 'hint'} style={styles.ml16} />
            )
          ) : null}
        </Row>
      </Row>
      {desc ? (
        <Text size={26} lineHeight={38} color={palette.text2} style={sheet.desc}>
          {desc}
        </Text>
      ) : null}
      {divide && <Divider style={divideStyle} />}
    </Frame>
  );
}

/** A row with an arrow, 686 design units wide to fit into a card. */
export const Item = ({ showNext = true, ...props }: ItemProps) => <BaseItem {...props} showNext={showNext} />;

/** An `Item` without an arrow. */
export const ItemPure = (props: ItemProps) => <BaseItem {...props} showNext={false} />;

/** An `Item` as wide as its container. Most screens use this one, for example in a `Group`. */
export const CustomItem = (props: ItemProps) => <Item full {...props} />;

/** A taller row, for a person's profile picture. */
export const ItemProfile = (props: ItemProps) => <BaseItem {...props} style={sheet.high} />;

/** A row with a radio button, for one of several options. */
export const ItemRadio = ({ checked, ...props }: RadioProps) => (
  <BaseItem
    accessibilityRole="radio"
    aria-checked={Boolean(checked)}
    {...props}
    showNext
    next={<Radio enable={checked} />}
  />
);

/** `ItemPlus` shows a title and a large value. `CustomItemPlus` is a plain row without an arrow. */
export const { Item: ItemPlus, CustomItem: CustomItemPlus } = figureRows(Item);

/** Like `ItemPlus` and `CustomItemPlus`, but in the font for numbers. */
export const statRows = figureRows(Item, 'DINAlternate-Bold');
