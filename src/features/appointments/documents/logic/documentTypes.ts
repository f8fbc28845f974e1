import type { GetText, TextKey } from '@/base/texts/text';

export const PRESCRIPTION = 'Prescription';

/** What the service calls the kinds of documents, and what patients do. */
const names: Record<string, TextKey> = {
  'Lab report': 'DocumentType.labReport',
  [PRESCRIPTION]: 'DocumentType.prescription',
  'Radiology report': 'DocumentType.radiologyReport',
  'Referral letter': 'DocumentType.referralLetter',
  Other: 'DocumentType.other',
  'Medical record': 'DocumentType.medicalRecord',
};

/** The kinds that somebody can choose. The last one is for the hospital's own records. */
const chosen = Object.keys(names).slice(0, -1);
export const firstType = chosen[0]!;

export const typeName = (t: GetText, type: string) => (names[type] ? t(names[type]) : type);

/** With the kind that a document has already. */
export const typeChoices = (t: GetText, type: string) =>
  [...new Set([...chosen, type])].filter(Boolean).map(value => ({ value, label: typeName(t, value) }));
