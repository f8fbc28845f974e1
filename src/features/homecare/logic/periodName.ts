import { getLocalizedText } from '@/base/texts/text';

const names = {
  MORNING: 'HomecareCard.morning',
  AFTERNOON: 'HomecareCard.afternoon',
  EVENING: 'HomecareCard.evening',
  NIGHT: 'HomecareCard.night',
} as const;

/** A part of the day in the language in use; "" for one that isn't known. */
export function periodName(period = '') {
  const name = names[period.toUpperCase() as keyof typeof names];
  return name ? getLocalizedText(name) : '';
}
