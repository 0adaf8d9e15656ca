import { isRefusal } from 'kovan-util/apiResult';
import { createContext, use, useEffect } from 'react';

interface Field {
  /** Marks the input as expecting an SMS code, so that the phone offers to fill it in. */
  expectCode(): void;
  /** Clears the input. Returns a function that restores the old code. */
  clear(): () => void;
  focus(): void;
}

/** Gives a button access to the input in the same row. */
export const FieldContext = createContext<Field | undefined>(undefined);

/**
 * Returns the input in the same row and marks it as the input for an SMS code. For buttons that send such a
 * code.
 */
export function useCodeField() {
  const field = use(FieldContext);
  useEffect(() => field?.expectCode(), [field]);
  return field;
}

/**
 * Sends a new code. Clears the input first, so that the user doesn't append the new code to the old one. If
 * the server rejects the request, the old code is still valid and is put back.
 */
export async function sendCode(field: Field | undefined, send: () => Promise<unknown>) {
  const putBack = field?.clear();
  try {
    await send();
  } catch (cause) {
    if (isRefusal(cause)) putBack?.();
    throw cause;
  }
  field?.focus();
}
