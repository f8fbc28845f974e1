import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { keptOf } from './record';
import { toMinorUnits } from '@/features/payment/shared/amounts';

/** What the patient pays for an appointment, in whole minor units; nothing while the hospital works it out. */
export const feeOf = (appointment?: Appointment) =>
  toMinorUnits(getExtension(appointment?.extension, 'paymentAmount'));

/** An answer that says nothing of the fee leaves it as it was known before. */
export const withFee = (appointment: Appointment, known: Appointment): Appointment =>
  getExtension(appointment.extension, 'paymentAmount') === undefined
    ? { ...appointment, extension: [...(appointment.extension ?? []), ...keptOf(known, ['paymentAmount'])] }
    : appointment;
