import type { TextKey } from '@/base/texts/text';
import type { MedicalRecord } from '../../data/records';

/** The names of the kinds of records, as cards show them. */
export const recordKinds: Record<MedicalRecord['recordType'], TextKey> = {
  Prescription: 'MyRecords.prescription',
  'Lab Report': 'MyRecords.labReport',
  'Radiology Report': 'MyRecords.scan',
};
