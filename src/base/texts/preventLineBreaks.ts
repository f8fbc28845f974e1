const arabic = /[\u0600-\u06ff]/;
const isWebAddress = /\w+:\/\/\S/;
/** Among Arabic words these stand right by themselves. */
const plain = /^[\u0600-\u06ff\d\s.,:]*$/;
/**
 * Letters of English words with all that belongs to them. An address takes no marks, and what is isolated needs none.
 */
const latin =
  /\w+:\/\/\S+|[\u2066-\u2068][^\u2069]*\u2069|\u200f?([a-z][\w@%+./-]*(?:[ \u00a0][\w@%+./-]+)*)[\u200e\u200f]*/gi;
/** As the power of a lens. */
const signed = /(^|\s)([-+]\d+\.\d+)/g;

/**
 * No line ends between a number and its unit. Among Arabic words the marks around English ones, which nobody sees, keep
 * numbers and commas on their side, and a sentence that begins with a name from running to the right. Others keep a sign
 * before its number.
 */
export function preventLineBreaks(text: string) {
  const whole = text.replace(/(\d[%+]?) (?=\p{L})/gu, '$1\u00a0').replace(/\b([A-Z]{3}) (?=\d)/g, '$1\u00a0');
  return arabic.test(whole)
    ? whole
        .replace(latin, (found, words?: string) => (words ? `\u200f${words}\u200f` : found))
        // "Vitamin D3+"
        .replace(/(\w\+)\u200f/g, '$1\u200e\u200f')
        .replace(signed, '$1\u200e$2\u200f')
    : whole;
}

/**
 * A value as it goes into a text. Among Arabic words it keeps its own order, as "O+" and a phone number need it. Marks
 * would break a web address where it is shared.
 */
export const isolated = (value: string, text: string) =>
  !arabic.test(text) || plain.test(value) || isWebAddress.test(value) ? value : `\u2068${value}\u2069`;
