import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import type { TextKey, useText } from '@/base/texts/text';

const { LAB_RESULTS, RADIOLOGY_RESULTS } = GA_MY_RECORDS;
const titles: Record<string, TextKey | undefined> = {
  [LAB_RESULTS]: 'MyRecords.labReport',
  [RADIOLOGY_RESULTS]: 'MyRecords.scan',
};

/** Whoever opens a report says in English of which kind it is. Its reader sees that in their own language. */
export function reportTitle(t: ReturnType<typeof useText>, data: string = LAB_RESULTS) {
  const title = titles[data];
  return title ? t(title) : data;
}
