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
  /** Runs once the rules are kept, and tells its own failure. The form is busy until its promise has ended. */
  send: () => unknown;
  /** The whole form was refused: every wrong value is told under its field. */
  isRefused?: boolean;
  /** The way to a field that is not typed: its picker, for example. */
  leads?: { [field in keyof Data]?: () => unknown };
}

/** Enter decides by itself where the focus goes. A browser knows only the older property. */
const keepsFocus: TextInputProps = { submitBehavior: 'submit', blurOnSubmit: false };

/** For an input that pickers or choices follow, behind `field` if it has one: Enter only ends the typing. */
export const typedOnly = {
  returnKeyType: 'done',
  // Without one a browser adds a line where there may be several.
  onSubmitEditing() {},
  submitBehavior: 'blurAndSubmit',
  blurOnSubmit: true,
} as const;

const isBlank = (value: unknown) => (Array.isArray(value) ? !value.length : isZero(value));

/** Ties the inputs and the button of a screen to the store that holds its form. The screen is an `observer`. */
export function useForm<Data extends object>(
  store: Pick<FormBase<Data>, 'data' | 'setAttr'>,
  { rules = [], send, isRefused, leads }: FormOptions<Data>,
) {
  const inputs = useRef<{ [field in keyof Data]?: TextInput | null }>({}).current;
  const [busy, setBusy] = useState(false);
  // Nobody is told off for a value that is still being typed: only for one that was refused.
  const [refused, setRefused] = useState<Field<Data>>();
  const { data } = store;
  const faultOf = (counts: (field: Field<Data>) => boolean) =>
    firstFailure(
      data,
      rules.filter(({ field }) => counts(field)),
    )?.message;

  const input = (name: Field<Data>) => ({ focus: () => inputs[name]?.focus() });

  /** Tells the first fault and leads to it. */
  function check(some = rules) {
    const failed = firstFailure(store.data, some);
    setRefused(failed?.field);
    if (!failed) return true;
    toastInfo(failed.message);
    if (inputs[failed.field]) input(failed.field).focus();
    else {
      Keyboard.dismiss();
      leads?.[failed.field]?.();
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
      // The store has shown it; anything else is a fault of the program.
      if (!(cause instanceof Failure)) throw cause;
    } finally {
      setBusy(false);
    }
  }

  /** For an `ItemInput`. Enter goes on to `next`, or submits where there is none. */
  const field = (name: Field<Data>, next?: Field<Data>) => ({
    ...keepsFocus,
    setRef(view: TextInput | null) {
      inputs[name] = view;
    },
    defaultValue: data[name] as string,
    onChange: store.setAttr(name, next && input(next)) as (text: string) => void,
    error: (isRefused || name === refused) && Boolean(data[name]) && faultOf((other) => other === name),
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: next ? input(next).focus : submit,
  });

  return { field, input, check, submit, busy, missing: faultOf((name) => isBlank(data[name])) };
}
