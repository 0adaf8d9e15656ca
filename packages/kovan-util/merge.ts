const isNested = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Deep-merges `more` into a copy of `base`. Lists are merged by index; `undefined` values are skipped. */
export function merge<T extends object>(base: T, more: object): T {
  const merged: any = Array.isArray(base) ? [...base] : { ...base };
  for (const [key, value] of Object.entries(more)) {
    const old = merged[key];
    if (isNested(old) && isNested(value)) merged[key] = merge(old, value);
    else if (value !== undefined) merged[key] = value;
  }
  return merged;
}
