import type { BundleEntry, Encounter } from 'fhir/r4';
import { getResourcesOfType, getExtension } from '@/base/helpers/fhir';

/** A lab or radiology report as the medical records keep it. Whatever the record lacks is empty. */
export function readReport(entries: readonly BundleEntry[]) {
  const visits = getResourcesOfType(entries, 'Encounter');
  const [visit] = visits;
  const codesOf = ({ type }: Encounter) => type?.[0]?.coding?.flatMap(({ code }) => code ?? []) ?? [];
  /** Where a consultation brought the reports along, its day and its kind aren't those of the reports. */
  const examinations = visits.filter(one => !codesOf(one).some(code => /consultation/i.test(code)));
  const [patient] = getResourcesOfType(entries, 'Patient');
  const doctor = visit?.participant?.[0]?.individual;
  const place = visit?.location?.[0];
  return {
    dates: examinations.flatMap(({ period }) => period?.start ?? []),
    kinds: examinations.flatMap(codesOf),
    documents: getResourcesOfType(entries, 'DocumentReference').flatMap(({ extension = [] }) =>
      extension.flatMap(({ valueAttachment }) => valueAttachment?.url ?? []),
    ),
    patient,
    about: {
      encounter_id: visit?.id ?? '',
      report_name: visit?.type?.[0]?.text ?? '',
      doctor_id: doctor?.reference ?? '',
      doctor_name: doctor?.display ?? '',
      facility_id: place?.location?.reference ?? '',
      facility_name: place?.location?.display ?? '',
      facility_type: (getExtension(place?.extension, 'facilityType') as string | undefined) ?? '',
    },
  };
}
