import type { MedicalRecord } from '../../data/records';

/** The names of a record's contents: its medicines or its examinations. */
export const getContentNames = ({ recordType, meds, nonMeds, labTests }: MedicalRecord) =>
  (recordType === 'Prescription' ? [...(meds ?? []), ...(nonMeds ?? [])] : (labTests ?? [])).filter(Boolean);

/** The names of examinations are in capitals, so each letter is wider. */
const letterWidth = ({ recordType }: MedicalRecord) => (recordType === 'Prescription' ? 5 : 10);

/** Returns the names that fit on a line, and how many others there are. The first name is always shown. */
export function fittingNames(record: MedicalRecord, width: number) {
  const names = getContentNames(record);
  let usedWidth = 0;
  const firstHidden = names.findIndex((name, index) => {
    usedWidth += name.length * letterWidth(record);
    return index > 0 && usedWidth >= width;
  });
  const visibleNames = firstHidden < 0 ? names : names.slice(0, firstHidden);
  return { visibleNames, hiddenCount: names.length - visibleNames.length };
}
