import { dateFomatMonthDate } from '@/base/helpers/dates';
import { renderDayHomecare } from './careSlots';
import { getLocalizedText } from '@/base/texts/text';
import type { HomecareItem } from '../data/services';
import { periodName } from './periodName';

/** When somebody could come, in the language in use; or that nobody can. `today` is that of `useToday`. */
export function nextTime({ nextavailableslot: next }: HomecareItem, today: string) {
  if (!next) return getLocalizedText('Services.noSlots');
  return getLocalizedText('HomecareCard.next', {
    day: renderDayHomecare(next.date, today),
    date: dateFomatMonthDate(next.date),
    part: periodName(next.slot, next.date),
  });
}
