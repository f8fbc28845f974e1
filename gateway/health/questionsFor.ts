import { bookingCalled, patientOf } from '../bookings/bookings.ts';
import type { PatientCall } from '../doors.ts';
import { gradedReadings } from './graded.ts';
import { emptyRecord } from './records.ts';
import { summaryOf } from './summary.ts';

/**
 * What the waiting room tells the application of a patient whose doctor would have to ask: which questions are open,
 * and how long there is for them. Only account holders answer, at their own visits.
 */
export function questionsFor(call: PatientCall) {
  const id = patientOf(bookingCalled(call));
  if (id !== call.account.patientId) return undefined;
  const record = call.state.healthProfiles[id] ?? emptyRecord();
  const summary = summaryOf(record, gradedReadings(call, id, record));
  const open = summary.slice(1).filter(({ data }) => !data);
  if (!open.length) return undefined;
  const seconds = Math.max(0, Math.round((Date.parse(bookingCalled(call).start!) - call.now) / 1000));
  return {
    hpTypeValue: open.length === 3 ? 'HEALTH_PROFILE_CREATE' : 'HEALTH_PROFILE_PARTIAL',
    consultationTime: `${Math.floor(seconds / 60)}m ${seconds % 60}s`,
    summary,
  };
}
