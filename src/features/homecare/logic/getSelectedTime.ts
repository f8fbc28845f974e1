import type { Day } from '@/components/booking/DayStrip';
import type { HomecareSlotDate } from '../data/cart';
import { checkSlotsSorting } from './careSlots';

/** The part of a day in which a visit takes place. */
export interface VisitTime {
  date: string;
  period: string;
}

/** The parts of a day in their order, with the night last. */
export const periodsOf = (day: HomecareSlotDate) => checkSlotsSorting(day);
export const freePeriods = (day: HomecareSlotDate) =>
  periodsOf(day).filter(({ availability }) => availability);

/** The days for the strip on which the patient selects one. */
export const toStripDays = (days: readonly HomecareSlotDate[]): Day[] =>
  days.map(day => {
    const { length: slotCount } = freePeriods(day);
    return { date: day.date, slotCount, isDisabled: !slotCount };
  });

/** Whether none of these days has a free time. */
export const hasNoFreeTime = (days: readonly HomecareSlotDate[]) =>
  !days.some(day => freePeriods(day).length > 0);

/** The days from the first one that has a free time. If none has, all of them. */
export const fromFirstFreeDay = (days: readonly HomecareSlotDate[]) =>
  days.slice(
    Math.max(
      0,
      days.findIndex(day => freePeriods(day).length > 0),
    ),
  );

/**
 * The selected day, or the first free one. The part of the day is never selected automatically, so `time` is undefined
 * until the patient selects it.
 */
export function getSelectedTime(days: readonly HomecareSlotDate[], selection?: Partial<VisitTime>) {
  const day =
    days.find(({ date }) => date === selection?.date) ??
    days.find(otherDay => freePeriods(otherDay).length > 0);
  const period =
    day && freePeriods(day).find(({ name }) => day.date === selection?.date && name === selection.period);
  const time: VisitTime | undefined = day && period && { date: day.date, period: period.name };
  return { day, time };
}
