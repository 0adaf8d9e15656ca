import { isRefusal } from 'kovan-util/apiResult';
import { createContext, use, useEffect } from 'react';

interface Field {
  /** Has the phone offer the code of an SMS for it. */
  expectCode(): void;
  /** Answers what puts the code back. */
  clear(): () => void;
  focus(): void;
}

/** The input of the row that a button stands in. */
export const FieldContext = createContext<Field | undefined>(undefined);

/** For a button that sends a code: its row's input is the one for that code. */
export function useCodeField() {
  const field = use(FieldContext);
  useEffect(() => field?.expectCode(), [field]);
  return field;
}

/** Sends another code for that input: nobody types it behind the last one, which still counts where none comes. */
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
