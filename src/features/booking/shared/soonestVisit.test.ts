import type { BookableDoctor } from '@/features/doctors/data/types';
import { toMode } from './modes';
import { soonestVisit } from './soonestVisit';

test('a free time without a start is ignored, so the doctor is booked in person', () => {
  const offlineSlot = { slotId: '2', startTime: '2027-01-04T09:00:00Z', endTime: '2027-01-04T09:30:00Z' };
  const clinic = { id: 'C1', onlineSlot: { slotId: '1', startTime: null }, offlineSlot };
  // Some services don't count in which modes a doctor is free.
  const doctor = { id: 'D1', name: 'Dr. Noor', consultation: [], facilityDetails: [clinic] };
  expect(soonestVisit(doctor as unknown as BookableDoctor, toMode('Online'))).toMatchObject({
    mode: toMode('In-Person'),
    slot: offlineSlot,
  });
});
