import { type GlyphName, Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { Button, type ButtonProps } from './Box';
import { useInk } from './ground';

interface IconButtonProps extends ButtonProps {
  /** Of the glyph, as its size and colour. */
  name: GlyphName;
  size?: number;
  color?: Color;
  accessibilityLabel: string;
}

/** A glyph to press, in the middle of 88 × 88. */
export function IconButton({ name, size = 40, color, ...props }: IconButtonProps) {
  const ink = useInk();
  return (
    <Button center width={88} height={88} {...props}>
      <Icons name={name} size={size} color={color ?? ink.text2} />
    </Button>
  );
}
