import { usePalette } from 'kovan-component/palette';
import { Text, type TextProps } from 'kovan-component/text';

interface PersonNameProps extends TextProps {
  /** The name under which the venue knows the person. */
  name: string;
  /** The person's own user name. Shown in brackets if it differs. */
  ownName?: string;
}

export function PersonName({ name, ownName, size = 32, ...text }: PersonNameProps) {
  const palette = usePalette();
  return (
    <Text size={size} lineHeight={size + 14} color={palette.text} numberOfLines={2} {...text}>
      <Text bold>{name}</Text>
      {ownName && ownName !== name ? <Text size={size - 6}>{` (${ownName})`}</Text> : null}
    </Text>
  );
}
