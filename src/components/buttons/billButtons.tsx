import { ActionButton, type ActionButtonProps } from 'kovan-component/ActionButton';
import { readableColor, usePalette } from 'kovan-component/palette';
import type { Color } from 'kovan-style/colors';

export interface BillButtonProps extends ActionButtonProps {
  /** Draws the border in the brand colour. */
  more?: boolean;
  text?: string;
  /** Text colour. */
  color?: Color;
  buttonColor?: Color;
}

/** A small outlined button. */
export function BillButton({ more, text = '', color, buttonColor, ...props }: BillButtonProps) {
  const palette = usePalette(buttonColor);
  return (
    <ActionButton
      small
      kind="outline"
      color={buttonColor}
      bcolor={more ? 'brand' : undefined}
      textColor={color && readableColor(color, palette)}
      {...props}
    >
      {text}
    </ActionButton>
  );
}

export const BookingBottom = (props: BillButtonProps) => <BillButton kind="main" {...props} />;

export const SelectBottom = ({ selected, ...props }: BillButtonProps & { selected?: boolean }) => (
  <BillButton
    more={selected}
    aria-selected={Boolean(selected)}
    color={selected ? 'label' : 'brand'}
    {...props}
  />
);

export const PinBottom = (props: BillButtonProps) => (
  <BillButton borderRadius={32} buttonColor="transparent" bcolor="white" color="white" {...props} />
);

export const CancelButton = (props: BillButtonProps) => (
  <BillButton kind="danger" text="取消订单" {...props} />
);

export const OneMoreButton = (props: BillButtonProps) => (
  <BillButton more text="再来一单" color="brand" {...props} />
);

export const ReChargeButton = (props: BillButtonProps) => (
  <OneMoreButton text="充值" buttonColor="transparent" {...props} />
);

export const ChargeButton = (props: BillButtonProps) => (
  <PinBottom text="充值" borderRadius={12} {...props} />
);
