import { StackActions } from '@react-navigation/native';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { accountHolder } from '@/base/store/patient';
import type { BookableDoctor } from '@/features/doctors/data/types';
import { isProfileUnderReviewOrRejectced } from '@/features/person/shared/profileStatus';
import type { CheckoutParams } from '../checkout/logic/params';
import type { ToldRefusal } from '../shared/bookingFailure';
import type { SlotChoice } from '../shared/choice';
import { modeOf } from '../shared/modes';
import { visitAt } from '../shared/soonestVisit';
import { fromListRequest, type ListRequest } from './fromListRequest';

/** A guest's booking as pages outside this repository store it for the sign-in. */
export interface StoredBooking {
  /** Where it goes on, if they have found that out already. */
  navigationScreen?: string;
  /** The parameters of a checkout. */
  navData?: CheckoutParams;
  /** Why the hospital has refused it meanwhile. */
  errorObj?: ToldRefusal;
  doctorListRequest?: ListRequest;
  /** The doctor in that list, and the chosen time. */
  selectedDoctorDetails?: {
    facQmxId?: string;
    doctorAppointmentMode?: string;
    doctorDetailResponse?: BookableDoctor;
  };
  slotData?: Partial<SlotChoice>;
}

const previousScreen = GA_EVENT_SCREEN_NAMES.VELMO_CORE_HOME_PAGE;

function openCheckout(name: 'RegularBookingCheckout' | 'QuickBookingCheckoutNewFlow', data: CheckoutParams) {
  const { extension } = data.appointmentData;
  const params = {
    ...data,
    previousScreen,
    idExpired: getExtension(extension, 'isIdExpired') ?? false,
    strWarningMessage: getExtension(extension, 'IDExpiryMessage') ?? '',
  };
  navigationRef.dispatch(StackActions.push(name, params));
}

/** The chosen time, if the record has all that a booking needs. */
function chosenVisit({ selectedDoctorDetails: row, slotData }: StoredBooking) {
  const doctor = row?.doctorDetailResponse;
  const clinic = doctor?.facilityDetails?.find(({ id }) => id === row?.facQmxId);
  const slot = slotData?.slotData?.selectedResource;
  return doctor && clinic && slot?.slotId
    ? visitAt(doctor, clinic, slot, modeOf(row?.doctorAppointmentMode))
    : undefined;
}

/** A booking with a doctor goes on at its checkout. */
export const goOnToCheckout = ({ navData }: StoredBooking) =>
  navData && openCheckout('RegularBookingCheckout', navData);

/** A quick booking goes on where it stood. */
export function goOnQuickly(stored: StoredBooking) {
  const { navigationScreen, navData, errorObj, doctorListRequest } = stored;
  const status = getExtension(accountHolder(store.getState())?.extension, 'status');
  const isAtStart =
    navigationScreen === 'QUICK_BOOK' || (navigationScreen && isProfileUnderReviewOrRejectced(status));
  if (isAtStart || !doctorListRequest) return navigationRef.navigate('QuickBooking');
  if (navigationScreen === 'QUICK_BOOK_CHECKOUT' && navData)
    return openCheckout('QuickBookingCheckoutNewFlow', navData);
  const resumed = navigationScreen ? undefined : chosenVisit(stored);
  return navigationRef.navigate('QuickBookingDoctorList', {
    ...fromListRequest(doctorListRequest),
    errorObj,
    resumed,
  });
}
