import type { LanguageCode } from '@/base/constants/app';

export type PluralForm = 'zero' | 'one' | 'two' | 'few' | 'many' | 'other';

function arabicForm(count: number): PluralForm {
  const first = (['zero', 'one', 'two'] as const)[count];
  if (first) return first;
  const end = count % 100;
  if (!Number.isInteger(end)) return 'other';
  return end >= 11 ? 'many' : end >= 3 ? 'few' : 'other';
}

/** The form that a text has beside a number. Phones don't know these rules, and a browser takes long to read them. */
export const pluralForm = (language: LanguageCode, count: number): PluralForm =>
  language === 'ar' ? arabicForm(count) : count === 1 ? 'one' : 'other';
