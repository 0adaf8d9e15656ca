import type { Color } from 'kovan-style/colors';
import { getSize, styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { TextInput, type TextInputProps } from './input';
import { Container, Row } from './layout';
import { isText, Text } from './text';

export interface ItemBaseProps {
  label?: ReactNode;
  labelColor?: Color;
  fontSize?: number;
  /** Of the label column. */
  width?: number;
  /** A label that needs more lines makes the row higher. */
  height?: number;
  underline?: boolean;
  topline?: boolean;
  centerV?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  children?: ReactNode;
}

const filling = { alignSelf: 'stretch' } as const;

/** A row of a form: a label column, and what stands behind it. */
export const ItemBase = ({
  label,
  labelColor = '#757575',
  fontSize = 32,
  width = 160,
  height = 96,
  underline = true,
  topline = false,
  centerV = true,
  style,
  onPress,
  children,
}: ItemBaseProps) => (
  <Container full onPress={onPress} style={[styles.plr32, style]}>
    <Row
      full
      centerV={centerV}
      bcolor="underline"
      style={[{ minHeight: getSize(height) }, underline && styles.bwb1, topline && styles.bwt1]}
    >
      {label ? (
        <Container width={width}>
          {isText(label) ? (
            <Text size={fontSize} color={labelColor}>
              {label}
            </Text>
          ) : (
            label
          )}
        </Container>
      ) : null}
      {children}
    </Row>
  </Container>
);

export interface ItemInputProps
  extends TextInputProps,
    Pick<ItemBaseProps, 'label' | 'labelColor' | 'underline' | 'topline' | 'centerV' | 'children'> {
  labelFontSize?: number;
  wrapStyle?: StyleProp<ViewStyle>;
  prefix?: ReactNode;
  suffix?: ReactNode;
}

export const ItemInput = ({
  label,
  labelColor,
  labelFontSize = 28,
  width,
  height,
  underline,
  topline,
  centerV,
  wrapStyle,
  prefix,
  suffix,
  children,
  style,
  ...input
}: ItemInputProps) => (
  <ItemBase
    {...{ label, labelColor, width, height, underline, topline, centerV }}
    fontSize={labelFontSize}
    style={wrapStyle}
  >
    {prefix}
    <TextInput
      accessibilityLabel={typeof label === 'string' && label ? label : undefined}
      {...input}
      style={[filling, style]}
    />
    {children}
    {suffix}
  </ItemBase>
);
