import { type GlyphName, Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { Button, type ButtonProps } from './Box';
import { usePalette } from './palette';

interface IconButtonProps extends ButtonProps {
  /** Name of the icon. `size` and `color` also belong to the icon, not to the button. */
  name: GlyphName;
  size?: number;
  color?: Color;
  accessibilityLabel: string;
}

export function IconButton({ name, size = 40, color, ...props }: IconButtonProps) {
  const palette = usePalette();
  return (
    <Button center width={88} height={88} {...props}>
      <Icons name={name} size={size} color={color ?? palette.text2} />
    </Button>
  );
}
