import type { SlotItem } from './choice';
import { isSameTime } from './slotItems';

const slotAt = (facilityRegistrationNumber?: string): SlotItem => ({
  time: '10:20 AM',
  date: '2026-01-16',
  consultationType: 'Online',
  isBooked: false,
  insuranceCovered: false,
  selectedResource: { facilityRegistrationNumber } as SlotItem['selectedResource'],
});
const { time, date, consultationType } = slotAt();
const chosenTime = { time, date, consultationType, slotData: slotAt('DHA-101') };

test.each([
  ['the same time at the same clinic', slotAt('DHA-101'), chosenTime, true],
  ['the same hour at another clinic', slotAt('DHA-102'), chosenTime, false],
  ['the same hour, if the chosen time names no clinic', slotAt('DHA-102'), slotAt(), true],
  ['another hour', { ...slotAt('DHA-101'), time: '10:40 AM' }, chosenTime, false],
])('is this the chosen time? %s', (_, slot, other, isSame) => expect(isSameTime(slot, other)).toBe(isSame));
