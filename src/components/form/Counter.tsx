import { IconButton } from 'kovan-component/IconButton';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { GlyphName } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';

const styles = createStyle({
  value: { minWidth: 56 },
  // The buttons look 64 high and take taps on 88.
  face: { position: 'absolute', inset: getSize(12), left: 0, right: 0, borderWidth: 2 },
});

export interface CounterProps {
  /** Nothing until a count is chosen: minus takes the least one then. */
  value?: number;
  least?: number;
  most?: number;
  onChange: (value: number) => unknown;
}

/** A count between a minus and a plus. */
export function Counter({ value, least = 1, most = Number.POSITIVE_INFINITY, onChange }: CounterProps) {
  const step = (name: GlyphName, label: string, to: number) => {
    const isOut = to < least || to > most;
    return (
      <IconButton
        name={name}
        size={32}
        color={isOut ? 'underline' : 'black'}
        accessibilityLabel={label}
        disabled={isOut}
        onPress={() => onChange(to)}
      />
    );
  };
  return (
    <Row centerV>
      <Column borderRadius={12} bcolor="underline" style={styles.face} />
      {step('minus', '减少', value === undefined ? least : value - 1)}
      <Text center bold size={32} color="black" aria-live="polite" style={styles.value}>
        {value ?? '–'}
      </Text>
      {step('add_', '增加', (value ?? least) + 1)}
    </Row>
  );
}
