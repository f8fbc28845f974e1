import type { GetText, TextKey } from '@/base/texts/text';

export const PRESCRIPTION = 'Prescription';

/** The service's names for the types of documents, with the texts that patients see. */
const typeNames: Record<string, TextKey> = {
  'Lab report': 'DocumentType.labReport',
  [PRESCRIPTION]: 'DocumentType.prescription',
  'Radiology report': 'DocumentType.radiologyReport',
  'Referral letter': 'DocumentType.referralLetter',
  Other: 'DocumentType.other',
  'Medical record': 'DocumentType.medicalRecord',
};

/** The types that patients can select. The last type is for the hospital's own records. */
const selectableTypes = Object.keys(typeNames).slice(0, -1);
export const firstDocumentType = selectableTypes[0]!;

export const getTypeName = (t: GetText, type: string) => (typeNames[type] ? t(typeNames[type]) : type);

/** The options of a document, which include its current type. */
export const getTypeOptions = (t: GetText, type: string) =>
  [...new Set([...selectableTypes, type])]
    .filter(Boolean)
    .map(value => ({ value, label: getTypeName(t, value) }));
