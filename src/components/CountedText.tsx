import { TextInput, type TextInputProps } from 'kovan-component/input';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

interface CountedTextProps extends TextInputProps {
  /** The current text. */
  defaultValue: string;
  /** The counter turns red beyond it; only a `format` cuts the text. */
  most: number;
}

const styles = createStyle({ text: { height: 'auto', lineHeight: 46, textAlignVertical: 'top' } });

/** Several lines over their length, in a card that gives them their height. */
export function CountedText({ most, ...input }: CountedTextProps) {
  const { length } = input.defaultValue;
  const isTooLong = length > most;
  return (
    <>
      <TextInput {...input} multiline style={styles.text} />
      <Text right size={28} bold={isTooLong} color={isTooLong ? 'danger' : 'text2'}>
        {length}/{most}
      </Text>
    </>
  );
}
