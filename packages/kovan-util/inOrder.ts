const states =
  'ids?|sn|sex|by|status|(user)?type|mode|method|rule|stage|step|level|kind|robot|talk|ordered|avaliable|disable|publish|forbidden|capital|booking|op|sort|keep|ignore|relation|expand|bold|from_source|bill_notice';
const lists = 'grounds|students|tags|week_list|ground_list|price_types';
const spans =
  'size|min|max|from|to|start|end|clock|time|hours?|days?|weeks?|months?|rounds?|duration|limit(_order)?|(due|refresh)_date';
const sums =
  'fee|money|cost|price|balance|amount|earning|income|profit|settled?|payment|save|turnover|face_value|score|add|in|out';
const parts = 'paid|unpaid|receive|origin|present|face|rate|new|cancel|access|members|discount|kovan';

/** The names of numbers: of flags, of what stands under a date or an id, of counts (no "account"), and as above. */
const numbers = new RegExp(
  `^(\\d|(is|has|guard|duty|remote|join)_)|(^|[^c])(count|sum|total)s?$|(^|_)(${[states, lists, spans, sums, parts].join('|')})$`,
);
const texts = /^(device|session|msg)_id$/;
const whole = /^(0|-?[1-9]\d{0,14})$/;

/** An answer of nothing but digits is a sum, an id or a yes, unless it is as long as a phone number. */
const isNumber = (text: string, name: string) =>
  whole.test(text) && (name ? numbers.test(name) && !texts.test(name) : text.length < 10);

/**
 * The servers write the same in several ways: a number may come as a text, what is empty as `{}` or `[]`, and what is
 * missing as null. Here the first becomes a number, the second a list, which reads like an empty record too, and the
 * third is left out, so that nobody behind has to ask. Names, phone numbers and codes stay texts, also when they are all
 * digits. What is given is changed in place: a day of a large venue has thousands of fields.
 */
export function inOrder(value: any, name = ''): unknown {
  if (typeof value === 'string') return isNumber(value, name) ? Number(value) : value;
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return rowsInOrder(value, name);
  const fields = Object.keys(value);
  for (const field of fields) {
    const one = value[field];
    // What stands under an hour or a date is a row of a table.
    if (one === null && !/^(\d\d?|\d{4}-.+)$/.test(field)) delete value[field];
    else if (typeof one === 'string' || typeof one === 'object') value[field] = inOrder(one, field);
  }
  return fields.length ? value : [];
}

/** Among records, one that is missing is an empty one: the others keep their places, by which some are known. */
function rowsInOrder(rows: any[], name: string) {
  if (rows.every((row) => row === null)) return [];
  const isOfRecords = rows.every((row) => typeof row === 'object');
  rows.forEach((row, at) => {
    rows[at] = row === null && isOfRecords ? [] : inOrder(row, name);
  });
  return rows;
}

/** For a record that is watched or changed in place: an empty one has come as a list, whose fields nobody watches. */
export const recordOf = <Fields extends object>(given?: Fields | null, empty = {} as Fields): Fields =>
  given && !Array.isArray(given) ? given : empty;
