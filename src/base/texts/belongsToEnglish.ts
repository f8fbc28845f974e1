import type { Word } from './readWords';

// The words are spelled as `normalize` returns them.
const toSet = (words: string) => new Set(words.split(' '));
/** Even a large number counts these words: "Vitamin D 50000 وحدة". The same applies to prices and dates. */
const alwaysCounted = toSet(
  'درهم ريال يناير فبراير مارس ابريل مايو يونيو يوليو اغسطس سبتمبر اكتوبر نوفمبر ديسمبر ' +
    'وحده وحدات مل ملي سم متر قطعه قطع',
);
/** Numbers below 100 count these words: "Ventolin 2 بخة". In "Seretide 250 بخة", the number is the strength. */
const countedBySmallNumbers = toSet(
  'ساعه دقيقه دقايق ايام اسبوع اسابيع شهر اشهر شهور سنه بخه رشه قطره نقطه نقط نقاط ملعقه ملاعق جلسه عبوه زجاجه ' +
    'حبوب ابر حقن علب شرايط فطور غداء عشاء',
);
/** "Concor 5 حبة" is one tablet of 5 mg. But "Vitamin B6 2 حبة" is two tablets, since the name has a number already. */
const countedAfterStrength = toSet('حبه قرص كبسوله تحميله لصقه كيس شريط علبه امبول ابره حقنه جرعه مره يوم');

/** For example "ملغ", "كجم", "جرام" and "لتر". */
const isMeasure = (word: string) => /^(?:ك|مل?|مك)?(?:غم?|جم)$|(?:[غج]رام|لتر)$/.test(word);
/** For example "مرات", "كبسولات" and "أقراص", but not "الفيتامينات". */
const isPlural = (word: string) => /^(?!ال|لل).*ات$|^ا..ا.$/.test(word);

/** Arabic words have several spellings. */
const normalize = (word: string) => word.replace(/[أإآ]/g, 'ا').replace(/ة/g, 'ه').replace(/ئ/g, 'ي');

/** Matches numbers that stay with the English name, unless the next word is in `alwaysCounted`. */
const neverCounts = new RegExp(
  [
    '^-', // "L -3.00 عدسات"
    String.raw`[^\p{N}.,:/٫ –-]`, // "Panadol 500 mg 1×3 بعد الأكل", "Pred Forte 1% نقطة"
    String.raw`\p{Nd}{2}\/`, // "Symbicort 80/4.5 بخة"
    String.raw`\p{Nd}{4}`, // "12 May 2026 الساعة"
  ].join('|'),
  'u',
);

/** Whether a number between an English and an Arabic word counts the Arabic one. */
function countsNext(number: Word, previous: Word, next: Word) {
  const word = normalize(next.text);
  if (alwaysCounted.has(word) || isMeasure(word)) return true;
  if (neverCounts.test(number.text)) return false;
  // "Reception 9:00 ص"
  if (/^\p{Nd}{1,2}:\p{Nd}{2}/u.test(number.text)) return true;
  // A number in brackets counts only a word in the same brackets: "Amlor (30 حبة)", "Ferritin 8 (13-150) منخفض"
  if (number.before.includes('(')) return !next.before.includes(')');
  const isCounted = countedBySmallNumbers.has(word) || isPlural(word);
  // "Eltroxin 50 mcg + 75 يوم بعد يوم", "Prednisolone 40 mg day 1 ثم 20 mg", but not "Laser 6 + 2 جلسات"
  if (/[+&→]/.test(number.before) || / (?:x|ext|day|week|dose)$/i.test(previous.text)) return isCounted;
  // "Augmentin 1 g BD 14 يوم", but not "Ferritin 8 ng/mL 13-150 منخفض"
  if (previous.isAmount && !/-/.test(number.before + number.text)) return true;
  // "Seretide 250 بخة"
  if (!previous.isAmount && /\p{Nd}{3}/u.test(number.text)) return false;
  // "Vitamin B6 2 حبة"
  return isCounted || (/\p{N}/u.test(previous.text) && countedAfterStrength.has(word));
}

/** Whether a new line or an Arabic comma separates a word from the one before it. English commas join a list. */
export const isSeparated = (word: Word) => /\n|[;؛؟،] /.test(word.before);

/** Returns the numbers of a list such as "1. Concor 5 2. Aspirin 81". They belong to no word. */
export function findListNumbers(words: readonly Word[]) {
  let nextNumber: string | undefined;
  return words.filter((word, index) => {
    // In "Amaryl 1- Glucophage 500", the 1 is a dose.
    const beginsList = /^[1١]$/.test(word.text) && words[index - 1]?.language !== 'english';
    if (!beginsList && word.text !== nextNumber) return false;
    // "(2 + 1)" is an offer.
    if (word.before.includes('+') || !/^[.):/-]/.test(words[index + 1]!.before)) return false;
    nextNumber = String.fromCharCode(word.text.charCodeAt(0) + 1);
    return true;
  });
}

/** Whether a number belongs to an English word beside it. All other numbers belong to the Arabic words. */
export function belongsToEnglish(
  number: Word,
  previous: Word | undefined,
  next: Word,
  isInEnglishText: boolean,
) {
  const nextLanguage = isSeparated(next) ? 'none' : next.language;
  const isFirst = !previous || isSeparated(number);
  if (!isFirst && previous.language === 'english') {
    // "Actrapid 150-200 4 وحدات"
    if (nextLanguage === 'number') return !/^\p{N}+-\p{N}{3}$/u.test(number.text);
    return nextLanguage !== 'arabic' || !countsNext(number, previous, next);
  }
  if (nextLanguage !== 'english') return false;
  // "Next visit الأحد 12/05/2026 at 10:30 AM"
  if (isInEnglishText) return !next.before.includes(')');
  // "2 Panadol", "فيلا 18A", but not "شقة 12 Marina Tower"
  return isFirst || !/\s/.test(next.before);
}
