import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import type { TextKey } from '@/base/texts/text';

/**
 * The tab for radiology reports only explains how to get them. The reports themselves are in the list of all records.
 */
export const { PRESCRIPTION, LAB_RESULTS, RADIOLOGY_REPORT } = GA_MY_RECORDS;

export const ALL = 'All';

export type RecordTab = typeof ALL | typeof PRESCRIPTION | typeof LAB_RESULTS | typeof RADIOLOGY_REPORT;

export const recordTabs: readonly { value: RecordTab; label: TextKey }[] = [
  { value: ALL, label: 'MyRecords.all' },
  { value: PRESCRIPTION, label: 'MyRecords.prescriptions' },
  { value: LAB_RESULTS, label: 'MyRecords.labResults' },
  { value: RADIOLOGY_REPORT, label: 'MyRecords.scans' },
];

/** The server's name for the records of a tab. */
export const kindOf = (tab: RecordTab) => tab.split(' ')[0] as 'All' | 'Prescription' | 'Lab';
