import type { SlotItem } from './choice';
import { isSameTime } from './slotItems';

const at = (facilityRegistrationNumber?: string): SlotItem => ({
  time: '10:20 AM',
  date: '2026-01-16',
  consultationType: 'Online',
  isBooked: false,
  insuranceCovered: false,
  selectedResource: { facilityRegistrationNumber } as SlotItem['selectedResource'],
});
const { time, date, consultationType } = at();
const chosen = { time, date, consultationType, slotData: at('DHA-101') };

test.each([
  ['the chosen one', at('DHA-101'), chosen, true],
  ['the same hour at another clinic', at('DHA-102'), chosen, false],
  ['the same hour, where nobody says at which clinic', at('DHA-102'), at(), true],
  ['another hour', { ...at('DHA-101'), time: '10:40 AM' }, chosen, false],
])('of the offered times %s is marked as it should be', (_, slot, other, isSame) =>
  expect(isSameTime(slot, other)).toBe(isSame),
);
