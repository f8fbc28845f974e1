import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { keptOf } from './record';
import { toMinorUnits } from '@/features/payment/shared/amounts';

/** The patient's price for an appointment, in whole minor units; undefined while the hospital works it out. */
export const feeOf = (appointment?: Appointment) =>
  toMinorUnits(getExtension(appointment?.extension, 'paymentAmount'));

/** Copies the known fee into an answer that lacks it. */
export const withFee = (appointment: Appointment, known: Appointment): Appointment =>
  getExtension(appointment.extension, 'paymentAmount') === undefined
    ? { ...appointment, extension: [...(appointment.extension ?? []), ...keptOf(known, ['paymentAmount'])] }
    : appointment;
