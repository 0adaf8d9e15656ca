import { PickerField } from 'kovan-component/PickerRow';
import { pickerWithCustom } from 'kovan-state/picker/pickers';

export interface Wheel {
  label: string;
  options: readonly { label: string; value: number }[];
  /** Where the wheel opens while nothing of it is chosen. */
  start?: number;
  placeholder?: string;
}

type Value = number | '';

export const textOn = ({ options }: Wheel, value: Value) => options.find((one) => one.value === value)?.label;

/** A cancelled wheel changes nothing. */
export async function pick(
  { label, options, start = 0 }: Wheel,
  value: Value,
  onChange: (value: number) => unknown,
) {
  const held = options.findIndex((one) => one.value === value);
  const texts = options.map((one) => one.label);
  const chosen = await pickerWithCustom(held < 0 ? start : held, texts, label);
  if (chosen !== undefined) onChange(options[chosen].value);
}

interface Props extends Wheel {
  value: Value;
  /** For a value that the wheel may not offer. */
  text?: string;
  onChange: (value: number) => unknown;
}

/** Of the label column of the card forms. */
export const labelWidth = 184;

/** A field whose value comes from one wheel. */
export const PickField = ({ value, text, onChange, ...wheel }: Props) => (
  <PickerField
    label={wheel.label}
    width={labelWidth}
    placeholder={wheel.placeholder}
    value={text ?? textOn(wheel, value)}
    onPress={() => pick(wheel, value, onChange)}
  />
);
