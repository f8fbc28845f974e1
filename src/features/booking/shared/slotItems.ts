import { DATE_FORMATTER } from '@/base/constants/app';
import { convertToGST } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import type { SlotResource } from '@/features/doctors/data/types';
import type { SlotItem } from './choice';
import { slotTimeOf } from './consultationDates';
import type { Mode } from './modes';

/** Converts a time from the service into an item of the list, in the market's time zone. */
export const toSlotItem = (slot: SlotResource, { value }: Mode, insuranceCovered: boolean): SlotItem => ({
  time: slotTimeOf(slot.startTime),
  date: convertToGST({ timeString: slot.startTime }),
  consultationType: value,
  isBooked: slot.statusText !== 'Available',
  insuranceCovered,
  selectedResource: slot,
});

/** The clinic and the start of a time: the insurance may pay at only one clinic, or only until a certain day. */
export const clinicAndStart = ({ facilityRegistrationNumber, startTime }: SlotResource) => ({
  facilityId: facilityRegistrationNumber,
  start: startTime,
});

const hourOf = ({ selectedResource }: SlotItem) =>
  Number(convertToGST({ timeString: selectedResource.startTime, format: DATE_FORMATTER.HH }));

/** The times of a day, divided into morning, afternoon and evening. */
export function partsOfDay(slots: readonly SlotItem[]) {
  const between = (from: number, to: number) =>
    slots.filter(slot => hourOf(slot) >= from && hourOf(slot) < to);
  return [
    { title: getLocalizedText('DayPart.morning'), slots: between(0, 12) },
    { title: getLocalizedText('DayPart.afternoon'), slots: between(12, 18) },
    { title: getLocalizedText('DayPart.evening'), slots: between(18, 24) },
  ];
}

/** A chosen time, or a time that can be chosen. */
type Time = Pick<SlotItem, 'date' | 'time' | 'consultationType'> & {
  slotData?: SlotItem;
  selectedResource?: SlotResource;
};

/** The clinic of a time, if it is known: a doctor may be free at the same hour at two clinics. */
const clinicOf = ({ slotData, selectedResource = slotData?.selectedResource }: Time) =>
  selectedResource?.facilityRegistrationNumber;

/** Compares times by their values, since each answer contains new objects. */
export const isSameTime = (slot: SlotItem, other?: Time) =>
  slot.time === other?.time &&
  slot.date === other.date &&
  slot.consultationType === other.consultationType &&
  (clinicOf(other) ?? clinicOf(slot)) === clinicOf(slot);
