import { getBooking, patientOf } from '../bookings/bookings.ts';
import type { PatientCall } from '../routers.ts';
import { gradeReadings } from './gradeReadings.ts';
import { emptyRecord } from './records.ts';
import { getHealthSummary } from './summary.ts';

/**
 * The questions about the patient's health that are still open before a video visit, and the time until the visit. The
 * waiting room passes them to the app. Only account holders can answer them, at their own visits.
 */
export function getOpenQuestions(call: PatientCall) {
  const id = patientOf(getBooking(call));
  if (id !== call.account.patientId) return undefined;
  const record = call.state.healthProfiles[id] ?? emptyRecord();
  const summary = getHealthSummary(record, gradeReadings(call, id, record));
  const unanswered = summary.slice(1).filter(({ data }) => !data);
  if (!unanswered.length) return undefined;
  const seconds = Math.max(0, Math.round((Date.parse(getBooking(call).start!) - call.now) / 1000));
  return {
    hpTypeValue: unanswered.length === 3 ? 'HEALTH_PROFILE_CREATE' : 'HEALTH_PROFILE_PARTIAL',
    consultationTime: `${Math.floor(seconds / 60)}m ${seconds % 60}s`,
    summary,
  };
}
