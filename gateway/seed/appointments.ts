import type { Appointment } from 'fhir/r4';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { getMarketDay, daysBetween, getSlotsOn, type Mode, type Slot } from '../doctors/slots.ts';
import { clinics } from './doctors/clinics.ts';
import { doctors } from './doctors/doctors.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

export type SeedVisit = [
  id: string,
  patientId: string,
  patient: string,
  doctorId: string,
  clinicId: string,
  fromDay: number,
];

/** Visits of the ready-made patients, in the fortnight that begins so many days from now. */
const visits: SeedVisit[] = [
  ['400001', '9715010000070', 'Khalid Al Marri', '1012', '101', -15],
  ['400002', '9715010000070', 'Khalid Al Marri', '1016', '101', 2],
  // One may come back to the doctor within a week.
  ['400004', '9715010000000', 'Mariam Al Mazrouei', '1009', '101', -5],
  ['400003', '9665510000000', 'Abdullah Al Qahtani', '2009', '201', -15],
  ['400007', '9715010000030', 'Priya Nair', '1009', '101', 3],
];

/** Before these a patient is still shown how to have medicines brought home. */
const firstVisits = ['400007'];

/** Paid visits by video whose waiting room is open. */
const nextVisits: SeedVisit[] = [
  ['400005', '9715010000000', 'Mariam Al Mazrouei', '1001', '101', 0],
  ['400006', '9665510000000', 'Abdullah Al Qahtani', '2001', '201', 0],
];

function toAppointment(
  [id, patientId, patient]: SeedVisit,
  { id: slotId, doctor, mode, start, end }: Slot,
  isOver: boolean,
): Appointment {
  const isOnline = mode === 'online';
  return {
    resourceType: 'Appointment',
    id,
    status: isOver ? 'fulfilled' : 'booked',
    start,
    end,
    slot: [{ reference: slotId, type: 'Slot' }],
    participant: [{ status: 'accepted', actor: { reference: patientId, display: patient, type: 'Patient' } }],
    extension: [
      ...toExtensions({
        appointmentMode: isOnline ? 'Online' : 'In-Person',
        payerType: 'Self-Pay',
        paymentAmount: `${doctor.fee}.00`,
        paymentChoice: isOnline ? 'payviacards' : 'payatclinic',
        paymentCompleted: `${isOver || isOnline}`,
        showRxAnimation: firstVisits.includes(id) || undefined,
      }),
      { url: 'hisSystem', valueIdentifier: { system: 'PELLIO-HIS', value: `B${id}` } },
    ],
  };
}

function firstSlot([, , , doctorId, clinicId, fromDay]: SeedVisit, mode: Mode, now: number) {
  const doctor = doctors.find(known => known.id === doctorId)!;
  const clinic = clinics.find(known => known.id === clinicId)!;
  const [first, last] = [fromDay, fromDay + 12].map(days => getMarketDay(doctor.country, now + days * DAY));
  return daysBetween(first!, last!).flatMap(day =>
    getSlotsOn({ takenSlots: [] }, 0, doctor, clinic, mode, day),
  )[0];
}

/** A visit by video that is over. */
export const createPastVideoVisit = (visit: SeedVisit, now: number) =>
  toAppointment(visit, firstSlot(visit, 'online', now)!, true);

/** The past and the coming visits of the ready-made patients, seen from `now`. */
export function appointments(now: number): Record<string, Appointment> {
  const known = visits.flatMap(visit => {
    const slot = firstSlot(visit, 'offline', now);
    return slot ? [toAppointment(visit, slot, visit[5] < 0)] : [];
  });
  const [start, end] = [20, 40].map(minutes => new Date(now + minutes * MINUTE).toISOString());
  const soon = nextVisits.flatMap(visit => {
    const slot = firstSlot(visit, 'online', now);
    return slot ? [{ ...toAppointment(visit, slot, false), start, end }] : [];
  });
  return Object.fromEntries([...known, ...soon].map(visit => [visit.id, visit]));
}
