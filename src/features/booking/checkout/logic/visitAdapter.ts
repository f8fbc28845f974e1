import type { Appointment } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import { getLocalizedText } from '@/base/texts/text';
import {
  cancelAppointment,
  createAppointment,
  getAppointmentDetails,
  rebookAndRefundAppointment,
} from '@/features/appointments/data/appointments';
import { VISIT } from '@/features/appointments/shared/bookingState';
import { createCancellation, PAYMENT_REFUSED } from '@/features/appointments/shared/createCancellation';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import { NO_ANSWER_ERROR } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { findUpcomingVisit, isVisitAt } from '../../logic/ownVisit';
import { createSlotTakenError } from '../../shared/bookingFailure';
import { confirmUnpaid } from './confirmUnpaid';
import { createVisitPayment } from './createVisitPayment';
import { feeOf, withFee } from './fee';
import type { BookingParams, VisitOrder } from './params';
import { reconfirm } from './reconfirm';
import { showVisitResult } from './showVisitResult';
import { visitName } from './visitName';
import { isCallOver, isInstantVisit, isVisitCancelled } from './visitRecord';

export interface VisitRequest {
  request: Appointment;
  booking: BookingParams;
}

const people = ['Patient', 'Practitioner'] as const;
/** Two visits with the same people, place and time are different orders if they differ in one of these extensions. */
const distinguishingUrls = ['appointmentMode', 'appointmentCategory', 'payerType', 'insuranceId'] as const;

/**
 * The patient and the speciality. Instant visits count as a speciality of their own: they don't replace visits on other
 * days.
 */
const getPurpose = ({ request, booking: { selectedProfile, doctorDetails } }: VisitRequest) =>
  `${selectedProfile.resource.id} ${isInstantVisit(request) ? 'now' : doctorDetails.primarySpeciality}`;

/** Whether the answer contains another time, doctor or patient than the request. Missing fields count as equal. */
function isOtherVisit(appointment: Appointment, request: Appointment) {
  const isDifferent = (answered?: string | number, requested?: string | number) =>
    !!answered && !isSameId(answered, requested);
  return (
    isDifferent(Date.parse(appointment.start ?? ''), Date.parse(request.start!)) ||
    people.some(type =>
      isDifferent(getParticipant(appointment, type)?.reference, getParticipant(request, type)?.reference),
    )
  );
}

const toVisit = (appointment: Appointment, { request, booking }: VisitRequest): VisitOrder => ({
  appointment: withFee(appointment, request),
  booking,
  isAtOnce: isInstantVisit(request),
});

/** Tells the payment engine how appointments are ordered and paid. */
export const visitAdapter: PurchaseAdapter<VisitOrder, VisitRequest> = {
  kind: VISIT,
  contentOf: ({ request }) => [
    people.map(type => getParticipant(request, type)?.reference),
    getParticipant(request, 'Location')?.reference,
    request.start,
    distinguishingUrls.map(url => getExtension(request.extension, url)),
  ],
  // A patient may also need a dentist, or book a visit for a child. Such orders don't replace each other.
  replacesUnanswered: (request, previousRequest) => getPurpose(request) === getPurpose(previousRequest),
  async findUnansweredOrder({ request, booking }) {
    const [patient, doctor] = people.map(type => getParticipant(request, type)?.reference);
    const visit = await findUpcomingVisit(patient!, isVisitAt(doctor, request.start!), false);
    return visit && toVisit(visit.appointment, { request, booking });
  },
  async placeOrder({ request, booking }) {
    const appointment = await sendRequest(createAppointment, { params: request });
    if (appointment && isOtherVisit(appointment, request))
      throw createSlotTakenError(getLocalizedText('DoctorDetails.cachedSlotsUnavaiable'));
    // The visit may be booked. If so, the same request returns the same visit when it is sent again.
    if (!appointment?.id) throw NO_ANSWER_ERROR;
    return toVisit(appointment, { request, booking });
  },
  idOf: ({ appointment }) => appointment.id!,
  amountOf: ({ appointment }) => feeOf(appointment),
  async fetchStatus(visit) {
    const appointment = await sendRequest(getAppointmentDetails, {
      params: visit.appointment.id!,
      showLoader: false,
    });
    return {
      order: { ...visit, appointment: withFee(appointment, visit.appointment) },
      isPaid: getExtension(appointment.extension, 'paymentCompleted') === 'true',
      isCancelled: isVisitCancelled(appointment) || isCallOver(appointment),
      reference: getExtension(appointment.extension, 'paymentReference'),
    };
  },
  createPayment: ({ appointment }, { savedCard }) =>
    createVisitPayment(appointment.id!, feeOf(appointment)!, savedCard),
  confirmsBeforePaid: true,
  confirm: ({ appointment }) => reconfirm(appointment),
  // Only instant visits are cancelled, because their doctor is waiting. All others can still be paid later.
  async cancelUnpaid({ appointment, isAtOnce }) {
    if (!isAtOnce) return false;
    await sendRequest(cancelAppointment, createCancellation(appointment, { reason: PAYMENT_REFUSED })).catch(
      () => {
        // If this fails, the appointment stays unpaid. Booking the same visit again then returns this appointment.
      },
    );
    return true;
  },
  refund: ({ appointment }, reason = 'Booked appointment by mistake') =>
    sendRequest(rebookAndRefundAppointment, {
      params: createCancellation(appointment, { reason, isRefund: true }),
    }),
  completeUnpaid: ({ appointment, booking }, method, show) =>
    confirmUnpaid(appointment, method, booking, show),
  async exchange(visit, request: Appointment) {
    const appointment = await sendRequest(createAppointment, { params: request });
    if (!appointment?.id) throw NO_ANSWER_ERROR;
    return { ...visit, appointment };
  },
  resultScreens: ['BookingConfirmationScreen', 'ExpiredSlotIntermediateScreen'],
  showResult: showVisitResult,
  showAlert: ({ appointment }, end) => showPaymentAlert(visitName(appointment), end),
};
