import { Box } from 'kovan-component/Box';
import { TextInput, type TextInputProps } from 'kovan-component/input';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { TextStyle } from 'react-native';

interface CountedTextProps extends TextInputProps {
  /** The current text, despite the name: the parent has to update it on every change. */
  defaultValue: string;
  /**
   * Maximum length. Longer text turns the counter red, but is only truncated if there is a `format` that does
   * so.
   */
  limit: number;
}

const styles = createStyle({
  place: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  measure: { opacity: 0, ...({ visibility: 'hidden' } as TextStyle) },
  text: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    lineHeight: 46,
    textAlignVertical: 'top',
  },
});

/**
 * A multi-line input with a character counter below it. Fills its card, and scrolls if the card can't grow
 * any further.
 */
export function CountedText({ limit, ...input }: CountedTextProps) {
  const { length } = input.defaultValue;
  const isTooLong = length > limit;
  return (
    <>
      <Box style={styles.place}>
        <Text aria-hidden size={32} lineHeight={46} style={styles.measure}>
          {/* This invisible copy of the text makes the input grow with its content. Without the
              zero-width space, an empty last line would have no height. */}
          {`${input.defaultValue}\u200b`}
        </Text>
        <TextInput {...input} multiline style={styles.text} />
      </Box>
      <Text right size={28} bold={isTooLong} color={isTooLong ? 'danger' : 'text2'}>
        {length}/{limit}
      </Text>
    </>
  );
}
