import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';

/**
 * "19.99" as 1999, in whole minor units, so that nothing is lost on the way. A fee that isn't known yet ("-") has none;
 * an empty one is nothing to pay.
 */
export function toMinorUnits(fee: string | undefined) {
  const amount = Number(fee ?? '-');
  return Number.isFinite(amount) ? Math.round(amount * 100) : undefined;
}

/** What the patient pays for an appointment; nothing while the hospital works it out. */
export const feeOf = (appointment?: Appointment) =>
  toMinorUnits(getExtension(appointment?.extension, 'paymentAmount'));

/** 15000 as "150", 1950 as "19.50". */
export const writtenFee = (minorUnits: number) => (minorUnits / 100).toFixed(minorUnits % 100 ? 2 : 0);
