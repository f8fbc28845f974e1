import type { Appointment } from 'fhir/r4';
import { openInHome } from '@/base/navigation/home';
import { feeOf } from './fee';
import type { BookingParams } from './params';

/** Opens the confirmation of an appointment that is paid at the clinic, later, or not at all. */
export const openUnpaidConfirmation = (appointment: Appointment, booking: BookingParams) =>
  openInHome('BookingConfirmationScreen', {
    ...booking,
    appointmentData: appointment,
    end: feeOf(appointment) === 0 ? 'paid' : undefined,
  });
