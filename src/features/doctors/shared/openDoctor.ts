import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import type { DoctorItem } from '../data/types';
import type { CardChoice } from './cards/FilterDoctorListCard';

/** Opens the page on which a doctor is booked, with what was chosen on the card. */
export const openDoctor = ({ id, facilityDetails }: DoctorItem, choice: CardChoice, more: object = {}) =>
  navigationRef.dispatch(
    StackActions.push('DoctorBookAppointment', { id, facilityList: facilityDetails, ...more, ...choice }),
  );
