/*
 * Lists the time ranges a user can choose from and converts a chosen one to a number of months.
 */
import { RECORD_SELECTION_TYPE } from '@/base/constants/records';
import type { TextKey } from '@/base/texts/text';

const { LAST_MONTH, LAST_3_MONTHS, LAST_6_MONTHS, ANY_TIME } = RECORD_SELECTION_TYPE;

/** The time ranges of the list by months. */
export const ranges: readonly { value: string; label: TextKey; months: number }[] = [
  { value: LAST_MONTH, label: 'MyRecords.lastMonth', months: 1 },
  { value: LAST_3_MONTHS, label: 'MyRecords.last3Months', months: 3 },
  { value: LAST_6_MONTHS, label: 'MyRecords.last6Months', months: 6 },
  { value: ANY_TIME, label: 'MyRecords.anyTime', months: 0 },
];

/**
 * An unknown range counts as one month. The 0 of "any time" is kept, because ?? replaces only a
 * missing value.
 */
export const getSelectedType = (range: string) => ranges.find(({ value }) => value === range)?.months ?? 1;
