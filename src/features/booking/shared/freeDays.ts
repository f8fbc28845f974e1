import { isSameId } from '@/base/helpers/ids';
import type { Day } from '@/components/booking/DayStrip';
import type { DayAvailability, SlotCounts } from '@/features/doctors/data/types';
import { isVideo, type Mode } from './modes';

/** Some services say that there are free times, but count none. */
const countOf = (day: DayAvailability, mode: Mode) =>
  isVideo(mode)
    ? day.availableOnlineSlots && (day.numberOfOnlineSlots || 1)
    : day.availableOfflineSlots && (day.numberOfOfflineSlots || 1);

/**
 * The days on which a doctor works, in order, with the number of free times. In person, only one clinic counts. By
 * video, every clinic counts, and each day has the number of the first clinic with free times.
 */
export function freeDays({ facility = [] }: SlotCounts, mode: Mode, facilityId?: string): Day[] {
  const clinics = isVideo(mode)
    ? facility
    : facility.filter(({ facilityRegistrationNumber }) => isSameId(facilityRegistrationNumber, facilityId));
  const days = new Map<string, DayAvailability>();
  for (const day of clinics.flatMap(({ slotAvailability = [] }) => slotAvailability)) {
    const previousDay = days.get(day.date);
    if (!previousDay || !countOf(previousDay, mode)) days.set(day.date, day);
  }
  return [...days.values()]
    .sort((day, other) => day.date.localeCompare(other.date))
    .map(day => ({ date: day.date, slotCount: countOf(day, mode) || 0 }));
}
