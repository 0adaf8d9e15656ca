import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { type ChoiceProps, PhoneBook } from './PhoneBook';

export interface PickerProps extends ChoiceProps {
  ref?: Ref<PhoneBook>;
}

export function usePhoneBook({ ref, multi, onPress, onSubmit, disableChecks }: PickerProps) {
  const [book] = useState(() => new PhoneBook());
  useImperativeHandle(ref, () => book, [book]);
  useEffect(
    () => book.setProps({ multi, onPress, onSubmit, disableChecks }),
    [book, multi, onPress, onSubmit, disableChecks],
  );
  useEffect(() => book.open(), [book]);
  return book;
}
