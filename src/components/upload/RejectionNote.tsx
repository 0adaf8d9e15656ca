import { usePalette } from 'kovan-component/palette';
import { Text, type TextProps } from 'kovan-component/text';

/** Shows why the platform's review rejected something. */
export const RejectionNote = ({ text, style }: Pick<TextProps, 'style'> & { text?: string | false }) => {
  const palette = usePalette();
  return text ? (
    <Text size={28} lineHeight={40} color={palette.danger} style={style}>
      *{text}
    </Text>
  ) : null;
};
