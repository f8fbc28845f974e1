import type { LanguageCode } from '@/base/constants/app';

export type PluralForm = 'zero' | 'one' | 'two' | 'few' | 'many' | 'other';

function arabicForm(count: number): PluralForm {
  const ownForm = (['zero', 'one', 'two'] as const)[count];
  if (ownForm) return ownForm;
  const end = count % 100;
  if (!Number.isInteger(end)) return 'other';
  return end >= 11 ? 'many' : end >= 3 ? 'few' : 'other';
}

/**
 * The plural form for a number. `Intl.PluralRules` isn't used, since phones lack it and browsers are slow to load it.
 */
export const getPluralForm = (language: LanguageCode, count: number): PluralForm =>
  language === 'ar' ? arabicForm(count) : count === 1 ? 'one' : 'other';
