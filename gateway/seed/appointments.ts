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

/**
 * The sample patients' visits. Each has the first free slot within two weeks after the given number of days from now.
 */
const visits: SeedVisit[] = [
  ['400001', '9715010000070', 'Khalid Al Marri', '1012', '101', -15],
  ['400002', '9715010000070', 'Khalid Al Marri', '1016', '101', 2],
  // Patients can return to the doctor within a week.
  ['400004', '9715010000000', 'Mariam Al Mazrouei', '1009', '101', -5],
  ['400003', '9665510000000', 'Abdullah Al Qahtani', '2009', '201', -15],
  ['400007', '9715010000030', 'Priya Nair', '1009', '101', 3],
];

/** Before these visits, the app still shows the patient that medicines can be delivered. */
const visitsWithRxAnimation = ['400007'];

/** Paid video visits with an open waiting room. */
const openVideoVisits: SeedVisit[] = [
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
        showRxAnimation: visitsWithRxAnimation.includes(id) || undefined,
      }),
      { url: 'hisSystem', valueIdentifier: { system: 'PELLIO-HIS', value: `B${id}` } },
    ],
  };
}

function getFirstSlot([, , , doctorId, clinicId, fromDay]: SeedVisit, mode: Mode, now: number) {
  const doctor = doctors.find(candidate => candidate.id === doctorId)!;
  const clinic = clinics.find(candidate => candidate.id === clinicId)!;
  const [first, last] = [fromDay, fromDay + 12].map(days => getMarketDay(doctor.country, now + days * DAY));
  return daysBetween(first!, last!).flatMap(day =>
    getSlotsOn({ takenSlots: [] }, 0, doctor, clinic, mode, day),
  )[0];
}

/** A past video visit. */
export const createPastVideoVisit = (visit: SeedVisit, now: number) =>
  toAppointment(visit, getFirstSlot(visit, 'online', now)!, true);

/** The sample patients' past and coming visits, relative to `now`. */
export function appointments(now: number): Record<string, Appointment> {
  const visitsInPerson = visits.flatMap(visit => {
    const slot = getFirstSlot(visit, 'offline', now);
    return slot ? [toAppointment(visit, slot, visit[5] < 0)] : [];
  });
  const [start, end] = [20, 40].map(minutes => new Date(now + minutes * MINUTE).toISOString());
  const videoVisits = openVideoVisits.flatMap(visit => {
    const slot = getFirstSlot(visit, 'online', now);
    return slot ? [{ ...toAppointment(visit, slot, false), start, end }] : [];
  });
  return Object.fromEntries([...visitsInPerson, ...videoVisits].map(visit => [visit.id, visit]));
}
