import { arabicLetter, isName, type Word } from './readWords';

/** The beginnings of words such as "صباحا" and "الفطور". Prices have "قبل الخصم", and results "قبل العلاج". */
const timeNouns = 'فجر|صباح|صبح|ظهر|عصر|مغرب|مسا|ليل|نوم|[إا]?فط[وا]ر|غدا|عشا|سحور|[أا]كل|ريق|خصم|علاج';
/** Also matches "ص" and "م", which are short for morning and evening. */
const time = `(?:ب?(?:ال)?(?:${timeNouns})|[صم](?!${arabicLetter.source}))`;
const preposition = '(?:قبل|بعد|عند|مع|في|على)';
/** It's tested on the two words after a dose: "في الصباح" is a time, "في البطن" isn't. */
const beginsWithTime = new RegExp(`^[ (]*(?:${preposition} )?${time}`);
const wordBetweenDoses = new RegExp(`^(?:و?${time}|و?${preposition}$|(?:و|ثم|[إا]لى)$)`);
/** Matches the beginnings of "أيام", "أسبوع", "شهر", "مرات", "علبة" and "أقلام", but not "يوميا". */
const noDoseUnit = /^(?:يوم(?!ي)|[أا]يام|[أا]س[با]|[أا]?شه|مر|علب|[أا]?قل)/;

/** Whether a dose is directly before its time. In "قبل الفطور 24، قبل العشاء 18", the times are before their doses. */
function hasTime(words: readonly Word[], index: number) {
  const { isAmount, text } = words[index]!;
  // "10:30 ص" is a time itself.
  if (!isAmount || text.includes(':')) return false;
  const nextWords = words.slice(index + 1, index + 3).map(next => next.before + next.text);
  return beginsWithTime.test(nextWords.join(''));
}

/**
 * Whether a dose after a name is the first of several that each have their time: "Mixtard 20 صباحا 10 مساء". If the 20
 * stayed with the name, a screen would show the 10 between both times, and a patient might take 10 units in the morning.
 */
function beginsDosesOfDay(words: readonly Word[], index: number) {
  const previous = words[index - 1];
  // In "Novomix 30: 16 units صباحا و12 units مساء", a number is before the dose.
  if (!previous || !isName(previous) || !hasTime(words, index)) return false;
  // "Clinic 3 غدا 5 مساء" means tomorrow. Later, the word stands for lunch: "8 فطور 10 غدا 8 عشا"
  if (/^غداً?$/.test(words[index + 1]!.text)) return false;
  let doseCount = 0;
  let next = index;
  while (hasTime(words, next)) {
    doseCount += 1;
    next += 1;
    while (wordBetweenDoses.test(words[next]!.text)) next += 1;
  }
  // In "Mixtard 30 صباحا 24 مساء 12", the times are before their doses, and the 30 belongs to the name.
  const { before, isAmount, language } = words[next]!;
  const isListNumber = language === 'none';
  const endsWithDose =
    isAmount && !isListNumber && /^[ :=-]+$/.test(before) && !noDoseUnit.test(words[next + 1]!.text);
  return doseCount > 1 && !endsWithDose;
}

/**
 * Whether a word isn't joined to the one before it. English commas join a list. In an Arabic text, "←" means "then":
 * "Paroxetine 20 ← 10 mg".
 */
export function isSeparated(words: readonly Word[], index: number, isInEnglishText: boolean) {
  const { before } = words[index]!;
  const isNextStep = !isInEnglishText && before.includes('←');
  return isNextStep || /\n|[;؛؟،] /.test(before) || beginsDosesOfDay(words, index);
}
