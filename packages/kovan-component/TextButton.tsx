import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Button, type ButtonProps } from './Box';
import { readable, useInk } from './ground';
import { Text } from './text';

export const { touch } = createStyle({ touch: { minWidth: 88, minHeight: 88 } });

export interface TextButtonProps extends ButtonProps {
  size?: number;
  /** Of the text. */
  color?: Color;
  bold?: boolean;
}

/** A word to press, with room for a finger around it. */
export function TextButton({ size = 28, color = 'brand', bold, children, style, ...props }: TextButtonProps) {
  const ink = useInk();
  return (
    <Button center {...props} style={[touch, style]}>
      <Text size={size} bold={bold} color={props.disabled ? ink.text2 : readable(color, ink)}>
        {children}
      </Text>
    </Button>
  );
}
