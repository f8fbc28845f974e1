import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getObjectFromArray } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';

// Readers of a booked consultation, as the server keeps it, for reports. Whatever is missing stays missing.

const actorOf = (appointment: any, type: string) =>
  appointment?.participant?.find((entry: any) => entry?.actor?.type === type)?.actor;

export const doctorOf = (appointment: any) => actorOf(appointment, 'Practitioner');
export const facilityOf = (appointment: any) => actorOf(appointment, 'Location');

/** A text that the appointment, its doctor or its facility carries as an extension. */
export const textOf = (record: any, url: string): string | undefined =>
  getObjectFromArray(record?.extension, url).valueString;

/** The kind of place of a booking, as the server writes it; never missing. */
export const getFacilityType = (appointment: any) => textOf(facilityOf(appointment), 'facilityType') ?? '';

/** The same as reports carry it. */
export const facilityKind = (type?: string | null) =>
  type?.toLowerCase() === GA_DOCTORS.CLINIC ? GA_APPOINTMENTS.CLINIC_LT : GA_DOCTORS.HOSPITAL;

export const getDoctorName = (appointment: any): string => doctorOf(appointment)?.display ?? '';
export const getHospitalName = (appointment: any): string => facilityOf(appointment)?.display ?? '';

export const getSpeciality = (appointment: any): string =>
  doctorOf(appointment)?.extension?.find((entry: any) =>
    ['department', 'practitionerDepartment'].includes(entry?.url),
  )?.valueString ?? '';

export const getPaymentMethod = (appointment: any) =>
  textOf(appointment, 'payerType') === PAYER_TYPE.SELF_PAY.key
    ? GA_APPOINTMENTS.SELF_PAY
    : GA_APPOINTMENTS.PAY_VIA_INSURANCE;

/** The number under which the clinic's own system knows the booking. */
export const bookingId = (appointment: any) =>
  getObjectFromArray(appointment?.extension, 'hisSystem').valueIdentifier?.value ?? '';

/** A start on the clocks of the market. "" without one, which the conversion would take for the present moment. */
export const marketTime = (start: string | null | undefined, format: string) =>
  start ? convertToGST({ timeString: start, format }) : '';

/** In how many minutes a doctor's next slot begins, rounded up; nothing without one. */
export const getAvailableInMinutesValue = (startTime?: string | null) =>
  startTime ? Math.ceil((new Date(startTime).getTime() - Date.now()) / 60_000) : undefined;
