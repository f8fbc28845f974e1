/*
 * Builds the field records for the steps of an instant consultation, from choosing a doctor to
 * paying. Small helpers each turn one part of the consultation into fields, and the exported
 * builders spread them together and add the payment. Every level of the input may be missing: the
 * builders then still return a record, with undefined for the names and amounts.
 */
import { INSIDER_EVENT_PARAM } from '@/base/analytics/names/marketingEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getLocalizedText } from '@/base/texts/text';
import { getAvailableInMinutesValue, formatStartTime } from './appointment';

// Fields of the events about an instant consultation and its doctor. The callers send the events.

interface InstantConsultation {
  /**
   * Two times are used for different fields: nextAvailableAt gives the appointment's date and
   * time, nextApproxStartTime only the waiting time.
   */
  instantGPDoctor?: {
    /** When the doctor is free next, as a time with its UTC offset. */
    nextAvailableAt?: string;
    name?: string;
    department?: string;
    nextApproxStartTime?: string;
    slots?: { slotLocationName?: string };
  };
}

/**
 * Amounts are passed on as they come, so a text stays a text in the event.
 */
type Amount = number | string;

/**
 * A function, so that the text is looked up at each call and not once when the module loads.
 */
const currency = () => getLocalizedText('GaTeleconsultation.AED');

/**
 * Date and time come from the same value and so can't disagree. For 2026-03-05T23:30:00Z the tests
 * expect 2026-03-06 and 2026-03-06 03:30:00; without a consultation, both are empty texts.
 */
const appointmentOf = (item?: InstantConsultation) => ({
  appointment_date: formatStartTime(item?.instantGPDoctor?.nextAvailableAt, DATE_FORMATTER.yyyymmdd),
  appointment_time: formatStartTime(item?.instantGPDoctor?.nextAvailableAt, DATE_FORMATTER.yyyymmddhhmmss),
  doctor_name: item?.instantGPDoctor?.name,
  speciality: item?.instantGPDoctor?.department,
});

const mode = { appointment_mode: INSIDER_EVENT_PARAM.INSTANT_GP };
const waitingTime = (item?: InstantConsultation) => ({
  available_in_minutes: getAvailableInMinutesValue(item?.instantGPDoctor?.nextApproxStartTime),
});

/** @public */
export const getInstantGPContinueParam = (item?: InstantConsultation) => ({
  ...appointmentOf(item),
  ...mode,
  ...waitingTime(item),
});
/** @public @alias */
export const getInstantGPDoctorSelectionParam = getInstantGPContinueParam;
/** @public @alias */
export const getPageViewInstaGPParam = getInstantGPContinueParam;

/** @public */
export const getInstantGPPaymentModeSelectionParam = (
  item?: InstantConsultation,
  option?: string,
  amount?: Amount,
) => ({
  ...mode,
  doctor_name: item?.instantGPDoctor?.name,
  speciality: item?.instantGPDoctor?.department,
  payment_amount: amount,
  payment_option: option,
  ...waitingTime(item),
  currency: currency(),
});

/** @public */
export const getInstantGPBookAppointmentParam = (item?: InstantConsultation, amount?: Amount) => ({
  ...getInstantGPContinueParam(item),
  payment_amount: amount,
  hospital_name: item?.instantGPDoctor?.slots?.slotLocationName,
  currency: currency(),
});
/** @public @alias */
export const getConfirmAppointmentInstaGPParam = getInstantGPBookAppointmentParam;

interface Payment {
  item?: InstantConsultation;
  /** Some callers pass the consultation inside this field. */
  data?: { item?: InstantConsultation };
  amount?: Amount;
  paymentMethod?: string;
  status?: string;
}

/**
 * The consultation at the top level wins, and the one inside data is used only if the first is
 * undefined or null. Unlike the booking, a payment carries neither the appointment mode nor the
 * waiting time.
 */
export const getAddPaymentInfoParam = (payment?: Payment) => ({
  ...appointmentOf(payment?.item ?? payment?.data?.item),
  payment_amount: payment?.amount,
  currency: currency(),
  payment_type: payment?.paymentMethod,
  payment_status: payment?.status,
});
