import { keepLeftToRight } from './keepLeftToRight';

const arabic = /[\u0600-\u06ff]/;
const isWebAddress = /\w+:\/\/\S/;
/** Matches values that are displayed correctly among Arabic words without any marks. */
const needsNoMarks = /^[\u0600-\u06ff\d\s.,:]*$/;
/** A number, a range or a fraction. */
const number = String.raw`[\d٠-٩][\d٠-٩.,٫/–-]*`;
const unit = String.raw`(?:[km]?g|mcg|[µμ]g|m?l|cc|iu|units?|mmol|[cm]m|tab(?:let)?s?|cap(?:sule)?s?|drops?|puffs?)\b`;
/**
 * Matches English words together with the signs that belong to them, and an amount with its unit. URLs and isolated
 * values also match, but without the group, since they get no marks.
 */
const englishWords = new RegExp(
  String.raw`\w+:\/\/\S+|[\u2066-\u2068][^\u2069]*\u2069|\u200f?((?:${number}\s?(?=${unit}))?[a-zµμ][\w@%+./-]*(?:[ \u00a0][\w@%+./-]+)*)[\u200e\u200f]*`,
  'gi',
);
/** Matches an amount that is followed by another number, such as "500 mg 3 مرات" or "500 mg capsules - 3 مرات". */
const amountBeforeNumber = new RegExp(
  String.raw`(${number}\s?${unit}[\w/]*(?: ${unit}| -)*) (?=${number}\s*(?:[^\w\s.,/–-]|$))`,
  'gi',
);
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
        // Without the wide space, "500 mg" and "3 times" look like "3 500 mg".
        .replace(amountBeforeNumber, '$1\u2003')
        .replace(englishWords, (match, english?: string) => {
          if (!english) return match;
          // A full stop after the amount belongs to the sentence. Without the mark, browsers would write a sentence
          // that begins with an amount from left to right.
          return /^[a-zµμ]/i.test(english)
            ? `\u200f${english}\u200f`
            : english.replace(/^.*\w/, amount => `\u200f${keepLeftToRight(amount)}`);
        })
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
