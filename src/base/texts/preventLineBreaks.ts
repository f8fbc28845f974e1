const arabic = /[\u0600-\u06ff]/;
const isWebAddress = /\w+:\/\/\S/;
/** Matches values that are displayed correctly among Arabic words without any marks. */
const needsNoMarks = /^[\u0600-\u06ff\d\s.,:]*$/;
/**
 * Matches English words together with the signs that belong to them. URLs and isolated values also match, but without
 * the group, since they get no marks.
 */
const englishWords =
  /\w+:\/\/\S+|[\u2066-\u2068][^\u2069]*\u2069|\u200f?([a-z][\w@%+./-]*(?:[ \u00a0][\w@%+./-]+)*)[\u200e\u200f]*/gi;
/** Matches signed numbers, such as the power of a lens. */
const signedNumber = /(^|\s)([-+]\d+\.\d+)/g;

/**
 * Inserts characters that keep a number and its unit on the same line. In Arabic texts, invisible marks around English
 * words keep numbers and commas on the correct side, prevent a sentence that begins with a name from running to the
 * right, and keep a sign before its number.
 */
export function preventLineBreaks(text: string) {
  const unbroken = text
    .replace(/(\d[%+]?) (?=\p{L})/gu, '$1\u00a0')
    .replace(/\b([A-Z]{3}) (?=\d)/g, '$1\u00a0');
  return arabic.test(unbroken)
    ? unbroken
        .replace(englishWords, (match, english?: string) => (english ? `\u200f${english}\u200f` : match))
        // For example "Vitamin D3+".
        .replace(/(\w\+)\u200f/g, '$1\u200e\u200f')
        .replace(signedNumber, '$1\u200e$2\u200f')
    : unbroken;
}

/**
 * Prepares a value for a text. In Arabic texts, invisible marks keep the order of its characters, which "O+" and phone
 * numbers need. URLs get no marks, since these would break the URL when the user shares it.
 */
export const isolated = (value: string, text: string) =>
  !arabic.test(text) || needsNoMarks.test(value) || isWebAddress.test(value) ? value : `\u2068${value}\u2069`;
