import { StackActions } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { navigationRef } from '@/base/navigation/ref';
import type { CanChangePatient } from '@/base/navigation/routes';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { nextBookingPatientId } from '@/base/store/patient';
import type { DoctorItem } from '../data/types';
import type { CardChoice } from './cards/FilterDoctorListCard';

interface More extends CanChangePatient {
  /** The patient, if the page with the card is about one. */
  profileId?: string;
  previousScreen?: string;
  isNewDoctor?: boolean;
}

/** Opens the page on which a doctor is booked, with what was chosen on the card. */
export const openDoctor = (
  { id, facilityDetails }: DoctorItem,
  choice: CardChoice,
  { profileId = nextBookingPatientId(store.getState()), ...more }: More = {},
) =>
  navigationRef.dispatch(
    StackActions.push('DoctorBookAppointment', {
      id,
      profileId,
      facilityList: facilityDetails,
      ...more,
      ...choice,
    }),
  );

/**
 * The same for a list: whoever is chosen for one of its doctors is the patient of the next one, too. It begins with
 * `handedOn`, the patient from the page before.
 */
export function useOpenDoctor(handedOn?: string): typeof openDoctor {
  const next = useSelector(nextBookingPatientId);
  const [chosen, choose] = useRestorableState<{ id?: string; next?: string }>('patient');
  const onPatient = useScreenCallback('patient', ({ id }: Patient) => choose({ id, next }));
  // Whoever is chosen for all new bookings since then counts again.
  const profileId = chosen && chosen.next === next ? chosen.id : handedOn;
  return (doctor, choice, more) => openDoctor(doctor, choice, { profileId, onPatient, ...more });
}
