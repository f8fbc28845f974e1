import type { BundleEntry } from 'fhir/r4';
import type { TextKey } from '@/base/texts/text';
import { allOf, getExtension } from '@/base/helpers/fhir';
import { isToTake, readAdvice, toMedicine } from './readConsultation';

/** The hospital writes these where a prescription has no number. */
const placeholders = ['-', '12345678', '99999999'];

function nameOfVisit(code?: string): TextKey {
  if (!code) return 'AppointmentDetails.time';
  return code === 'In-Person Consultation'
    ? 'MyAppointments.InPersonConsultation'
    : 'BookAppointment.VideoConsultation';
}

/** A prescription as the medical records keep it: whose it is, of which visit, and what it holds. */
export function readPrescription(entries: readonly BundleEntry[]) {
  const [encounter] = allOf(entries, 'Encounter');
  const [patient] = allOf(entries, 'Patient');
  const requests = allOf(entries, 'MedicationRequest').filter(isToTake);
  const doctor = encounter?.participant?.[0]?.individual;
  const code = encounter?.type?.[0]?.coding?.find(coding => coding.code)?.code;
  const numbers = requests.map(request => getExtension(request.extension, 'eRxNo') ?? '');
  return {
    encounter,
    patient,
    start: encounter?.period?.start ?? '',
    appointmentId: encounter?.appointment?.[0]?.reference ?? '',
    doctor: { id: doctor?.reference ?? '', name: doctor?.display ?? '' },
    visit: nameOfVisit(code),
    erxNumbers: [...new Set(numbers)].filter(number => number && !placeholders.includes(number)),
    /** The record says when it is too late. */
    mayOrder: getExtension(encounter?.extension, 'orderPrescription') !== false,
    // The way to take it is the second of the request's own fields, whatever its name.
    medicines: requests.flatMap(request =>
      (request.dosageInstruction ?? []).map(dosage =>
        toMedicine(request, dosage, request.extension?.[1]?.valueString),
      ),
    ),
    ...readAdvice(entries),
  };
}

export type Prescription = ReturnType<typeof readPrescription>;
