import { randomUUID } from 'node:crypto';
import { getExtension } from '../src/base/helpers/fhir.ts';
import { bookingsOf, patientOf, wasHeld } from './bookings/bookings.ts';
import type { PatientCall } from './doors.ts';
import type { CareBooking } from './homecare/records.ts';
import { innerServices, serviceOf } from './homecare/catalogue.ts';
import { spanOf } from './homecare/slots.ts';
import { doctors } from './seed/doctors/doctors.ts';
import { examinations } from './seed/visitRecords.ts';

const BLOOD = 'Blood test';
const DAY = 24 * 60 * 60_000;

interface Sample {
  id: string;
  country: CareBooking['country'];
  patientId: string;
  taken: number;
  /** The consultation for which it was taken. */
  visitId?: string;
}

/** Visits at home that have taken blood and are over. */
const samplesOf = ({ state, account }: PatientCall): Sample[] =>
  Object.values(state.careBookings)
    .filter(booking => booking.accountId === account.id && booking.isConfirmed && !booking.isCancelled)
    .flatMap(({ id, country, patientId, visits }) =>
      visits
        .filter(({ services }) =>
          services
            .flatMap(service => innerServices(serviceOf(service.id)!))
            .some(({ group }) => group === 'blood'),
        )
        .map(({ date, period }, index) => {
          const taken = spanOf(country, date, period).end;
          // Links write an id with one capital.
          return { id: `L${id.toLowerCase()}-${index}`, country, patientId, taken };
        }),
    );

/** The programme for chronic illness takes blood before each of its consultations, if it was booked by then. */
const programmeSamplesOf = (call: PatientCall) =>
  bookingsOf(call)
    .filter(visit => getExtension(visit.extension, 'isCDP') && wasHeld(visit, call.now))
    .map(({ id, created = '', start = '', ...visit }) => ({
      id: `L${id}`,
      country: call.country,
      patientId: patientOf(visit),
      bookedAt: Date.parse(created) || 0,
      taken: Date.parse(start) - 2 * DAY,
      visitId: id!,
    }))
    .filter(({ bookedAt, taken }) => bookedAt <= taken);

/** The laboratory writes its reports of them, each once. */
export function writeLabReports(call: PatientCall) {
  const { visitRecords } = call.state;
  for (const { id, country, patientId, taken, visitId } of [
    ...samplesOf(call),
    ...programmeSamplesOf(call),
  ]) {
    if (taken > call.now || visitRecords.some(record => record.id === id)) continue;
    const doctor = doctors.find(known => known.country === country)!;
    visitRecords.push({
      id,
      patientId,
      service: BLOOD,
      doctor: `Dr. ${doctor.name.en}`,
      start: new Date(taken).toISOString(),
      ready: examinations[BLOOD]!.results.length,
      key: randomUUID(),
      appointmentIds: visitId ? [visitId] : [],
      isOfProgramme: !!visitId,
    });
  }
}
