import type { TextKey } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { sendRequest } from '@/server/network/wrapper';
import { getPatientWiseHPOnboardingData } from '../../data/readings';
import { wordsIn, type Questions } from '../../logic/questions';
import { listsOf, type Choice } from './answers';

/** An answer that somebody is changing. */
export interface Change<Value> {
  answer: Value;
  /** What stood there when they began: a hospital may have added something since. */
  began: Value;
  /** What was sent of it without an answer. The record may have it or not. */
  tried?: readonly Value[];
}

export const readRecord = (userId: string) =>
  sendRequest(getPatientWiseHPOnboardingData, { params: { userId, filterValues: [] } });

/**
 * What a changed answer makes of the record as it is now: that without what somebody has taken out, and with what they
 * have added. `noted` is what speaks against their "none": then nothing may be sent.
 */
export function joinedWith<Name extends string>(
  record: Choice<Name>,
  { answer, began, tried = [] }: Change<Choice<Name>>,
) {
  const [now, before] = [listsOf(answer), listsOf(began)];
  const seen = [began, ...tried].map(listsOf);
  const names = Object.keys(record.lists) as Name[];
  const notedIn = (name: Name) =>
    record.lists[name].filter(text => !seen.some(lists => lists[name].includes(text)));
  if (answer.isNone) return { answer, noted: names.flatMap(notedIn) };
  // A record that says nothing at all takes nothing back: an allergy that is gone would be worse than one too many.
  if (!record.isNone && names.every(name => !record.lists[name].length)) return { answer, noted: [] };
  const joined = names.map(name => {
    const kept = record.lists[name].filter(text => now[name].includes(text) || notedIn(name).includes(text));
    const added = now[name].filter(text => !before[name].includes(text));
    return [name, [...new Set([...kept, ...added])]] as const;
  });
  const lists = Object.fromEntries(joined) as Choice<Name>['lists'];
  return { answer: { isNone: false, lists }, noted: [] };
}

/** Says what was noted. */
export const notedText = (
  t: (key: TextKey<'names'>, values: { names: string }) => string,
  questions: Questions,
  noted: readonly string[],
) =>
  noted.length
    ? t('HealthProfile.addedMeanwhile', { names: joinLabels(...noted.map(wordsIn(questions))) })
    : undefined;
