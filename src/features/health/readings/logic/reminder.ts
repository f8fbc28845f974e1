import type { GetText } from '@/base/texts/text';

/** How long ago a value was measured, in the largest complete unit. Empty if there is no reminder. */
export function getReminderText(t: GetText, days = -1) {
  if (days < 0) return '';
  if (days < 7) return t('HealthProfile.days', { count: days });
  if (days < 30) return t('HealthProfile.weeks', { count: Math.min(3, Math.floor(days / 7)) });
  return t('HealthProfile.months', { count: Math.floor(days / 30) });
}
