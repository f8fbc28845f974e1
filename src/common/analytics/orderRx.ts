/*
 * Gathers what the analytics events about ordering a consultation's medicines report, reading it
 * from the appointment record. A failed order goes straight to `createEvent` with finished field
 * names, while the start and the completion of an order share one set of values from `orderValues`
 * and leave the building of the event to `prescriptionEvents`. All three take screen and page type
 * from `pageOf`, so the same flag gives them the same page.
 */
import { getFacilityType } from './appointment';
import { createEvent } from './events';
import { analyticsOrderRxEvent, analyticsOrderRxInitiationEvent } from './prescriptionEvents';
import { GA_APPOINTMENTS } from '@/common/analytics/names/appointmentEvents';
import { APPOINTMENT_STATUS } from '@/common/constants/appointments';
import { GA_DOCTORS } from '@/common/analytics/names/doctorEvents';
import { PAYER_TYPE } from '@/common/constants/payments';
import { getExtension } from '@/common/helpers/fhir';

/**
 * A missing flag counts as false, so the caller that says nothing is reported on the appointment
 * detail page.
 */
const pageOf = (isFromPostConsultationScreen?: boolean) =>
  isFromPostConsultationScreen
    ? { screenName: GA_APPOINTMENTS.POST_CONSULT, pageType: GA_APPOINTMENTS.POST_CONSULT_PAGE }
    : { screenName: GA_APPOINTMENTS.APPOINTMENT_DETAIL, pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE };

/** The medicines of a consultation couldn't be ordered. */
export function logOrderRxErrorEvent(error?: string, isFromPostConsultationScreen?: boolean) {
  const { screenName, pageType } = pageOf(isFromPostConsultationScreen);
  // The result is dropped, so the caller goes on without waiting for the event.
  void createEvent(GA_APPOINTMENTS.ORDER_RX_ERROR, {
    screen_name: screenName,
    page_type: pageType,
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    error,
  });
}

interface Order {
  /** The appointment of the consultation. */
  appoinmentData: any;
  isFromPostConsultationScreen?: boolean;
}

function orderValues({ appoinmentData, isFromPostConsultationScreen }: Order) {
  const extensions = appoinmentData?.extension;
  // Only the text 'false' means unpaid; an appointment without this extension counts as paid.
  const isPaid = getExtension(extensions, 'paymentCompleted') !== 'false';
  const isSelfPaid = getExtension(extensions, 'payerType') === PAYER_TYPE.SELF_PAY.key;
  // `getFacilityType` gives an empty text when no place is found, so `toLowerCase` can't fail, and
  // such a booking is reported as a hospital.
  const isClinic = getFacilityType(appoinmentData).toLowerCase() === GA_DOCTORS.CLINIC;
  return {
    ...pageOf(isFromPostConsultationScreen),
    bookingId: getExtension(extensions, 'hisSystem')?.value ?? '',
    paymentMethod: isSelfPaid ? GA_APPOINTMENTS.SELF_PAY : GA_APPOINTMENTS.PAY_VIA_INSURANCE,
    facilityType: isClinic ? GA_APPOINTMENTS.CLINIC_LT : GA_DOCTORS.HOSPITAL,
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    paymentStatus: isPaid ? APPOINTMENT_STATUS.COMPLETED : APPOINTMENT_STATUS.PENDING.toLowerCase(),
    // While the fee is worked out its place holds a text.
    paymentAmount: (isPaid && parseFloat(getExtension(extensions, 'paymentAmount') ?? '')) || 0,
  };
}

export const logOrderRxInitiationEvent = ({ analytics, ...order }: Order & { analytics?: any }) =>
  analyticsOrderRxInitiationEvent(analytics, orderValues(order));

/**
 * `transactionId` is added to the shared values here, since the start of an order has none to
 * report; left out, it goes as an empty text.
 */
export const logOrderRxEvent = ({
  analyticsData,
  transactionId = '',
  ...order
}: Order & { analyticsData?: any; transactionId?: string }) =>
  analyticsOrderRxEvent(analyticsData, { ...orderValues(order), transactionId });
