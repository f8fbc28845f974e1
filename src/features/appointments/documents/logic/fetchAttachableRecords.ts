import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { getMyRecords } from '@/features/health/data/records';
import { sendRequest } from '@/server/network/sendRequest';

interface VisitParams {
  patientId: string;
  appointmentId: string;
}

const storeRecords = (records: unknown[]) =>
  store.dispatch(userPreferencesCreators.setWaitingRoomRecord(records));

let lastRequest = { key: '' };

/**
 * Reads the records that can be added to a visit. The store keeps them for pages outside this repository, but only
 * those of the last visit, so that nobody attaches another patient's records.
 */
export async function fetchAttachableRecords(visit: VisitParams) {
  const key = JSON.stringify([visit.patientId, visit.appointmentId]);
  if (key !== lastRequest.key) storeRecords([]);
  const request = (lastRequest = { key });
  try {
    const records = await sendRequest(getMyRecords, { params: visit });
    if (request === lastRequest) storeRecords(records);
    return records;
  } catch (error) {
    if (request === lastRequest) storeRecords([]);
    throw error;
  }
}
