/*
 * Rebuilds the participants of an appointment as patient, doctor and clinic, from the slot that
 * the booking refers to and the patients in the state. The texts are put into the reader's
 * language on each call, and the booking itself isn't changed.
 */
import type { Appointment } from 'fhir/r4';
import type { Call } from '../doors.ts';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { actorOf } from '../../src/base/helpers/appointmentRecord.ts';
import { slotOf } from '../doctors/slots.ts';

/** The participants of an appointment, with what screens show of them, in the reader's language. */
export function peopleOf({ state, say, url }: Call, booking: Appointment): Appointment['participant'] {
  const slot = slotOf(state, booking.slot?.[0]?.reference ?? '');
  const patient = actorOf(booking, 'Patient');
  // Without a known slot and a patient, the participants go out as the booking holds them.
  if (!slot || !patient) return booking.participant;
  const { doctor, clinic } = slot;
  const department = say(doctor.speciality);
  const actors = [
    {
      ...patient,
      display: state.patients[patient.reference ?? '']?.name?.[0]?.text ?? patient.display,
    },
    {
      type: 'Practitioner',
      reference: doctor.id,
      display: say({ en: `Dr. ${doctor.name.en}`, ar: `د. ${doctor.name.ar}` }),
      extension: toExtensions({
        department,
        practitionerDepartment: department,
        practitionerProfileUrl: `${url.origin}/static/doctors/${doctor.id}.svg`,
      }),
    },
    {
      type: 'Location',
      reference: clinic.hisId,
      display: say(clinic.name),
      extension: toExtensions({ facilityType: clinic.kind }),
    },
  ];
  // Every actor counts as accepted, whatever status the booking had stored.
  return actors.map(actor => ({ status: 'accepted', actor }));
}
