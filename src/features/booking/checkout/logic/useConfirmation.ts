import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { delay } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { usePolling } from '@/base/navigation/usePolling';
import { isSaudiMarket } from '@/base/store/market';
import { getLocalizedText } from '@/base/texts/text';
import {
  appointmentDetailsSelector,
  appointmentRescheduleSelector,
  getAppointmentDetails,
} from '@/features/appointments/data/appointments';
import { useVisitWithPayment } from '@/features/appointments/shared/addPaymentToVisit';
import { getRefreshDelay } from '@/features/appointments/shared/getRefreshDelay';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/sendRequest';
import { deferredToast, successToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import type { BookingMessageParams } from './bookingMessage';
import { orderMedicines } from './orderMedicines';
import type { ConfirmationParams } from './params';
import { visitAdapter } from './visitAdapter';
import { getHospitalText } from './visitRecord';

/** After a failed payment, the hospital's message comes later, so that the patient can first read the other message. */
const AFTER_FAILURE_MS = 2000;

/** The state of a booking, read from the server. */
export function useConfirmation(passedParams: ConfirmationParams) {
  const movedAppointment = useSelector(appointmentRescheduleSelector());
  const lastBookedAppointment = useSelector(appointmentDetailsSelector()) ?? undefined;
  const params: ConfirmationParams = {
    ...passedParams,
    appointmentData: passedParams.appointmentData ?? lastBookedAppointment,
  };
  const isSaudi = useSelector(isSaudiMarket);
  // Pages outside this repository don't pass the appointment that was moved.
  const id = params.isFromReschedule
    ? (passedParams.appointmentData ?? movedAppointment)?.id
    : params.appointmentData?.id;
  // `start` is a part of the key, so that an appointment is read again after it was moved.
  const query = useQuery(id ? { id, start: params.appointmentData?.start } : null, appointment =>
    sendRequest(getAppointmentDetails, { params: appointment.id, showLoader: false }),
  );
  useOnReturn(query.refetch);
  const booking = query.data;

  useEffect(() => {
    if (!booking || params.isFromReschedule) return;
    const { rxDeliveryAddressId } = params;
    if (rxDeliveryAddressId && params.end !== 'refunded')
      void orderMedicines(booking, rxDeliveryAddressId).then(isOrdered => {
        if (!isOrdered) deferredToast(getLocalizedText('Checkout.medicinesNotOrdered'));
        query.refetch();
      });
    if (params.end === 'refunded')
      return successToast(getLocalizedText('ConfirmBooking.appointmentHasBeenCancelled'));
    const message =
      (isSaudi && getHospitalText(booking, 'payAtHospitalDisplay')) || getHospitalText(booking, 'header');
    if (message) void delay(params.end === 'failed' ? AFTER_FAILURE_MS : 0).then(() => successToast(message));
  }, [booking?.id]);

  // The device remembers that a refund is owed until the money has been returned.
  const end = usePaymentResult(
    visitAdapter,
    id,
    params.end === 'refundDue' ? undefined : params.end,
    query.refetch,
  );
  // Show the result of the payment immediately, together with the visit as it was booked.
  const shownAppointment = booking ?? (end ? params.appointmentData : undefined);
  const visit = useVisitWithPayment(shownAppointment && readAppointment(shownAppointment), end);
  usePolling(() => visit && getRefreshDelay(visit, true, serverNow()), query.refetch, visit?.status);
  const state: BookingMessageParams | undefined = visit && {
    status: visit.status,
    isPaid: visit.paymentStatus === 'paid',
    hasFailed: visit.paymentStatus === 'failed',
    // As long as the result of the payment is unknown, the time may still be lost.
    isUnknown: [end, visit.paymentStatus].some(status => status === 'unknown' || status === 'atBank'),
    isAtBank: visit.paymentStatus === 'atBank',
    isAsking: visit.paymentStatus === 'awaitingConsent',
    isVideo: visit.isOnline,
    isPaidOnDelivery: visit.paymentChoice === PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key,
    isHospital: visit.clinic.type.toLowerCase() !== GA_DOCTORS.CLINIC,
    isPaidOnSite: visit.isPaidOnSite,
    isSaudi,
  };
  return { query, visit, state, params };
}
