import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { accountHolder, activePatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { toSelectedUser } from './userRecord';

const getLoggedInUser = () => store.getState().userReducer.loggedInUser;

const toBookingUser = (patient: Patient) => ({
  id: patient.id ?? '',
  name: patient.name?.[0]?.text ?? '',
  profilePic: patient.photo?.[0]?.url ?? '',
  status: getExtension(patient.extension, 'status'),
});

/** Makes this family member the active patient, whose health records the app shows. */
export const setActivePatient = (patient: Patient) =>
  changeLoggedInUser(getLoggedInUser().userId, { selectedUser: toSelectedUser(patient) });

/** Makes the account holder the active patient, before opening a screen about the holder's own health. */
export function activateAccountHolder() {
  const state = store.getState();
  const holder = accountHolder(state);
  if (holder && activePatientId(state) !== holder.id) setActivePatient(holder);
}

/** Makes this family member the patient of new bookings. A booking that has already started keeps its patient. */
export const setNextBookingPatient = (patient: Patient) =>
  changeLoggedInUser(getLoggedInUser().userId, { bookingForUser: toBookingUser(patient) });
