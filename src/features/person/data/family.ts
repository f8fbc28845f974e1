import type { Patient } from 'fhir/r4';
import { accountHolder, nextBookingPatientId, activePatientId } from '@/base/store/patient';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { setNextBookingPatient, setActivePatient } from '@/server/session/family';
import { toSelectedUser } from '@/server/session/userRecord';
import { changeProfiles } from './profileList';
import { deleteProfile } from './profiles';

const getAccount = () => store.getState().userReducer.loggedInUser;

/** Makes this patient the active one, also for new bookings. */
export function switchPatient(patient: Patient) {
  setActivePatient(patient);
  setNextBookingPatient(patient);
}

/**
 * How long the home page waits before it reads the appointments of the family again. The hospital needs a moment to
 * remove those of a former member.
 */
const HOME_REFRESH_DELAY_MS = 5000;

/** Removes a member from the family. If this was the active patient, the account holder becomes the active patient. */
export async function removeMember(id: string) {
  const { userId } = getAccount();
  await sendRequest(deleteProfile, { params: { id }, showLoader: true });

  const { userProfileList, primaryUserId, name } = getAccount();
  const state = store.getState();
  const holder = accountHolder(state);
  changeProfiles(userId, {
    userProfileList: userProfileList.filter(({ resource }) => resource.id !== id),
    ...(activePatientId(state) === id && {
      selectedUser: holder
        ? toSelectedUser(holder)
        : { ...emptyLoggedInUser.selectedUser, userId: primaryUserId, name },
    }),
    ...(nextBookingPatientId(state) === id && { bookingForUser: undefined }),
  });
  setTimeout(() => deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome'), HOME_REFRESH_DELAY_MS);
}
