import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { pickExtensions } from './visitRecord';

/**
 * The patient's price for an appointment, in minor units; undefined while the hospital is still calculating the fee.
 */
export const feeOf = (appointment?: Appointment) =>
  toMinorUnits(getExtension(appointment?.extension, 'paymentAmount'));

/** Copies the known fee into an answer that lacks it. */
export const withFee = (appointment: Appointment, pricedAppointment: Appointment): Appointment =>
  getExtension(appointment.extension, 'paymentAmount') === undefined
    ? {
        ...appointment,
        extension: [
          ...(appointment.extension ?? []),
          ...pickExtensions(pricedAppointment, ['paymentAmount']),
        ],
      }
    : appointment;
