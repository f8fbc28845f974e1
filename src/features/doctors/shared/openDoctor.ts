import { StackActions } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { navigationRef } from '@/base/navigation/ref';
import type { CanChangePatient } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { nextBookingPatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import type { DoctorItem } from '../data/types';
import type { DoctorCardSelection } from './cards/FilterDoctorListCard';

interface DoctorPageOptions extends CanChangePatient {
  /** The patient, if the screen with the card belongs to a certain patient. */
  profileId?: string;
  previousScreen?: string;
  isNewDoctor?: boolean;
}

/** Opens the screen that books a doctor, with the selection from the doctor's card. */
export const openDoctor = (
  { id, facilityDetails }: DoctorItem,
  choice: DoctorCardSelection,
  { profileId = nextBookingPatientId(store.getState()), ...options }: DoctorPageOptions = {},
) =>
  navigationRef.dispatch(
    StackActions.push('DoctorBookAppointment', {
      id,
      profileId,
      facilityList: facilityDetails,
      ...options,
      ...choice,
    }),
  );

/**
 * Returns `openDoctor` for a list. A patient who is chosen for one doctor of the list is also used for the next one.
 * The first patient is `initialPatientId`, from the previous screen.
 */
export function useOpenDoctor(initialPatientId?: string): typeof openDoctor {
  const nextPatientId = useSelector(nextBookingPatientId);
  const [selection, setSelection] = useRestorableState<{ id?: string; next?: string }>('patient');
  const onPatient = useScreenCallback('patient', ({ id }: Patient) =>
    setSelection({ id, next: nextPatientId }),
  );
  // A patient who has been chosen for all new bookings since then replaces this selection.
  const profileId = selection && selection.next === nextPatientId ? selection.id : initialPatientId;
  return (doctor, choice, options) => openDoctor(doctor, choice, { profileId, onPatient, ...options });
}
