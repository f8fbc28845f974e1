import { act, screen, waitFor } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { withExtensions } from '../gateway/bookings/extensions';
import type { createGateway } from '../gateway/gateway';
import { stateOf } from '../gateway/pharmacy/orderState';
import { orderPlacedScreens, shopCheckoutScreens } from '@/features/pharmacy/checkout/routes';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { bookingScreens, chosenTime, homeWith } from './booking';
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
  /** The request that orders it, the one that opens its payment if that is another, and the one that asks how it stands. */
  orders: [method: string, path: string];
  pays?: [method: string, path: string];
  asks: [method: string, path: string];
  /** Where money is asked back. */
  refunds: string;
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
  asks: ['GET', 'orders/'],
  refunds: 'appointment-service/Appointment',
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

const THING = '21311';
const confirmations = 'epharmacy/confirmation';

const ordered = ({ state }: Gateway) =>
  state.placedOrders.filter(order => ['PENDING', 'PLACED'].includes(stateOf(state, order, Date.now())));

async function openShopCheckout() {
  await act(() => navigationRef.navigate('EPharmacyCheckout'));
  await press(/Credit or debit card/, 'radio');
  const button = await screen.findByRole('button', { name: 'Place order' });
  await waitFor(() => expect(button).toBeEnabled());
}

const order: Bought = {
  kind: 'order',
  screens: [homeWith(orderPlacedScreens), ...shopCheckoutScreens],
  amount: 15_000,
  async open({ state }) {
    state.wareChanges[THING] = { price: 150 };
    const [home] = state.addresses[store.getState().userReducer.loggedInUser.userId]!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
    await addToCart(THING);
    await openShopCheckout();
  },
  async openElsewhere() {
    await openShopCheckout();
    await press('Place order');
  },
  buy: 'Place order',
  orders: ['POST', '/order'],
  asks: ['POST', confirmations],
  refunds: 'cancellations',
  paid: 'Thank you for your order',
  gone: 'We can’t send this order',
  returned: /Your money is on its way back/,
  refund: 'Ask for a refund',
  count: gateway => ordered(gateway).length,
  lose: gateway => gateway.state.lostOrders.push(...ordered(gateway).map(({ id }) => id)),
  cancel: gateway => gateway.state.cancelledOrders.push(...ordered(gateway).map(({ id }) => id)),
  raise({ state }) {
    state.wareChanges[THING] = { price: 160 };
  },
};

/** A row for each kind that the application registers. */
export const allBought: readonly Bought[] = [visit, order];
