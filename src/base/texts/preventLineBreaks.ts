import { arabicWord, finishedPart, markEnglishParts } from './markEnglishParts';

const arabic = /[\u0600-\u06ff]/;
const isWebAddress = /\w+:\/\/\S/;
/** Matches values that are displayed correctly among Arabic words without any marks. */
const needsNoMarks = /^[\u0600-\u06ff\d\s.,:]*$/;

const finishedParts = new RegExp(finishedPart, 'g');
const arabicWords = new RegExp(arabicWord, 'g');
const beginsInEnglish = /^[^\p{L}]*[a-z]/iu;
const endsInEnglish = /[a-z][^\p{L}]*$/iu;
/** Matches words of English sentences, which names and doses don't contain. */
const sentenceWord = /\b(?:after|and|at|before|daily|for|in|is|of|on|the|to|with)\b/;

/** Whether a text is English with some Arabic words, and not the reverse. */
function isEnglish(text: string) {
  const count = (words: RegExp) => text.match(words)?.length ?? 0;
  const arabicCount = count(arabicWords);
  return (
    beginsInEnglish.test(text) &&
    // Most names are capitalized, and most units are short.
    (count(/\b[a-z]{3,}\b/g) > Math.max(2, arabicCount) ||
      (sentenceWord.test(text) && endsInEnglish.test(text) && count(/[a-z]+/gi) > arabicCount))
  );
}

/** Matches Arabic words with the spaces, numbers and signs between them. */
const arabicParts = new RegExp(
  String.raw`${finishedPart}|(${arabicWord}(?:[ \p{Nd}.،-]*${arabicWord})*)`,
  'gu',
);
const markArabicParts = (text: string) =>
  text.replace(arabicParts, (match, part) => (part ? `\u2067${part}\u2069` : match));

/**
 * Inserts characters that keep a number and its unit on the same line. If a text contains both languages, invisible marks
 * around the parts in the other language keep the order of words, numbers and signs. A missing text becomes an empty one.
 */
export function preventLineBreaks(text: string | null | undefined) {
  if (!text) return '';
  const unmarked = arabic.test(text) ? text.replace(finishedParts, '') : '';
  const mark = isEnglish(unmarked) ? markArabicParts : markEnglishParts;
  return (unmarked.match(arabicWords) ? mark(text) : text)
    .replace(/(\p{Nd}[%+]?) (?=\p{L})/gu, '$1\u00a0')
    .replace(/\b([A-Z]{3}) (?=\d)/g, '$1\u00a0');
}

/**
 * Prepares a value for a text. In Arabic texts, invisible marks keep the order of its characters, which "O+" and phone
 * numbers need. URLs get no marks, since these would break the URL when the user shares it.
 */
export const isolated = (value: string, text: string) =>
  !arabic.test(text) || needsNoMarks.test(value) || isWebAddress.test(value) ? value : `\u2068${value}\u2069`;
