import { getMarketDay } from '../../doctors/slots.ts';
import { findService } from '../../homecare/catalogue.ts';
import { crewFor, toMarketLocation, priceAt } from '../../homecare/places.ts';
import type { CareBooking, CareCart } from '../../homecare/records.ts';
import type { PaymentOrder } from '../../records.ts';
import { addresses } from '../addresses.ts';

const DAY = 24 * 60 * 60_000;

interface Row {
  id: string;
  /** Calling code and number, and whose visit it is: the account holder's, or that of a member of the family. */
  number: string;
  member?: number;
  name: string;
  /** Days from now, the part of the day, and what is done. */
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
  // One of its visits is over.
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

const accountOf = (number: string) => `00000000-0000-4000-8000-${number}`;

function toBooking(
  { id, number, member = 0, name, visits, isPaid, isCancelled }: Row,
  now: number,
): CareBooking {
  const country = number.startsWith('966') ? 'SA' : 'AE';
  const home = addresses()[`${number}0`]![0]!;
  const [latitude, longitude] = home.latLong.split(',');
  const place = toMarketLocation(country, latitude, longitude);
  return {
    id,
    heldAs: `held-${id}`,
    accountId: accountOf(number),
    patientId: `${number}${member}`,
    customer: {
      name,
      phone: `+${number}`,
      email: '',
      city: String(home.cityName),
      address: [home.flatNumber, home.buildingName, home.formattedAddress].filter(Boolean).join(', '),
    },
    ...place,
    heldAt: now + Math.min(0, visits[0]![0] - 3) * DAY,
    isConfirmed: true,
    visits: visits.map(([inDays, period, service], index) => ({
      id: `${id}-${index + 1}`,
      date: getMarketDay(country, now + inDays * DAY),
      period,
      crew: crewFor(findService(service)!, place),
      services: [{ id: service }],
    })),
    amount: visits.reduce((sum, [, , service]) => sum + priceAt(findService(service)!, place)!.sale * 100, 0),
    reference: isPaid ? `paid-${id}` : undefined,
    documents: [],
    isCancelled,
  };
}

/** Visits that the ready-made patients have booked. */
export const careBookings = (now: number): Record<string, CareBooking> =>
  Object.fromEntries(rows.map(row => [row.id, toBooking(row, now)]));

/** What was paid for them. */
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

/** Two services and a package, for which a nurse and a therapist have to come. */
export const careCarts = (): Record<string, CareCart> => ({
  'cart-khalid': {
    id: 'cart-khalid',
    owner: `AE ${accountOf(khalid.number)}`,
    entries: ['HC1', 'HC4', 'HC13'].map((serviceId, index) => ({
      entryNo: index + 1,
      serviceId,
      quantity: 1,
    })),
    lastEntryNo: 3,
  },
});
