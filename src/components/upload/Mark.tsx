import { useInk } from 'kovan-component/ground';
import { Text, type TextProps } from 'kovan-component/text';

/** Why the platform's review refused something. */
export const Mark = ({ text, style }: Pick<TextProps, 'style'> & { text?: string | false }) => {
  const ink = useInk();
  return text ? (
    <Text size={28} lineHeight={40} color={ink.danger} style={style}>
      *{text}
    </Text>
  ) : null;
};
