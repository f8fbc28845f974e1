import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir.ts';
import { slotOf } from '../doctors/slots.ts';
import type { VisitorCall } from '../doors.ts';
import { getAge } from '../health/age.ts';
import { medicines, programmeMedicines, type Medicine } from '../seed/medicines.ts';
import { careMemberCalled } from '../seed/programme.ts';
import { programmeNote, visitNotes } from '../seed/visitNotes.ts';
import { patientOf } from './bookings.ts';

/** By what the doctor of a visit knows most of. */
function bySpeciality<Written>(
  { state }: VisitorCall,
  { slot }: Appointment,
  written: Record<string, Written>,
) {
  const speciality = slotOf(state, slot?.[0]?.reference ?? '')?.doctor.speciality.en;
  return written[speciality ?? ''] ?? written['General Medicine']!;
}

/** What the doctor has found. */
export const noteOn = (call: VisitorCall, visit: Appointment) =>
  getExtension(visit.extension, 'isCDP') ? programmeNote : bySpeciality(call, visit, visitNotes);

/** What the doctor has prescribed: for what they have found, and for somebody of this age. */
export function prescribedAt(call: VisitorCall, visit: Appointment): Medicine[] {
  const patientId = patientOf(visit);
  const diagnosis = getExtension(visit.extension, 'isCDP') && careMemberCalled(patientId)?.diagnoses;
  if (diagnosis) return programmeMedicines[diagnosis]!;
  const age = getAge(call, patientId, Date.parse(visit.start!));
  return bySpeciality(call, visit, medicines).filter(
    ({ from = 0, upTo = Infinity }) => age >= from && age <= upTo,
  );
}
