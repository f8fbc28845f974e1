import type { Encounter } from 'fhir/r4';
import type { RecordEntry } from '@/components/cards/MyRecordPersonalCard';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import type { MedicalRecord } from '../../data/records';

/** What a visit has left, as the list by months tells it. Whatever the visit lacks is empty. */
export function recordOfVisit({ resource }: RecordEntry): MedicalRecord {
  const { id = '', period, type, participant, location, extension } = resource as Partial<Encounter>;
  const doctor = participant?.[0]?.individual;
  const place = location?.[0];
  const text = (url: ExtensionUrlWithField<'valueString'>) => getExtension(extension, url) ?? '';
  const names = type?.[0]?.text ? [type[0].text] : [];
  // Documents keep a code under this address, visits a word.
  const said = extension?.find(({ url }) => url === 'recordType')?.valueString ?? '';
  const recordType = said as MedicalRecord['recordType'];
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
    location: place?.location?.display ?? '',
    facilityType: getExtension(place?.extension, 'facilityType') ?? '',
    appointmentId: text('appointmentId') || undefined,
  };
}
