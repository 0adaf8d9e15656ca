import { Icon } from 'kovan-icon/Icon';
import { Icons } from 'kovan-icon/Icons';
import { createStyle, styles } from 'kovan-style/style';
import { isValidElement, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Box, Button, type ButtonProps } from './Box';
import { figureRows } from './figureRows';
import { useInk } from './ground';
import { Column, Flex, Row } from './layout';
import { isButton } from './press';
import { Text } from './text';
import { Radio } from './toggles';

export interface ItemProps extends Omit<ButtonProps, 'style' | 'left' | 'children'> {
  label?: ReactNode;
  /** Yes: a `label` that is an element stands as it is, not in a text. */
  labelCustom?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  /** The key of an icon, or an element. */
  icon?: string | ReactElement;
  iconStyle?: StyleProp<ViewStyle>;
  /** The address of a picture in the icon's place. */
  iconUri?: string;
  value?: ReactNode;
  showNext?: boolean;
  /** Stands where the arrow would. */
  next?: ReactNode;
  /** Yes: `next` stands before the icon instead. */
  left?: boolean;
  /** White arrow, for a dark ground that the row doesn't know of. */
  black?: boolean;
  /** A line of text below the row. */
  desc?: ReactNode;
  divide?: boolean;
  divideUp?: boolean;
  divideStyle?: StyleProp<ViewStyle>;
  /** Of the row itself. */
  style?: StyleProp<ViewStyle>;
  leftStyle?: StyleProp<ViewStyle>;
  styleWrap?: StyleProp<ViewStyle>;
}

export interface RadioProps extends ItemProps {
  checked?: boolean;
}

const Divider = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Column height={2} color={useInk().line} style={[styles.mlr32, style]} />
);

const sheet = createStyle({
  line: { height: 104, maxWidth: '100%', paddingHorizontal: 32, paddingVertical: 8 },
  high: { height: 144 },
  shrinking: { flexShrink: 1, paddingVertical: 12 },
  valueSide: { flexShrink: 1, maxWidth: '70%', marginLeft: 16 },
  desc: { paddingHorizontal: 32, paddingBottom: 24 },
});

/** A text that needs more lines makes its row higher. */
function growing(style: StyleProp<ViewStyle>) {
  const { height, ...others } = StyleSheet.flatten(style);
  return { minHeight: height, ...others };
}

/** The list row: a pressable line with a label, a value and an arrow. */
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
  const ink = useInk(button.color);
  return (
    <Frame {...button} onPress={opens ? undefined : onPress} style={styleWrap}>
      {divideUp && <Divider />}
      <Row width={full ? '100%' : 686} centerV style={growing([sheet.line, style])}>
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
            <Text size={32} color={ink.text} style={[sheet.shrinking, labelStyle]}>
              {label}
            </Text>
          )}
        </Flex>
        <Row centerV style={sheet.valueSide}>
          {isValidElement(value) ? (
            value
          ) : value ? (
            <Text right size={32} color={ink.text2} style={sheet.shrinking}>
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
        <Text size={26} lineHeight={38} color={ink.text2} style={sheet.desc}>
          {desc}
        </Text>
      ) : null}
      {divide && <Divider style={divideStyle} />}
    </Frame>
  );
}

/** As wide as a card leaves it: 686. */
export const Item = ({ showNext = true, ...props }: ItemProps) => <BaseItem {...props} showNext={showNext} />;

/** Without an arrow. */
export const ItemPure = (props: ItemProps) => <BaseItem {...props} showNext={false} />;

/** As wide as its place: the row of a `Group`, and of most screens. */
export const CustomItem = (props: ItemProps) => <Item full {...props} />;

/** Higher, for a picture of somebody. */
export const ItemProfile = (props: ItemProps) => <BaseItem {...props} style={sheet.high} />;

/** One of several to choose from. */
export const ItemRadio = ({ checked, ...props }: RadioProps) => (
  <BaseItem
    accessibilityRole="radio"
    aria-checked={Boolean(checked)}
    {...props}
    showNext
    next={<Radio enable={checked} />}
  />
);

/** With a title over a large figure. */
export const { Item: ItemPlus, CustomItem: CustomItemPlus } = figureRows(Item);

/** The same in the font of figures. */
export const statRows = figureRows(Item, 'DINAlternate-Bold');
