import type { HealthProfileSummary, SummaryItem } from '../../data/healthProfile';
import type { HealthAnswers } from '../../data/readings';

/** Several lists, or "none of it". The lists stay while "none" is chosen: somebody may take it back. */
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

/** Everything that the first questions ask for. Numbers are as they are typed. */
export interface Answers {
  height: string;
  weight: string;
  blood: Blood;
  risks: Risks;
  allergies: Allergies;
}

/** Each answer once: a hospital may add what its patient has told already. */
const texts = (list: unknown) => {
  const all = Array.isArray(list) ? list : [];
  return [...new Set(all.filter((text): text is string => typeof text === 'string' && !!text))];
};

export const bloodOf = ({ bloodGroup, rhesusFactor }: Partial<Record<keyof Blood, unknown>> = {}): Blood => ({
  bloodGroup: String(bloodGroup ?? ''),
  rhesusFactor: String(rhesusFactor ?? ''),
});

type Told = Partial<Record<keyof HealthAnswers, unknown>>;

/** A hospital may have added to the lists since somebody said "none", so that counts only while all are empty. */
const choiceOf = <Name extends string>(none: unknown, lists: Choice<Name>['lists']): Choice<Name> => ({
  isNone: none === true && !hasEntries({ lists }),
  lists,
});
export const risksOf = (told: Told = {}): Risks =>
  choiceOf(told.noRisk, {
    riskFactors: texts(told.riskFactors),
    pastSurgeries: texts(told.pastSurgeries),
    otherRiskFactors: texts(told.otherRiskFactors),
  });
export const allergiesOf = (told: Told = {}): Allergies =>
  choiceOf(told.noAllergy, {
    foodAllergies: texts(told.foodAllergies),
    medicationAllergies: texts(told.medicationAllergies),
    otherAllergies: texts(told.otherAllergies),
  });

const written = (number: unknown) => (Number(number) > 0 ? String(number) : '');

/** The answers that the summary has already. `synced` holds the latest height and weight. */
export function answersIn(summary: HealthProfileSummary, synced: Record<string, unknown> = {}): Answers {
  const dataOf = (name: SummaryItem['item']): Record<string, unknown> =>
    summary.find(({ item }) => item === name)?.data ?? {};
  const body = dataOf('BODY_MEASUREMENT');
  return {
    height: written(body.height ?? synced.height),
    weight: written(body.weight ?? synced.weight),
    blood: bloodOf(dataOf('BLOOD_GROUP')),
    risks: risksOf(dataOf('RISK_FACTORS')),
    allergies: allergiesOf(dataOf('ALLERGIES')),
  };
}

export const hasEntries = ({ lists }: Pick<Choice<string>, 'lists'>) =>
  Object.values(lists).some(list => list.length > 0);
export const isAnswered = (choice: Choice<string>) => choice.isNone || hasEntries(choice);

/** The lists that count: all are empty while "none" is chosen. */
export const listsOf = <Name extends string>({ isNone, lists }: Choice<Name>) =>
  isNone
    ? (Object.fromEntries(Object.keys(lists).map(name => [name, []])) as unknown as typeof lists)
    : lists;

/** A whole choice, as it is sent. */
export const choiceSent = (now: Choice<string>, none: 'noRisk' | 'noAllergy'): HealthAnswers =>
  now.isNone ? { [none]: true } : now.lists;

/**
 * What is sent of a changed choice. A list that was emptied is sent too, or the server would keep the former one; one
 * that was empty before is left out, but for the risk factors: by them the server sees that "none" was taken back.
 */
export function membersOf(
  now: Choice<string>,
  before: Choice<string>,
  none: 'noRisk' | 'noAllergy',
): HealthAnswers {
  if (now.isNone) return { [none]: true };
  const isSent = ([name, list]: [string, readonly string[]]) =>
    name === 'riskFactors' || list.length || before.lists[name]?.length;
  return Object.fromEntries(Object.entries(now.lists).filter(isSent));
}

export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
