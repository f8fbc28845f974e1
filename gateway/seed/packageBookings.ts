import { getMarketDay } from '../doctors/slots.ts';
import type { PackageBooking, PartnerBooking } from '../packages/records.ts';
import type { PaymentOrder } from '../records.ts';

const DAY = 24 * 60 * 60_000;

const getAccountId = (patientId: string) => `00000000-0000-4000-8000-${patientId.slice(0, -1)}`;

type Row = [patientId: string, packageId: string, facilityId: string, daysAgo: number, more?: object];

/** The packages that the sample patients have bought from the group. The first one isn't paid yet. */
const rows: readonly Row[] = [
  ['9715010000000', 'HP1', 'DHA-103', 1],
  ['9715010000000', 'HP12', 'DHA-103', 4, { addressId: '9715010000000-1' }],
  ['9715010000000', 'HP5', 'DHA-101', 20, { isCancelled: true }],
  ['9715010000001', 'HP8', 'DHA-103', 6],
  ['9715010000070', 'HP13', 'DHA-101', 30],
  ['9665510000000', 'HP11', 'MOH-201', 2],
];
const unpaidIds = ['PB800001', 'PB800006'];
const amounts: Record<string, number> = { HP1: 499, HP12: 288, HP5: 585, HP8: 342, HP13: 189, HP11: 2000 };

export const packageBookings = (now: number): Record<string, PackageBooking> =>
  Object.fromEntries(
    rows.map(([patientId, packageId, facilityId, daysAgo, otherFields], index) => {
      const id = `PB${800_001 + index}`;
      const booking: PackageBooking = {
        id,
        accountId: getAccountId(`${patientId.slice(0, -1)}0`),
        patientId,
        packageId,
        facilityId,
        bookedAt: now - daysAgo * DAY,
        isPaidThere: unpaidIds.includes(id),
        amount: amounts[packageId]! * 100,
        ...otherFields,
      };
      return [id, booking];
    }),
  );

/** The payments for these bookings. */
export const packageOrders = (now: number): Record<string, PaymentOrder> =>
  Object.fromEntries(
    Object.values(packageBookings(now))
      .filter(({ id }) => !unpaidIds.includes(id))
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

/** The sample patients' bookings of the partner's packages: a visit at home in six days, and two past bookings. */
export const partnerBookings = (now: number): Record<string, PartnerBooking> => {
  const createBooking = (
    id: number,
    patientId: string,
    daysAgo: number,
    otherFields: object,
  ): PartnerBooking => ({
    id,
    accountId: getAccountId(patientId),
    patientId,
    packageId: '502',
    facilityId: patientId.startsWith('966') ? '41' : '33',
    address: '',
    bookedAt: now - daysAgo * DAY,
    paymentMode: 'CASH',
    amount: 54_000,
    ...otherFields,
  });
  const homeVisit = {
    packageId: '501',
    facilityId: '39',
    slotId: `AE-${getMarketDay('AE', now + 6 * DAY)}-1`,
    address: 'Marina Heights 2, Al Reem Island',
    paymentMode: 'COD',
    amount: 28_000,
  };
  return {
    7001: createBooking(7001, '9715010000000', 2, homeVisit),
    7002: createBooking(7002, '9715010000000', 40, {}),
    7003: createBooking(7003, '9665510000000', 40, {}),
  };
};
