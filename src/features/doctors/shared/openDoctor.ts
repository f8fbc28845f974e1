import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { nextBookingFor } from '@/base/store/patient';
import type { DoctorItem } from '../data/types';
import type { CardChoice } from './cards/FilterDoctorListCard';

interface More {
  /** The patient, if the page with the card is about one. */
  profileId?: string;
  previousScreen?: string;
  isNewDoctor?: boolean;
}

/** Opens the page on which a doctor is booked, with what was chosen on the card. */
export const openDoctor = (
  { id, facilityDetails }: DoctorItem,
  choice: CardChoice,
  { profileId = nextBookingFor(store.getState()), ...more }: More = {},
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
