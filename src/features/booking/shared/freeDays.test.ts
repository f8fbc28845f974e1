/*
 * Checks that a day marked as available counts as having one free time if its number is 0.
 */
import { freeDays } from './freeDays';
import { toMode } from './modes';

test.each([
  ['Online', true],
  ['In-Person', false],
])('a day with uncounted free times isn’t full: %s', (mode, isOnline) => {
  const day = {
    date: '2026-12-24',
    availableOnlineSlots: isOnline,
    availableOfflineSlots: !isOnline,
    numberOfOnlineSlots: 0,
    numberOfOfflineSlots: 0,
  };
  const facility = [{ facilityRegistrationNumber: 'F1', slotAvailability: [day] }];
  const getCount = (name: string) => freeDays({ facility }, toMode(name), 'F1')[0]!.slotCount;
  expect(getCount(mode)).toBe(1);
  // The other mode isn't marked as available, so its 0 stays 0.
  expect(getCount(isOnline ? 'In-Person' : 'Online')).toBe(0);
});
