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
    'حبوب ابر حقن علب شرايط',
);
/** "Concor 5 حبة" is one tablet of 5 mg. But "Vitamin B6 2 حبة" is two tablets, since the name has a number already. */
const countedAfterStrength = toSet('حبه قرص كبسوله تحميله لصقه كيس شريط علبه امبول ابره حقنه جرعه مره يوم');

/** For example "ملغ", "كجم", "جرام" and "لتر". */
const isMeasure = (word: string) => /^(?:ك|مل?|مك)?(?:غم?|جم)$|(?:[غج]رام|لي?تر|كيلو)$/.test(word);
/** For example "مرات", "كبسولات" and "أقراص", but not "الفيتامينات". */
const isPlural = (word: string) => /^(?!ال|لل).*ات$|^ا..ا.$/.test(word);

/** Arabic words have several spellings. */
const normalize = (word: string) => word.replace(/[أإآ]/g, 'ا').replace(/ة/g, 'ه').replace(/ئ/g, 'ي');

/** Matches numbers that stay with the English name. It's tested on a number and a slash after it. */
const neverCounts = new RegExp(
  [
    '^-', // "L -3.00 عدسات"
    String.raw`[^\p{N}.,:/٫<>≤≥ –-]`, // Other signs: "Panadol 500 mg 1×3 بعد الأكل", "Pred Forte 1% نقطة"
    String.raw`\p{Nd}{2}\/`, // "Symbicort 80/4.5 بخة", "Symbicort 80/بخة"
    String.raw`\p{Nd}{4}`, // "12 May 2026 الساعة"
  ].join('|'),
  'u',
);

/**
 * Whether a number between an English and an Arabic word counts the Arabic one. Some words are always counted, and some
 * numbers never count. All other numbers count after a dose, or if they're small and before a word that people count.
 */
function countsNext(number: Word, previous: Word, next: Word) {
  const isAfterBracket = /[([]/.test(number.before);
  const isBeforeBracket = /[)\]]/.test(next.before);
  // "Amlor (30 حبة)" counts, "(Lantus 20) وحدة" doesn't. In "Lantus Solostar (20) وحدة", the word decides.
  if (isAfterBracket !== isBeforeBracket) return isAfterBracket;

  const word = normalize(next.text);
  const isTime = /^\p{Nd}{1,2}:\p{Nd}{2}/u.test(number.text); // "Reception 9:00 ص"
  const isRate = next.before.includes('/') && /^(?:ال)?(?:د|دقيقه|ساعه)$/.test(word); // "HR 188/د"
  if (isTime || isRate || alwaysCounted.has(word) || isMeasure(word)) return true;
  if (neverCounts.test(number.text + (next.before.startsWith('/') ? '/' : ''))) return false;

  // "Eltroxin 50 mcg + 75 يوم بعد يوم", "Prednisolone 40 mg day 1 ثم 20 mg"
  const continuesDose = /[+&→]/.test(number.before) || / (?:x|ext|day|week|dose)$/i.test(previous.text);
  // "Augmentin 1 g BD 14 يوم", but not "LDL 160 mg/dL <100 مرتفع" or "Ferritin 8 (20) منخفض"
  const isLimit = isBeforeBracket || /[-–<>≤≥]/.test(number.text);
  const followsDose = previous.isAmount && !continuesDose && !isLimit;
  // "Vitamin B6 2 حبة"
  const followsStrength = /\p{N}/u.test(previous.text) && !continuesDose;
  const isCounted =
    countedBySmallNumbers.has(word) || isPlural(word) || (followsStrength && countedAfterStrength.has(word));
  const isSmall = !/\p{Nd}{3}/u.test(number.text);
  return followsDose || (isSmall && isCounted);
}

/** Returns the numbers of a list such as "1. Concor 5 2. Aspirin 81". They belong to no word. */
export function findListNumbers(words: readonly Word[]) {
  let nextNumber: string | undefined;
  return words.filter(({ before, text }, index) => {
    const signs = words[index + 1]?.before ?? '';
    // In "Amaryl 1- Glucophage 500", the 1 is a dose.
    const beginsList = /^[1١]$/.test(text) && words[index - 1]?.language !== 'english';
    if (!beginsList && text !== nextNumber)
      // A single line of a list: "4. HbA1c (4.99%): ممتاز"
      return (!index || before.includes('\n')) && /^\p{Nd}{1,2}$/u.test(text) && /^[.)] /.test(signs);
    // "(2 + 1)" is an offer.
    if (before.includes('+') || !/^[.):/-]/.test(signs)) return false;
    nextNumber = String.fromCharCode(text.charCodeAt(0) + 1);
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
  // "السكر (180) Lantus 20". For brackets before an Arabic word, `countsNext` decides.
  const isBracketBetween = /[)\]]/.test(next.before) && next.language !== 'arabic';
  const nextLanguage = next.isSeparated || isBracketBetween ? 'none' : next.language;
  const isFirst = !previous || number.isSeparated;
  if (!isFirst && previous.language === 'english') {
    // "Actrapid 150-200 4 وحدات": the dose for this range of blood sugar
    if (nextLanguage === 'number') return !/^\p{N}+-\p{N}{3}$/u.test(number.text);
    return nextLanguage !== 'arabic' || !countsNext(number, previous, next);
  }
  if (nextLanguage !== 'english') return false;
  // "2 Panadol" and "Next visit الأحد 12/05/2026 at 10:30 AM"
  if (isFirst || isInEnglishText) return true;
  // "فيتامين د (25 OH Vit D)", "كل 5Lantus", but not "شقة 12 Marina Tower"
  return number.before.includes('(') || !/\s/.test(next.before);
}
