import { belongsToEnglish, isSeparated } from './belongsToEnglish';
import { joinNumbers, mark, markNumber, separateArabicDigits } from './directionMarks';
import { isEnglishText } from './isEnglishText';
import { readWords, type Word } from './readWords';

const isArabic = ({ language }: Word) => language === 'arabic';
const isNumber = ({ language }: Word) => language === 'number';

/** Joins neighbouring words of one language to a part. All other words stay alone. */
function joinWords(words: readonly Word[], language: Word['language'], separator?: RegExp) {
  const parts: Word[] = [];
  for (const word of words) {
    const last = parts.at(-1);
    const isPart = last?.language === language && word.language === language;
    if (isPart && !isSeparated(word) && !separator?.test(word.before)) last.text += word.before + word.text;
    else parts.push({ ...word });
  }
  return parts;
}

/** Moves the brackets around English parts into them, as in "Ferritin 8 (13-150)" and "(HbA1c) 6.8%". */
function moveBrackets(parts: readonly Word[]) {
  parts.forEach((part, index) => {
    if (part.language !== 'english') return;
    const next = parts[index + 1]!;
    if (/[([]$/.test(part.before)) {
      part.text = part.before.slice(-1) + part.text;
      part.before = part.before.slice(0, -1);
    }
    if (/^[)\]]/.test(next.before)) {
      part.text += next.before[0];
      next.before = next.before.slice(1);
    }
  });
}

/** Returns the signs and spaces before a part. With a normal space, "500 mg 3 مرات" would look like "3 500 mg". */
function writeSpaces(part: Word, previous?: Word) {
  const isBesideNumber =
    previous && !isArabic(previous) && !isArabic(part) && (isNumber(previous) || isNumber(part));
  return isBesideNumber ? part.before.replace(/^( -)? (?= *$)/, '$1\u2003') : part.before;
}

function markPart({ text, language }: Word, next?: Word) {
  if (language === 'number') return markNumber(text);
  if (language !== 'english') return text.startsWith('\u2068') ? `\u200f${joinNumbers(text)}` : text;
  // A single bracket belongs to the Arabic words.
  if (text.includes('(') !== text.includes(')')) return text.replace(/[^\s()]+(?: [^\s()]+)*/g, mark);
  // "500 mg,3 مرات" would look like "3,500 mg". If only the unit is marked, it stays between the numbers. An additional
  // space isn't possible, because `preventLineBreaksInRuns` relies on the number of visible characters.
  const dose = next && isNumber(next) && !/\s/.test(next.before) && /^(\P{L}*\p{N})(\P{L}*)(.+)/u.exec(text);
  if (dose) return markNumber(dose[1]!) + dose[2]!.replace(' ', '\u00a0') + mark(dose[3]!);
  return mark(text);
}

/** Marks the English parts of an Arabic text, and the numbers that need it. */
function markArabicText(words: readonly Word[]) {
  const parts = joinWords(words, 'english');
  moveBrackets(parts);
  return parts
    .map((part, index) => writeSpaces(part, parts[index - 1]) + markPart(part, parts[index + 1]))
    .join('');
}

/** Marks the Arabic parts of an English text. */
const markEnglishText = (words: readonly Word[]) =>
  joinWords(words, 'arabic', /[()]/)
    .map(({ before, text, language }) => {
      if (language === 'arabic') return `${before}\u2067${text}\u2069`;
      return before + (language === 'english' ? separateArabicDigits(text) : text);
    })
    .join('')
    // Keeps numbers apart, as `writeSpaces` does.
    .replace(/(\p{N}) (?=\u2067)|(\u2069) (?=\p{N})/gu, '$1$2\u2003');

/**
 * Adds invisible marks to a text with Arabic and English words, so that a screen keeps the order of words, numbers and
 * signs. In an Arabic text, the marks surround the English parts: "خذ {Panadol 500 mg} 3 مرات". In an English text, they
 * surround the Arabic ones.
 */
export function addDirectionMarks(text: string) {
  const words = readWords(text);
  // URLs and inserted values may contain the only Arabic letters.
  if (!words.some(isArabic)) return text;
  const isEnglish = isEnglishText(text, words);
  words.forEach((word, index) => {
    if (!isNumber(word)) return;
    // The decision about the next number depends on this one.
    if (belongsToEnglish(word, words[index - 1], words[index + 1]!, isEnglish)) word.language = 'english';
    else if (isEnglish) {
      word.language = 'arabic';
      word.text = markNumber(word.text);
    }
  });
  return isEnglish ? markEnglishText(words) : markArabicText(words);
}
