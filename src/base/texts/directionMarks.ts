import { keepLeftToRight } from './keepLeftToRight';

/** Prevents line breaks in "050 123 4567", and before "5" in "Concor 5 حبة": the next line would look like five tablets. */
export const joinNumbers = (text: string) =>
  text.replace(/(\p{Nd}\)?) (?=\p{Nd})| (?=[\p{Nd}.,/]+$)/gu, '$1\u00a0');

/** Without marks between them, Arabic digits such as "٥-١٠" would change places among English words. */
export const separateArabicDigits = (text: string) =>
  text.replace(/[٠-٩](?![.,:/٫٬]?\p{N})(?=[^\p{L}\p{N}]+[٠-٩])/gu, '$&\u200e');

/**
 * Keeps the order of an English part or a number in an Arabic text. Without the first mark, browsers would write a text
 * that begins with such a part from left to right.
 */
export const mark = (part: string) => `\u200f${keepLeftToRight(separateArabicDigits(joinNumbers(part)))}`;

/** Matches numbers that Arabic texts would turn around. They may do so with "5-7", which is read from right to left. */
const turnedNumber = new RegExp(
  [
    String.raw`^[-+±#(]`, // "-1.50"
    String.raw`\p{N}[+×*½¼¾]`, // "2+1", "1×3", "1½"
    String.raw`[-–].*[-–]`, // "1-0-2"
    String.raw`\p{Nd} +\p{N}`, // "050 123 4567"
    String.raw`-\p{Nd}{4}`, // "800-1234"
  ].join('|'),
  'u',
);

/** Marks a number only if an Arabic text would turn it around. */
export const markNumber = (number: string) => (turnedNumber.test(number) ? mark(number) : number);
