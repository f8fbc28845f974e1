import { store } from '@/base/store/store';
import { currentLanguage } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import {
  getHPOnboardingData,
  healthOnboarding,
  type HealthOption,
  type HealthQuestion,
} from '../data/healthOnboarding';

export type Questions = readonly HealthQuestion[];

/** Reads the questions. If the request fails, returns the questions that were read earlier. */
export async function readQuestions(): Promise<Questions> {
  try {
    const questions = await sendRequest(getHPOnboardingData);
    if (questions.length) return questions;
    throw new Error('There are no questions');
  } catch (error) {
    const cachedQuestions = healthOnboarding.slots.getHPOnboardingData(store.getState()).data?.body?.data;
    if (!cachedQuestions?.length) throw error;
    return cachedQuestions;
  }
}

/** Returns a field in the user's language. The Arabic text is in a field whose name ends in "Ar". */
export function localizedField<Name extends string>(
  record: { [Field in Name]?: unknown } | undefined,
  field: Name,
) {
  const fields = (record ?? {}) as Record<string, string | undefined>;
  return (currentLanguage() === 'ar' && fields[`${field}Ar`]) || fields[field] || '';
}

/** The texts and options of a page. */
export interface StepContent {
  title: string;
  description: string;
  headerText: string;
  ctaText: string;
  url: string;
  values: readonly HealthOption[];
}

export function contentOf(questions: Questions, name: string): StepContent {
  const question = questions.find(item => item.name === name);
  return {
    title: localizedField(question, 'title'),
    description: localizedField(question, 'description'),
    headerText: localizedField(question, 'key'),
    ctaText: localizedField(question, 'ctaText'),
    url: question?.url ?? '',
    values: question?.values ?? [],
  };
}

/** @public Undefined until there are questions. */
export const getStepContent = (questions: Questions | null | undefined, name: string) =>
  questions?.length ? contentOf(questions, name) : undefined;

const toList = (values: string | string[] | undefined) => (Array.isArray(values) ? values : []);

/** Returns a function that translates an answer. Texts that the user has written stay as they are. */
export function createAnswerTranslator(questions: Questions) {
  const translations = new Map<string, string>();
  for (const option of questions.flatMap(({ values }) => values ?? [])) {
    translations.set(option.text, localizedField(option, 'text'));
    const texts = toList(option.subValues);
    const arabicTexts = toList(option.subValuesAr);
    // If an editor has added an option in only one language, the others no longer have the same index.
    const isTranslated = currentLanguage() === 'ar' && arabicTexts.length === texts.length;
    texts.forEach((text, index) => translations.set(text, (isTranslated && arabicTexts[index]) || text));
  }
  return (text: string) => translations.get(text) ?? text;
}

/** The options within a category. */
export const subOptionsOf = (option?: HealthOption) => toList(option?.subValues);
