import type { Word } from './readWords';

// The words are spelled as `normalize` returns them.
const toSet = (words: string) => new Set(words.split(' '));
/** Every number counts these words: "Vitamin D 50000 وحدة". The same applies to prices and dates. */
const alwaysCounted = toSet(
  'درهم ريال يناير فبراير مارس ابريل مايو يونيو يوليو اغسطس سبتمبر اكتوبر نوفمبر ديسمبر ' +
    'وحده وحدات مل ملي لتر سم غ غم جم غرام جرام كغ كجم مغ مجم ملغ ملجم ميكروغرام ميكروجرام قطعه قطع',
);
/** Small numbers count these words: "Ventolin 2 بخة". In "Seretide 250 بخة", the number is the strength. */
const countedBySmallNumbers = toSet(
  'ساعه دقيقه دقايق ايام اسبوع اسابيع شهر اشهر شهور سنه بخه رشه قطره نقطه نقط نقاط ملعقه ملاعق جلسه عبوه زجاجه ' +
    'حبوب اقراص اكياس اقلام ابر حقن علب شرايط',
);
/** "Concor 5 حبة" is one tablet of 5 mg. But "Vitamin B6 2 حبة" is two tablets, since the name has a number already. */
const countedAfterStrength = toSet('حبه قرص كبسوله تحميله لصقه كيس شريط علبه امبول ابره حقنه جرعه مره يوم');

/** For example "مرات" and "كبسولات", but not "الفيتامينات". */
const isPlural = (word: string) => /^(?!ال|لل).*ات$/.test(word);

/** Arabic words have several spellings. */
const normalize = (word: string) => word.replace(/[أإآ]/g, 'ا').replace(/ة/g, 'ه').replace(/ئ/g, 'ي');

/** Whether a number between an English and an Arabic word counts the Arabic one. */
function countsNext(number: Word, previous: Word, next: Word) {
  const word = normalize(next.text);
  if (alwaysCounted.has(word)) return true;
  // "Panadol 1×3 بعد الأكل", "HbA1c 6.5% مرتفع", "Symbicort 160/4.5 بخة", "Vitamin D 1000 حبة"
  if (/^-|[^\p{N}.,:/٫ –-]|\p{Nd}{2}\/|\p{Nd}{4}/u.test(number.text)) return false;
  // "Reception 9:00 ص"
  if (/^\p{Nd}{1,2}:\p{Nd}{2}/u.test(number.text)) return true;
  // "Actrapid: 6 فطور"
  if (/[:,]/.test(number.before)) return true;
  // "Amlor (30 حبة)", but not "Ferritin 8 (13-150) منخفض"
  if (number.before.includes('(') && !next.before.includes(')')) return true;
  // "Panadol 500 mg 2 حبة", "Centrum 50+ 100 قرص"
  if (/^\p{N}/u.test(previous.text) && /^\)? *$/.test(number.before)) return true;
  // "Januvia 100 حبة"
  if (/\p{Nd}{3}/u.test(number.text)) return false;
  return (
    countedBySmallNumbers.has(word) ||
    isPlural(word) ||
    (countedAfterStrength.has(word) && /\p{N}/u.test(previous.text))
  );
}

/** Whether a comma or a new line separates a word from the one before it. */
export const isSeparated = (word: Word) => /\n|[;؛؟،] /.test(word.before);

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
  // "1. Panadol", "2-Panadol"
  if (/^[.)-](?: |[A-Z][a-z])/.test(next.before + next.text)) return false;
  // "2 Panadol", "لقاح 6-in-1", but not "شقة 12 Marina Tower"
  return isFirst || !/\s/.test(next.before);
}
