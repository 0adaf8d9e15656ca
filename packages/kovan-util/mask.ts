/**
 * Names of fields to hide completely: secrets, codes that are enough to open a door or an account, and the
 * lists of contacts and members that a manager uploads.
 */
const hidden =
  /^(authorization|key|cid|appsecret|stadium_vip|contacts|qr_code|user_qr|murl)$|(token|password|passworddigest|sms_?code|invite_code|openid|unionid)$/i;
/** Names of fields that keep their last four digits, so that people can tell the values apart. */
const numbers = /^(account|idcard|bank_no|identity(_card)?_no|principal_identity_card)$|card_no$/i;
/**
 * Names of fields in a trace entry that hold the data of a request. In that data, `code` is a secret; in a
 * response it is the result code.
 */
const requestFields = /^(params|parameters|body|postData)$/i;

function keepLastDigits(value: unknown): string {
  const text = String(value).replaceAll(' ', '');
  return text.length > 4 && /\d{3}[\dXx]$/.test(text) ? `***${text.slice(-4)}` : '***';
}

type Kind = 'hidden' | 'number' | 'sent' | 'plain';
const kinds = new Map<string, Kind>();

/**
 * Returns how to treat a field, judging by its name. The result is cached, because every response passes
 * through here and long lists repeat the same few names.
 */
function kindOf(name: string): Kind {
  const known = kinds.get(name);
  if (known) return known;
  const kind = hidden.test(name)
    ? 'hidden'
    : numbers.test(name)
      ? 'number'
      : requestFields.test(name)
        ? 'sent'
        : 'plain';
  kinds.set(name, kind);
  return kind;
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** Masks a value. In the action log it may be a pair of `label` and `value`: the label stays readable. */
function hide(value: any, how: (value: unknown) => string): unknown {
  if (isEmpty(value)) return value;
  if (typeof value !== 'object') return how(value);
  return 'value' in value ? { ...value, value: hide(value.value, how) } : '***';
}

/**
 * Returns a deep copy without secrets, for everything that is traced or logged. Set `isRequest` if `value`
 * itself was sent to a server. Lists are cut after `maxEntries` entries, with a note of how many are missing.
 */
export function maskSecrets<T>(value: T, isRequest = false, maxEntries = Number.POSITIVE_INFINITY): T {
  const ancestors = new Set<unknown>();

  function copy(part: any, inRequest: boolean): any {
    if (typeof part === 'string')
      return part.includes('=') ? part.replace(/(token=)[^&#\s"']+/gi, '$1***') : part;
    if (typeof part === 'function') return undefined;
    if (!part || typeof part !== 'object') return part;
    if (ancestors.has(part)) return '[...]';
    if (part instanceof Date) return part;
    ancestors.add(part);
    const made = Array.isArray(part) ? entries(part, inRequest) : fields(part, inRequest);
    ancestors.delete(part);
    return made;
  }

  function entries(list: any[], inRequest: boolean) {
    const made = list.slice(0, maxEntries).map((entry) => copy(entry, inRequest));
    if (list.length > maxEntries) made.push(`[... +${list.length - maxEntries}]`);
    return made;
  }

  function fields(record: Record<string, any>, inRequest: boolean) {
    const made: Record<string, any> = record instanceof Error ? { message: copy(record.message, false) } : {};
    for (const name of Object.keys(record)) {
      const entry = record[name];
      const kind = kindOf(name);
      if (kind === 'hidden' || (inRequest && name === 'code')) made[name] = hide(entry, () => '***');
      else if (kind === 'number') made[name] = hide(entry, keepLastDigits);
      else made[name] = copy(entry, inRequest || kind === 'sent');
    }
    return made;
  }

  return copy(value, isRequest);
}
