const arabic = /[\u0600-\u06ff]/;
/** Letters of English words with all that belongs to them, or an address, which takes no marks. */
const latin = /\w+:\/\/\S+|\u200f?([a-z][\w@%+./-]*(?:[ \u00a0][\w@%+./-]+)*)\u200f?/gi;
/** As the power of a lens. */
const signed = /(^|\s)([-+]\d+\.\d+)/g;

/**
 * No line ends between a number and its unit. Among Arabic words the marks around English ones, which nobody sees, keep
 * numbers and commas on their side, and a sentence that begins with a name from running to the right. Others keep a sign
 * before its number.
 */
export function keepTogether(text: string) {
  const whole = text.replace(/(\d[%+]?) (?=\p{L})/gu, '$1\u00a0').replace(/\b([A-Z]{3}) (?=\d)/g, '$1\u00a0');
  return arabic.test(whole)
    ? whole
        .replace(latin, (found, words?: string) => (words ? `\u200f${words}\u200f` : found))
        .replace(signed, '$1\u200e$2\u200f')
    : whole;
}
