import { getLocalizedText } from '@/base/texts/text';
import { formatNight } from '@/components/booking/dayNames';

const names = {
  MORNING: 'HomecareCard.morning',
  AFTERNOON: 'HomecareCard.afternoon',
  EVENING: 'HomecareCard.evening',
  NIGHT: 'HomecareCard.night',
} as const;

/**
 * The name of a part of the day in the current language; "" if it's unknown. A night is named after the days around it.
 */
export function periodName(period = '', date?: string) {
  const name = names[period.toUpperCase() as keyof typeof names];
  if (!name) return '';
  return name === names.NIGHT && date ? formatNight(date.slice(0, 10)) : getLocalizedText(name);
}
