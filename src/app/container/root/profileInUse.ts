import type { Patient } from 'fhir/r4';
import type { ProfileEntry } from '@/server/session/profileEntry';
import { store } from '@/base/store/handle';

/** The patient record of the signed-in person's profile; nothing for a guest. */
export function profileInUse(): Patient | undefined {
  const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
  const profiles = userProfileList as unknown as ProfileEntry[];
  return profiles.find(({ resource }) => resource?.id === userId)?.resource;
}
