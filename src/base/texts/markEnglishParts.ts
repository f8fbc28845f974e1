import { keepLeftToRight } from './keepLeftToRight';

export const arabicWord = String.raw`[\u0620-\u065f\u066e-\u06ef]+`;
/** Matches URLs, which marks would break when the user shares them, and isolated values, which have their marks. */
export const finishedPart = String.raw`\b\w+:\/\/\S+|\u200f?[\u2066-\u2068][^\u2066-\u2069]*\u2069+`;

/** For example "2.5", "10–20", "10:30" or "1 1/2". Without a limit for its length, long texts would take seconds. */
const number = String.raw`[\p{Nd}½¼¾](?:[\p{Nd}\u00a0.:,٫٬،/–-]{0,30}\p{Nd})?(?: 1\/[24])?`;
/**
 * Digits in groups, as in phone numbers, ID numbers, dates and "50 000". After a space, the last group has at least three
 * digits, unless the last two have two digits each. So "4" in "201-250 4 وحدات" remains a number of its own. Only an
 * Emirates ID ends with a single digit: "784 1990 1234567 1".
 */
const longNumber = String.raw`(?:784(?:[ \u00a0]\p{Nd}+){3}|\+?(?:(?:\p{Nd}\)?|\((?=\+?\p{Nd}+\))\+?)[ \u00a0-]*){3,20}(?:\p{Nd}[ \u00a0-]*\p{Nd}{3}(?:-\p{Nd}+)*|(?:[ \u00a0]\p{Nd}{2}){2})|\p{Nd}+(?:[ \u00a0]000)+)`;
/** For example "2. " or "2-" before a name. */
const listNumber = String.raw`(?:^\p{Nd}{1,2} ?|\s\p{Nd}{1,2})[.)-](?:\s+(?=[A-Za-z])|(?=[A-Z][a-z]))`;
/** Capitalized units, dosage forms and frequencies. All other capitalized words are names. */
const unit = String.raw`(?:[MK]?G|MCG|M?L|I?U|[AP]M|[KMG]B|AED|SAR|[BOQT]I?DS?|PRN|PO|I[MV]|SC|(?:Tab|TAB|Tablet|Cap|CAP|Capsule|Unit|Drop|Puff|Day|Week|Hour)[sS]?)\b`;
const name = String.raw`(?!${unit})\p{Lu}`;
const month = String.raw`(?:Jan|Feb|Mar|Apr|May|June?|July?|Aug|Sep|Oct|Nov|Dec)(?:r?uary|ch|il|ust|t?ember|ober)?\b`;

