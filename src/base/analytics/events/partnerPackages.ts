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

/** The names by which reports know a page. */
type Page = Pick<AnalyticsEventParams, 'screen_name' | 'page_type' | 'pellio_category'>;

interface Offer extends PartnerPackage {
  secure_points?: number;
  sub_services?: readonly object[];
}

/** A clinic, or who comes to people's homes. */
interface House {
  id?: string;
  name?: string;
  facility_type?: string;
}

const pageOf = ({ screen_name, page_type, pellio_category }: Page) => ({
  screen_name,
  page_type,
  pellio_category,
});
const houseOf = (house?: House) => ({
  facility_name: house?.name,
  facility_type: house?.facility_type,
  facility_id: house?.id,
});

/** Without a house nothing is said of one. */
function about(offer: Offer, house: House | undefined, page: Page) {
  // What was on offer is said where somebody books.
  const known = Object.entries(getPackageListDataForAnalytics(offer)).filter(
    ([name]) => !name.startsWith('promotion_'),
  );
  return {
    ...pageOf(page),
    ...Object.fromEntries(known),
    no_of_services: offer.sub_services?.length ?? 0,
    ...(house && houseOf(house)),
  };
}

/** A package is chosen from a list. */
export const analyticsPartnerPackageClick = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.SELECT_PACKAGE,
  (page: Page & { section_name?: string }, offer: Offer) => ({
    ...page,
    pellio_category: CAREVIA_CATEGORY.pellio_category,
    ...getPackageListDataForAnalytics(offer),
  }),
);

/** The list shows only packages for the clinic, or for one's home; or all again. */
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

export const analyticsPartnerPackageView = defineComputedEvent(GA_LOG_EVENT_PACKAGES.VIEW_PACKAGE, about);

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

/** From the package to its checkout. */
export const analyticsPartnerBookClick = defineComputedEvent(
  GA_BOOK_APPOINTMENT.BOOK_PACKAGE_CLICK,
  (...given: Parameters<typeof about>) => ({
    ...about(...given),
    promotion_name: '',
    promotion_value_tag: '',
  }),
);

export const analyticsPartnerClinic = defineComputedEvent(
  GA_DOCTORS.SELECT_FACILITY,
  (offer?: Offer, clinic?: House) => ({
    screen_name: offer?.name,
    page_type: 'package details page',
    pellio_category: CAREVIA_CATEGORY.pellio_category,
    package_name: offer?.name,
    ...houseOf(clinic),
  }),
);

interface Sale {
  page: Page;
  /** How it is paid, as the partner calls it. */
  mode?: string;
  /** What it costs there, and what is due: whole minor units. */
  whole: number;
  due: number;
}

const paymentOf = ({ page, mode, due }: Sale) => ({
  ...page,
  payment_type: getPaymentModeTextForAnalytics(mode),
  payment_amount: due / 100,
});

interface Order {
  offer: Offer;
  house?: House;
  sale: Sale;
  slot?: { date?: string; start_time?: string; end_time?: string };
  /** At the clinic or at home. */
  option?: string;
}

/** The button that books it is pressed. */
export const analyticsPartnerOrder = defineComputedEvent(
  GA_DOCTORS.CONFIRM_BOOKING_CLICK,
  ({ offer, house, sale, slot, option }: Order) => ({
    ...about(offer, house, sale.page),
    ...paymentOf(sale),
    promotion_name: '',
    promotion_discount: (sale.whole - sale.due) / 100,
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
  facility?: House;
}

const booked = (booking: Booking, page: Page) => ({
  ...pageOf(page),
  booking_id: String(booking.booking_id ?? booking.id),
  appointment_id: booking.id,
  package_name: booking.service_details?.name,
  package_id: booking.service_details?.id,
  package_category: booking.service_details?.category,
  package_type: booking.service_available_at,
  appointment_status: booking.status,
  ...houseOf(booking.facility),
});

const shown = (booking: Booking, page: Page, payment_type: string) => ({
  ...booked(booking, page),
  appointment_date: booking.date,
  appointment_time: formatTimeRange(booking.start_time, booking.end_time),
  payment_type,
  price: booking.cost_price,
  package_available_at: booking.service_available_at,
});

/** It has been booked. */
export const analyticsPartnerBooked = defineComputedEvent(GA_LOG_EVENT_PACKAGES.PACKAGE_BOOKING, shown);
/** Its page is shown later. */
export const analyticsPartnerBookingView = defineComputedEvent(
  GA_APPOINTMENTS.VIEW_PACKAGE_APPOINTMENT_DETAILS,
  shown,
);

export const analyticsPartnerCancel = defineComputedEvent(
  GA_APPOINTMENTS.CANCEL_PACKAGE,
  (booking: Booking, page: Page, reason_of_cancel: string) => ({
    ...booked(booking, page),
    reason_of_cancel,
  }),
);

/** The same package is wanted anew: the new booking has no numbers yet. */
export const analyticsPartnerRebook = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.REBOOK_APPOINTMENT_CLICK,
  (booking: Booking, page: Page) => ({
    ...booked(booking, page),
    booking_id: undefined,
    appointment_id: undefined,
  }),
);
