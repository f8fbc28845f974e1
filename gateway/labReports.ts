import { randomUUID } from 'node:crypto';
import { getExtension } from '../src/base/helpers/fhir.ts';
import { bookingsOf, patientOf, hasTakenPlace } from './bookings/bookings.ts';
import { innerServices, findService } from './homecare/catalogue.ts';
import type { CareBooking } from './homecare/records.ts';
import { spanOf } from './homecare/slots.ts';
import type { PatientCall } from './routers.ts';
import { doctors } from './seed/doctors/doctors.ts';
import { examinations } from './seed/visitRecords.ts';

const BLOOD = 'Blood test';
const DAY = 24 * 60 * 60_000;

interface Sample {
  id: string;
  country: CareBooking['country'];
  patientId: string;
  takenAt: number;
  /** The consultation for which the sample was taken. */
  visitId?: string;
}

/** The blood samples from past visits at home. */
const getHomeSamples = ({ state, account }: PatientCall): Sample[] =>
  Object.values(state.careBookings)
    .filter(booking => booking.accountId === account.id && booking.isConfirmed && !booking.isCancelled)
    .flatMap(({ id, country, patientId, visits }) =>
      visits
        .filter(({ services }) =>
          services
            .flatMap(service => innerServices(findService(service.id)!))
            .some(({ group }) => group === 'blood'),
        )
        .map(({ date, period }, index) => {
          const takenAt = spanOf(country, date, period).end;
          // Links contain the id with a single capital letter.
          return { id: `L${id.toLowerCase()}-${index}`, country, patientId, takenAt };
        }),
    );

/** For each consultation of the programme for chronic illness, a blood sample is taken two days before, if it was booked by then. */
const getProgrammeSamples = (call: PatientCall) =>
  bookingsOf(call)
    .filter(visit => getExtension(visit.extension, 'isCDP') && hasTakenPlace(visit, call.now))
    .map(({ id, created = '', start = '', ...visit }) => ({
      id: `L${id}`,
      country: call.country,
      patientId: patientOf(visit),
      bookedAt: Date.parse(created) || 0,
      takenAt: Date.parse(start) - 2 * DAY,
      visitId: id!,
    }))
    .filter(({ bookedAt, takenAt }) => bookedAt <= takenAt);

/** Adds a laboratory report for each blood sample that doesn't have one yet. */
export function writeLabReports(call: PatientCall) {
  const { visitRecords } = call.state;
  for (const { id, country, patientId, takenAt, visitId } of [
    ...getHomeSamples(call),
    ...getProgrammeSamples(call),
  ]) {
    if (takenAt > call.now || visitRecords.some(record => record.id === id)) continue;
    const doctor = doctors.find(candidate => candidate.country === country)!;
    visitRecords.push({
      id,
      patientId,
      service: BLOOD,
      doctor: `Dr. ${doctor.name.en}`,
      start: new Date(takenAt).toISOString(),
      ready: examinations[BLOOD]!.results.length,
      key: randomUUID(),
      appointmentIds: visitId ? [visitId] : [],
      isOfProgramme: !!visitId,
    });
  }
}
