import { PickerField } from 'kovan-component/PickerRow';
import { pickerWithCustom } from 'kovan-state/picker/pickers';

export interface WheelConfig {
  label: string;
  options: readonly { label: string; value: number }[];
  /** Index of the option that the wheel shows first if none has been chosen yet. */
  start?: number;
  placeholder?: string;
}

type Value = number | '';

export const optionLabel = ({ options }: WheelConfig, value: Value) =>
  options.find((one) => one.value === value)?.label;

/** Opens a wheel picker and passes the chosen value to `onChange`. Cancelling changes nothing. */
export async function pickOption(
  { label, options, start = 0 }: WheelConfig,
  value: Value,
  onChange: (value: number) => unknown,
) {
  const currentIndex = options.findIndex((one) => one.value === value);
  const texts = options.map((one) => one.label);
  const pickedIndex = await pickerWithCustom(currentIndex < 0 ? start : currentIndex, texts, label);
  if (pickedIndex !== undefined) onChange(options[pickedIndex].value);
}

interface Props extends WheelConfig {
  value: Value;
  /** Text to show instead of the option's label. Needed if the value may not be among the wheel's options. */
  text?: string;
  onChange: (value: number) => unknown;
}

/** Width of the label column in the card forms, in design units. */
export const labelWidth = 184;

/** A form field whose value is chosen in a wheel picker. */
export const PickField = ({ value, text, onChange, ...wheel }: Props) => (
  <PickerField
    label={wheel.label}
    width={labelWidth}
    placeholder={wheel.placeholder}
    value={text ?? optionLabel(wheel, value)}
    onPress={() => pickOption(wheel, value, onChange)}
  />
);
