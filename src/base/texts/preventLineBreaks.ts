import { addDirectionMarks } from './addDirectionMarks';
import { decodeEntities } from './decodeEntities';
import { arabicLetter } from './readWords';

const arabic = /[\u0600-\u06ff]/;
const isWebAddress = /\w+:\/\/\S/;
/** Matches values that are displayed correctly among Arabic words without any marks. */
const needsNoMarks = /^[\u0600-\u06ff\d\s.,:]*$/;

/**
 * Removes the marks that `preventLineBreaks` has added or a doctor has typed, so that the marks depend only on the words.
 * HTML and pasted texts also contain tabs and no-break spaces. Inserted values keep their marks.
 */
const removeMarks = (text: string) =>
  text.replace(/(\u2068[^\u2066-\u2069]*\u2069)|[\u200e\u200f\u2066-\u2069]/g, '$1').replace(/[^\S\n]/g, ' ');

/**
 * Inserts characters that keep a number and its unit on the same line. If a text contains both languages, invisible marks
 * around the parts in the other language keep the order of words, numbers and signs. A missing text becomes an empty one.
 * Some shops escape names for websites ("Johnson &amp; Johnson"), so this also decodes entities. Set `isDecoded` for text
 * from HTML, in which the remaining entities are meant as they are.
 */
export function preventLineBreaks(text: string | null | undefined, { isDecoded = false } = {}) {
  if (!text) return '';
  const decodedText = isDecoded ? text : decodeEntities(text);
  return (arabicLetter.test(decodedText) ? addDirectionMarks(removeMarks(decodedText)) : decodedText)
    .replace(/(\p{Nd}[%+]?) (?=\p{L})/gu, '$1\u00a0')
    .replace(/\b([A-Z]{3}) (?=\d)/g, '$1\u00a0');
}

/**
 * Prepares a value for a text. In Arabic texts, invisible marks keep the order of its characters, which "O+" and phone
 * numbers need. URLs get no marks, since these would break the URL when the user shares it.
 */
export const isolated = (value: string, text: string) =>
  !arabic.test(text) || needsNoMarks.test(value) || isWebAddress.test(value) ? value : `\u2068${value}\u2069`;
