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

/** The length of a slot that only names a part of the day. */
const PART_OF_DAY = 6 * 60;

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

/** The times of each day, the days in the order in which they come. */
export function groupByDate(slots: readonly Slot[]) {
  const days = new Map<string, { id: string; time: string; detail?: string }[]>();
  for (const { id, date, start_time: start, end_time: end } of slots) {
    const isPartOfDay = parseTimeToMinutes(end) - parseTimeToMinutes(start) === PART_OF_DAY;
    const times = days.get(date) ?? [];
    days.set(date, times);
    times.push({ id, time: `${start} - ${end}`, ...(isPartOfDay && { detail: 'anytime' }) });
  }
  return [...days].map(([date, times]) => ({ date, times }));
}
