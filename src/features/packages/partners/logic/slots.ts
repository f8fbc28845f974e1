import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import type { PackageAppointment, Slot } from '../../data/types';

/** Converts "01:15 PM" into minutes after midnight. */
export function parseTimeToMinutes(time: string) {
  const [clock = '', half] = time.split(' ');
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  const isLate = half === 'PM' && hours !== 12;
  const isMidnight = half === 'AM' && hours === 12;
  return (isMidnight ? 0 : hours + (isLate ? 12 : 0)) * 60 + minutes;
}

const timeOf = ({ date = '', start_time = '' }: Pick<PackageAppointment, 'date' | 'start_time'>) =>
  Date.parse(date) + parseTimeToMinutes(start_time) * 60_000;

export const isSameTime = (one: Parameters<typeof timeOf>[0], other: Slot) => timeOf(one) === timeOf(other);

/** The time of a booked visit at home. The id is empty, since the booking's record doesn't contain it. */
export const bookedSlot = ({
  date,
  start_time: start,
  end_time: end,
}: PackageAppointment): Slot | undefined =>
  date && start && end
    ? { id: '', date, start_time: start.slice(0, 5), end_time: end.slice(0, 5) }
    : undefined;

/**
 * Adds the booked time to the free ones, in order. The partner doesn't offer it any more, but the buyer still has to
 * see it.
 */
export function withBookedSlot(freeSlots: readonly Slot[], booked?: Slot) {
  if (!booked || freeSlots.some(({ id }) => id === booked.id)) return freeSlots;
  const nextIndex = freeSlots.findIndex(slot => timeOf(slot) > timeOf(booked));
  const index = nextIndex < 0 ? freeSlots.length : nextIndex;
  return [...freeSlots.slice(0, index), booked, ...freeSlots.slice(index)];
}

/** The hours between two times, negative if the end is earlier. */
export const getHourDifference = (start: string, end: string) =>
  (parseTimeToMinutes(end) - parseTimeToMinutes(start)) / 60;

/** A slot with this many hours means a part of the day, not an exact time. */
const PART_OF_DAY = 6;

interface DaySlots {
  /** The slots, with the day as their date. */
  dates: Slot[];
  /** The same slots as choices, with the original date. `extraSlots` marks slots that only mean a part of the day. */
  timeSlots: { id: string; time: string; formattedDate: string; extraSlots: boolean }[];
}

/** Groups slots by day ("05-03-26"). The days are in the order of their first slot. */
export function groupByDate(slots: readonly Slot[]) {
  const days = new Map<string, DaySlots>();
  for (const slot of slots) {
    const { id, date: formattedDate, start_time: start, end_time: end } = slot;
    const date = formatDateInEnglish(formattedDate, DATE_FORMATTER.ddmmyy);
    const { dates, timeSlots } = days.get(date) ?? { dates: [], timeSlots: [] };
    dates.push({ ...slot, date });
    const extraSlots = getHourDifference(start, end) === PART_OF_DAY;
    timeSlots.push({ id, time: `${start} – ${end}`, formattedDate, extraSlots });
    days.set(date, { dates, timeSlots });
  }
  return days;
}
