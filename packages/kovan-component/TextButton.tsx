import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Button, type ButtonProps } from './Box';
import { readableColor, usePalette } from './palette';
import { Text } from './text';

export const { touch } = createStyle({ touch: { minWidth: 88, minHeight: 88 } });

export interface TextButtonProps extends ButtonProps {
  size?: number;
  /** Text colour. */
  color?: Color;
  bold?: boolean;
}

/** A text-only button, with a touch area of at least 88 × 88. */
export function TextButton({ size = 28, color = 'brand', bold, children, style, ...props }: TextButtonProps) {
  const palette = usePalette();
  return (
    <Button center {...props} style={[touch, style]}>
      <Text size={size} bold={bold} color={props.disabled ? palette.text2 : readableColor(color, palette)}>
        {children}
      </Text>
    </Button>
  );
}
