import type { SlotChoice } from './choice';
import { isVideo } from './modes';
import { toSlotItem } from './slotItems';
import type { BookableVisit } from './soonestVisit';

/** Converts a free time into a choice, as if the user had selected it in a list. */
export function toChoice(
  { slot, mode, clinic }: Omit<BookableVisit, 'doctor'>,
  isCovered = false,
): SlotChoice {
  const slotData = toSlotItem(slot, mode, isCovered);
  return {
    date: slotData.date,
    time: slotData.time,
    consultationType: mode.value,
    facilityId: isVideo(mode) ? '' : clinic.facilityId,
    slotData,
  };
}
