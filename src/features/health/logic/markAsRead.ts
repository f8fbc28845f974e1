import type { BundleEntry } from 'fhir/r4';
import { getResourcesOfType } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import { sendRequest } from '@/server/network/sendRequest';
import { getAllRecordsInList, markRecordViewed } from '../data/records';

const isOfLab = (entries: readonly BundleEntry[]) =>
  getResourcesOfType(entries, 'Encounter').some(({ type }) =>
    type?.[0]?.coding?.some(({ code }) => code?.toUpperCase() === 'LAB'),
  );

/** Results arrive within days, so a report can only be unfinished if it's one of the latest. */
const LATEST_COUNT = 50;

/** Whether results of this report are still missing. */
async function isUnfinished(patientId: string, userRecordId: string) {
  const params = { patientId, recordType: 'Lab', reqParams: { offset: 0, count: LATEST_COUNT } } as const;
  const reports = await sendRequest(getAllRecordsInList, { params, showLoader: false });
  const report = reports.find(({ id }) => isSameId(id, userRecordId));
  return !!report && report.completedLabRecords < report.totalLabRecords;
}

/** Marks a record as read after it was opened. A lab report with missing results stays new, and on the home page. */
export async function markAsRead(entries: readonly BundleEntry[], patientId: string, userRecordId: string) {
  if (isOfLab(entries) && (await isUnfinished(patientId, userRecordId))) return;
  await sendRequest(markRecordViewed, { params: { patientId, userRecordId } });
}
