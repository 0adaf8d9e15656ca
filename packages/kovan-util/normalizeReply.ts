const states =
  'ids?|sn|sex|by|status|(user)?type|mode|method|rule|stage|step|level|kind|robot|talk|ordered|avaliable|disable|publish|forbidden|capital|booking|op|sort|keep|ignore|relation|expand|bold|from_source|bill_notice';
const lists = 'grounds|students|tags|week_list|ground_list|price_types';
const spans =
  'size|min|max|from|to|start|end|clock|time|hours?|days?|weeks?|months?|rounds?|duration|limit(_order)?|(due|refresh)_date';
const sums =
  'fee|money|cost|price|balance|amount|earning|income|profit|settled?|payment|save|turnover|face_value|score|add|in|out';
const parts = 'paid|unpaid|receive|origin|present|face|rate|new|cancel|access|members|discount|kovan';

/**
 * Names of fields that hold numbers: flags, names that begin with a digit (dates and ids), counts (but not
 * "account"), and those listed above.
 */
const numbers = new RegExp(
  `^(\\d|(is|has|guard|duty|remote|join)_)|(^|[^c])(count|sum|total)s?$|(^|_)(${[states, lists, spans, sums, parts].join('|')})$`,
);
const texts = /^(device|session|msg)_id$/;
const whole = /^(0|-?[1-9]\d{0,14})$/;

/**
 * Whether to convert a string to a number, judging by the name of its field. Without a `name`, the string is
 * the whole response: fewer than ten digits are then a sum, an id or a flag, but more could be a phone
 * number.
 */
const isNumber = (text: string, name: string) =>
  whole.test(text) && (name ? numbers.test(name) && !texts.test(name) : text.length < 10);

/**
 * Makes responses uniform, because the servers write the same thing in several ways:
 * - Numbers that come as text become numbers. Names, phone numbers and codes stay text, even if they have
 *   only digits.
 * - Whatever is empty, `{}` or `[]`, becomes an empty list, which can also be read like an empty record.
 * - Fields that are null are removed.
 *
 * Changes the given value in place: a day of a large venue has thousands of fields.
 */
export function normalizeReply(value: any, name = ''): unknown {
  if (typeof value === 'string') return isNumber(value, name) ? Number(value) : value;
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return normalizeList(value, name);
  const fields = Object.keys(value);
  for (const field of fields) {
    const one = value[field];
    // Keep a null if the field's name is an hour or a date, because such fields are the rows of a table.
    if (one === null && !/^(\d\d?|\d{4}-.+)$/.test(field)) delete value[field];
    else if (typeof one === 'string' || typeof one === 'object') value[field] = normalizeReply(one, field);
  }
  return fields.length ? value : [];
}

/**
 * Normalises a list. A null among records becomes an empty record instead of being dropped, because some
 * records are looked up by their index.
 */
function normalizeList(rows: any[], name: string) {
  if (rows.every((row) => row === null)) return [];
  const isOfRecords = rows.every((row) => typeof row === 'object');
  rows.forEach((row, at) => {
    rows[at] = row === null && isOfRecords ? [] : normalizeReply(row, name);
  });
  return rows;
}

/**
 * Returns a record that can be observed or changed in place. The servers' empty records arrive as empty
 * lists, whose fields can't be observed, so this returns `empty` for them.
 */
export const toRecord = <Fields extends object>(given?: Fields | null, empty = {} as Fields): Fields =>
  given && !Array.isArray(given) ? given : empty;
