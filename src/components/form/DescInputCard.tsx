import type { TextInputProps } from 'kovan-component/input';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import { CountedText } from './CountedText';
import { doneKeyProps } from './useForm';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 24, gap: 12 },
});

interface Props extends Pick<TextInputProps, 'placeholder' | 'editable' | 'setRef' | 'format' | 'onFocus'> {
  title: string;
  /** Shown in brackets after the title. */
  subtitle?: string;
  /** The current text, despite the name: the parent has to update it on every change. */
  defaultValue: string;
  /** Maximum length. The counter turns red beyond it, but the text isn't truncated. */
  maxNameLength: number;
  /** Minimum height. The card grows to fit its text. */
  height?: number;
  onValueChange: (text: string) => void;
}

/** A card with a multi-line input and its character counter. */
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
        {...doneKeyProps}
        limit={maxNameLength}
        accessibilityLabel={title}
        onChange={onValueChange}
      />
    </Card>
  );
}
