import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { toMinorUnits } from '@/features/payment/shared/amounts';

/** What the patient pays for an appointment, in whole minor units; nothing while the hospital works it out. */
export const feeOf = (appointment?: Appointment) =>
  toMinorUnits(getExtension(appointment?.extension, 'paymentAmount'));
