import { LAB_REPORTS } from '@/base/helpers/activityTypes';
import type { LabSummary } from '../data/activities';
import type { ActivityItem } from '../data/banners';

/** Creates an activity for each visit to the laboratory whose results the user hasn't opened. */
export function createLabActivities(summary?: LabSummary | null): ActivityItem[] {
  const { patientId, appointments = [] } = summary?.body?.[0] ?? {};
  const unopened = appointments.filter(({ labResults }) => !labResults.summary.isLabReportsViewed);
  return unopened.map(({ labResults, doctorId, doctorName, speciality }) => {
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
