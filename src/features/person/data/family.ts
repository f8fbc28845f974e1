import type { Patient } from 'fhir/r4';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { accountHolder, nextBookingFor, patientInUse } from '@/base/store/patient';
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

/** From now on this person's health is looked at and kept. */
export const putInUse = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { selectedUser: selectedUserOf(patient) });

/** From now on bookings begin with this person. One that has begun keeps its own patient, and says nothing here. */
export const bookFor = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { bookingForUser: bookingRecordOf(patient) });

/** Somebody has chosen for whom of the family the application is there: both. */
export function actFor(patient: Patient) {
  putInUse(patient);
  bookFor(patient);
}

/** The home shows what is planned for everybody. The hospital needs a moment to take somebody's plans away. */
const HOME_READS_AFTER_MS = 5000;

/** Takes somebody out of the family. What was done for them is done for the account holder again. */
export async function removeMember(id: string) {
  const { userId } = signedIn();
  await ask(deleteProfile, { params: { id }, showLoader: true });

  const { userProfileList, primaryUserId, name } = signedIn();
  const state = store.getState();
  const holder = accountHolder(state);
  changeProfiles(userId, {
    userProfileList: userProfileList.filter(({ resource }) => resource.id !== id),
    ...(patientInUse(state) === id && {
      selectedUser: holder
        ? selectedUserOf(holder)
        : { ...emptyLoggedInUser.selectedUser, userId: primaryUserId, name },
    }),
    ...(nextBookingFor(state) === id && { bookingForUser: undefined }),
  });
  setTimeout(() => deviceEvents.emit('callOrderAndUpcommingAppointmentAPIOnHome'), HOME_READS_AFTER_MS);
}
