import type {
  Bundle,
  BundleEntry,
  Dosage,
  DosageDoseAndRate,
  Extension,
  MedicationRequest,
  Quantity,
} from 'fhir/r4';
import { getResourcesOfType, getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';

export interface Medicine {
  tabletName: string;
  /** What it is, or what it is for. */
  tabletDescription: string;
  Dosage: string;
  Frequency: string;
  Duration: string;
  Instruction: string;
  Quantity: string;
  /** Something else than a medicine: a device, for example. */
  IsNonMed: boolean;
}

const textIn = (extensions: Extension[] | undefined, url: ExtensionUrlWithField<'valueString'>) =>
  (getExtension(extensions, url) ?? '').trim();

/** As the hospital writes it. */
type Instruction = Dosage & { tabletDescription?: string };

// "µg" and "mL" mean what they do only as the hospital writes them.
const quantityText = ({ value, unit = '' }: Quantity = {}) =>
  value === undefined ? '' : `${value} ${unit}`.trim();

/** "1 tablet", or "1–2 tablets" for a range. */
function doseText({ doseQuantity, doseRange: { low, high } = {} }: DosageDoseAndRate = {}) {
  // The unit is written once, unless there are two: "500 mg–1 g".
  const from = low?.unit === high?.unit ? { value: low?.value } : low;
  return quantityText(doseQuantity) || [from, high].map(quantityText).filter(Boolean).join('–');
}

/** One of the ways in which a prescribed medicine is to be taken. */
export function toMedicine(
  { extension }: MedicationRequest,
  { text = '', tabletDescription = '', doseAndRate, timing }: Instruction,
  instruction: string | undefined,
): Medicine {
  return {
    tabletName: text,
    tabletDescription,
    Dosage: doseText(doseAndRate?.[0]),
    Frequency: textIn(timing?.extension, 'frequency'),
    Duration: textIn(timing?.extension, 'duration') || '-',
    Instruction: instruction?.trim() ?? '',
    Quantity: textIn(extension, 'quantity') || '-',
    IsNonMed: getExtension(extension, 'isNonMed') === true,
  };
}

/** Nobody is to take these, or not now. */
const STOPPED = ['stopped', 'on-hold', 'cancelled', 'entered-in-error'];
export const isToTake = ({ status }: MedicationRequest) => !STOPPED.includes(status);

const textsOf = (list: { code?: { text?: string } }[]) => list.flatMap(({ code }) => code?.text ?? []);

/** What the doctor has put in words, and the tests that they want. */
export const readAdvice = (entries: readonly BundleEntry[]) => ({
  notes: textsOf(getResourcesOfType(entries, 'Condition')),
  labTests: textsOf(getResourcesOfType(entries, 'DiagnosticReport')),
});

/** What a doctor has written after a consultation, and what can be ordered of it. */
export function readConsultation({ entry = [] }: Bundle) {
  const [encounters, requests] = [getResourcesOfType(entry, 'Encounter'), getResourcesOfType(entry, 'MedicationRequest')];
  const said = (url: ExtensionUrlWithField<'valueBoolean'>) => getExtension(encounters[0]?.extension, url);
  const isExpired = said('isExpired') === true;
  const appointments = encounters.flatMap(({ appointment = [] }) =>
    appointment.filter(({ type }) => type === 'Appointment').slice(0, 1),
  );
  return {
    patientId: getResourcesOfType(entry, 'Patient')[0]?.id ?? '',
    appointmentId: appointments.at(-1)?.reference ?? '',
    /** Under this number the medicines are ordered. */
    transactionId: requests[0]?.id ?? '',
    isPrescriptionOrderable: said('orderPrescription') === true,
    // They can be ordered until the record says that they were.
    areLabTestsOrderable: said('orderLabTest') !== false && !isExpired,
    areLabTestsOrdered: said('orderLabTest') === false && !isExpired,
    isExpired,
    /** Also where all of it was stopped since. */
    hasPrescribed: requests.length > 0,
    // Without a dosage instruction there is nothing to tell.
    medicines: requests
      .filter(isToTake)
      .flatMap(request =>
        (request.dosageInstruction ?? []).map(dosage =>
          toMedicine(request, dosage, textIn(request.extension, 'foodIntake') || '-'),
        ),
      ),
    ...readAdvice(entry),
  };
}

/** Whether the doctor has written anything yet. */
export const isWritten = ({ notes, labTests, hasPrescribed }: Consultation) =>
  notes.length > 0 || labTests.length > 0 || hasPrescribed;

export type Consultation = ReturnType<typeof readConsultation>;