const isArabicWord = new RegExp(`^${arabicWord}`);
const longNumbers = new RegExp(longNumber, 'gu');
const names = new RegExp(String.raw`(?:^|[ +/])${name}\S*`, 'u');
/** For example "-19" in "كوفيد-19 PCR", but nothing in "بنادول-500 mg" or "اليمنى-2.50". */
const hyphenatedNumber = String.raw`[-–]\p{Nd}+(?![^ \n]?\p{Nd}|%| ?(?:[a-z]|${unit}))`;
/** Matches what ends an English part. */
const separators = new RegExp(
  String.raw`(${finishedPart}|${arabicWord}(?:${hyphenatedNumber})?|\n|[;؛؟]|،(?!\p{Nd})|${listNumber})`,
  'mu',
);
/** Matches an English part with the signs that belong to its first and last word, such as "-2.5 kg" or "O+". */
const englishPart = /\(?(?:[#@]|[-+<>≤≥=~] ?(?=\p{N}))?[\p{L}\p{N}](?:.*[\p{L}\p{N}%+°)\]])?-?/u;
/** Matches numbers that Arabic texts would turn around, such as "-1.50", "2+1", "1-0-2", "1½" and phone numbers. */
const numbersWithSigns = new RegExp(
  String.raw`(^|\P{Nd})(${longNumber}|(?!-\p{Nd}+(?:[\u00a0-]|\/\p{Nd}))[-+#]\p{Nd}[\p{Nd}.,]*%?|\p{Nd}+(?:(?:[+×*]\p{Nd}+)+|(?:-\p{Nd}+){2})|\p{Nd}[½¼¾])`,
  'gu',
);
/** Matches "12" in "شقة 12 Marina Tower" and "1" in "اليوم 1: 500 mg", but nothing in "يوم 12 May". */
const firstNumber = new RegExp(
  String.raw`^ *(?:\p{Nd}{1,2} [–-] )?${number}(?=[^\p{L}\p{N}%]* \(?(?!${month})${name}|:? +\p{N})`,
  'u',
);
/** Matches "3" in "Panadol 3 مرات", "1 - 2" in "Panadol 1 - 2 حبة" and "150-200: 4" in "Actrapid 150-200: 4 وحدات". */
const lastNumber = new RegExp(
  String.raw`(?:[/.,=(-]|[ :](?:\p{Nd}{1,2} [–-] (?=\p{Nd}+ *$))?| \p{Nd}+[–-]\p{Nd}{3}[ :=]+)?${number} *$`,
  'u',
);
/** Matches durations, measures and pieces, and plurals without an article. */
const countedWord =
  /^(?:[أا]يام|ساع[ةه]|دقيق[ةه]|دقا[ئي]ق|[أا]سبوع|[أا]سابيع|[أا]?شهر|شهور|سن[ةه]|وحد[ةه]|ملل?ي?|[مكل]*[غج]م?|.*[غج]رام|.*[لم]تر|سم|قطر[ةه]|نقط[ةه]?|نقاط|بخ[ةه]|قطع[ةه]?|[أا](?:قراص|كياس|قلام)|حبوب|(?!ال|لل).*ات)(?:[-–]|$)/;

/** Without a mark after "٥", the numbers in "٥-١٠ mg" would change places. Latin digits keep their order. */
const markPart = (part: string) =>
  `\u200f${keepLeftToRight(part.replace(/[٠-٩](?=[^\p{L}\p{N}\u00a0.,/٫]+[٠-٩])/gu, '$&\u200e'))}`;

/** Marks the numbers between two Arabic words. Those without any signs need no marks. */
const markNumbers = (text: string) =>
  text.replace(numbersWithSigns, (match, before: string, digits: string) =>
    /\P{Nd}/u.test(digits) ? before + markPart(digits) : match,
  );

/** Returns the number at the end of an English text if it belongs to the Arabic word after it. */
function getCount(text: string, nextWord: string) {
  const count = isArabicWord.test(nextWord) && lastNumber.exec(text)?.[0];
  // "160/4.5" is a strength, but "1/2" isn't.
  if (!count || /\p{Nd}\p{Nd}\//u.test(count)) return '';
  const before = text.slice(0, -count.length);
  // For example "Panadol 500 mg 2 حبة" or "Panadol500mg3مرات".
  if (/\p{N} ?[cdkmu]*[gl%] *$/u.test(before)) return count;
  // For example "Omega-3 حبوب" or "B12حقنة".
  if (/^[\p{N}-]/u.test(count)) return '';
  // For example "Panadol 3 مرات" or "Panadol: 1 حبة".
  if (countedWord.test(nextWord) || /[:,] *$/.test(before)) return count;
  // For example "Panadol 500 mg 1 × 3 بعد الأكل".
  if (/(?:[x×→&]| in)$/.test(before)) return '';
  // "Concor 5 حبة" is one tablet of 5 mg, but "Concor 5 mg 2 حبة" and "Vitamin B6 2 حبة" are two tablets.
  const hasStrength = /\p{N}/u.test(before.split(names).pop()!);
  return hasStrength || /\p{N} \p{N} *$/u.test(text) ? count : '';
}

/** Marks the English part of a text between two Arabic words. The numbers beside these words may belong to them. */
function markEnglishPart(piece: string, previousWord = '', nextWord = '') {
  if (!/\p{L}/u.test(piece)) return markNumbers(piece);
  // Doctors may have typed marks of their own, for example before "3" in "500 mg 3 مرات".
  const text = piece.replace(/[\u200e\u200f]/g, '');
  const first = (isArabicWord.test(previousWord) && firstNumber.exec(text)?.[0]) || '';
  const last = getCount(text, nextWord);
  const english = text.slice(first.length, text.length - last.length).replace(englishPart, part =>
    // A single bracket belongs to the Arabic words.
    part.includes('(') === part.includes(')') ? markPart(part) : part.replace(/[^()]+/g, markPart),
  );
  return markNumbers(first) + english + markNumbers(last);
}

/**
 * Marks the English parts of an Arabic text, such as "Panadol 500 mg", so that their words and numbers keep their order.
 * A part ends at an Arabic word or comma, at a new line, and before the next number of a list.
 */
export const markEnglishParts = (text: string) =>
  text
    // HTML and pasted texts also contain tabs and no-break spaces.
    .replace(/[^\S\n]/g, ' ')
    .replace(longNumbers, digits => digits.replaceAll(' ', '\u00a0'))
    .split(separators)
    .map((piece, index, pieces) =>
      index % 2
        ? // Without the mark, browsers would write a sentence that begins with an isolated name from left to right.
          piece.replace(/^(?=[\u2066-\u2068])/, '\u200f')
        : markEnglishPart(piece, pieces[index - 1], pieces[index + 1]),
    )
    .join('')
    // Without the wide space, "500 mg" and "3 times" look like "3 500 mg".
    .replace(/(\u2069(?: -)?) (?= *\p{Nd})|(\p{Nd}) (?= *(?:\u200f|\p{Nd}))/gu, '$1$2\u2003')
    // If a line ended after "Concor" in "Concor 5 حبة", the next one would look like five tablets.
    .replace(/ (?=[\p{Nd}.,/]+\u2069)/gu, '\u00a0');
