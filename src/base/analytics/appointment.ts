import type { Extension } from 'fhir/r4';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';

/** The type of a booking's facility, in the words of the reports. */
export const reportedFacilityType = (type?: string | null) =>
  type?.toLowerCase() === GA_DOCTORS.CLINIC ? GA_APPOINTMENTS.CLINIC_LT : GA_DOCTORS.HOSPITAL;

export const getPaymentMethod = (appointment: { extension?: Extension[] } | null | undefined) =>
  getExtension(appointment?.extension, 'payerType') === PAYER_TYPE.SELF_PAY.key
    ? GA_APPOINTMENTS.SELF_PAY
    : GA_APPOINTMENTS.PAY_VIA_INSURANCE;

/**
 * Formats a start time in the market's time zone. Without one it returns "", since `convertToGST` would take the
 * current time.
 */
export const formatStartTime = (start: string | null | undefined, format: string) =>
  start ? convertToGST({ timeString: start, format }) : '';

/** The minutes until a doctor's next slot begins, rounded up; undefined without a slot. */
export const getAvailableInMinutesValue = (startTime?: string | null) =>
  startTime ? Math.ceil((new Date(startTime).getTime() - Date.now()) / 60_000) : undefined;
