import type { Color } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { ActionButton, type ActionButtonProps } from './ActionButton';
import { Card, type CardProps } from './layout';
import { Text } from './text';

export interface BrandButtonProps extends ActionButtonProps {
  zeroMargin?: boolean;
}

/** An `ActionButton` with the side margins of a card. */
export const BrandButton = ({ zeroMargin, style, ...props }: BrandButtonProps) => (
  <ActionButton {...props} style={[!zeroMargin && styles.mlr16, style]} />
);

export interface SwitchButtonProps extends CardProps {
  checked?: boolean;
  checkedColor?: Color;
  defaultColor?: Color;
  checkedTexColor?: Color;
  defaultTexColor?: Color;
}

/** An outlined button with two states, which swap the colours of its fill and border. */
export function SwitchButton({
  checked,
  checkedColor = 'brand',
  defaultColor = 'black',
  checkedTexColor = 'black',
  defaultTexColor = 'brand',
  width = 350,
  height = 96,
  style = styles.bw1,
  children,
  ...props
}: SwitchButtonProps) {
  const [fill, border, text] = checked
    ? [checkedColor, defaultColor, checkedTexColor]
    : [defaultColor, checkedColor, defaultTexColor];
  return (
    <Card
      center
      zeroMargin
      aria-selected={Boolean(checked)}
      {...props}
      width={width}
      height={height}
      style={style}
      color={fill}
      bcolor={border}
    >
      <Text size={32} color={text}>
        {children}
      </Text>
    </Card>
  );
}
