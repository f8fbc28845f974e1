import { isName, type Word } from './readWords';

/** The beginnings of words such as "صباحا" and "الفطور". Prices have "قبل الخصم", and results "قبل العلاج". */
const timeNouns = 'فجر|صباح|صبح|ظهر|عصر|مغرب|مسا|ليل|نوم|[إا]?فط[وا]ر|غدا|عشا|سحور|[أا]كل|خصم|علاج';
const time = `(?:ب?(?:ال)?(?:${timeNouns})|(?:قبل|بعد|عند|مع|في|ص|م)$)`;
const timeAfterDose = new RegExp(`^[ (]*${time}`);
const wordBetweenDoses = new RegExp(`^(?:و?${time}|(?:و|ثم|[إا]لى)$)`);
/** Matches the beginnings of "أيام", "أسبوع" and "شهر". */
const duration = /^(?:يوم|[أا]يام|[أا]س[با]|[أا]?شه)/;

/** Whether a dose is directly before its time. In "قبل الفطور 24، قبل العشاء 18", the times are before their doses. */
const hasTime = (dose: Word, next: Word) => dose.isAmount && timeAfterDose.test(next.before + next.text);

/**
 * Whether a dose after a name is the first of several that each have their time: "Mixtard 20 صباحا 10 مساء". If the 20
 * stayed with the name, a screen would show the 10 between both times, and a patient might take 10 units in the morning.
 */
function beginsDosesOfDay(words: readonly Word[], index: number) {
  const previous = words[index - 1];
  // In "Novomix 30: 16 units صباحا و12 units مساء", a number is before the dose.
  if (!previous || !isName(previous)) return false;
  let doseCount = 0;
  let next = index;
  while (hasTime(words[next]!, words[next + 1]!)) {
    doseCount += 1;
    next += 1;
    while (wordBetweenDoses.test(words[next]!.text)) next += 1;
  }
  // In "Mixtard 30 صباحا 24 مساء 12", the times are before their doses, and the 30 belongs to the name.
  const { isAmount, language } = words[next]!;
  const endsWithDose = isAmount && language !== 'none' && !duration.test(words[next + 1]!.text);
  return doseCount > 1 && !endsWithDose;
}

/** Whether a word isn't joined to the one before it. English commas join a list. */
export const isSeparated = (words: readonly Word[], index: number) =>
  /\n|[;؛؟،] /.test(words[index]!.before) || beginsDosesOfDay(words, index);
