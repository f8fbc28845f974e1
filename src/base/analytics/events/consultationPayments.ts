import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { createAdjustEvent, eventKey } from '../attribution';
import { eventFrom } from '../eventTable';
import type { AnalyticsItem } from '../items/item';
import { onlinePaymentType } from '../paymentTypes';
import { fbAnalyticsAddPaymentInfo } from '../socialEvents';

const payment_type = ({ key }: { key?: string }) => onlinePaymentType(key);
const currency = { text: 'GaPharmacy.AED' } as const;
const pellio_category = GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY;

/** Whatever the booking, the reports know this step by the screen of instant consultations. */
export const analyticsAddPaymentInfoInitiatedEvent = eventFrom(
  GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_INITIATED,
  {
    payment_type,
    payment_method: GA_APPOINTMENTS.SELF_PAY,
    screen_name: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
    currency,
    payment_amount: { from: 'amount', or: '' },
    booking_type: { from: 'bookingType', or: '' },
    pellio_category,
  },
  { takes: ['bookingType', 'key', 'amount'] },
);

const paymentStatus = eventFrom(
  GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_STATUS,
  {
    payment_type,
    payment_method: GA_APPOINTMENTS.SELF_PAY,
    payment_status: { from: 'status', or: '' },
    screen_name: { from: 'screenName' },
    currency,
    payment_amount: { from: 'payment.payment_amount' },
    booking_type: { from: 'bookingType', or: '' },
    pellio_category,
  },
  { takes: ['key', 'items', 'status', 'screenName', 'payment', 'bookingType'] },
);

/** An online payment has succeeded or failed. With an item the advertising services hear of it too. */
export function analyticsAddPaymentInfoEvent(
  key?: string,
  items?: readonly AnalyticsItem[] | null,
  status?: string,
  screenName?: string,
  payment?: { payment_amount?: number | string },
  bookingType?: string,
) {
  paymentStatus(key, items, status, screenName, payment, bookingType);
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
}

/** The same for an instant consultation. */
export const analyticsInstantGPAddPaymentInfoEvent = eventFrom(
  GA_LOG_EVENT_CHECKOUT.ADD_PAYMENT_INFO_STATUS,
  {
    payment_type,
    payment_method: { from: 'method' },
    payment_status: { from: 'status' },
    screen_name: { from: 'screenName' },
    currency,
    payment_amount: { from: 'amount' },
    booking_type: { from: 'bookingType' },
    pellio_category,
  },
  { takes: ['key', 'method', 'status', 'screenName', 'amount', 'bookingType'] },
);
