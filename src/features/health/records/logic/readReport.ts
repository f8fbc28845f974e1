import type { BundleEntry, Encounter } from 'fhir/r4';
import { getResourcesOfType, getExtension, isWithdrawn } from '@/base/helpers/fhir';

/** Reads a lab or radiology report from its medical record. Missing values are empty. */
export function readReport(entries: readonly BundleEntry[]) {
  const visits = getResourcesOfType(entries, 'Encounter');
  const [visit] = visits;
  const codesOf = ({ type }: Encounter) => type?.[0]?.coding?.flatMap(({ code }) => code ?? []) ?? [];
  /** Without a consultation that belongs to the reports, because its date and kind aren't those of the reports. */
  const examinations = visits.filter(item => !codesOf(item).some(code => /consultation/i.test(code)));
  const [patient] = getResourcesOfType(entries, 'Patient');
  const doctor = visit?.participant?.[0]?.individual;
  const location = visit?.location?.[0];
  return {
    dates: examinations.flatMap(({ period }) => period?.start ?? []),
    kinds: examinations.flatMap(codesOf),
    documents: getResourcesOfType(entries, 'DocumentReference')
      .filter(document => !isWithdrawn(document))
      .flatMap(({ extension = [] }) =>
        extension.flatMap(({ valueAttachment }) => valueAttachment?.url ?? []),
      ),
    patient,
    about: {
      encounter_id: visit?.id ?? '',
      report_name: visit?.type?.[0]?.text ?? '',
      doctor_id: doctor?.reference ?? '',
      doctor_name: doctor?.display ?? '',
      facility_id: location?.location?.reference ?? '',
      facility_name: location?.location?.display ?? '',
      facility_type: (getExtension(location?.extension, 'facilityType') as string | undefined) ?? '',
    },
  };
}
