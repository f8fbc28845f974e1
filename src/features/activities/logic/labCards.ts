import { LAB_REPORTS } from '@/base/helpers/activityTypes';
import type { LabSummary } from '../data/activities';
import type { ActivityItem } from '../data/banners';

/** A card for each visit to the laboratory whose results haven't been opened. */
export function labCards(summary?: LabSummary | null): ActivityItem[] {
  const { patientId, appointments = [] } = summary?.body?.[0] ?? {};
  const unread = appointments.filter(({ labResults }) => !labResults.summary.isLabReportsViewed);
  return unread.map(({ labResults, doctorId, doctorName, speciality }) => {
    const { availableLabRecordsCount: completedCount, totalLabRecordsCount: count } = labResults.summary;
    return {
      type: LAB_REPORTS,
      id: labResults.userRecordId,
      status: completedCount === count ? 'Ready' : 'In Progress',
      count,
      completedCount,
      doctorName,
      extraLabData: { encounterId: labResults.userRecordId, patientId, doctorId, doctorName, speciality },
    };
  });
}
