import type { BundleEntry } from 'fhir/r4';
import { allOf } from '@/base/helpers/fhir';
import { PAGE_SIZE } from '@/server/network/useReadPages';
import { ask } from '@/server/network/wrapper';
import { getAllRecordsInList, markRecordViewed } from '../data/records';

const isOfLab = (entries: readonly BundleEntry[]) =>
  allOf(entries, 'Encounter').some(({ type }) =>
    type?.[0]?.coding?.some(({ code }) => code?.toUpperCase() === 'LAB'),
  );

/** Whether results of this report are still to come. Only those of the last visits can be. */
async function isUnfinished(patientId: string, userRecordId: string) {
  const params = { patientId, recordType: 'Lab', reqParams: { offset: 0, count: PAGE_SIZE } } as const;
  const reports = await ask(getAllRecordsInList, { params, showLoader: false });
  const report = reports.find(({ id }) => id === userRecordId);
  return !!report && report.completedLabRecords < report.totalLabRecords;
}

/** A record that somebody has opened isn't new any more, unless some of it is still to come: then it stays on the home. */
export async function markAsRead(entries: readonly BundleEntry[], patientId: string, userRecordId: string) {
  if (isOfLab(entries) && (await isUnfinished(patientId, userRecordId))) return;
  await ask(markRecordViewed, { params: { patientId, userRecordId } });
}
