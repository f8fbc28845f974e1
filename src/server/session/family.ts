import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { accountHolder, patientInUse } from '@/base/store/patient';
import { selectedUserOf } from './userRecord';

const signedIn = () => store.getState().userReducer.loggedInUser;

const bookingRecordOf = (patient: Patient) => ({
  id: patient.id ?? '',
  name: patient.name?.[0]?.text ?? '',
  profilePic: patient.photo?.[0]?.url ?? '',
  status: getExtension(patient.extension, 'status'),
});

/** Makes somebody the patient in use, whose health records are read and written. */
export const putInUse = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { selectedUser: selectedUserOf(patient) });

/** Puts the account holder in use, before a screen opens that is about the holder's health. */
export function putHolderInUse() {
  const state = store.getState();
  const holder = accountHolder(state);
  if (holder && patientInUse(state) !== holder.id) putInUse(holder);
}

/** Makes somebody the patient of new bookings. A booking that has begun keeps its own. */
export const bookFor = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { bookingForUser: bookingRecordOf(patient) });
