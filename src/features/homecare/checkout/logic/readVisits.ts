import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { Seen } from '@/features/payment/shared/purchase';
import { ask } from '@/server/network/wrapper';
import { getBookingDetail } from '../../data/bookings';
import type { HomecareBooking } from '../../data/bookingRecord';
import { isHomecarePaid } from '../../logic/bookedServices';
import { holdEnd } from '../../logic/holdEnd';

/** Visits at home as something that is paid: no more of them than that takes. */
export interface CareVisits {
  /** Under which the server knows them: as long as their times are only kept, that isn't the booking's number. */
  id: string;
  isHeld: boolean;
  bookingId: string;
  customerId: string;
  /** In whole minor units. */
  amount?: number;
  /** Whatever of the cart is booked with them. */
  cartItems: string[];
}

export const toVisits = (id: string, isHeld: boolean, booking: HomecareBooking): CareVisits => ({
  id,
  isHeld,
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

/** How they stand now. Paid times that were only kept needn't be booked yet. */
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
