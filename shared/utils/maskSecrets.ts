const mask = '***'

/** Tells one number or address from another without giving it away. */
const tail = (text: string) => mask + text.slice(-2)

const secretKey = /(token|password|secret|authorization|cookie)$|^(code|otp|otp_code|iban|card_number|bank_info)$/i
const personalKey = /^(mobile|phone|email)$/i

// People write Persian digits, and numbers in groups.
const digit = '[0-9۰-۹٠-٩]'
const nine = '[9۹٩]'
const zero = '[0۰٠]'
const gap = '[\\s-]{0,2}'
const alone = (pattern: string) => new RegExp(`(?<![\\w۰-۹٠-٩])(?:${pattern})(?![\\w۰-۹٠-٩])`, 'gi')

// None of these may begin anew at each letter of a long word: addresses can have thousands.
const named = /((?:token|password|secret)["']?\s*[:=]\s*["']?)[^\s"'&,;})]+/gi
const namedBriefly = /([?&#"'](?:code|otp|otp_code|mobile|phone|email|iban)["']?\s*[:=]\s*["']?)[^\s"'&,;})]+/gi
const bearer = /\b(bearer\s+)[\w.~+/=|-]+/gi
const webToken = /(?<![\w-])eyJ[\w-]+\.[\w-]+\.[\w-]*/g
/** Where money goes: nothing of it stays, and neither does the holder's name beside it. */
const bank = [
  /\{[^{}]*\biban\b[^{}]*\}/gi,
  alone(`(?:IR)?${gap}${digit}{2}(?:${gap}${digit}{4}){5}${gap}${digit}{2}`),
  // Cards. A count of microseconds is as long and begins with 1.
  alone(`[3-6۳-۶٣-٦]${digit}{3}(?:${gap}${digit}{4}){3}`),
]
const personal = [
  /(?<![\w.+-])[\w.+-]+(?:@|%40)[\w-]+(?:\.[\w-]+)+/g,
  alone(`(?:(?:\\+|00)?98${gap}|${zero})?${nine}${digit}{2}${gap}${digit}{3}${gap}${digit}{4}`),
  // The app shows numbers in Persian with the last group first.
  alone(`${digit}{4}\\s+${digit}{3}\\s+${zero}${nine}${digit}{2}`),
]

export function maskText(text: string): string {
  const safe = bank
    .reduce((masked, pattern) => masked.replace(pattern, mask), text)
    .replace(bearer, `$1${mask}`)
    .replace(webToken, mask)
    .replace(named, `$1${mask}`)
    .replace(namedBriefly, `$1${mask}`)
  return personal.reduce((masked, pattern) => masked.replace(pattern, tail), safe)
}

/** What follows an address can be an invitation, a signature or the session of another site. */
const withQuery = /(?<![^\s"'<>?#])([^\s"'<>?#]+)[?#][^\s"')]*/g

/** For what leaves the device: where something was is enough there. */
export const maskSentText = (text: string): string =>
  maskText(text.replace(withQuery, (whole, address) => (address.includes('/') ? address : whole)))

/**
 * A copy fit for a log: without tokens, codes, phone numbers, e-mail addresses and bank data, wherever they stand. Every
 * log line passes here.
 */
export const maskSecrets = <T>(value: T): T => masked(value, '', { maskText, copies: new Map() }) as T

/** A copy fit to leave the device: its addresses end with their path, too. Every event and report passes here. */
export const maskSent = <T>(value: T): T => masked(value, '', { maskText: maskSentText, copies: new Map() }) as T

interface Masking {
  readonly maskText: (text: string) => string
  /** What has been copied already: values may stand in several places, and in themselves. */
  readonly copies: Map<object, object>
}

function masked(value: unknown, key: string, masking: Masking): unknown {
  const { maskText, copies } = masking
  if (value === undefined || value === null || value === '' || typeof value === 'boolean') return value
  if (typeof value !== 'object') {
    if (secretKey.test(key)) return mask
    if (personalKey.test(key)) return tail(String(value))
    return typeof value === 'string' ? maskText(value) : value
  }
  if (value instanceof Error) return maskText(printed(value))
  const isList = Array.isArray(value)
  if (!isList && !isPlain(value)) return value
  if ('iban' in value) return mask
  const known = copies.get(value)
  if (known) return known
  const copy: object = isList ? [] : {}
  copies.set(value, copy)
  const entries = Object.entries(value).map(([name, inner]) => [name, masked(inner, isList ? key : name, masking)])
  return Object.assign(copy, Object.fromEntries(entries))
}

const isPlain = (value: object) => [Object.prototype, null].includes(Object.getPrototypeOf(value))

/** An error holds the request that failed, headers included: only its text may go on. */
const printed = (error: Error) => (error.stack?.includes(error.message) ? error.stack : `${error}\n${error.stack}`)
