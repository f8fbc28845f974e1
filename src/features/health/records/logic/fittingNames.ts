import type { MedicalRecord } from '../../data/records';

/** What a record is about: its medicines or its examinations. */
export const namesOf = ({ recordType, meds, nonMeds, labTests }: MedicalRecord) =>
  (recordType === 'Prescription' ? [...(meds ?? []), ...(nonMeds ?? [])] : (labTests ?? [])).filter(Boolean);

/** Examinations are written in capitals, so each letter takes more. */
const letterWidth = ({ recordType }: MedicalRecord) => (recordType === 'Prescription' ? 5 : 10);

/** The names for which a line has room, and how many are left. The first always shows. */
export function fittingNames(record: MedicalRecord, width: number) {
  const names = namesOf(record);
  let taken = 0;
  const end = names.findIndex((name, index) => {
    taken += name.length * letterWidth(record);
    return index > 0 && taken >= width;
  });
  const shown = end < 0 ? names : names.slice(0, end);
  return { shown, left: names.length - shown.length };
}
