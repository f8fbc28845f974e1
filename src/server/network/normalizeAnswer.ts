import { isRecord } from '@/base/helpers/json';
import { withoutNulls } from '@/base/helpers/withoutNulls';
import { normalizeClinicalAnswer } from './normalizeClinicalAnswer';

/** What a row says of its answer. */
interface Reading {
  keepsNulls?: true;
  requiredFields?: string | readonly string[];
}

/** Clinical lists hold records, and an entry without one says nothing. */
const ALWAYS = 'entry[].resource';

/** Every entry of a list, and every member of a record, whatever its name. */
const EACH = ['[]', '*'];
const isEach = (step: string) => EACH.includes(step);
const stepsOf = (path: string) => path.split(/\.|(?=\[\])/).filter(Boolean);

/** The value without those of its entries that lack what is needed. Undefined when it lacks that itself. */
function fitting(value: unknown, [step, ...rest]: readonly string[]): unknown {
  if (step === undefined) return value;
  if (isEach(step)) {
    if (step === '*' ? !isRecord(value) : !Array.isArray(value)) return value;
    const before = Object.entries(value as object);
    const now = before
      .map(([name, entry]) => [name, fitting(entry, rest)] as const)
      .filter(([, entry]) => entry !== undefined);
    if (now.length === before.length && now.every(([, entry], at) => entry === before[at]![1])) return value;
    return step === '*' ? Object.fromEntries(now) : now.map(([, entry]) => entry);
  }
  const member = isRecord(value) ? value[step] : undefined;
  // Where nothing is listed, nothing is to be left out.
  if (member === undefined || member === null) return rest.some(isEach) ? value : undefined;
  const next = fitting(member, rest);
  if (next === member) return value;
  return next === undefined ? undefined : { ...(value as object), [step]: next };
}

/**
 * An answer as this application reads it: null is missing, and lists hold only entries that can be shown. Undefined when
 * it lacks what its page can't do without.
 */
export const normalizeAnswer = <Answer>({ keepsNulls, requiredFields = [] }: Reading, answer: Answer) =>
  [ALWAYS, requiredFields]
    .flat()
    .reduce<unknown>(
      (read, path) => read && fitting(read, stepsOf(path)),
      keepsNulls ? answer : normalizeClinicalAnswer(withoutNulls(answer)),
    ) as Answer | undefined;
