import { useInk } from 'kovan-component/ground';
import { Text, type TextProps } from 'kovan-component/text';

interface PersonNameProps extends TextProps {
  /** By which the venue knows the person. */
  name: string;
  /** The person's own; it follows where it is another. */
  own?: string;
}

export function PersonName({ name, own, size = 32, ...text }: PersonNameProps) {
  const ink = useInk();
  return (
    <Text size={size} lineHeight={size + 14} color={ink.text} numberOfLines={2} {...text}>
      <Text bold>{name}</Text>
      {own && own !== name ? <Text size={size - 6}>{` (${own})`}</Text> : null}
    </Text>
  );
}
