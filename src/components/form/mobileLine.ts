import type { ItemInputProps } from 'kovan-component/itemInput';
import { filter, mobileFilter, uncutMobile } from 'kovan-util/phone';

/** For the `ItemInput` of the manager's number: it only shows it. Staff have none, and type theirs. */
export const mobileLine = (known?: string): ItemInputProps =>
  known
    ? { editable: false, color: 'text2', defaultValue: mobileFilter(known) }
    : { keyboardType: 'phone-pad', format: mobileFilter };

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
