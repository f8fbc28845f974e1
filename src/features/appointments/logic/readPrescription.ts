import type { BundleEntry, Coding, MedicationRequest } from 'fhir/r4';
import { getResourcesOfType, getExtension } from '@/base/helpers/fhir';
import type { TextKey } from '@/base/texts/text';
import { isActiveMedication, readAdvice, toMedicine } from './readConsultation';

/** The hospital writes these values if a prescription has no number. */
const placeholderNumbers = ['-', '12345678', '99999999'];

/** The label of a visit, which can have several codes in any order. */
function getVisitLabel(codings: readonly Coding[] = []): TextKey {
  const codes = codings.flatMap(({ code }) => code || []);
  if (!codes.length) return 'AppointmentDetails.time';
  return codes.includes('In-Person Consultation')
    ? 'MyAppointments.InPersonConsultation'
    : 'BookAppointment.VideoConsultation';
}

/**
 * How to take a medicine. Hospitals that don't name this extension "foodIntake" send it as the second one. If there is no
 * instruction, a number may be in its place.
 */
function getInstruction({ extension = [] }: MedicationRequest) {
  const instruction = extension.find(({ url }) => url === 'foodIntake') ?? extension[1];
  const isNumber = instruction?.url === 'eRxNo' || instruction?.url === 'quantity';
  return isNumber ? undefined : instruction?.valueString;
}

/** A prescription from the medical records, with its patient, visit and medicines. */
export function readPrescription(entries: readonly BundleEntry[]) {
  const [encounter] = getResourcesOfType(entries, 'Encounter');
  const [patient] = getResourcesOfType(entries, 'Patient');
  const requests = getResourcesOfType(entries, 'MedicationRequest').filter(isActiveMedication);
  const doctor = encounter?.participant?.[0]?.individual;
  const numbers = requests.map(request => getExtension(request.extension, 'eRxNo') ?? '');
  return {
    encounter,
    patient,
    start: encounter?.period?.start ?? '',
    appointmentId: encounter?.appointment?.[0]?.reference ?? '',
    doctor: { id: doctor?.reference ?? '', name: doctor?.display ?? '' },
    visit: getVisitLabel(encounter?.type?.[0]?.coding),
    erxNumbers: [...new Set(numbers)].filter(number => number && !placeholderNumbers.includes(number)),
    /** The record says so when it is too late to order. */
    canOrder: getExtension(encounter?.extension, 'orderPrescription') !== false,
    medicines: requests.flatMap(request =>
      (request.dosageInstruction ?? []).map(dosage => toMedicine(request, dosage, getInstruction(request))),
    ),
    ...readAdvice(entries),
  };
}

export type Prescription = ReturnType<typeof readPrescription>;
