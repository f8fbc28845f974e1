/*
 * Converts the FHIR visits of the list by months to the same shape as the records of the usual
 * list, so that cards and openRecord can handle both. Most details come from extensions, the rest
 * from the first participant, location and type of the visit.
 */
import type { Encounter } from 'fhir/r4';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import type { RecordEntry } from '@/components/cards/MyRecordPersonalCard';
import type { MedicalRecord } from '../../data/records';

/** Converts a visit to a record for the list by months. Missing values are empty. */
export function recordOfVisit({ resource }: RecordEntry): MedicalRecord {
  const { id = '', period, type, participant, location, extension } = resource as Partial<Encounter>;
  const doctor = participant?.[0]?.individual;
  const facility = location?.[0];
  // Gives an empty text for a missing extension. The appointment's id turns that into undefined
  // again.
  const text = (url: ExtensionUrlWithField<'valueString'>) => getExtension(extension, url) ?? '';
  // A visit has at most one name here. It goes to the medicines or to the examinations, depending
  // on the type below.
  const names = type?.[0]?.text ? [type[0].text] : [];
  // In documents, this extension contains a code, in visits a word.
  const recordTypeText = extension?.find(({ url }) => url === 'recordType')?.valueString ?? '';
  // Any text other than "Prescription", even an empty one, puts the name among the examinations.
  const recordType = recordTypeText as MedicalRecord['recordType'];
  return {
    id,
    viewed: getExtension(extension, 'viewed') === true,
    date: period?.start ?? '',
    recordType,
    labTests: recordType === 'Prescription' ? [] : names,
    meds: recordType === 'Prescription' ? names : [],
    nonMeds: [],
    totalLabRecords: 0,
    completedLabRecords: 0,
    isCDP: getExtension(extension, 'isCDP') === true,
    doctorDetails: {
      doctorId: doctor?.reference ?? '',
      doctorName: doctor?.display ?? '',
      specialization: text('speciality'),
    },
    serviceType: text('serviceType'),
    location: facility?.location?.display ?? '',
    facilityType: getExtension(facility?.extension, 'facilityType') ?? '',
    appointmentId: text('appointmentId') || undefined,
  };
}
