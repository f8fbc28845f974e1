/*
 * Derives a visit's note and medicines from seed tables on each call, so nothing about them is
 * stored with the visit. Programme visits have their own note and a list by diagnosis; other
 * visits go by the doctor's speciality, and their medicines also by age.
 */
import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir.ts';
import { findSlot } from '../doctors/slots.ts';
import { getAge } from '../health/age.ts';
import type { VisitorCall } from '../routers.ts';
import { medicines, programmeMedicines, type Medicine } from '../seed/medicines.ts';
import { findCareMember } from '../seed/programme.ts';
import { programmeNote, visitNotes } from '../seed/visitNotes.ts';
import { patientOf } from './bookings.ts';

/** The entry for the speciality of the visit's doctor. */
function bySpeciality<Entry>({ state }: VisitorCall, { slot }: Appointment, entries: Record<string, Entry>) {
  // An unknown slot or a speciality without an entry ends at 'General Medicine', which each table
  // therefore has to contain.
  const speciality = findSlot(state, slot?.[0]?.reference ?? '')?.doctor.speciality.en;
  return entries[speciality ?? ''] ?? entries['General Medicine']!;
}

/** The doctor's note about the visit. */
export const getDoctorsNote = (call: VisitorCall, visit: Appointment) =>
  getExtension(visit.extension, 'isCDP') ? programmeNote : bySpeciality(call, visit, visitNotes);

/** The medicines that the doctor has prescribed, for the diagnosis and the patient's age. */
export function getPrescribedMedicines(call: VisitorCall, visit: Appointment): Medicine[] {
  const patientId = patientOf(visit);
  const diagnosis = getExtension(visit.extension, 'isCDP') && findCareMember(patientId)?.diagnoses;
  // This list isn't filtered by age.
  if (diagnosis) return programmeMedicines[diagnosis]!;
  // The age counts at the visit's start, not now, so a later birthday changes nothing.
  const age = getAge(call, patientId, Date.parse(visit.start!));
  return bySpeciality(call, visit, medicines).filter(
    ({ minAge = 0, maxAge = Infinity }) => age >= minAge && age <= maxAge,
  );
}
