import type { Appointment } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import {
  cancelAppointment,
  createAppointment,
  getAppointmentDetails,
  rebookAndRefundAppointment,
} from '@/features/appointments/data/appointments';
import { cancelRecord, PAYMENT_REFUSED } from '@/features/appointments/shared/cancelRecord';
import { VISIT } from '@/features/appointments/shared/shownState';
import { showPaymentAlert } from '@/features/payment/shared/showPaymentAlert';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { getLocalizedText } from '@/base/texts/text';
import { NO_ANSWER_ERROR } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { comingVisit, isAt } from '../../logic/ownVisit';
import { takenSlot } from '../../shared/bookingFailure';
import { confirmUnpaid } from './confirmUnpaid';
import { feeOf, withFee } from './fee';
import { orderPayment } from './orderPayment';
import type { BookingParams, VisitOrder } from './params';
import { reconfirm } from './reconfirm';
import { isCallOver, isDoctorNow, isVisitCancelled } from './record';
import { tellVisitEnd } from './tellVisitEnd';
import { visitName } from './visitName';

export interface VisitRequest {
  request: Appointment;
  booking: BookingParams;
}

const people = ['Patient', 'Practitioner'] as const;
/** What makes a visit another one, but for its people, place and time: its kind, and who pays for it. */
const wished = ['appointmentMode', 'appointmentCategory', 'payerType', 'insuranceId'] as const;

/** For whom, and which speciality. A doctor now is one of its own: no visit of another day is meant by that. */
const forWhat = ({ request, booking: { selectedProfile, doctorDetails } }: VisitRequest) =>
  `${selectedProfile.resource.id} ${isDoctorNow(request) ? 'now' : doctorDetails.primarySpeciality}`;

/** Whether the answer names another time, doctor or patient than was asked for. What it leaves out is as requested. */
function isAnother(appointment: Appointment, request: Appointment) {
  const isOther = (named?: string | number, wanted?: string | number) => !!named && named !== wanted;
  return (
    isOther(Date.parse(appointment.start ?? ''), Date.parse(request.start!)) ||
    people.some(type => isOther(getParticipant(appointment, type)?.reference, getParticipant(request, type)?.reference))
  );
}

const toVisit = (appointment: Appointment, { request, booking }: VisitRequest): VisitOrder => ({
  appointment: withFee(appointment, request),
  booking,
  isAtOnce: !!getExtension(request.extension, 'isInstantGPAppointment'),
});

/** How appointments are ordered and paid. */
export const visits: PurchaseAdapter<VisitOrder, VisitRequest> = {
  kind: VISIT,
  contentOf: ({ request }) => [
    people.map(type => getParticipant(request, type)?.reference),
    getParticipant(request, 'Location')?.reference,
    request.start,
    wished.map(url => getExtension(request.extension, url)),
  ],
  // Somebody may need a dentist, too, or book for a child besides.
  replacesUnanswered: (request, before) => forWhat(request) === forWhat(before),
  async findUnansweredOrder({ request, booking }) {
    const [patient, doctor] = people.map(type => getParticipant(request, type)?.reference);
    const found = await comingVisit(patient!, isAt(doctor, request.start!), false);
    return found && toVisit(found.appointment, { request, booking });
  },
  async placeOrder({ request, booking }) {
    const appointment = await sendRequest(createAppointment, { params: request });
    if (appointment && isAnother(appointment, request))
      throw takenSlot(getLocalizedText('DoctorDetails.cachedSlotsUnavaiable'));
    // It may be booked: the same request again brings the same visit.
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
      thing: { ...visit, appointment: withFee(appointment, visit.appointment) },
      isPaid: getExtension(appointment.extension, 'paymentCompleted') === 'true',
      isCancelled: isVisitCancelled(appointment) || isCallOver(appointment),
      reference: getExtension(appointment.extension, 'paymentReference'),
    };
  },
  createPayment: ({ appointment }, { savedCard }) =>
    orderPayment(appointment.id!, feeOf(appointment)!, savedCard),
  confirmsBeforePaid: true,
  confirm: ({ appointment }) => reconfirm(appointment),
  // Only instant visits are cancelled, since their doctor is waiting. All others can still be paid later.
  async cancelUnpaid({ appointment, isAtOnce }) {
    if (!isAtOnce) return false;
    await sendRequest(cancelAppointment, cancelRecord(appointment, { reason: PAYMENT_REFUSED })).catch(() => {
      // If this fails, the appointment stays unpaid, and booking the same again returns it.
    });
    return true;
  },
  refund: ({ appointment }, reason = 'Booked appointment by mistake') =>
    sendRequest(rebookAndRefundAppointment, {
      params: cancelRecord(appointment, { reason, isRefund: true }),
    }),
  completeUnpaid: ({ appointment, booking }, method, show) =>
    confirmUnpaid(appointment, method, booking, show),
  async exchange(visit, wanted: Appointment) {
    const appointment = await sendRequest(createAppointment, { params: wanted });
    if (!appointment?.id) throw NO_ANSWER_ERROR;
    return { ...visit, appointment };
  },
  resultScreens: ['BookingConfirmationScreen', 'ExpiredSlotIntermediateScreen'],
  showResult: tellVisitEnd,
  showAlert: ({ appointment }, end) => showPaymentAlert(visitName(appointment), end),
};
