/*
 * Reports the start, the success and the failure of ordering a consultation's medicines. The start
 * and the success derive their values from the appointment through `orderValues`, while a failure
 * needs just the page and the error. The caller's own analytics data goes along as a separate
 * first argument.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { bookingId, getFacilityType, type AppointmentFields } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { reportedFacilityType, getPaymentMethod } from '../appointment';
import {
  analyticsOrderRxErrorEvent,
  analyticsOrderRxEvent,
  analyticsOrderRxInitiationEvent,
} from './prescriptions';

/**
 * A missing flag counts as false and gives the appointment's own page.
 */
const pageOf = (isFromPostConsultationScreen?: boolean) =>
  isFromPostConsultationScreen
    ? { screenName: GA_APPOINTMENTS.POST_CONSULT, pageType: GA_APPOINTMENTS.POST_CONSULT_PAGE }
    : { screenName: GA_APPOINTMENTS.APPOINTMENT_DETAIL, pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE };

/** The medicines of a consultation couldn't be ordered. */
export const logOrderRxErrorEvent = (error?: string, isFromPostConsultationScreen?: boolean) =>
  analyticsOrderRxErrorEvent(pageOf(isFromPostConsultationScreen), error);

interface Order {
  /** The appointment of the consultation. */
  appoinmentData: AppointmentFields;
  isFromPostConsultationScreen?: boolean;
}

/**
 * The amount is 0 unless the order counts as paid and its text begins with a number. A paid
 * '150.5' gives 150.5. A text without a number parses to NaN, which `|| 0` turns into 0.
 */
function orderValues({ appoinmentData, isFromPostConsultationScreen }: Order) {
  const extensions = appoinmentData?.extension;
  // Only the text 'false' means unpaid. An appointment without this extension counts as paid.
  const isPaid = getExtension(extensions, 'paymentCompleted') !== 'false';
  return {
    ...pageOf(isFromPostConsultationScreen),
    bookingId: bookingId(appoinmentData),
    paymentMethod: getPaymentMethod(appoinmentData),
    facilityType: reportedFacilityType(getFacilityType(appoinmentData)),
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    paymentStatus: isPaid ? APPOINTMENT_STATUS.COMPLETED : APPOINTMENT_STATUS.PENDING.toLowerCase(),
    // While the fee is being calculated, the field contains a text.
    paymentAmount: (isPaid && parseFloat(getExtension(extensions, 'paymentAmount') ?? '')) || 0,
  };
}

export const logOrderRxInitiationEvent = ({ analytics, ...order }: Order & { analytics?: object }) =>
  analyticsOrderRxInitiationEvent(analytics, orderValues(order));

/**
 * A missing transaction ID is reported as an empty text.
 */
export const logOrderRxEvent = ({
  analyticsData,
  transactionId = '',
  ...order
}: Order & { analyticsData?: object; transactionId?: string }) =>
  analyticsOrderRxEvent(analyticsData, { ...orderValues(order), transactionId });
