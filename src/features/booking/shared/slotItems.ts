import { DATE_FORMATTER } from '@/base/constants/app';
import { slotTimeOf } from './consultationDates';
import { convertToGST } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import type { SlotResource } from '@/features/doctors/data/types';
import type { SlotItem } from './choice';
import type { Mode } from './modes';

/** A time as the service answers it, on the clocks of the market. */
export const toSlotItem = (slot: SlotResource, { value }: Mode, insuranceCovered: boolean): SlotItem => ({
  time: slotTimeOf(slot.startTime),
  date: convertToGST({ timeString: slot.startTime }),
  consultationType: value,
  isBooked: slot.statusText !== 'Available',
  insuranceCovered,
  selectedResource: slot,
});

const hourOf = ({ selectedResource }: SlotItem) =>
  Number(convertToGST({ timeString: selectedResource.startTime, format: DATE_FORMATTER.HH }));

/** The times of a day, in its three parts. */
export function partsOfDay(slots: readonly SlotItem[]) {
  const between = (from: number, to: number) =>
    slots.filter(slot => hourOf(slot) >= from && hourOf(slot) < to);
  return [
    { title: getLocalizedText('DayPart.morning'), slots: between(0, 12) },
    { title: getLocalizedText('DayPart.afternoon'), slots: between(12, 18) },
    { title: getLocalizedText('DayPart.evening'), slots: between(18, 24) },
  ];
}

/** Two lists never hold the same record of a time, so it is known by what was chosen. */
export const isSameTime = (slot: SlotItem, other?: Pick<SlotItem, 'date' | 'time' | 'consultationType'>) =>
  slot.time === other?.time && slot.date === other.date && slot.consultationType === other.consultationType;
