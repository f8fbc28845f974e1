import { wholeDate } from '@/components/booking/dayNames';
import { inOneBreath } from '@/components/visibility/inOneBreath';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Seen } from '@/features/payment/shared/purchase';
import { ask } from '@/server/network/wrapper';
import { getBookingDetail } from '../../data/bookings';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isHomecarePaid } from '../../logic/bookedServices';
import { holdEnd } from '../../logic/holdEnd';

/** The fields of a booking that its payment needs. */
export interface CareVisits {
  /** The id of the hold while `isHeld`, then the booking's number. */
  id: string;
  isHeld: boolean;
  bookingId: string;
  customerId: string;
  /** What is done, and on which day it begins. */
  name?: string;
  /** In whole minor units. */
  amount?: number;
  /** The services and packages of the cart that are booked with them. */
  cartItems: string[];
}

const nameOf = ({ consignments = [] }: HomecareBooking) => {
  const services = consignments.flatMap(({ bookedservices = [] }) => bookedservices);
  const names = services.map(({ packageName, serviceName }) => packageName || serviceName);
  const day = consignments[0]?.serviceDateTime;
  return inOneBreath(...new Set(names), day && wholeDate(day.slice(0, 10)));
};

export const toVisits = (id: string, isHeld: boolean, booking: HomecareBooking): CareVisits => ({
  id,
  isHeld,
  name: nameOf(booking),
  bookingId: booking.bookingId,
  customerId: booking.customerInfo?.customerId ?? '',
  amount: toMinorUnits(booking.totalAmountOfAllServices),
  cartItems: [
    ...new Set(
      (booking.consignments ?? []).flatMap(({ bookedservices = [] }) =>
        bookedservices.map(({ typeId, packageId }) => packageId || typeId),
      ),
    ),
  ],
});

/** A hold that has run out is as good as cancelled. */
function isGone({ isHeld }: CareVisits, booking: HomecareBooking) {
  const status = booking.status?.toUpperCase();
  if (status === 'CANCELLED') return true;
  return isHeld && status !== 'BOOKED' && (holdEnd(booking) ?? Infinity) <= Date.now();
}

/** Reads the state of visits. Held times can be paid and not booked yet. */
export async function readVisits({
  id,
  isHeld,
}: Pick<CareVisits, 'id' | 'isHeld'>): Promise<Seen<CareVisits> & { isBooked: boolean }> {
  const booking = await ask(getBookingDetail, { params: { id }, showLoader: false });
  if (!booking) throw { errorCode: 404, data: {} };
  const thing = toVisits(id, isHeld, booking);
  return {
    thing,
    isPaid: isHomecarePaid(booking),
    isBooked: !isHeld || booking.status?.toUpperCase() === 'BOOKED',
    isCancelled: isGone(thing, booking),
    reference: booking.paymentReference,
  };
}
