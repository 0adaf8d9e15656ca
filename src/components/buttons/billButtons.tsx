import { Button, type ButtonProps } from 'kovan-component/button';
import { Text, type TextProps } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';

export interface BillButtonProps extends Omit<TextProps, 'style' | 'onPress' | 'children' | 'height'> {
  onPress?: () => unknown;
  /** The brand's colour around the button. */
  more?: boolean;
  text?: string;
  buttonColor?: Color;
  bcolor?: Color;
  width?: number;
  height?: number;
  borderRadius?: number;
  style?: ButtonProps['style'];
}

/** A small outlined button; other properties belong to its text. */
export const BillButton = ({
  onPress,
  more = false,
  text = '',
  size = 32,
  buttonColor = 'white',
  bcolor = more ? '#FFBC00' : '#757575',
  width = 160,
  height = 48,
  borderRadius = 4,
  style,
  ...props
}: BillButtonProps) => (
  <Button
    center
    {...{ width, height, borderRadius, bcolor }}
    color={buttonColor}
    onPress={onPress}
    style={[styles.bw2, style]}
  >
    <Text size={size} {...props}>
      {text}
    </Text>
  </Button>
);

export const BookingBottom = (props: BillButtonProps) => (
  <BillButton more width={144} size={24} buttonColor="brand" color="white" {...props} />
);

export const SelectBottom = ({ selected, ...props }: BillButtonProps & { selected?: boolean }) => (
  <BillButton more={selected} height={60} color={selected ? 'label' : 'brand'} {...props} />
);

export const PinBottom = (props: BillButtonProps) => (
  <BillButton
    width={128}
    borderRadius={24}
    buttonColor="transparent"
    bcolor="white"
    color="white"
    {...props}
  />
);

export const CancelButton = (props: BillButtonProps) => (
  <BillButton text="取消订单" color="label" {...props} />
);

export const OneMoreButton = (props: BillButtonProps) => (
  <BillButton more text="再来一单" color="brand" {...props} />
);

export const ReChargeButton = (props: BillButtonProps) => (
  <BillButton more text="充值" width={112} buttonColor="transparent" color="brand" {...props} />
);

export const ChargeButton = (props: BillButtonProps) => (
  <BillButton
    text="充值"
    width={120}
    borderRadius={12}
    buttonColor="transparent"
    bcolor="white"
    color="white"
    {...props}
  />
);
