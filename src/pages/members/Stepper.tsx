import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Counter, type CounterProps } from '@/components/form/Counter';

const styles = createStyle({
  line: { minHeight: 104 },
  frame: { marginHorizontal: 32, borderBottomWidth: 2 },
});

interface Props extends CounterProps {
  label: string;
  /** Shown above the row, to explain why the count is needed. */
  hint?: string;
  /** Content after the plus button. */
  children?: ReactNode;
}

/** A row with a label and a counter. */
export const Stepper = ({ label, hint, children, ...counter }: Props) => (
  <Column role="group" aria-label={label} bcolor="underline" style={styles.frame}>
    {hint ? (
      <Text size={26} lineHeight={38} color="brandText" style={styles.pt24}>
        {hint}
      </Text>
    ) : null}
    <Row centerV style={styles.line}>
      <Text size={30} color="text2" style={styles.flex}>
        {label}
      </Text>
      <Counter {...counter} />
      {children}
    </Row>
  </Column>
);
