import { IconButton } from 'kovan-component/IconButton';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';

const styles = createStyle({
  line: { minHeight: 104 },
  value: { minWidth: 56 },
  frame: { marginHorizontal: 32, borderBottomWidth: 2 },
  // The buttons look 64 high and take taps on 88.
  face: { position: 'absolute', inset: getSize(12), left: 0, right: 0, borderWidth: 2 },
});

interface Props {
  label: string;
  value: number;
  least?: number;
  onChange: (value: number) => unknown;
  /** Why it is asked for, above it. */
  hint?: string;
  /** Behind the plus. */
  children?: ReactNode;
}

/** A row with a count between a minus and a plus. */
export const Stepper = ({ label, value, least = 1, onChange, hint, children }: Props) => (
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
      <Row centerV>
        <Column borderRadius={12} bcolor="underline" style={styles.face} />
        <IconButton
          name="minus"
          size={32}
          color={value > least ? 'black' : 'underline'}
          accessibilityLabel="减少"
          disabled={value <= least}
          onPress={() => onChange(value - 1)}
        />
        <Text center bold size={32} color="black" aria-live="polite" style={styles.value}>
          {value}
        </Text>
        <IconButton
          name="add_"
          size={32}
          color="black"
          accessibilityLabel="增加"
          onPress={() => onChange(value + 1)}
        />
      </Row>
      {children}
    </Row>
  </Column>
);
