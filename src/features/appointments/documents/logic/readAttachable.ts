import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { getMyRecords } from '@/features/health/data/records';
import { sendRequest } from '@/server/network/wrapper';

interface Whose {
  patientId: string;
  appointmentId: string;
}

const keep = (records: unknown[]) => store.dispatch(userPreferencesCreators.setWaitingRoomRecord(records));

/** What was asked last. */
let latest = { about: '' };

/**
 * The records that can be added to a visit. Pages outside this repository find them in the store: those of the latest
 * visit alone, so that nobody attaches another patient's.
 */
export async function readAttachable(whose: Whose) {
  const about = JSON.stringify([whose.patientId, whose.appointmentId]);
  if (about !== latest.about) keep([]);
  const request = (latest = { about });
  try {
    const records = await sendRequest(getMyRecords, { params: whose });
    if (request === latest) keep(records);
    return records;
  } catch (error) {
    if (request === latest) keep([]);
    throw error;
  }
}
