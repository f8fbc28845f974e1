import { store } from '@/base/store/handle';
import { currentLanguage } from '@/base/texts/text';
import { sendRequest } from '@/server/network/wrapper';
import {
  getHPOnboardingData,
  firstQuestions,
  type HealthOption,
  type HealthQuestion,
} from '../data/firstQuestions';

export type Questions = readonly HealthQuestion[];

/** The questions, or those that were read earlier when there is no answer. */
export async function readQuestions(): Promise<Questions> {
  try {
    const questions = await sendRequest(getHPOnboardingData);
    if (questions.length) return questions;
    throw new Error('There are no questions');
  } catch (error) {
    const kept = firstQuestions.slots.getHPOnboardingData(store.getState()).data?.body?.data;
    if (!kept?.length) throw error;
    return kept;
  }
}

/** A field in the language in use: its Arabic twin has "Ar" behind the name. */
export function worded<Name extends string>(record: { [Field in Name]?: unknown } | undefined, field: Name) {
  const fields = (record ?? {}) as Record<string, string | undefined>;
  return (currentLanguage() === 'ar' && fields[`${field}Ar`]) || fields[field] || '';
}

/** What there is to say and to choose on a page. */
export interface StepContent {
  title: string;
  description: string;
  headerText: string;
  ctaText: string;
  url: string;
  values: readonly HealthOption[];
}

export function contentOf(questions: Questions, name: string): StepContent {
  const found = questions.find(question => question.name === name);
  return {
    title: worded(found, 'title'),
    description: worded(found, 'description'),
    headerText: worded(found, 'key'),
    ctaText: worded(found, 'ctaText'),
    url: found?.url ?? '',
    values: found?.values ?? [],
  };
}

/** @public Nothing as long as there are no questions. */
export const getStepContent = (questions: Questions | null | undefined, name: string) =>
  questions?.length ? contentOf(questions, name) : undefined;

const listed = (values: string | string[] | undefined) => (Array.isArray(values) ? values : []);

/** How an answer is shown: what was offered in the language in use, what somebody wrote as it was written. */
export function wordsIn(questions: Questions) {
  const words = new Map<string, string>();
  for (const option of questions.flatMap(({ values }) => values ?? [])) {
    words.set(option.text, worded(option, 'text'));
    const twins = currentLanguage() === 'ar' ? listed(option.subValuesAr) : [];
    listed(option.subValues).forEach((text, index) => words.set(text, twins[index] || text));
  }
  return (text: string) => words.get(text) ?? text;
}

/** What a category offers. */
export const offeredBy = (option?: HealthOption) => listed(option?.subValues);
