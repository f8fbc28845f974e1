import type { Appointment } from 'fhir/r4';
import { PAY_AT_CLINIC_BOOKING, PAY_LATER_BOOKING } from '@/base/constants/appointments';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { notificationProduce } from '@/features/health/data/notifications';
import { sendRequest } from '@/server/network/sendRequest';
import { openUnpaidConfirmation } from './openUnpaidConfirmation';
import type { BookingParams } from './params';

/** After this time the next screen opens, even if the request for the hospital's reminder isn't answered yet. */
const REMINDER_MS = 5000;

/** Completes a booking that is paid at the clinic, later, or not at all. */
export async function confirmUnpaid(
  appointment: Appointment,
  method: string,
  booking: BookingParams,
  show: (open: () => void | Promise<void>) => Promise<void>,
) {
  const isLater = method === PAYMENT_OPTIONS.PAY_LATER.key;
  const params = {
    resourceId: appointment.id!,
    resourceType: 'patient' as const,
    eventType: isLater ? PAY_LATER_BOOKING : PAY_AT_CLINIC_BOOKING,
  };
  await sendRequest(notificationProduce, { params, timeoutMs: REMINDER_MS }).catch(() => {
    // If this fails, the appointment is booked all the same.
  });
  void show(() => openUnpaidConfirmation(appointment, booking));
}
