import { isNumber } from './number';
import { isMobile, isTelOrMobile } from './phone';

type Check = (value: any, ...args: any[]) => boolean;

const isGiven = (value: unknown): boolean =>
  value !== undefined &&
  value !== null &&
  value !== '' &&
  !Number.isNaN(value) &&
  !(Array.isArray(value) && !value.length);

/** Rules by name, yes when valid. A name that is missing here always passes. */
export const validateTypes: Readonly<Record<string, Check | undefined>> = {
  required: isGiven,
  mobile: isMobile,
  telOrMobile: isTelOrMobile,
  min: (value, least: number | string) => isNumber(value) && Number(value) >= Number(least),
  same: (value, other) => value === other,
};

export interface Rule<Form, Field extends keyof Form & string = keyof Form & string> {
  /** The field that gets the focus, and whose value is tested. */
  field: Field;
  /** Yes when valid: a name of `validateTypes`, or a function of the field's value and the whole form. */
  test: 'required' | 'mobile' | 'telOrMobile' | ((value: any, form: Form) => boolean);
  message: string | ((form: Form) => string);
}

export interface FormFailure<Form> {
  field: keyof Form & string;
  message: string;
}

/** The rules of a form are an ordered list; the first one that the form breaks is the one to show. */
export function firstFailure<Form extends object>(
  form: Form,
  rules: readonly Rule<Form>[],
): FormFailure<Form> | undefined {
  for (const { field, test, message } of rules) {
    const check = typeof test === 'string' ? validateTypes[test] : test;
    if (check && !check(form[field], form)) {
      return { field, message: typeof message === 'string' ? message : message(form) };
    }
  }
  return undefined;
}

let showToast: (text: string, seconds: number) => void = () => {};

/** Toasts belong to a package above this one, which hands over its own at start. */
export function setValidatorToast(show: typeof showToast) {
  showToast = show;
}

export interface Focusable {
  focus?: () => void;
}

/**
 * Base of the form checkers: a form gives its `rules` (or a `fails` of its own) and often a `format` of the request.
 * Kept for callers: the forms of the app take `useForm`.
 */
export class RequestValidator<Form extends object = Record<string, any>> {
  data = {} as Form;
  firstErrorKey = '';
  firstErrorMessage = '';

  protected rules: readonly Rule<Form>[] = [];
  private inputs = new Map<string, Focusable>();
  private setters = new Map<string, (input: Focusable | null) => void>();

  /** Checks work on a copy: what `format` changes must not show up in the form. */
  setData(data: Form): this {
    this.data = JSON.parse(JSON.stringify(data ?? {}));
    return this;
  }

  /** The same function for the same key, so that a redraw doesn't take the input away and give it back. */
  setRef(key: string): (input: Focusable | null) => void {
    const known = this.setters.get(key);
    if (known) return known;
    const setter = (input: Focusable | null) => {
      if (input) this.inputs.set(key, input);
      else this.inputs.delete(key);
    };
    this.setters.set(key, setter);
    return setter;
  }

  fails(): boolean {
    const failure = firstFailure(this.data, this.rules);
    this.firstErrorKey = failure?.field ?? '';
    this.firstErrorMessage = failure?.message ?? '';
    return failure !== undefined;
  }

  focus(key = this.firstErrorKey) {
    this.inputs.get(key)?.focus?.();
  }

  focusFirst() {
    this.focus();
  }

  toast(): this {
    if (this.firstErrorMessage) showToast(this.firstErrorMessage, 2);
    return this;
  }
}
