import type {
  Bundle,
  BundleEntry,
  CodeableConcept,
  Condition,
  DiagnosticReport,
  Dosage,
  DosageDoseAndRate,
  Extension,
  MedicationRequest,
  Quantity,
} from 'fhir/r4';
import {
  getResourcesOfType,
  getExtension,
  isWithdrawn,
  type ExtensionUrlWithField,
} from '@/base/helpers/fhir';

export interface Medicine {
  tabletName: string;
  /** What kind of product it is, or its purpose. */
  tabletDescription: string;
  Dosage: string;
  Frequency: string;
  Duration: string;
  Instruction: string;
  Quantity: string;
  /** The doctor has prescribed something other than a medicine, for example a device. */
  IsNonMed: boolean;
}

const getText = (extensions: Extension[] | undefined, url: ExtensionUrlWithField<'valueString'>) =>
  (getExtension(extensions, url) ?? '').trim();

/** A dosage instruction, with the hospital's additional field. */
type Instruction = Dosage & { tabletDescription?: string };

// "µg" and "mL" keep the hospital's spelling, since other capitals would change their meaning.
const quantityText = ({ value, unit = '' }: Quantity = {}) =>
  value === undefined ? '' : `${value} ${unit}`.trim();

/** "1 tablet", or "1–2 tablets" for a range. */
function doseText({ doseQuantity, doseRange: { low, high } = {} }: DosageDoseAndRate = {}) {
  // The unit is written once, unless the two units differ: "500 mg–1 g".
  const from = low?.unit === high?.unit ? { value: low?.value } : low;
  return quantityText(doseQuantity) || [from, high].map(quantityText).filter(Boolean).join('–');
}

/** The name of a diagnosis, a test or a medicine. Some hospitals write it only next to the code. */
const getName = ({ text, coding = [] }: CodeableConcept = {}) =>
  text || coding.find(({ display }) => display)?.display;

/** Reads one dosage instruction of a prescribed medicine. */
export function toMedicine(
  { extension, medicationCodeableConcept }: MedicationRequest,
  { text, tabletDescription = '', doseAndRate, timing }: Instruction,
  instruction: string | undefined,
): Medicine {
  return {
    tabletName: text || (getName(medicationCodeableConcept) ?? ''),
    tabletDescription,
    Dosage: doseText(doseAndRate?.[0]),
    Frequency: getText(timing?.extension, 'frequency'),
    Duration: getText(timing?.extension, 'duration') || '-',
    Instruction: instruction?.trim() ?? '',
    Quantity: getText(extension, 'quantity') || '-',
    IsNonMed: getExtension(extension, 'isNonMed') === true,
  };
}

/** The patient shouldn't take medicines with these states. */
const STOPPED = ['stopped', 'on-hold', 'cancelled', 'entered-in-error'];
export const isActiveMedication = ({ status, doNotPerform }: MedicationRequest) =>
  !STOPPED.includes(status) && !doNotPerform;

const getNames = (records: readonly (Condition | DiagnosticReport)[]) =>
  records.filter(record => !isWithdrawn(record)).flatMap(({ code }) => getName(code) ?? []);

/** The doctor's notes, and the tests that the doctor has ordered. */
export const readAdvice = (entries: readonly BundleEntry[]) => ({
  notes: getNames(getResourcesOfType(entries, 'Condition')),
  labTests: getNames(getResourcesOfType(entries, 'DiagnosticReport')),
});

/** What a doctor has written after a consultation, and what the patient can order. */
export function readConsultation({ entry = [] }: Bundle) {
  const [encounters, requests] = [
    getResourcesOfType(entry, 'Encounter'),
    getResourcesOfType(entry, 'MedicationRequest'),
  ];
  const getFlag = (url: ExtensionUrlWithField<'valueBoolean'>) => getExtension(encounters[0]?.extension, url);
  const isExpired = getFlag('isExpired') === true;
  const appointments = encounters.flatMap(({ appointment = [] }) =>
    appointment.filter(({ type }) => type === 'Appointment').slice(0, 1),
  );
  return {
    patientId: getResourcesOfType(entry, 'Patient')[0]?.id ?? '',
    appointmentId: appointments.at(-1)?.reference ?? '',
    /** The number under which the medicines are ordered. */
    transactionId: requests[0]?.id ?? '',
    isPrescriptionOrderable: getFlag('orderPrescription') === true,
    // The tests can be ordered until the record says that they were ordered.
    areLabTestsOrderable: getFlag('orderLabTest') !== false && !isExpired,
    areLabTestsOrdered: getFlag('orderLabTest') === false && !isExpired,
    isExpired,
    /** Also true if all prescriptions have been stopped since. */
    hasPrescribed: requests.length > 0,
    // A prescription without a dosage instruction has nothing to show.
    medicines: requests
      .filter(isActiveMedication)
      .flatMap(request =>
        (request.dosageInstruction ?? []).map(dosage =>
          toMedicine(request, dosage, getText(request.extension, 'foodIntake') || '-'),
        ),
      ),
    ...readAdvice(entry),
  };
}

/** Whether the doctor has written anything yet. */
export const hasConsultationContent = ({ notes, labTests, hasPrescribed }: Consultation) =>
  notes.length > 0 || labTests.length > 0 || hasPrescribed;

export type Consultation = ReturnType<typeof readConsultation>;
