import { randomUUID } from 'node:crypto';
import type { PatientCall } from './doors.ts';
import { innerServices, serviceOf } from './homecare/catalogue.ts';
import { spanOf } from './homecare/slots.ts';
import { doctors } from './seed/doctors/doctors.ts';
import { examinations } from './seed/visitRecords.ts';

const BLOOD = 'Blood test';

/** Visits at home that have taken blood and are over. */
const samplesOf = ({ state, account, now }: PatientCall) =>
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
          return { id: `L${id}-${index}`, country, patientId, taken };
        }),
    )
    .filter(({ taken }) => taken <= now);

/** The laboratory writes its reports of them, each once. */
export function writeLabReports(call: PatientCall) {
  const { visitRecords } = call.state;
  for (const { id, country, patientId, taken } of samplesOf(call)) {
    if (visitRecords.some(record => record.id === id)) continue;
    const doctor = doctors.find(known => known.country === country)!;
    visitRecords.push({
      id,
      patientId,
      service: BLOOD,
      doctor: `Dr. ${doctor.name.en}`,
      start: new Date(taken).toISOString(),
      ready: examinations[BLOOD]!.results.length,
      key: randomUUID(),
      appointmentIds: [],
    });
  }
}
