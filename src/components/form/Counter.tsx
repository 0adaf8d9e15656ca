import { IconButton } from 'kovan-component/IconButton';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { GlyphName } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';

const styles = createStyle({
  value: { minWidth: 56 },
  // The buttons look 64 units high, but their touch area is 88 high.
  face: { position: 'absolute', inset: getSize(12), left: 0, right: 0, borderWidth: 2 },
});

export interface CounterProps {
  /** `undefined` until the user has chosen a count. The first tap on the minus button then selects `min`. */
  value?: number;
  min?: number;
  max?: number;
  onChange: (value: number) => unknown;
}

/** A count between a minus and a plus button. */
export function Counter({ value, min = 1, max = Number.POSITIVE_INFINITY, onChange }: CounterProps) {
  const step = (name: GlyphName, label: string, to: number) => {
    const isOutOfRange = to < min || to > max;
    return (
      <IconButton
        name={name}
        size={32}
        color={isOutOfRange ? 'underline' : 'black'}
        accessibilityLabel={label}
        disabled={isOutOfRange}
        onPress={() => onChange(to)}
      />
    );
  };
  return (
    <Row centerV>
      <Column borderRadius={12} bcolor="underline" style={styles.face} />
      {step('minus', '减少', value === undefined ? min : value - 1)}
      <Text center bold size={32} color="black" aria-live="polite" style={styles.value}>
        {value ?? '–'}
      </Text>
      {step('add_', '增加', (value ?? min) + 1)}
    </Row>
  );
}
