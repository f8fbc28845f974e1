import { isRecord } from '@/base/helpers/json';
import { removeNulls } from '@/base/helpers/removeNulls';
import { normalizeClinicalAnswer } from './normalizeClinicalAnswer';

/** The parts of a request row that concern its answer. */
interface NormalizeOptions {
  keepsNulls?: true;
  requiredFields?: string | readonly string[];
}

/** Clinical lists contain records, and an entry without one is useless. */
const ALWAYS_REQUIRED = 'entry[].resource';

/** These steps of a path mean every entry of a list, and every member of a record. */
const EACH_STEPS = ['[]', '*'];
const isEach = (step: string) => EACH_STEPS.includes(step);
const stepsOf = (path: string) => path.split(/\.|(?=\[\])/).filter(Boolean);

/** Removes the entries that lack the required field. Returns undefined if the value itself lacks it. */
function removeIncomplete(value: unknown, [step, ...rest]: readonly string[]): unknown {
  if (step === undefined) return value;
  if (isEach(step)) {
    if (step === '*' ? !isRecord(value) : !Array.isArray(value)) return value;
    const entries = Object.entries(value as object);
    const completeEntries = entries
      .map(([name, entry]) => [name, removeIncomplete(entry, rest)] as const)
      .filter(([, entry]) => entry !== undefined);
    if (
      completeEntries.length === entries.length &&
      completeEntries.every(([, entry], index) => entry === entries[index]![1])
    )
      return value;
    return step === '*' ? Object.fromEntries(completeEntries) : completeEntries.map(([, entry]) => entry);
  }
  const member = isRecord(value) ? value[step] : undefined;
  // If the list itself is missing, no entry has to be removed.
  if (member === undefined || member === null) return rest.some(isEach) ? value : undefined;
  const completeMember = removeIncomplete(member, rest);
  if (completeMember === member) return value;
  return completeMember === undefined ? undefined : { ...(value as object), [step]: completeMember };
}

/**
 * Prepares an answer for the screens: null becomes missing, and list entries without their required fields are removed.
 * Returns undefined if the answer itself lacks a required field.
 */
export const normalizeAnswer = <Answer>(
  { keepsNulls, requiredFields = [] }: NormalizeOptions,
  answer: Answer,
) =>
  [ALWAYS_REQUIRED, requiredFields]
    .flat()
    .reduce<unknown>(
      (result, path) => result && removeIncomplete(result, stepsOf(path)),
      keepsNulls ? answer : normalizeClinicalAnswer(removeNulls(answer)),
    ) as Answer | undefined;
