import { act } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { withExtensions } from '../gateway/bookings/extensions';
import type { createGateway } from '../gateway/gateway';
import { bookingScreens, chosenTime } from './booking';
import { careAtHome, heldVisit } from './care';
import { press } from './person';

type Gateway = ReturnType<typeof createGateway>;

/** A kind of thing that can be bought, as the rules on money try it. */
export interface Bought {
  kind: string;
  screens: readonly ScreenEntry[];
  /** What it costs, in whole minor units. */
  amount: number;
  /** Opens its checkout for who is signed in, with a new card as the way to pay. */
  open: (gateway: Gateway) => Promise<void>;
  /** Goes on with the one that stands as on another phone, as far as the payment's page. */
  openElsewhere: (gateway: Gateway) => Promise<void>;
  /** The button that orders it and pays. */
  buy: string;
  /** The request that orders it, and the one that opens its payment. */
  orders: [method: string, path: string];
  pays: [method: string, path: string];
  /** Where one asks how a payment stands. */
  status: string;
  /** What one reads when it is paid, when it is gone for who has paid, and when its money goes back. */
  paid: string | RegExp;
  gone: string | RegExp;
  returned: string | RegExp;
  /** The button that asks for the money of what is gone. */
  refund: string;
  /** How many stand. */
  count: (gateway: Gateway) => number;
  /** Somebody else gets it; its buyer calls it off on another phone; it costs 10 more from now on. */
  lose: (gateway: Gateway) => void;
  cancel: (gateway: Gateway) => void;
  raise: (gateway: Gateway) => void;
}

const standing = ({ state }: Gateway) =>
  Object.values(state.appointments).filter(({ status }) => status !== 'cancelled');

const visit: Bought = {
  kind: 'visit',
  screens: bookingScreens,
  amount: 15_000,
  async open(gateway) {
    const params = await chosenTime(gateway);
    await act(() => navigationRef.navigate('RegularBookingCheckout', params));
    await press(/new card/, 'radio');
  },
  async openElsewhere(gateway) {
    const appointmentData = standing(gateway)[0]!;
    await act(() => navigationRef.navigate('Checkout', { appointmentData }));
    await press(/new card/, 'radio');
    await press('Pay now');
  },
  buy: 'Book appointment',
  orders: ['POST', 'appointment-service/Appointment'],
  pays: ['POST', '/payment'],
  status: 'orders/',
  paid: 'Your appointment is confirmed',
  gone: 'Choose another time',
  returned: /Your money is on its way back/,
  refund: 'Ask for a refund',
  count: gateway => standing(gateway).length,
  lose: gateway => gateway.state.lostAppointments.push(...standing(gateway).map(({ id }) => id!)),
  cancel(gateway) {
    for (const one of standing(gateway)) one.status = 'cancelled';
  },
  raise({ state }) {
    for (const [id, one] of Object.entries(state.appointments))
      state.appointments[id] = withExtensions(one, [{ url: 'paymentAmount', valueString: '160.00' }]);
  },
};

/** What was booked before isn't counted. */
const careBookings = ({ state }: Gateway) =>
  Object.values(state.careBookings).filter(
    ({ id, isCancelled, accountId }) => !isCancelled && id > 'HC700100' && accountId !== 'somebody else',
  );

const care: Bought = {
  kind: 'care',
  screens: careAtHome,
  amount: 15_000,
  async open() {
    const tempID = await heldVisit('HC20');
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await press(/new card/, 'radio');
  },
  async openElsewhere(gateway) {
    const tempID = careBookings(gateway)[0]!.heldAs;
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await press(/new card/, 'radio');
    await press('Pay now');
  },
  buy: 'Pay now',
  // The times are kept before: now they are told for whom and what for.
  orders: ['PUT', '/homecare/'],
  pays: ['POST', 'homecare/initiate'],
  status: 'homecare/status',
  paid: 'Your appointment is confirmed',
  gone: /Somebody else has your time/,
  returned: /Your money is on its way back/,
  refund: 'Ask for a refund',
  count: gateway => careBookings(gateway).length,
  lose(gateway) {
    for (const one of careBookings(gateway))
      gateway.state.careBookings.taken = {
        ...one,
        id: 'taken',
        accountId: 'somebody else',
        isConfirmed: true,
      };
  },
  cancel(gateway) {
    for (const one of careBookings(gateway)) one.isCancelled = true;
  },
  raise(gateway) {
    for (const one of careBookings(gateway)) one.amount += 1000;
  },
};

/** A row for each kind that the application registers. */
export const allBought: readonly Bought[] = [visit, care];
