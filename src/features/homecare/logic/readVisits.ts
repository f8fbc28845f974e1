import { formatFullDate } from '@/components/booking/dayNames';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { StoredHomeVisits } from '@/features/appointments/shared/storedHomeVisits';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { ServerStatus } from '@/features/payment/shared/purchaseAdapter';
import { sendRequest } from '@/server/network/sendRequest';
import type { HomecareBooking } from '../data/bookingRecord';
import { getBookingDetail } from '../data/bookings';
import { isHomecarePaid } from './bookedServices';
import { holdEnd } from './holdEnd';

/** The fields of a booking that its payment needs, and those that the patient reads during the payment. */
export interface CareVisits extends StoredHomeVisits {
  /** In whole minor units. */
  amount?: number;
  /** The currency in which the visits were booked. */
  currency?: string;
  /** The services and packages of the cart that are booked with these visits. */
  cartItems: string[];
}

/** The names of the services, and the day of the first visit. Without visits, the number of the booking. */
export function nameOfVisits({ visits, bookingId }: StoredHomeVisits) {
  const [first] = visits;
  return first
    ? joinLabels(...new Set(visits.flatMap(({ names }) => names)), formatFullDate(first.date))
    : bookingId;
}

export const toVisits = (id: string, isHeld: boolean, booking: HomecareBooking): CareVisits => ({
  id,
  isHeld,
  bookingId: booking.bookingId,
  customerId: booking.customerInfo?.customerId ?? '',
  amount: toMinorUnits(booking.totalAmountOfAllServices),
  currency: booking.CurrencyCode,
  visits: (booking.consignments ?? []).map(({ serviceDateTime, slotTimings, bookedservices = [] }) => ({
    names: [
      ...new Set(bookedservices.map(({ packageName, serviceName }) => packageName || serviceName || '')),
    ],
    date: serviceDateTime?.slice(0, 10) ?? '',
    hours: slotTimings ?? '',
  })),
  cartItems: [
    ...new Set(
      (booking.consignments ?? []).flatMap(({ bookedservices = [] }) =>
        bookedservices.map(({ typeId, packageId }) => String(packageId || typeId)),
      ),
    ),
  ],
});

/** An expired hold counts as cancelled. */
function isCancelledOrExpired({ isHeld }: CareVisits, booking: HomecareBooking) {
  const status = booking.status?.toUpperCase();
  if (status === 'CANCELLED') return true;
  return isHeld && status !== 'BOOKED' && (holdEnd(booking) ?? Infinity) <= Date.now();
}

/** Reads the state of visits. Held times can be paid before they are booked. */
export async function readVisits({
  id,
  isHeld,
}: Pick<CareVisits, 'id' | 'isHeld'>): Promise<ServerStatus<CareVisits> & { isBooked: boolean }> {
  const booking = await sendRequest(getBookingDetail, { params: { id }, showLoader: false });
  if (!booking) throw { errorCode: 404, data: {} };
  const order = toVisits(id, isHeld, booking);
  return {
    order,
    isPaid: isHomecarePaid(booking),
    isBooked: !isHeld || booking.status?.toUpperCase() === 'BOOKED',
    isCancelled: isCancelledOrExpired(order, booking),
    reference: booking.paymentReference,
  };
}
