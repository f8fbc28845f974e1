import { getLocalizedText } from '@/base/texts/text';
import { nightTo } from '@/components/booking/dayNames';

const names = {
  MORNING: 'HomecareCard.morning',
  AFTERNOON: 'HomecareCard.afternoon',
  EVENING: 'HomecareCard.evening',
  NIGHT: 'HomecareCard.night',
} as const;

/** A part of a day in the language in use; "" for one that isn't known. A night says between which days it is. */
export function periodName(period = '', date?: string) {
  const name = names[period.toUpperCase() as keyof typeof names];
  if (!name) return '';
  return name === names.NIGHT && date ? nightTo(date.slice(0, 10)) : getLocalizedText(name);
}
