import type { Day } from '@/components/booking/DayStrip';
import type { DayAvailability, SlotCounts } from '@/features/doctors/data/types';
import { isVideo, type Mode } from './modes';

const countOf = (day: DayAvailability, mode: Mode) =>
  isVideo(mode)
    ? day.availableOnlineSlots && (day.numberOfOnlineSlots ?? 1)
    : day.availableOfflineSlots && (day.numberOfOfflineSlots ?? 1);

/**
 * The days on which a doctor works, in order, with the number of free times. In person, only one clinic counts. By
 * video any clinic does, and the first one with free times stands for the day.
 */
export function freeDays({ facility = [] }: SlotCounts, mode: Mode, facilityId?: string): Day[] {
  const places = isVideo(mode)
    ? facility
    : facility.filter(({ facilityRegistrationNumber }) => facilityRegistrationNumber === facilityId);
  const days = new Map<string, DayAvailability>();
  for (const day of places.flatMap(({ slotAvailability = [] }) => slotAvailability)) {
    const known = days.get(day.date);
    if (!known || !countOf(known, mode)) days.set(day.date, day);
  }
  return [...days.values()]
    .sort((one, other) => one.date.localeCompare(other.date))
    .map(day => ({ date: day.date, slotCount: countOf(day, mode) || 0 }));
}
