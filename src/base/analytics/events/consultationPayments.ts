import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { getDoctorName, type AppointmentFields } from '@/base/helpers/appointmentRecord';
import { createAdjustEvent, eventKey } from '../attribution';
import { createEvent } from '../events';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { getAddPaymentInfoParam } from '../instantConsultation';
import type { AnalyticsItem } from '../items/item';
import { onlinePaymentType } from '../paymentTypes';
import { fbAnalyticsAddPaymentInfo } from '../socialEvents';

const payment_type = ({ key }: { key?: string }) => onlinePaymentType(key);
const currency = { text: 'GaPharmacy.AED' } as const;
const pellio_category = GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY;

/** The patient continues to the online payment. Reports always contain the same screen and payment method here. */
export const analyticsAddPaymentInfoInitiatedEvent = withPositionalArguments(
  ['bookingType', 'key', 'amount'],
  defineEvent(GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_INITIATED, {
    payment_type,
    payment_method: GA_APPOINTMENTS.SELF_PAY,
    screen_name: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
    currency,
    payment_amount: { from: 'amount', or: '' },
    booking_type: { from: 'bookingType', or: '' },
    pellio_category,
  }),
);

/** An online payment has succeeded or failed. For an instant consultation, this is the only report. */
export const analyticsInstantGPAddPaymentInfoEvent = withPositionalArguments(
  ['key', 'method', 'status', 'screenName', 'amount', 'bookingType'],
  defineEvent(GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_STATUS, {
    payment_type,
    payment_method: { from: 'method' },
    payment_status: { from: 'status' },
    screen_name: { from: 'screenName' },
    currency,
    payment_amount: { from: 'amount' },
    booking_type: { from: 'bookingType' },
    pellio_category,
  }),
);

interface PaymentReport {
  /** The payment choice. */
  key?: string;
  items?: readonly AnalyticsItem[] | null;
  status?: string;
  screenName?: string;
  payment?: { payment_amount?: number | string } | null;
  bookingType?: string;
}

/**
 * Like `analyticsInstantGPAddPaymentInfoEvent`, for a doctor whom the patient has chosen. If there is an item, the
 * advertising services get a report, too.
 */
export const analyticsAddPaymentInfoEvent = withPositionalArguments(
  ['key', 'items', 'status', 'screenName', 'payment', 'bookingType'],
  ({ items, payment, status = '', bookingType = '', ...rest }: PaymentReport) => {
    analyticsInstantGPAddPaymentInfoEvent({
      ...rest,
      status,
      bookingType,
      method: GA_APPOINTMENTS.SELF_PAY,
      amount: payment?.payment_amount,
    });
    const [item] = items ?? [];
    if (!item) return;
    const [speciality, doctor, mode] = [item.item_category, item.item_id, item.item_name].map(text =>
      String(text ?? ''),
    );
    void createAdjustEvent(eventKey.ADD_PAYMENT_INFO, {
      Speciality: speciality,
      DoctorName: doctor,
      BookingMode: mode,
    });
    fbAnalyticsAddPaymentInfo(speciality, doctor, mode);
  },
);

/** The patient has paid for a visit in person in advance, although they could have paid there. */
export const analyticsPaidInAdvance = defineEvent(
  GA_CHECKOUT.PAY_LATER,
  { later_pay_amount: { from: 'amount' }, appointment_id: { from: 'id' }, fee_status: GA_CHECKOUT.PAID },
  { argumentNames: ['amount', 'id'], to: ['appAnalytics'] },
);

/** The patient has closed the payment page without paying. */
export const analyticsPaymentAbandoned = (
  appointment: AppointmentFields,
  paymentMethod: string,
  amount: number,
) =>
  void createEvent(
    GA_LOG_EVENT_HOME.INSTANT_GP_PAYMENT_INFO_ADDED,
    getAddPaymentInfoParam({
      item: { instantGPDoctor: { nextAvailableAt: appointment.start, name: getDoctorName(appointment) } },
      amount,
      paymentMethod,
      status: GA_CHECKOUT.UNPAID,
    }),
    { to: ['appAnalytics'] },
  );
