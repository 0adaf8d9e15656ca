import { Choices } from 'kovan-component/Choice';
import { ItemBase, type ItemBaseProps, ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { useState } from 'react';

interface ValueRowProps extends ItemBaseProps {
  text: string;
  /** Whether `text` is only a placeholder. */
  isEmpty?: boolean;
  lines?: number;
}

/** A row that shows a value as text. If `onPress` is given, the row can be tapped and shows an arrow. */
export const ValueRow = ({ text, isEmpty, lines, children, ...row }: ValueRowProps) => (
  <ItemBase {...row}>
    <Text
      size={32}
      lineHeight={46}
      color={isEmpty ? 'text2' : 'black'}
      numberOfLines={lines}
      style={[styles.flex, styles.mt16, styles.mb16, styles.mr8]}
    >
      {text}
    </Text>
    {children}
    {row.onPress && <Icons name="arrow_right" size={28} color="hint" />}
  </ItemBase>
);

interface NumberRowProps extends Omit<ItemInputProps, 'suffix'> {
  value: number | string;
  unit?: string;
}

/**
 * A row with a number input. Keeps the typed text as long as it represents the same number as `value`, so
 * that "12.0" can become "12.05".
 */
export function NumberRow({ value, unit = '', readOnly, onChange, ...input }: NumberRowProps) {
  const [typed, setTyped] = useState('');
  const shown = Number(value) > 0 ? String(value) : '';
  const text = (Number(typed) || 0) === (Number(value) || 0) ? typed : shown;
  const { label, width, underline } = input;
  if (readOnly)
    return <ValueRow label={label} width={width} underline={underline} text={`${shown} ${unit}`.trim()} />;
  return (
    <ItemInput
      {...input}
      suffix={unit || undefined}
      defaultValue={text}
      onChange={(next) => {
        setTyped(next);
        onChange?.(next);
      }}
    />
  );
}

interface ChoiceRowProps {
  label: string;
  options: { label: string; value: number }[];
  value: number;
  readOnly?: boolean;
  onChange: (value: number) => void;
}

export const ChoiceRow = ({ label, options, value, readOnly, onChange }: ChoiceRowProps) => (
  <Choices
    accessibilityLabel={label}
    options={options}
    disabled={readOnly}
    value={Number(value)}
    onChange={onChange}
    style={[styles.flex, styles.ptb8]}
  />
);
