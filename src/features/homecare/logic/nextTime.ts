import { dateFomatMonthDate } from '@/base/helpers/dates';
import { renderDayHomecare } from '@/base/helpers/homecareSlots';
import { getLocalizedText } from '@/base/texts/text';
import type { HomecareItem } from '../data/services';

const PARTS = {
  MORNING: 'HomecareCard.morning',
  AFTERNOON: 'HomecareCard.afternoon',
  EVENING: 'HomecareCard.evening',
  NIGHT: 'HomecareCard.night',
} as const;

/** When somebody could come, in the language in use; or that nobody can. */
export function nextTime({ nextavailableslot: next }: HomecareItem) {
  if (!next) return getLocalizedText('Services.noSlots');
  const part = PARTS[next.slot.toUpperCase() as keyof typeof PARTS];
  return getLocalizedText('HomecareCard.next', {
    day: renderDayHomecare(next.date),
    date: dateFomatMonthDate(next.date),
    part: part ? getLocalizedText(part) : '',
  });
}
