import { dateFomatMonthDate } from '@/base/helpers/dates';
import { getLocalizedText } from '@/base/texts/text';
import type { HomecareItem } from '../data/services';
import { periodName } from '../shared/periodName';
import { renderDayHomecare } from './careSlots';

/** The text with the next free time, or that there is none. Screens pass `today` from `useToday`. */
export function nextTimeText({ nextavailableslot: next }: HomecareItem, today: string) {
  if (!next) return getLocalizedText('Services.noSlots');
  // Some services add midnight with an offset, which is on another day in other time zones.
  const date = next.date?.slice(0, 10);
  return getLocalizedText('HomecareCard.next', {
    day: renderDayHomecare(date, today),
    date: dateFomatMonthDate(date),
    part: periodName(next.slot, date),
  });
}
