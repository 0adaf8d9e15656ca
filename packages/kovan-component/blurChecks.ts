import { toastInfo } from 'kovan-state/toast';
import { validateTypes } from 'kovan-util/validate';

type Message = string | ((value: string) => string);

export interface BlurCheck {
  /** Shows its own message and may call `refocus`; a true answer ends the checks. */
  fn?: (value: string, refocus: () => void) => unknown;
  check?: (value: string) => unknown;
  text?: Message;
  args?: unknown[];
}

export interface BlurChecks {
  blurValidate?: boolean;
  /** A rule of `validateTypes`, or checks by such names in their order. */
  validateType?: string | Record<string, BlurCheck>;
  validateArgs?: unknown[];
  validateText?: Message;
  /** Takes the place of all rules. */
  validateFn?: (value: string) => unknown;
}

const isValid = (value: string, rule: string, args: unknown[] = []) =>
  !Object.hasOwn(validateTypes, rule) || validateTypes[rule]!(value, ...args);

/**
 * Checks what was typed when the typist leaves the input; the first failure is shown. Kept for callers: the forms of the
 * app take `useForm`, and only the kit page shows this.
 */
export function checkOnBlur(value: string, checks: BlurChecks, refocus: () => void) {
  const { blurValidate, validateType, validateArgs, validateText, validateFn } = checks;
  if (!blurValidate) return;
  if (validateFn) {
    validateFn(value);
    return;
  }
  const rules =
    typeof validateType === 'object'
      ? validateType
      : { [validateType ?? '']: { text: validateText, args: validateArgs } };
  for (const [rule, { fn, check, text = '', args }] of Object.entries<BlurCheck>(rules)) {
    if (fn) {
      if (fn(value, refocus)) return;
    } else if ((check && !check(value)) || !isValid(value, rule, args)) {
      refocus();
      toastInfo(typeof text === 'function' ? text(value) : text);
      return;
    }
  }
}
