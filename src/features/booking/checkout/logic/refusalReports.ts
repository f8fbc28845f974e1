import type { Appointment, Patient } from 'fhir/r4';
import {
  analyticsBookAppointmentErrorEvent,
  analyticsConfirmAppointmentError,
} from '@/base/analytics/events/consultationCheckout';
import { analyticsQuickBookingError } from '@/base/analytics/events/quickBooking';
import { errorType } from '@/base/analytics/names/consultationEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { paymentType } from '@/base/analytics/paymentTypes';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getFirstIssue, handleErrorMessage, type Failure } from '@/base/helpers/errors';
import { getExtension } from '@/base/helpers/fhir';
import { bookingFailure, DOCTOR_HIS_ERROR } from '../../shared/bookingFailure';
import { feeOf } from './fee';
import type { CheckoutParams } from './params';
import type { PayerType } from './usePayer';
import type { CheckoutVariant } from './variants';
import { chosenFacility, facilityTypeOf } from './visit';

const { INSTANTGP_CHECKOUT, DOCTOR_CONSULT } = GA_SCREEN_VIEW;
const { USER_INSURANCE_ERROR } = DOCTOR_HIS_ERROR;

/** The message that the patient sees. */
const messageOf = (error: unknown) => bookingFailure(error)?.message || handleErrorMessage(error as Failure);

/**
 * Whether the error is about the patient's own record at the hospital. Such an error has nothing to do with the price.
 */
const isPatientRecordError = (error: unknown, patient?: Patient) =>
  bookingFailure(error)
    ? getFirstIssue(error as Failure)?.coding?.code === USER_INSURANCE_ERROR.ERROR
    : getExtension(patient?.extension, 'status')?.toLowerCase() === USER_PROFILE_STATUS.UNDER_REVIEW;

/** The request that was refused. */
export interface RefusedRequest {
  payer: PayerType;
  /** The answer with the price, if there was one. */
  charges?: Appointment;
}

interface InstantVisit extends RefusedRequest {
  clinic?: { facilityName?: string; facilityType?: string };
  patient?: Patient;
}

/** Reports that an instant visit was refused or, without `method`, the request for its price. */
export function reportInstantRefusal(
  { clinic, charges, patient, payer }: InstantVisit,
  error: unknown,
  method?: string,
) {
  if (bookingFailure(error)?.isUnreported || (!method && isPatientRecordError(error, patient))) return;
  analyticsBookAppointmentErrorEvent({
    screen_name: INSTANTGP_CHECKOUT,
    facility_name: clinic?.facilityName,
    facility_type: facilityTypeOf(clinic?.facilityType, charges),
    payment_type: paymentType(method),
    payment_method: payer.value,
    payment_amount: ((charges && feeOf(charges)) ?? 0) / 100,
    err_type: errorType,
    pellio_category: DOCTOR_CONSULT,
    error: messageOf(error),
  });
}

/** Reports that a booking was refused or, without `method`, the request for its price. */
export function reportRefusal(
  variant: CheckoutVariant,
  params: CheckoutParams,
  request: RefusedRequest,
  error: unknown,
  method?: string,
) {
  if (variant.isInstant) {
    const patient = params.selectedProfile.resource;
    return reportInstantRefusal({ ...request, clinic: chosenFacility(params), patient }, error, method);
  }
  const message = messageOf(error);
  const { speciality, selectedClinic, doctorDetails } = params;
  const report = variant.isQuick ? analyticsQuickBookingError : analyticsConfirmAppointmentError;
  if (method) report({ screen_name: variant.screenName, error: message });
  if (bookingFailure(error)?.isUnreported) return;
  analyticsBookAppointmentErrorEvent({
    speciality,
    doctor_name: doctorDetails.fullName,
    facility_type: facilityTypeOf(selectedClinic?.clinicType, request.charges),
    facility_id: selectedClinic?.facilityId,
    hospital_name: selectedClinic?.facilityName,
    screen_name: variant.pageType,
    booking_type: variant.refusedBookingType,
    error: message,
  });
}
