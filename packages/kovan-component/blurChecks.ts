import { toastInfo } from 'kovan-state/toast';
import { validateTypes } from 'kovan-util/validate';

type Message = string | ((value: string) => string);

export interface BlurCheck {
  /**
   * Runs instead of `check` and the rule from `validateTypes`, and shows its own message. May call `refocus`.
   * If it returns true, the remaining checks are skipped.
   */
  fn?: (value: string, refocus: () => void) => unknown;
  check?: (value: string) => unknown;
  text?: Message;
  args?: unknown[];
}

export interface BlurChecks {
  blurValidate?: boolean;
  /** Name of a rule in `validateTypes`, or several checks keyed by such names, which run in order. */
  validateType?: string | Record<string, BlurCheck>;
  validateArgs?: unknown[];
  validateText?: Message;
  /** Called instead of all other checks. */
  validateFn?: (value: string) => unknown;
}

const isValid = (value: string, rule: string, args: unknown[] = []) =>
  !Object.hasOwn(validateTypes, rule) || validateTypes[rule]!(value, ...args);

/**
 * Checks the text when the input loses the focus, and shows the first error. Kept for code outside this
 * repository: the app's own forms use `useForm`, and only the development page uses these checks.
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
