import { belongsToEnglish, findListNumbers } from './belongsToEnglish';
import { joinNumbers, mark, markNumber, separateArabicDigits } from './directionMarks';
import { isEnglishText } from './isEnglishText';
import { isSeparated } from './isSeparated';
import { isName, readWords, type Word } from './readWords';

const isArabic = ({ language }: Word) => language === 'arabic';
const isNumber = (word?: Word) => word?.language === 'number';
/** Whether a part runs from left to right. The end of a text is an empty part. */
const isLeftToRight = (part?: Word) => !!part?.text && !isArabic(part);

/** Joins neighbouring words of one language to a part, unless a word begins a new one. All other words stay alone. */
function joinWords(
  words: readonly Word[],
  language: Word['language'],
  startsPart: (word: Word, index: number, part: Word) => boolean,
) {
  const parts: Word[] = [];
  words.forEach((word, index) => {
    const last = parts.at(-1);
    const isPart = last?.language === language && word.language === language;
    if (isPart && !word.isSeparated && !startsPart(word, index, last)) last.text += word.before + word.text;
    else parts.push({ ...word });
  });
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
const writeSpaces = (part: Word, previous?: Word) =>
  isLeftToRight(previous) && isLeftToRight(part)
    ? part.before.replace(/^( -)? (?= *$)/, '$1\u2003')
    : part.before;

const hasSingleBracket = ({ text }: Word) => text.includes('(') !== text.includes(')');

function markPart(part: Word, next?: Word) {
  const { text, language } = part;
  if (language === 'number') return markNumber(text);
  if (language !== 'english') return text.startsWith('\u2068') ? `\u200f${joinNumbers(text)}` : text;
  // A single bracket belongs to the Arabic words.
  if (hasSingleBracket(part)) return text.replace(/[^\s()]+(?: [^\s()]+)*/g, mark);
  // "500 mg,3 مرات" would look like "3,500 mg". So mark only "mg", which is then shown between the two numbers. An
  // additional space isn't possible, because `preventLineBreaksInRuns` relies on the number of visible characters. An
  // arrow keeps the numbers apart by itself.
  const touchesNext = isLeftToRight(next) && !/[\s←]/.test(next!.before);
  const dose = touchesNext && /^(\P{L}*\p{N})(\P{L}*)(\p{L}.*)/u.exec(text);
  if (dose) return markNumber(dose[1]!) + dose[2]!.replace(' ', '\u00a0') + mark(dose[3]!);
  return mark(text);
}

/** Joins English words to the items of a list: "Lantus 20", "Novorapid 8". */
const joinItems = (words: readonly Word[]) =>
  joinWords(words, 'english', (word, index, item) => {
    const previous = words[index - 1]!;
    // "Niacinamide 10% + Zinc 1% 30 مل" and "Voltaren 1% Emulgel 50 جم" each have one product, but "SpO2 98% HR 88/د" has
    // two results.
    // Only the end of the item is searched, since long texts would take too long.
    const isResult = /O2|A1c/i.test(item.text.slice(-12)) && words[index + 1]!.isAmount;
    if (previous.text.endsWith('%') && !isResult) return false;
    // "Lantus 20 Novorapid 8" are two items, but "2 Panadol 1 Brufen" stays whole.
    if (previous.isAmount && isName(word) && !item.isAmount) return true;
    // "Panadol + 1 Brufen", but "Augmentin 875 mg + 125 mg" is one item.
    return /[+,;،]/.test(word.before) && (isName(word) || isName(words[index + 1]!));
  });

/** Whether this is a number, or a dose beside its time, as in "Concor 5 mg صباحا 2.5 mg مساء". */
const isSingleDose = (item?: Word) =>
  isNumber(item) || (!!item?.isSeparated && item.isAmount && /^[ :]+$/.test(item.before));

/** Marks the English parts of an Arabic text, and the numbers that need it. */
function markArabicText(words: readonly Word[]) {
  const items = joinItems(words);
  moveBrackets(items);
  // Brackets stay whole: "5.6 (repeat sample, hemolyzed)"
  const isBesideNumber = (index: number) =>
    !hasSingleBracket(items[index]!) && (isNumber(items[index - 1]) || isSingleDose(items[index + 1]));
  // An item beside a number stays alone. Otherwise, "Lantus 20, Novorapid 8 وحدات" would show the 8 beside "Lantus".
  const parts = joinWords(items, 'english', (_, index) => isBesideNumber(index) || isBesideNumber(index - 1));
  return parts
    .map((part, index) => writeSpaces(part, parts[index - 1]) + markPart(part, parts[index + 1]))
    .join('');
}

/** Marks the Arabic parts of an English text. */
const markEnglishText = (words: readonly Word[]) =>
  joinWords(words, 'arabic', ({ before }) => /[()]/.test(before))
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
  for (const listNumber of findListNumbers(words)) listNumber.language = 'none';
  words.forEach((word, index) => (word.isSeparated = isSeparated(words, index, isEnglish)));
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
