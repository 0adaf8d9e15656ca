import type { ItemInputProps } from 'kovan-component/itemInput';
import { digitsIn } from 'kovan-util/number';
import { filter, mobileFilter, uncutMobile } from 'kovan-util/phone';

/**
 * Returns `ItemInput` props for the user's own phone number. If there is a `registeredMobile`, the input
 * shows it and can't be edited. Staff accounts have none, so staff type their number.
 */
export const mobileInputProps = (registeredMobile?: string): ItemInputProps =>
  registeredMobile
    ? { editable: false, color: 'text2', defaultValue: mobileFilter(registeredMobile) }
    : { keyboardType: 'phone-pad', format: mobileFilter };

/** `ItemInput` props for a code sent by SMS. Spaces in a pasted code are removed. */
export const codeInputProps = {
  placeholder: '请输入验证码',
  keyboardType: 'number-pad',
  format: digitsIn,
} as const satisfies ItemInputProps;

interface MobileField {
  defaultValue: string;
  onChange: (text: string) => void;
}

/**
 * Changes the props of a phone number field: the user sees and types the number in groups of digits, but the
 * form stores only the digits.
 */
export const withDigitGroups = <Field extends MobileField>(field: Field) => ({
  ...field,
  format: uncutMobile,
  defaultValue: uncutMobile(field.defaultValue),
  onChange: (text: string) => field.onChange(filter(text)),
});
