import { StackActions } from '@react-navigation/native';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { accountHolder } from '@/base/store/patient';
import { store } from '@/base/store/store';
import type { BookableDoctor } from '@/features/doctors/data/types';
import { isProfileUnderReviewOrRejectced } from '@/features/person/shared/profileStatus';
import type { CheckoutParams } from '../checkout/logic/params';
import type { RefusalMessage } from '../shared/bookingFailure';
import type { SlotChoice } from '../shared/choice';
import { toMode } from '../shared/modes';
import { toBookableVisit } from '../shared/soonestVisit';
import { toDoctorListParams, type DoctorListRequest } from './toDoctorListParams';

/** A guest's booking as pages outside this repository store it for the sign-in. */
export interface StoredBooking {
  /** The screen on which the booking continues, if the outside page has already decided this. */
  navigationScreen?: string;
  /** The parameters of a checkout. */
  navData?: CheckoutParams;
  /** The reason why the hospital has refused the booking in the meantime. */
  errorObj?: RefusalMessage;
  doctorListRequest?: DoctorListRequest;
  /** The doctor in that list, and the chosen time. */
  selectedDoctorDetails?: {
    facQmxId?: string;
    doctorAppointmentMode?: string;
    doctorDetailResponse?: BookableDoctor;
  };
  slotData?: Partial<SlotChoice>;
}

const previousScreen = GA_EVENT_SCREEN_NAMES.VELMO_CORE_HOME_PAGE;

function openCheckout(
  name: 'RegularBookingCheckout' | 'QuickBookingCheckoutNewFlow',
  checkoutParams: CheckoutParams,
) {
  const { extension } = checkoutParams.appointmentData;
  const params = {
    ...checkoutParams,
    previousScreen,
    idExpired: getExtension(extension, 'isIdExpired') ?? false,
    strWarningMessage: getExtension(extension, 'IDExpiryMessage') ?? '',
  };
  navigationRef.dispatch(StackActions.push(name, params));
}

/** The chosen time, if the record has all that a booking needs. */
function chosenVisit({ selectedDoctorDetails: selection, slotData }: StoredBooking) {
  const doctor = selection?.doctorDetailResponse;
  const clinic = doctor?.facilityDetails?.find(({ id }) => id === selection?.facQmxId);
  const slot = slotData?.slotData?.selectedResource;
  return doctor && clinic && slot?.slotId
    ? toBookableVisit(doctor, clinic, slot, toMode(selection?.doctorAppointmentMode))
    : undefined;
}

/** Continues a booking with a certain doctor at its checkout. */
export const resumeAtCheckout = ({ navData }: StoredBooking) =>
  navData && openCheckout('RegularBookingCheckout', navData);

/** Continues a quick booking on the screen where the guest left it. */
export function resumeQuickBooking(stored: StoredBooking) {
  const { navigationScreen, navData, errorObj, doctorListRequest } = stored;
  const status = getExtension(accountHolder(store.getState())?.extension, 'status');
  const isAtStart =
    navigationScreen === 'QUICK_BOOK' || (navigationScreen && isProfileUnderReviewOrRejectced(status));
  if (isAtStart || !doctorListRequest) return navigationRef.navigate('QuickBooking');
  if (navigationScreen === 'QUICK_BOOK_CHECKOUT' && navData)
    return openCheckout('QuickBookingCheckoutNewFlow', navData);
  const resumed = navigationScreen ? undefined : chosenVisit(stored);
  return navigationRef.navigate('QuickBookingDoctorList', {
    ...toDoctorListParams(doctorListRequest),
    errorObj,
    resumed,
  });
}
