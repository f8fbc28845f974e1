import { dateFomatMonthDate } from '@/base/helpers/dates';
import { getLocalizedText } from '@/base/texts/text';
import type { HomecareItem } from '../data/services';
import { periodName } from '../shared/periodName';
import { renderDayHomecare } from './careSlots';

/** The text with the next free time, or that there is none. Screens pass `today` from `useToday`. */
export function nextTimeText({ nextavailableslot: next }: HomecareItem, today: string) {
  if (!next) return getLocalizedText('Services.noSlots');
  return getLocalizedText('HomecareCard.next', {
    day: renderDayHomecare(next.date, today),
    date: dateFomatMonthDate(next.date),
    part: periodName(next.slot, next.date),
  });
}
