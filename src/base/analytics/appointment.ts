import type { Extension } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';

/** The kind of place of a booking as reports carry it. */
export const facilityKind = (type?: string | null) =>
  type?.toLowerCase() === GA_DOCTORS.CLINIC ? GA_APPOINTMENTS.CLINIC_LT : GA_DOCTORS.HOSPITAL;

export const getPaymentMethod = (appointment: { extension?: Extension[] } | null | undefined) =>
  getExtension(appointment?.extension, 'payerType') === PAYER_TYPE.SELF_PAY.key
    ? GA_APPOINTMENTS.SELF_PAY
    : GA_APPOINTMENTS.PAY_VIA_INSURANCE;

/** A start on the clocks of the market. "" without one, which the conversion would take for the present moment. */
export const marketTime = (start: string | null | undefined, format: string) =>
  start ? convertToGST({ timeString: start, format }) : '';

/** In how many minutes a doctor's next slot begins, rounded up; nothing without one. */
export const getAvailableInMinutesValue = (startTime?: string | null) =>
  startTime ? Math.ceil((new Date(startTime).getTime() - Date.now()) / 60_000) : undefined;
