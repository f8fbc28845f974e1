import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { accountHolder, activePatientId } from '@/base/store/patient';
import { selectedUserOf } from './userRecord';

const signedIn = () => store.getState().userReducer.loggedInUser;

const bookingRecordOf = (patient: Patient) => ({
  id: patient.id ?? '',
  name: patient.name?.[0]?.text ?? '',
  profilePic: patient.photo?.[0]?.url ?? '',
  status: getExtension(patient.extension, 'status'),
});

/** Makes somebody the patient in use, whose health records are read and written. */
export const setActivePatient = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { selectedUser: selectedUserOf(patient) });

/** Puts the account holder in use, before a screen opens that is about the holder's health. */
export function activateAccountHolder() {
  const state = store.getState();
  const holder = accountHolder(state);
  if (holder && activePatientId(state) !== holder.id) setActivePatient(holder);
}

/** Makes somebody the patient of new bookings. A booking that has begun keeps its own. */
export const setNextBookingPatient = (patient: Patient) =>
  changeLoggedInUser(signedIn().userId, { bookingForUser: bookingRecordOf(patient) });
