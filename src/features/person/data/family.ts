import type { Patient } from 'fhir/r4';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { getExtension } from '@/base/helpers/fhir';
import { deviceEvents } from '@/platform/events';
import { ask } from '@/server/network/wrapper';
import { selectedUserOf } from '@/server/session/userRecord';
import { changeProfiles } from './profileList';
import { deleteProfile } from './profiles';

const signedIn = () => store.getState().userReducer.loggedInUser;

const bookingRecordOf = (patient: Patient) => ({
  id: patient.id ?? '',
  name: patient.name?.[0]?.text ?? '',
  profilePic: patient.photo?.[0]?.url ?? '',
  status: getExtension(patient.extension, 'status'),
});

/** From now on things are read, booked and ordered for this person of the account. */
export const actFor = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, {
    selectedUser: selectedUserOf(patient),
    bookingForUser: bookingRecordOf(patient),
  });

/** The checkout and the screens after it go by this record when they say for whom a booking is. */
export const bookFor = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { bookingForUser: bookingRecordOf(patient) });

/** The home shows what is planned for everybody. The hospital needs a moment to take somebody's plans away. */
const HOME_READS_AFTER_MS = 5000;

/** Takes somebody out of the family. What was done for them is done for the account holder again. */
export async function removeMember(id: string) {
  const { userId } = signedIn();
  await ask(deleteProfile, { params: { id }, showLoader: true });

  const { userProfileList, selectedUser, bookingForUser, primaryUserId, name } = signedIn();
  const holder = userProfileList.find(({ resource }) => resource.id === primaryUserId);
  changeProfiles(userId, {
    userProfileList: userProfileList.filter(({ resource }) => resource.id !== id),
    ...(selectedUser.userId === id && {
      selectedUser: holder
        ? selectedUserOf(holder.resource)
        : { ...emptyLoggedInUser.selectedUser, userId: primaryUserId, name },
    }),
    ...(bookingForUser?.id === id && { bookingForUser: undefined }),
  });
  setTimeout(() => deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome'), HOME_READS_AFTER_MS);
}
