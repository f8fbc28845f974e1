import type { Day } from '@/components/booking/DayStrip';
import { checkSlotsSorting } from './careSlots';
import type { HomecareSlotDate } from '../data/cart';

/** A part of a day in which somebody comes. */
export interface VisitTime {
  date: string;
  period: string;
}

/** The parts of a day in their order, the night last. */
export const periodsOf = (day: HomecareSlotDate) => checkSlotsSorting(day);
export const freePeriods = (day: HomecareSlotDate) =>
  periodsOf(day).filter(({ availability }) => availability);

/** The days for the strip on which one is chosen. */
export const stripOf = (days: readonly HomecareSlotDate[]): Day[] =>
  days.map(day => {
    const { length: slotCount } = freePeriods(day);
    return { date: day.date, slotCount, isDisabled: !slotCount };
  });

/** Whether nobody can come on any of these days. */
export const areTaken = (days: readonly HomecareSlotDate[]) => !days.some(day => freePeriods(day).length > 0);

/** The days from the first one on which somebody can come. If nobody can, all of them. */
export const fromFirstFree = (days: readonly HomecareSlotDate[]) =>
  days.slice(
    Math.max(
      0,
      days.findIndex(day => freePeriods(day).length > 0),
    ),
  );

/**
 * The chosen day, or the first free one. The part of the day is never chosen by itself, so `time` is undefined until
 * somebody does.
 */
export function timeChoice(days: readonly HomecareSlotDate[], chosen?: Partial<VisitTime>) {
  const day =
    days.find(({ date }) => date === chosen?.date) ?? days.find(offered => freePeriods(offered).length > 0);
  const period =
    day && freePeriods(day).find(({ name }) => day.date === chosen?.date && name === chosen.period);
  const time: VisitTime | undefined = day && period && { date: day.date, period: period.name };
  return { day, time };
}
