import { toastInfo } from 'kovan-state/toast';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { useRef } from 'react';
import type { TextInput } from 'react-native';

/** The inputs of a form by their fields, and a check that shows and focuses the first field at fault. */
export function useForm() {
  const inputs = useRef<Record<string, TextInput | null>>({}).current;
  return {
    input: (field: string) => (input: TextInput | null) => {
      inputs[field] = input;
    },
    focus: (field: string) => inputs[field]?.focus(),
    isValid<Form extends object>(form: Form, rules: readonly Rule<Form>[]): boolean {
      const failed = firstFailure(form, rules);
      if (!failed) return true;
      inputs[failed.field]?.focus();
      toastInfo(failed.message);
      return false;
    },
  };
}
