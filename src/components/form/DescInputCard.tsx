import type { TextInputProps } from 'kovan-component/input';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import { CountedText } from './CountedText';
import { typedOnly } from './useForm';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 24, gap: 12 },
});

interface Props extends Pick<TextInputProps, 'placeholder' | 'editable' | 'setRef' | 'format' | 'onFocus'> {
  title: string;
  /** In brackets behind the title. */
  subtitle?: string;
  /** The current text. */
  defaultValue: string;
  /** The counter turns red beyond it; the text isn't cut. */
  maxNameLength: number;
  /** Of a short text; a longer one makes it grow. */
  height?: number;
  onValueChange: (text: string) => void;
}

/** A card for a text of several lines, with its length. */
export function DescInputCard(props: Props) {
  const { title, subtitle, maxNameLength, height = 300, onValueChange, ...input } = props;
  return (
    <Card color="white" style={[styles.card, { minHeight: getSize(height) }]}>
      <Text bold size={32} lineHeight={46} color="black">
        {title}
        {subtitle ? <Text size={28} color="text2">{`（${subtitle}）`}</Text> : null}
      </Text>
      <CountedText
        {...input}
        {...typedOnly}
        most={maxNameLength}
        accessibilityLabel={title}
        onChange={onValueChange}
      />
    </Card>
  );
}
