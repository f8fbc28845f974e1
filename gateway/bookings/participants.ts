/*
 * Rebuilds an appointment's participant list from current data: the slot reference leads to the
 * doctor and clinic, the state supplies the patient's name, and the booking itself is not changed.
 */
import type { Appointment } from 'fhir/r4';
import { getParticipant } from '../../src/base/helpers/appointmentRecord.ts';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { findSlot } from '../doctors/slots.ts';
import type { Call } from '../routers.ts';

/** The participants of an appointment with the details that screens show, in the language of the request. */
export function getParticipants(
  { state, translate, url }: Call,
  booking: Appointment,
): Appointment['participant'] {
  const slot = findSlot(state, booking.slot?.[0]?.reference ?? '');
  const patient = getParticipant(booking, 'Patient');
  // Without a slot or a patient the list can't be rebuilt, so the stored participants go back as
  // they are, untranslated.
  if (!slot || !patient) return booking.participant;
  const { doctor, clinic } = slot;
  const department = translate(doctor.speciality);
  // The patient keeps the stored reference; only the name is refreshed, falling back to the stored
  // one.
  const actors = [
    {
      ...patient,
      display: state.patients[patient.reference ?? '']?.name?.[0]?.text ?? patient.display,
    },
    {
      type: 'Practitioner',
      reference: doctor.id,
      display: translate({ en: `Dr. ${doctor.name.en}`, ar: `د. ${doctor.name.ar}` }),
      extension: toExtensions({
        department,
        practitionerDepartment: department,
        practitionerProfileUrl: `${url.origin}/static/doctors/${doctor.id}.svg`,
      }),
    },
    {
      type: 'Location',
      reference: clinic.hisId,
      display: translate(clinic.name),
      extension: toExtensions({ facilityType: clinic.kind }),
    },
  ];
  // Stored statuses and any further participants are not carried over.
  return actors.map(actor => ({ status: 'accepted', actor }));
}
