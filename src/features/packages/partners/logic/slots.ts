import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import type { PackageAppointment, Slot } from '../../data/types';

/** "01:15 PM" in minutes after midnight. */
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

/** The time of a booked visit at home. Its id is empty, since the booking's record doesn't name it. */
export const bookedSlot = ({
  date,
  start_time: start,
  end_time: end,
}: PackageAppointment): Slot | undefined =>
  date && start && end
    ? { id: '', date, start_time: start.slice(0, 5), end_time: end.slice(0, 5) }
    : undefined;

/**
 * Adds the booked time to the free ones at its place: the partner no longer offers it, but its buyer still has to see
 * it.
 */
export function withBooked(free: readonly Slot[], booked?: Slot) {
  if (!booked || free.some(({ id }) => id === booked.id)) return free;
  const later = free.findIndex(one => timeOf(one) > timeOf(booked));
  const place = later < 0 ? free.length : later;
  return [...free.slice(0, place), booked, ...free.slice(place)];
}

/** The hours between two such times, negative if the end is earlier. */
export const getHourDifference = (start: string, end: string) =>
  (parseTimeToMinutes(end) - parseTimeToMinutes(start)) / 60;

/** So many hours has a slot that only names a part of the day. */
const PART_OF_DAY = 6;

interface DaySlots {
  /** The slots, with the day as their date. */
  dates: Slot[];
  /** The same to choose from, with the date as it came. `extraSlots` marks those that only name a part of the day. */
  timeSlots: { id: string; time: string; formattedDate: string; extraSlots: boolean }[];
}

/** The slots of each day ("05-03-26"). The days keep the order in which they come first. */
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
