import { getMarketDay } from '../../doctors/slots.ts';
import { findService } from '../../homecare/catalogue.ts';
import { crewFor, toMarketLocation, priceAt } from '../../homecare/places.ts';
import type { CareBooking, CareCart } from '../../homecare/records.ts';
import type { PaymentOrder } from '../../records.ts';
import { addresses } from '../addresses.ts';

const DAY = 24 * 60 * 60_000;

interface Row {
  id: string;
  /** Calling code and phone number of the account holder. Without `member`, the visit is for the account holder. */
  number: string;
  member?: number;
  name: string;
  /** Days from now, the period of the day, and the id of the service. */
  visits: [inDays: number, period: string, service: string][];
  isPaid: boolean;
  isCancelled?: true;
}

const mariam = { number: '971501000000', name: 'Mariam Al Mazrouei' };
const khalid = { number: '971501000007', name: 'Khalid Al Marri' };
const abdullah = { number: '966551000000', name: 'Abdullah Al Qahtani' };

const rows: readonly Row[] = [
  { id: 'HC700001', ...mariam, visits: [[1, 'MORNING', 'HC1']], isPaid: true },
  { id: 'HC700002', ...mariam, visits: [[5, 'AFTERNOON', 'HC4']], isPaid: false },
  // One of the two visits is over.
  {
    id: 'HC700003',
    ...mariam,
    visits: [
      [-2, 'MORNING', 'HC20'],
      [4, 'MORNING', 'HC22'],
    ],
    isPaid: true,
  },
  { id: 'HC700004', ...mariam, visits: [[-30, 'EVENING', 'HC6']], isPaid: true },
  { id: 'HC700008', ...mariam, visits: [[6, 'MORNING', 'HC12']], isPaid: true },
  {
    id: 'HC700005',
    ...khalid,
    member: 3,
    name: 'Latifa Al Marri',
    visits: [[3, 'MORNING', 'HC22']],
    isPaid: true,
  },
  { id: 'HC700006', ...khalid, visits: [[-12, 'EVENING', 'HC3']], isPaid: true, isCancelled: true },
  { id: 'HC700007', ...abdullah, visits: [[2, 'EVENING', 'HC1']], isPaid: false },
];

const getAccountId = (number: string) => `00000000-0000-4000-8000-${number}`;

function toBooking(
  { id, number, member = 0, name, visits, isPaid, isCancelled }: Row,
  now: number,
): CareBooking {
  const country = number.startsWith('966') ? 'SA' : 'AE';
  const address = addresses()[`${number}0`]![0]!;
  const [latitude, longitude] = address.latLong.split(',');
  const location = toMarketLocation(country, latitude, longitude);
  return {
    id,
    heldAs: `held-${id}`,
    accountId: getAccountId(number),
    patientId: `${number}${member}`,
    customer: {
      name,
      phone: `+${number}`,
      email: '',
      city: String(address.cityName),
      address: [address.flatNumber, address.buildingName, address.formattedAddress]
        .filter(Boolean)
        .join(', '),
    },
    ...location,
    heldAt: now + Math.min(0, visits[0]![0] - 3) * DAY,
    isConfirmed: true,
    visits: visits.map(([inDays, period, service], index) => ({
      id: `${id}-${index + 1}`,
      date: getMarketDay(country, now + inDays * DAY),
      period,
      crew: crewFor(findService(service)!, location),
      services: [{ id: service }],
    })),
    amount: visits.reduce(
      (sum, [, , service]) => sum + priceAt(findService(service)!, location)!.sale * 100,
      0,
    ),
    reference: isPaid ? `paid-${id}` : undefined,
    documents: [],
    isCancelled,
  };
}

/** The sample patients' bookings of care at home. */
export const careBookings = (now: number): Record<string, CareBooking> =>
  Object.fromEntries(rows.map(row => [row.id, toBooking(row, now)]));

/** The payments for these bookings. */
export const careOrders = (now: number): Record<string, PaymentOrder> =>
  Object.fromEntries(
    Object.values(careBookings(now)).flatMap(({ id, reference, patientId, amount, country, isCancelled }) => {
      if (!reference) return [];
      const order: PaymentOrder = {
        reference,
        appointmentId: id,
        userId: `${patientId.slice(0, -1)}0`,
        amount,
        currency: country === 'SA' ? 'SAR' : 'AED',
        state: isCancelled ? 'REVERSED' : 'CAPTURED',
        redirectUrl: '',
        cancelUrl: '',
      };
      return [[reference, order]];
    }),
  );

/** A cart with two services and a package, which need both a nurse and a therapist. */
export const careCarts = (): Record<string, CareCart> => ({
  'cart-khalid': {
    id: 'cart-khalid',
    owner: `AE ${getAccountId(khalid.number)}`,
    entries: ['HC1', 'HC4', 'HC13'].map((serviceId, index) => ({
      entryNo: index + 1,
      serviceId,
      quantity: 1,
    })),
    lastEntryNo: 3,
  },
});
