import type { ItemInputProps } from 'kovan-component/itemInput';
import { digitsIn } from 'kovan-util/number';
import { filter, mobileFilter, uncutMobile } from 'kovan-util/phone';

/** For the `ItemInput` of the manager's number: it only shows it. Staff have none, and type theirs. */
export const mobileLine = (known?: string): ItemInputProps =>
  known
    ? { editable: false, color: 'text2', defaultValue: mobileFilter(known) }
    : { keyboardType: 'phone-pad', format: mobileFilter };

/** For the `ItemInput` of a code that comes by SMS. It may be pasted with blanks. */
export const codeLine = {
  placeholder: '请输入验证码',
  keyboardType: 'number-pad',
  format: digitsIn,
} as const satisfies ItemInputProps;

interface MobileField {
  defaultValue: string;
  onChange: (text: string) => void;
}

/** Over the `field` of a record that keeps plain digits: they are shown and typed in groups. */
export const grouped = <Field extends MobileField>(field: Field) => ({
  ...field,
  format: uncutMobile,
  defaultValue: uncutMobile(field.defaultValue),
  onChange: (text: string) => field.onChange(filter(text)),
});
