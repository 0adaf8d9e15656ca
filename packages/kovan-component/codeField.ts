import { createContext, use, useEffect } from 'react';

interface Field {
  /** Has the phone offer the code of an SMS for it. */
  expectCode(): void;
  /** Another code is on its way: nobody types it behind the last one. Answers what puts that back if none comes. */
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
