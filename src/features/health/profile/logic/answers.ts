import type { HealthProfileSummary, SummaryItem } from '../../data/healthProfile';
import type { HealthAnswers } from '../../data/readings';

/** An answer with several lists, or "none". The lists stay while "none" is selected, since the user may undo this. */
export interface Choice<Name extends string> {
  isNone: boolean;
  lists: Record<Name, readonly string[]>;
}
export type Risks = Choice<'riskFactors' | 'pastSurgeries' | 'otherRiskFactors'>;
export type Allergies = Choice<'foodAllergies' | 'medicationAllergies' | 'otherAllergies'>;
export interface Blood {
  bloodGroup: string;
  rhesusFactor: string;
}

/** All answers to the first questions. Numbers are texts, as the user has typed them. */
export interface Answers {
  height: string;
  weight: string;
  blood: Blood;
  risks: Risks;
  allergies: Allergies;
}

/** Removes repeated answers, because a hospital may add what the patient has already answered. */
const toUniqueTexts = (list: unknown) => {
  const all = Array.isArray(list) ? list : [];
  return [...new Set(all.filter((text): text is string => typeof text === 'string' && !!text))];
};

export const bloodOf = ({ bloodGroup, rhesusFactor }: Partial<Record<keyof Blood, unknown>> = {}): Blood => ({
  bloodGroup: String(bloodGroup ?? ''),
  rhesusFactor: String(rhesusFactor ?? ''),
});

type StoredAnswers = Partial<Record<keyof HealthAnswers, unknown>>;

/** Others may have added entries since the user answered "none", so "none" counts only if all lists are empty. */
const createChoice = <Name extends string>(none: unknown, lists: Choice<Name>['lists']): Choice<Name> => ({
  isNone: none === true && !hasEntries({ lists }),
  lists,
});
export const risksOf = (stored: StoredAnswers = {}): Risks =>
  createChoice(stored.noRisk, {
    riskFactors: toUniqueTexts(stored.riskFactors),
    pastSurgeries: toUniqueTexts(stored.pastSurgeries),
    otherRiskFactors: toUniqueTexts(stored.otherRiskFactors),
  });
export const allergiesOf = (stored: StoredAnswers = {}): Allergies =>
  createChoice(stored.noAllergy, {
    foodAllergies: toUniqueTexts(stored.foodAllergies),
    medicationAllergies: toUniqueTexts(stored.medicationAllergies),
    otherAllergies: toUniqueTexts(stored.otherAllergies),
  });

const toInputText = (number: unknown) => (Number(number) > 0 ? String(number) : '');

/** Returns the answers that the summary contains. `synced` contains the latest height and weight. */
export function answersFromSummary(
  summary: HealthProfileSummary,
  synced: Record<string, unknown> = {},
): Answers {
  const getData = (name: SummaryItem['item']): Record<string, unknown> =>
    summary.find(({ item }) => item === name)?.data ?? {};
  const body = getData('BODY_MEASUREMENT');
  return {
    height: toInputText(body.height ?? synced.height),
    weight: toInputText(body.weight ?? synced.weight),
    blood: bloodOf(getData('BLOOD_GROUP')),
    risks: risksOf(getData('RISK_FACTORS')),
    allergies: allergiesOf(getData('ALLERGIES')),
  };
}

export const hasEntries = ({ lists }: Pick<Choice<string>, 'lists'>) =>
  Object.values(lists).some(list => list.length > 0);
export const isAnswered = (choice: Choice<string>) => choice.isNone || hasEntries(choice);

/** Returns the lists that apply: if "none" is selected, all are empty. */
export const effectiveLists = <Name extends string>({ isNone, lists }: Choice<Name>) =>
  isNone
    ? (Object.fromEntries(Object.keys(lists).map(name => [name, []])) as unknown as typeof lists)
    : lists;

/** Returns the entry that is sent for a complete choice. */
export const toEntry = (choice: Choice<string>, noneField: 'noRisk' | 'noAllergy'): HealthAnswers =>
  choice.isNone ? { [noneField]: true } : choice.lists;

/**
 * Returns the entry that is sent for a changed choice. An emptied list is included, or the server would keep the
 * previous one. A list that was empty before is left out. The risk factors are always included, because they tell the
 * server that "none" no longer applies.
 */
export function toChangedEntry(
  choice: Choice<string>,
  previous: Choice<string>,
  noneField: 'noRisk' | 'noAllergy',
): HealthAnswers {
  if (choice.isNone) return { [noneField]: true };
  const isIncluded = ([name, list]: [string, readonly string[]]) =>
    name === 'riskFactors' || list.length || previous.lists[name]?.length;
  return Object.fromEntries(Object.entries(choice.lists).filter(isIncluded));
}

export const isSame = (first: unknown, second: unknown) => JSON.stringify(first) === JSON.stringify(second);
