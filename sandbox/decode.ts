/**
 * Decodes a form or a query string. Names such as `a[0]`, `a[]` and `a[b]` become arrays and objects; all
 * values stay strings.
 */
export function decode(text: string): Record<string, any> {
  const record: Record<string, any> = {};
  for (const [name, value] of new URLSearchParams(text)) {
    const keys = [name.split('[')[0], ...[...name.matchAll(/\[([^\]]*)\]/g)].map(([, key]) => key)];
    put(record, keys, value);
  }
  return record;
}

function put(into: any, [key, ...rest]: string[], value: string) {
  const name = key === '' ? into.length : key;
  if (rest.length === 0) {
    into[name] = value;
    return;
  }
  into[name] ??= /^\d*$/.test(rest[0]) ? [] : {};
  put(into[name], rest, value);
}
