import type { TextInputProps } from 'kovan-component/input';
import type { FormBase } from 'kovan-state/FormBase';
import { toastInfo } from 'kovan-state/toast';
import { isZero } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';

type Field<Data> = keyof Data & string;

interface FormOptions<Data> {
  rules?: readonly Rule<Data>[];
  /**
   * Called when the user submits a valid form. Must show its own errors. The form is busy until the returned
   * promise settles.
   */
  send: () => unknown;
  /**
   * Whether every invalid value shows its error, not only the field that failed the last check. Set it after
   * the user has tried to submit an incomplete form with several pages.
   */
  showsAllErrors?: boolean;
  /**
   * For fields without an input: functions that open their picker. Called if such a field is the first
   * invalid one.
   */
  pickers?: { [field in keyof Data]?: () => unknown };
}

/**
 * Keeps the focus in the field on Enter, so that `onSubmitEditing` can move it. Browsers only support the
 * older `blurOnSubmit`.
 */
const keepFocusProps: TextInputProps = { submitBehavior: 'submit', blurOnSubmit: false };

/**
 * Props for an input that is followed by a picker or a choice instead of another input: Enter only closes the
 * keyboard. Spread them after `{...field(name)}`, to override its props.
 */
export const doneKeyProps = {
  returnKeyType: 'done',
  // Empty, but needed: without a handler, Enter adds a line break to a multi-line input in a browser.
  onSubmitEditing() {},
  submitBehavior: 'blurAndSubmit',
  blurOnSubmit: true,
} as const;

const isBlank = (value: unknown) => (Array.isArray(value) ? !value.length : isZero(value));

/**
 * Connects a screen's inputs and submit button to the store that holds the form. The screen has to be an
 * `observer`.
 */
export function useForm<Data extends object>(
  store: Pick<FormBase<Data>, 'data' | 'setAttr'>,
  { rules = [], send, showsAllErrors, pickers }: FormOptions<Data>,
) {
  const inputs = useRef<{ [field in keyof Data]?: TextInput | null }>({}).current;
  const [busy, setBusy] = useState(false);
  // The field that failed the last check. Only this field shows its error: the user may still be typing in
  // the others.
  const [invalidField, setInvalidField] = useState<Field<Data>>();
  const { data } = store;
  const errorOf = (counts: (field: Field<Data>) => boolean) =>
    firstFailure(
      data,
      rules.filter(({ field }) => counts(field)),
    )?.message;

  const input = (name: Field<Data>) => ({ focus: () => inputs[name]?.focus() });

  /** Returns whether the form is valid. If not, shows the first error and moves the focus to its field. */
  function check(rulesToCheck = rules) {
    const failed = firstFailure(store.data, rulesToCheck);
    setInvalidField(failed?.field);
    if (!failed) return true;
    toastInfo(failed.message);
    if (inputs[failed.field]) input(failed.field).focus();
    else {
      Keyboard.dismiss();
      pickers?.[failed.field]?.();
    }
    return false;
  }

  async function submit() {
    if (busy || !check()) return;
    Keyboard.dismiss();
    setBusy(true);
    try {
      await send();
    } catch (cause) {
      // Ignore a `Failure`, which `send` has already shown to the user. Anything else is a bug.
      if (!(cause instanceof Failure)) throw cause;
    } finally {
      setBusy(false);
    }
  }

  /**
   * Returns the props for an `ItemInput`. Enter moves the focus to the field `next`, or submits the form if
   * there is none.
   */
  const field = (name: Field<Data>, next?: Field<Data>) => ({
    ...keepFocusProps,
    setRef(view: TextInput | null) {
      inputs[name] = view;
    },
    defaultValue: data[name] as string,
    onChange: store.setAttr(name, next && input(next)) as (text: string) => void,
    error:
      (showsAllErrors || name === invalidField) && Boolean(data[name]) && errorOf((other) => other === name),
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: next ? input(next).focus : submit,
  });

  return { field, input, check, submit, busy, missing: errorOf((name) => isBlank(data[name])) };
}
