const SECRET_PARTS = ['password', 'token', 'secret', 'apikey', 'appkey'];
const SECRET_NAMES = ['pin', 'pincode', 'pincodes', 'headervalue', 'authorization'];
const HARMLESS_KEYS = ['branchkey', 'platformkey', 'headerkey'];
const LONGEST_TEXT = 10_000;

function isSecret(name: string): boolean {
  const folded = name.toLowerCase();
  if (SECRET_NAMES.includes(folded) || SECRET_PARTS.some((part) => folded.includes(part))) return true;
  return folded.endsWith('key') && !HARMLESS_KEYS.includes(folded);
}

/**
 * A copy that may be logged: without passwords, PINs, tokens and keys at any depth, also inside JSON texts and
 * addresses, without the query of a `url` member, and with long texts replaced by their length.
 */
export function maskForLog(value: unknown): unknown {
  if (typeof value === 'string') return maskText(value);
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(maskForLog);
  if (value instanceof Error) return maskText(value.message);
  if (value instanceof Date) return value.toJSON();
  const isPlain = [Object.prototype, null].includes(Object.getPrototypeOf(value));
  if (!isPlain) return `[${value.constructor.name}]`;
  const members = Object.entries(value)
    .filter(([name]) => !isSecret(name) && !(name === 'data' && isRelayRequest(value)))
    .map(([name, member]) => [
      name,
      name.toLowerCase() === 'url' ? maskForLog(toLoggedUrl(member)) : maskForLog(member),
    ]);
  return Object.fromEntries(members);
}

/** Its body follows a platform's format, so credentials in it cannot be recognised by name. */
const isRelayRequest = (value: object) => 'methodType' in value && 'url' in value;

/** Drops the query, and the order token that Yemeksepeti's middleware takes in the path. */
const toLoggedUrl = (address: unknown) =>
  typeof address === 'string'
    ? address.replace(/\?.*/s, '').replace(/(\/v2\/(?:order\/status|orders)\/)[^/]+/, '$1…')
    : address;

function maskText(text: string): unknown {
  if (/^\s*["[{]/.test(text)) {
    try {
      return maskForLog(JSON.parse(text));
    } catch {
      // Not JSON after all.
    }
  }
  return text.length > LONGEST_TEXT || hasSecretMember(text)
    ? `[${text.length} karakter]`
    : maskAddresses(text);
}

/** Finds secrets in text that does not parse: damaged settings, or a reply quoted in an error message. */
const hasSecretMember = (text: string) =>
  (text.match(/["']\w+(?=\\*["']\s*:)/g) ?? []).some((name) => isSecret(name.slice(1)));

/** Masks secret query parameters and authorization values: "orders?poscompanykey=…&page=2", "Bearer …". */
export const maskAddresses = (text: string): string =>
  text
    .replace(/\b(Basic|Bearer) [\w+/=.~-]{8,}/g, '$1 …')
    .replace(/\b(\w+)=[^&\s"'<>]+/g, (part, name) => (isSecret(name) ? `${name}=…` : part));
