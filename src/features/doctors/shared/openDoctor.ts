import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { nextBookingFor } from '@/base/store/patient';
import type { DoctorItem } from '../data/types';
import type { CardChoice } from './cards/FilterDoctorListCard';

/** Opens the page on which a doctor is booked, with what was chosen on the card. */
export const openDoctor = ({ id, facilityDetails }: DoctorItem, choice: CardChoice, more: object = {}) =>
  navigationRef.dispatch(
    StackActions.push('DoctorBookAppointment', {
      id,
      profileId: nextBookingFor(store.getState()),
      facilityList: facilityDetails,
      ...more,
      ...choice,
    }),
  );
