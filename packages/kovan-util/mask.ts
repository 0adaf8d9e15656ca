/** Secrets, what opens a door or an account by itself, and the names and numbers that an import sends. */
const hidden =
  /^(authorization|key|cid|appsecret|stadium_vip|contacts|qr_code|user_qr|murl)$|(token|password|passworddigest|sms_?code|invite_code|openid|unionid)$/i;
/** Of these the last four digits stay, so that a person can tell them apart. */
const numbers = /^(account|idcard|bank_no|identity(_card)?_no|principal_identity_card)$|card_no$/i;
/** What was sent lies in these fields of a trace record. A `code` in there is a secret; in an answer it is a result. */
const sent = /^(params|parameters|body|postData)$/i;

function short(value: unknown): string {
  const text = String(value).replaceAll(' ', '');
  return text.length > 4 && /\d{3}[\dXx]$/.test(text) ? `***${text.slice(-4)}` : '***';
}

type Kind = 'hidden' | 'number' | 'sent' | 'plain';
const kinds = new Map<string, Kind>();

/** Long lists repeat few names, and every reply passes here. */
function kindOf(name: string): Kind {
  const known = kinds.get(name);
  if (known) return known;
  const kind = hidden.test(name)
    ? 'hidden'
    : numbers.test(name)
      ? 'number'
      : sent.test(name)
        ? 'sent'
        : 'plain';
  kinds.set(name, kind);
  return kind;
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** A field of the action log may be a pair of `label` and `value`: the label stays readable. */
function hide(value: any, how: (value: unknown) => string): unknown {
  if (isEmpty(value)) return value;
  if (typeof value !== 'object') return how(value);
  return 'value' in value ? { ...value, value: hide(value.value, how) } : '***';
}

/**
 * A deep copy without secrets, for everything that is traced or logged. `isRequest` says that `value` itself is
 * what was sent. Of each list it copies the first `most` entries, and says how many more there were.
 */
export function maskSecrets<T>(value: T, isRequest = false, most = Number.POSITIVE_INFINITY): T {
  const above = new Set<unknown>();

  function copy(part: any, inRequest: boolean): any {
    if (typeof part === 'string')
      return part.includes('=') ? part.replace(/(token=)[^&#\s"']+/gi, '$1***') : part;
    if (typeof part === 'function') return undefined;
    if (!part || typeof part !== 'object') return part;
    if (above.has(part)) return '[...]';
    if (part instanceof Date) return part;
    above.add(part);
    const made = Array.isArray(part) ? entries(part, inRequest) : fields(part, inRequest);
    above.delete(part);
    return made;
  }

  function entries(list: any[], inRequest: boolean) {
    const made = list.slice(0, most).map((entry) => copy(entry, inRequest));
    if (list.length > most) made.push(`[... +${list.length - most}]`);
    return made;
  }

  function fields(record: Record<string, any>, inRequest: boolean) {
    const made: Record<string, any> = record instanceof Error ? { message: copy(record.message, false) } : {};
    for (const name of Object.keys(record)) {
      const entry = record[name];
      const kind = kindOf(name);
      if (kind === 'hidden' || (inRequest && name === 'code')) made[name] = hide(entry, () => '***');
      else if (kind === 'number') made[name] = hide(entry, short);
      else made[name] = copy(entry, inRequest || kind === 'sent');
    }
    return made;
  }

  return copy(value, isRequest);
}
