import { Box } from 'kovan-component/Box';
import { TextInput, type TextInputProps } from 'kovan-component/input';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { TextStyle } from 'react-native';

interface CountedTextProps extends TextInputProps {
  /** The current text. */
  defaultValue: string;
  /** The counter turns red beyond it; only a `format` cuts the text. */
  most: number;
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

/** Several lines over their length. They fill their card, and scroll where it can't grow with them. */
export function CountedText({ most, ...input }: CountedTextProps) {
  const { length } = input.defaultValue;
  const isTooLong = length > most;
  return (
    <>
      <Box style={styles.place}>
        <Text aria-hidden size={32} lineHeight={46} style={styles.measure}>
          {/* A last empty line counts only with something in it. */}
          {`${input.defaultValue}\u200b`}
        </Text>
        <TextInput {...input} multiline style={styles.text} />
      </Box>
      <Text right size={28} bold={isTooLong} color={isTooLong ? 'danger' : 'text2'}>
        {length}/{most}
      </Text>
    </>
  );
}
