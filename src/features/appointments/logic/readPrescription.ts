import type { BundleEntry, Coding, MedicationRequest } from 'fhir/r4';
import type { TextKey } from '@/base/texts/text';
import { getResourcesOfType, getExtension } from '@/base/helpers/fhir';
import { isToTake, readAdvice, toMedicine } from './readConsultation';

/** The hospital writes these where a prescription has no number. */
const placeholders = ['-', '12345678', '99999999'];

/** A visit can have several codes, in any order. */
function nameOfVisit(codings: readonly Coding[] = []): TextKey {
  const codes = codings.flatMap(({ code }) => code || []);
  if (!codes.length) return 'AppointmentDetails.time';
  return codes.includes('In-Person Consultation')
    ? 'MyAppointments.InPersonConsultation'
    : 'BookAppointment.VideoConsultation';
}

/** How to take a medicine. Hospitals that don't name this extension "foodIntake" write it second. */
const instructionOf = ({ extension = [] }: MedicationRequest) =>
  (extension.find(({ url }) => url === 'foodIntake') ?? extension[1])?.valueString;

/** A prescription as the medical records keep it: whose it is, of which visit, and what it holds. */
export function readPrescription(entries: readonly BundleEntry[]) {
  const [encounter] = getResourcesOfType(entries, 'Encounter');
  const [patient] = getResourcesOfType(entries, 'Patient');
  const requests = getResourcesOfType(entries, 'MedicationRequest').filter(isToTake);
  const doctor = encounter?.participant?.[0]?.individual;
  const numbers = requests.map(request => getExtension(request.extension, 'eRxNo') ?? '');
  return {
    encounter,
    patient,
    start: encounter?.period?.start ?? '',
    appointmentId: encounter?.appointment?.[0]?.reference ?? '',
    doctor: { id: doctor?.reference ?? '', name: doctor?.display ?? '' },
    visit: nameOfVisit(encounter?.type?.[0]?.coding),
    erxNumbers: [...new Set(numbers)].filter(number => number && !placeholders.includes(number)),
    /** The record says when it is too late. */
    mayOrder: getExtension(encounter?.extension, 'orderPrescription') !== false,
    medicines: requests.flatMap(request =>
      (request.dosageInstruction ?? []).map(dosage => toMedicine(request, dosage, instructionOf(request))),
    ),
    ...readAdvice(entries),
  };
}

export type Prescription = ReturnType<typeof readPrescription>;
