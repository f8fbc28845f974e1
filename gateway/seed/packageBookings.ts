import { getMarketDay } from '../doctors/slots.ts';
import type { PackageBooking, PartnerBooking } from '../packages/records.ts';
import type { PaymentOrder } from '../records.ts';

const DAY = 24 * 60 * 60_000;

const accountOf = (patientId: string) => `00000000-0000-4000-8000-${patientId.slice(0, -1)}`;

type Row = [patientId: string, packageId: string, facilityId: string, daysAgo: number, more?: object];

/** What the ready-made patients have bought from us; the first one is still to be paid. */
const bought: readonly Row[] = [
  ['9715010000000', 'HP1', 'DHA-103', 1],
  ['9715010000000', 'HP12', 'DHA-103', 4, { addressId: '9715010000000-1' }],
  ['9715010000000', 'HP5', 'DHA-101', 20, { isCancelled: true }],
  ['9715010000001', 'HP8', 'DHA-103', 6],
  ['9715010000070', 'HP13', 'DHA-101', 30],
  ['9665510000000', 'HP11', 'MOH-201', 2],
];
const unpaid = ['PB800001', 'PB800006'];
const amounts: Record<string, number> = { HP1: 499, HP12: 288, HP5: 585, HP8: 342, HP13: 189, HP11: 2000 };

export const packageBookings = (now: number): Record<string, PackageBooking> =>
  Object.fromEntries(
    bought.map(([patientId, packageId, facilityId, daysAgo, more], index) => {
      const id = `PB${800_001 + index}`;
      const booking: PackageBooking = {
        id,
        accountId: accountOf(`${patientId.slice(0, -1)}0`),
        patientId,
        packageId,
        facilityId,
        bookedAt: now - daysAgo * DAY,
        isPaidThere: unpaid.includes(id),
        amount: amounts[packageId]! * 100,
        ...more,
      };
      return [id, booking];
    }),
  );

/** What was paid for them. */
export const packageOrders = (now: number): Record<string, PaymentOrder> =>
  Object.fromEntries(
    Object.values(packageBookings(now))
      .filter(({ id }) => !unpaid.includes(id))
      .map(({ id, patientId, amount, isCancelled }) => {
        const reference = `paid-${id}`;
        const order: PaymentOrder = {
          reference,
          appointmentId: id,
          userId: `${patientId.slice(0, -1)}0`,
          amount,
          currency: patientId.startsWith('966') ? 'SAR' : 'AED',
          state: isCancelled ? 'REVERSED' : 'CAPTURED',
          redirectUrl: '',
          cancelUrl: '',
        };
        return [reference, order];
      }),
  );

/** What they have booked at the partner's: somebody comes in six days, the others are over. */
export const partnerBookings = (now: number): Record<string, PartnerBooking> => {
  const booked = (id: number, patientId: string, daysAgo: number, more: object): PartnerBooking => ({
    id,
    accountId: accountOf(patientId),
    patientId,
    packageId: '502',
    facilityId: patientId.startsWith('966') ? '41' : '33',
    address: '',
    bookedAt: now - daysAgo * DAY,
    paymentMode: 'CASH',
    amount: 54_000,
    ...more,
  });
  const atHome = {
    packageId: '501',
    facilityId: '39',
    slotId: `AE-${getMarketDay('AE', now + 6 * DAY)}-1`,
    address: 'Marina Heights 2, Al Reem Island',
    paymentMode: 'COD',
    amount: 28_000,
  };
  return {
    7001: booked(7001, '9715010000000', 2, atHome),
    7002: booked(7002, '9715010000000', 40, {}),
    7003: booked(7003, '9665510000000', 40, {}),
  };
};
