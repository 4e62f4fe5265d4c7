const hidden = '[hidden]';

/** Fields that stay out of the log, found by a part of their name: each controller spells them its own way. */
const privateName = new RegExp(
  [
    // What opens a session, an account or a booking.
    'token|signature|session_?id|passw|pass$|pwd|ser?cret|(api|espay)key|hash|authorization|headers|^otp|^pin$',
    'locator|pnr|^bc$|bookcode|barcode|voucher',
    // Whole records about people, and free text in which anything may stand.
    'passeng+ers?$|pax$|contact|profile|user|autofill|doc|comment|remark|note$|^payments$|forcc$',
    // Personal data and means of payment.
    '(first|middle|last|full|pax|company)_?name|^names$|mail|phone|^mobile$|address|zip|^[dp]ob$|birth|gender|^sex$',
    'nationality|passport|identity|npwp|vaccine|card|^cv[vn]|^cc|account_?(id|n)|customer_?n|member_?(id|n)',
    'milesnumber|freqfl|lms_?id|wallet_?id|^img$',
  ].join('|'),
  'i',
);

/** The longest `code` of a station or a result. A longer one is the token of a link, and hidden. */
const longestPlainCode = 10;

/** The app's records are shallower; what lies deeper belongs to a framework. */
const deepest = 12;

/**
 * Returns a value as it may be logged: without tokens, signatures, the values of a query, or personal data.
 * The value itself is never changed. One with nothing to hide is returned as it is, not as a copy.
 */
export function redact(value: unknown): unknown {
  return new Redaction().of(value);
}

class Redaction {
  /** A record that is met twice is read once; one that contains itself is hidden at that place. */
  readonly #seen = new Map<object, unknown>();

  of(value: unknown, depth = 0): unknown {
    if (typeof value === 'string') return redactText(value);
    // A signal is a function, and the console would show what it holds.
    if (typeof value === 'function') return hidden;
    if (typeof value !== 'object' || value === null || value instanceof Date) return value;
    if (depth > deepest) return hidden;
    if (!this.#seen.has(value)) this.#seen.set(value, hidden).set(value, this.#ofRecord(value, depth));
    return this.#seen.get(value);
  }

  #ofRecord(record: object, depth: number): unknown {
    const fields = Object.entries(record);
    if (record instanceof AggregateError) fields.push(['errors', record.errors]);
    const safe = fields.map(([name, value]): [string, unknown] => [
      redactText(name),
      isPrivate(name, value) ? hidden : this.of(value, depth + 1),
    ]);
    const isSafe = safe.every(([name, value], at) => name === fields[at]![0] && value === fields[at]![1]);

    if (Array.isArray(record)) return isSafe ? record : safe.map(([, value]) => value);
    const copy = Object.fromEntries(safe);
    if (record instanceof Error) {
      const message = redactText(record.message);
      const cause = this.of(record.cause, depth + 1);
      if (isSafe && message === record.message && cause === record.cause) return record;
      const stack = record.stack?.replace(record.message, () => message);
      return Object.assign(new Error(message, { cause }), copy, { name: record.name, stack });
    }
    if (Object.getPrototypeOf(record) === Object.prototype) return isSafe ? record : copy;
    // The console would show more of a class instance than its fields. Log its own text, or only the fields.
    const { toString } = record as { toString?: () => string };
    return toString && toString !== Object.prototype.toString ? redactText(toString.call(record)) : copy;
  }
}

function isPrivate(name: string, value: unknown): boolean {
  if (/^code$/i.test(name)) return typeof value === 'string' && value.length > longestPlainCode;
  // An empty field or a flag identifies nobody, and often explains a fault.
  return privateName.test(name) && !!value && value !== true;
}

/** What follows `name=`, `name:` or `"name":` in a sentence, as when an error quotes what it couldn't read. */
const namedValue = /(?<=([\w-]+)["']?\s*[=:]\s*)(?:"[^"]*"?|[^\s"=:,;&#}]+)/g;

function redactText(text: string): string {
  const record = /^\s*[[{]/.test(text) ? parse(text) : undefined;
  if (record) {
    const safe = redact(record);
    return safe === record ? text : JSON.stringify(safe);
  }
  return text
    .replace(/((?:^|[?&#;])[\w.-]+=)[^&\s]+/g, `$1${hidden}`)
    .replace(/(?<![\w.%+-])[\w.%+-]+(?:@|%40)[\w-]+(?:\.[\w-]+)+/g, hidden)
    .replace(/\bBearer \S+/g, `Bearer ${hidden}`)
    .replace(namedValue, (value, name: string) => (isPrivate(name, value) ? hidden : value));
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
