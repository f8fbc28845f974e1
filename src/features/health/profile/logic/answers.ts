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

const texts = (list: unknown) =>
  Array.isArray(list) ? list.filter((text): text is string => typeof text === 'string' && !!text) : [];

export const bloodOf = ({ bloodGroup, rhesusFactor }: Partial<Record<keyof Blood, unknown>> = {}): Blood => ({
  bloodGroup: String(bloodGroup ?? ''),
  rhesusFactor: String(rhesusFactor ?? ''),
});

type Told = Partial<Record<keyof HealthAnswers, unknown>>;
export const risksOf = (told: Told = {}): Risks => ({
  isNone: told.noRisk === true,
  lists: {
    riskFactors: texts(told.riskFactors),
    pastSurgeries: texts(told.pastSurgeries),
    otherRiskFactors: texts(told.otherRiskFactors),
  },
});
export const allergiesOf = (told: Told = {}): Allergies => ({
  isNone: told.noAllergy === true,
  lists: {
    foodAllergies: texts(told.foodAllergies),
    medicationAllergies: texts(told.medicationAllergies),
    otherAllergies: texts(told.otherAllergies),
  },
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

export const hasEntries = ({ lists }: Choice<string>) => Object.values(lists).some(list => list.length > 0);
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
 * that was empty before is left out.
 */
export function membersOf<Name extends string>(
  now: Choice<Name>,
  before: Choice<Name>,
  none: 'noRisk' | 'noAllergy',
): HealthAnswers {
  if (now.isNone) return { [none]: true };
  const names = Object.keys(now.lists) as Name[];
  return Object.fromEntries(
    names
      .filter(name => now.lists[name].length || before.lists[name].length)
      .map(name => [name, now.lists[name]]),
  );
}

export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
