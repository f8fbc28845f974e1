import type { BundleEntry } from 'fhir/r4';
import { getResourcesOfType } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import { sendRequest } from '@/server/network/sendRequest';
import { PAGE_SIZE } from '@/server/network/useInfiniteQuery';
import { getAllRecordsInList, markRecordViewed } from '../data/records';

const isOfLab = (entries: readonly BundleEntry[]) =>
  getResourcesOfType(entries, 'Encounter').some(({ type }) =>
    type?.[0]?.coding?.some(({ code }) => code?.toUpperCase() === 'LAB'),
  );

/** Whether results of this report are still missing. The report can be on any page of the list. */
async function isUnfinished(patientId: string, userRecordId: string, page = 0): Promise<boolean> {
  const params = { patientId, recordType: 'Lab', reqParams: { offset: page, count: PAGE_SIZE } } as const;
  const reports = await sendRequest(getAllRecordsInList, { params, showLoader: false });
  const report = reports.find(({ id }) => isSameId(id, userRecordId));
  if (report) return report.completedLabRecords < report.totalLabRecords;
  return reports.length >= PAGE_SIZE && isUnfinished(patientId, userRecordId, page + 1);
}

/** Marks a record as read after it was opened. A lab report with missing results stays new, and on the home page. */
export async function markAsRead(entries: readonly BundleEntry[], patientId: string, userRecordId: string) {
  if (isOfLab(entries) && (await isUnfinished(patientId, userRecordId))) return;
  await sendRequest(markRecordViewed, { params: { patientId, userRecordId } });
}
