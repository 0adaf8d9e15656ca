import { isNumber } from './number';
import { isMobile, isTelOrMobile } from './phone';

type Check = (value: any, ...args: any[]) => boolean;

const isFilled = (value: unknown): boolean =>
  value !== undefined &&
  value !== null &&
  value !== '' &&
  !Number.isNaN(value) &&
  !(Array.isArray(value) && !value.length);

/**
 * Validation rules by name. Each returns true if the value is valid. Names that aren't listed always pass.
 */
export const validateTypes: Readonly<Record<string, Check | undefined>> = {
  required: isFilled,
  mobile: isMobile,
  telOrMobile: isTelOrMobile,
  min: (value, minimum: number | string) => isNumber(value) && Number(value) >= Number(minimum),
  same: (value, other) => value === other,
};

export interface Rule<Form, Field extends keyof Form & string = keyof Form & string> {
  /** The field to test, which gets the focus if it is invalid. */
  field: Field;
  /** A name in `validateTypes`, or a function of the field's value and the whole form. True means valid. */
  test: 'required' | 'mobile' | 'telOrMobile' | ((value: any, form: Form) => boolean);
  message: string | ((form: Form) => string);
}

/**
 * A validation error in a form. Unlike a `Failure`, it is a plain object, not an `Error` that can be thrown.
 */
export interface FormFailure<Form> {
  field: keyof Form & string;
  message: string;
}

/** Returns the field and the message of the first rule that the form breaks. */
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

/**
 * Sets the function that shows toasts. It is passed in at startup because this package must not import the
 * one that defines it.
 */
export function setValidatorToast(show: typeof showToast) {
  showToast = show;
}

export interface Focusable {
  focus?: () => void;
}

/**
 * Base class for form validators. Subclasses set `rules` or override `fails`, and often define a `format`
 * method that prepares the request.
 *
 * Kept for code outside this repository: the app's own forms use `useForm`.
 */
export class RequestValidator<Form extends object = Record<string, any>> {
  data = {} as Form;
  firstErrorKey = '';
  firstErrorMessage = '';

  protected rules: readonly Rule<Form>[] = [];
  private inputs = new Map<string, Focusable>();
  private setters = new Map<string, (input: Focusable | null) => void>();

  /** Copies the data, so that changes made by `format` don't show up in the form. */
  setData(data: Form): this {
    this.data = JSON.parse(JSON.stringify(data ?? {}));
    return this;
  }

  /**
   * Returns the `ref` callback for an input. Each key always gets the same function, so that re-rendering
   * doesn't detach and reattach the input.
   */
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
