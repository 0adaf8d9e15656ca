type Pair = [key: string, value: string];

function pairs(key: string, value: unknown, listKey: (key: string, index: number) => string): Pair[] {
  if (value === undefined || value === null) return [];
  if (Array.isArray(value)) return value.flatMap((one, index) => pairs(listKey(key, index), one, listKey));
  if (value instanceof Date) return [[key, value.toISOString()]];
  if (typeof value === 'object')
    return Object.entries(value).flatMap(([name, one]) => pairs(`${key}[${name}]`, one, listKey));
  return [[key, String(value)]];
}

const join = (record: object, listKey: (key: string, index: number) => string) =>
  Object.entries(record)
    .flatMap(([key, value]) => pairs(key, value, listKey))
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
    .join('&');

/** The servers read lists as `key[]=a&key[]=b` in a URL, but as `key[0]=a&key[1]=b` in a form. */
const encodeQuery = (record: object) => join(record, (key) => `${key}[]`);
export const encodeForm = (record: object) => join(record, (key, index) => `${key}[${index}]`);

export function withQuery(url: string, record: object) {
  const query = encodeQuery(record);
  if (!query) return url;
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}
