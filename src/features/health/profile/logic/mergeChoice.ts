import type { TextKey } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { sendRequest } from '@/server/network/sendRequest';
import { getPatientWiseHPOnboardingData } from '../../data/readings';
import { createAnswerTranslator, type Questions } from '../../logic/questions';
import { effectiveLists, type Choice } from './answers';

/** An answer that the user is changing. */
export interface PendingChange<Value> {
  answer: Value;
  /** The answer before the user began to change it. A hospital may have added something since then. */
  began: Value;
  /** Versions that were sent without getting a response. The health profile may contain them or not. */
  tried?: readonly Value[];
}

export const readRecord = (userId: string) =>
  sendRequest(getPatientWiseHPOnboardingData, { params: { userId, filterValues: [] } });

/**
 * Merges a changed answer into the current health profile: without the entries that the user has removed, and with
 * those that they have added. `addedMeanwhile` contains the entries that others have added although the user has chosen
 * "none". If there are any, the answer must not be sent.
 */
export function mergeChoice<Name extends string>(
  record: Choice<Name>,
  { answer, began, tried = [] }: PendingChange<Choice<Name>>,
) {
  const [currentLists, originalLists] = [effectiveLists(answer), effectiveLists(began)];
  const knownVersions = [began, ...tried].map(effectiveLists);
  const names = Object.keys(record.lists) as Name[];
  const addedByOthers = (name: Name) =>
    record.lists[name].filter(text => !knownVersions.some(lists => lists[name].includes(text)));
  if (answer.isNone) return { answer, addedMeanwhile: names.flatMap(addedByOthers) };
  // Without any entries and without "none", the stored answer may just be missing, so keep all of the user's entries: a
  // missing allergy is worse than one too many.
  if (!record.isNone && names.every(name => !record.lists[name].length))
    return { answer, addedMeanwhile: [] };
  const mergedLists = names.map(name => {
    const remaining = record.lists[name].filter(
      text => currentLists[name].includes(text) || addedByOthers(name).includes(text),
    );
    const added = currentLists[name].filter(text => !originalLists[name].includes(text));
    return [name, [...new Set([...remaining, ...added])]] as const;
  });
  const lists = Object.fromEntries(mergedLists) as Choice<Name>['lists'];
  return { answer: { isNone: false, lists }, addedMeanwhile: [] };
}

/** Tells the user which entries others have added. */
export const getAddedMeanwhileText = (
  t: (key: TextKey<'names'>, values: { names: string }) => string,
  questions: Questions,
  addedMeanwhile: readonly string[],
) =>
  addedMeanwhile.length
    ? t('HealthProfile.addedMeanwhile', {
        names: joinLabels(...addedMeanwhile.map(createAnswerTranslator(questions))),
      })
    : undefined;
