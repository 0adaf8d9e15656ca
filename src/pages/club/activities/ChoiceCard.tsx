import { Choices } from 'kovan-component/Choice';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { Ref } from 'react';
import type { View } from 'react-native';

const styles = createStyle({ card: { paddingHorizontal: 32, paddingVertical: 24, gap: 12 } });

interface ChoiceCardProps {
  title: string;
  /** Labels of the options. Their values count up from `first`. */
  labels: readonly string[];
  first?: number;
  value: number;
  onChange: (value: number) => unknown;
  /** Explains the chosen option. */
  note?: string;
  ref?: Ref<View>;
}

export const ChoiceCard = ({ title, labels, first = 1, value, onChange, note, ref }: ChoiceCardProps) => (
  <Card color="white" innerRef={ref} style={styles.card}>
    <Text bold size={32} lineHeight={46} color="black">
      {title}
    </Text>
    <Choices
      accessibilityLabel={title}
      options={labels.map((label, at) => ({ label, value: first + at }))}
      value={value}
      onChange={onChange}
    />
    {note ? (
      <Text size={28} lineHeight={42} color="text2">
        {note}
      </Text>
    ) : null}
  </Card>
);
