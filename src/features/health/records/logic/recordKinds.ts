import type { TextKey } from '@/base/texts/text';
import type { MedicalRecord } from '../../data/records';

/** What a card calls a record. */
export const recordKinds: Record<MedicalRecord['recordType'], TextKey> = {
  Prescription: 'MyRecords.prescription',
  'Lab Report': 'MyRecords.labReport',
  'Radiology Report': 'MyRecords.scan',
};
