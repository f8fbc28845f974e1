import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { CAREVIA_CATEGORY } from '@/base/analytics/names/businessLines';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_PACKAGES } from '@/base/analytics/names/packageEvents';
import { formatTimeRange } from '@/base/helpers/dates';
import { defineComputedEvent } from '../eventTable';
import { getPackageListDataForAnalytics, type PartnerPackage } from '../items/packageItems';
import type { AnalyticsEventParams } from '../params';
import { getPaymentModeTextForAnalytics } from '../paymentTypes';

/** The names of a page in reports. */
type Page = Pick<AnalyticsEventParams, 'screen_name' | 'page_type' | 'pellio_category'>;

interface Offer extends PartnerPackage {
  secure_points?: number;
  sub_services?: readonly object[];
}

/** A clinic, or a company that comes to patients' homes. */
interface Provider {
  id?: string;
  name?: string;
  facility_type?: string;
}

const pageFields = ({ screen_name, page_type, pellio_category }: Page) => ({
  screen_name,
  page_type,
  pellio_category,
});
const providerFields = (provider?: Provider) => ({
  facility_name: provider?.name,
  facility_type: provider?.facility_type,
  facility_id: provider?.id,
});

/** Without a provider, the fields about the facility are missing. */
function packageFields(offer: Offer, provider: Provider | undefined, page: Page) {
  // Promotions are reported only when the user books.
  const fields = Object.entries(getPackageListDataForAnalytics(offer)).filter(
    ([name]) => !name.startsWith('promotion_'),
  );
  return {
    ...pageFields(page),
    ...Object.fromEntries(fields),
    no_of_services: offer.sub_services?.length ?? 0,
    ...(provider && providerFields(provider)),
  };
}

/** The user chooses a package from a list. */
export const analyticsPartnerPackageClick = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.SELECT_PACKAGE,
  (page: Page & { section_name?: string }, offer: Offer) => ({
    ...page,
    pellio_category: CAREVIA_CATEGORY.pellio_category,
    ...getPackageListDataForAnalytics(offer),
  }),
);

/** The user filters the list by packages at the clinic or at home, or removes the filter. */
export const analyticsPartnerFilter = defineComputedEvent(
  GA_DOCTORS.FILTER_CLICK,
  (page: Page, filter_value: string, isOn: boolean) => ({
    ...page,
    pellio_category: CAREVIA_CATEGORY.pellio_category,
    filter_category: 'health packages',
    filter_value,
    selection: isOn ? 'filter enabled' : 'filter disabled',
  }),
);

export const analyticsPartnerPackageView = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.VIEW_PACKAGE,
  packageFields,
);

export const analyticsPartnerPackageShare = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.SHARE_PACKAGE,
  (offer: Offer) => ({
    screen_name: offer.name ?? '',
    page_type: INITIATION_SOURCES.PACKAGE_DETAILS_PAGE,
    pellio_category: CAREVIA_CATEGORY.pellio_category,
    package_name: offer.name ?? '',
    package_id: offer.id,
    package_category: offer.category,
    price: offer.price,
    package_type: offer.service_available_at,
  }),
);

/** The user continues from a package to its checkout. */
export const analyticsPartnerBookClick = defineComputedEvent(
  GA_BOOK_APPOINTMENT.BOOK_PACKAGE_CLICK,
  (...args: Parameters<typeof packageFields>) => ({
    ...packageFields(...args),
    promotion_name: '',
    promotion_value_tag: '',
  }),
);

export const analyticsPartnerClinicChosen = defineComputedEvent(
  GA_DOCTORS.SELECT_FACILITY,
  (offer?: Offer, clinic?: Provider) => ({
    screen_name: offer?.name,
    page_type: 'package details page',
    pellio_category: CAREVIA_CATEGORY.pellio_category,
    package_name: offer?.name,
    ...providerFields(clinic),
  }),
);

interface Sale {
  page: Page;
  /** The payment mode, in the partner's words. */
  mode?: string;
  /** The price and the amount that is due, both in minor units such as fils. */
  fullPrice: number;
  amountDue: number;
}

const paymentOf = ({ page, mode, amountDue }: Sale) => ({
  ...page,
  payment_type: getPaymentModeTextForAnalytics(mode),
  payment_amount: amountDue / 100,
});

interface Order {
  offer: Offer;
  provider?: Provider;
  sale: Sale;
  slot?: { date?: string; start_time?: string; end_time?: string };
  /** Whether the service takes place at the clinic or at home. */
  option?: string;
}

/** The user presses the button that books the package. */
export const analyticsPartnerOrder = defineComputedEvent(
  GA_DOCTORS.CONFIRM_BOOKING_CLICK,
  ({ offer, provider, sale, slot, option }: Order) => ({
    ...packageFields(offer, provider, sale.page),
    ...paymentOf(sale),
    promotion_name: '',
    promotion_discount: (sale.fullPrice - sale.amountDue) / 100,
    appointment_date: slot?.date,
    appointment_time: slot && `${slot.start_time} - ${slot.end_time}`,
    order_value: offer.price,
    secure_points_earned: offer.secure_points,
    package_available_at: option,
  }),
);

export const analyticsPartnerPaymentBegun = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_INITIATED,
  (sale: Sale, currency?: string) => ({ ...paymentOf(sale), currency }),
);

export const analyticsPartnerPaymentEnd = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_STATUS,
  (sale: Sale, isPaid: boolean) => ({
    ...paymentOf(sale),
    payment_status: isPaid ? 'successful' : 'failure',
    error: isPaid ? null : 'Payment could not be processed',
  }),
);

interface Booking {
  id: string | number;
  booking_id?: string | number;
  date?: string;
  start_time?: string;
  end_time?: string;
  status?: string;
  cost_price?: number;
  service_available_at?: string;
  service_details?: { id?: string; name?: string; category?: string };
  facility?: Provider;
}

const bookingFields = (booking: Booking, page: Page) => ({
  ...pageFields(page),
  booking_id: String(booking.booking_id ?? booking.id),
  appointment_id: booking.id,
  package_name: booking.service_details?.name,
  package_id: booking.service_details?.id,
  package_category: booking.service_details?.category,
  package_type: booking.service_available_at,
  appointment_status: booking.status,
  ...providerFields(booking.facility),
});

const bookingDetails = (booking: Booking, page: Page, payment_type: string) => ({
  ...bookingFields(booking, page),
  appointment_date: booking.date,
  appointment_time: formatTimeRange(booking.start_time, booking.end_time),
  payment_type,
  price: booking.cost_price,
  package_available_at: booking.service_available_at,
});

/** The package has been booked. */
export const analyticsPartnerBooked = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.PACKAGE_BOOKING,
  bookingDetails,
);
/** The user opens the page of an earlier booking. */
export const analyticsPartnerBookingView = defineComputedEvent(
  GA_APPOINTMENTS.VIEW_PACKAGE_APPOINTMENT_DETAILS,
  bookingDetails,
);

export const analyticsPartnerCancel = defineComputedEvent(
  GA_APPOINTMENTS.CANCEL_PACKAGE,
  (booking: Booking, page: Page, reason_of_cancel: string) => ({
    ...bookingFields(booking, page),
    reason_of_cancel,
  }),
);

/** The user books the same package again. The new booking has no ids yet. */
export const analyticsPartnerRebook = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.REBOOK_APPOINTMENT_CLICK,
  (booking: Booking, page: Page) => ({
    ...bookingFields(booking, page),
    booking_id: undefined,
    appointment_id: undefined,
  }),
);
