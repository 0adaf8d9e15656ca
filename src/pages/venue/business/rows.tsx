import { Choices } from 'kovan-component/Choice';
import { ItemBase, type ItemBaseProps, ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { useState } from 'react';

interface ValueRowProps extends ItemBaseProps {
  text: string;
  /** The text only says what belongs here. */
  isEmpty?: boolean;
  lines?: number;
}

/** A value in words; with `onPress` it leads on. */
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

/** Keeps what is typed while it says the value: "12.0" is on its way to "12.05". */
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
