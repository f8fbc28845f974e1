import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import type { TextKey, useText } from '@/base/texts/text';

const { LAB_RESULTS, RADIOLOGY_RESULTS } = GA_MY_RECORDS;
const titles: Record<string, TextKey | undefined> = {
  [LAB_RESULTS]: 'MyRecords.labReport',
  [RADIOLOGY_RESULTS]: 'MyRecords.scan',
};

/** Translates the title of a report. The screen that opens the report passes its kind in English. */
export function reportTitle(t: ReturnType<typeof useText>, data: string = LAB_RESULTS) {
  const title = titles[data];
  return title ? t(title) : data;
}
