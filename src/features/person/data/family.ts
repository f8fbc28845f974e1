import type { Patient } from 'fhir/r4';
import { store } from '@/base/store/handle';
import { accountHolder, nextBookingPatientId, activePatientId } from '@/base/store/patient';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/wrapper';
import { setNextBookingPatient, setActivePatient } from '@/server/session/family';
import { selectedUserOf } from '@/server/session/userRecord';
import { changeProfiles } from './profileList';
import { deleteProfile } from './profiles';

const signedIn = () => store.getState().userReducer.loggedInUser;

/** Makes somebody the patient in use, and that of new bookings. */
export function switchPatient(patient: Patient) {
  setActivePatient(patient);
  setNextBookingPatient(patient);
}

/**
 * The home shows the appointments of the whole family. The hospital needs a moment to remove those of a former member.
 */
const HOME_READS_AFTER_MS = 5000;

/** Removes somebody from the family. If they were the patient in use, the account holder is again. */
export async function removeMember(id: string) {
  const { userId } = signedIn();
  await sendRequest(deleteProfile, { params: { id }, showLoader: true });

  const { userProfileList, primaryUserId, name } = signedIn();
  const state = store.getState();
  const holder = accountHolder(state);
  changeProfiles(userId, {
    userProfileList: userProfileList.filter(({ resource }) => resource.id !== id),
    ...(activePatientId(state) === id && {
      selectedUser: holder
        ? selectedUserOf(holder)
        : { ...emptyLoggedInUser.selectedUser, userId: primaryUserId, name },
    }),
    ...(nextBookingPatientId(state) === id && { bookingForUser: undefined }),
  });
  setTimeout(() => deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome'), HOME_READS_AFTER_MS);
}
