/*
 * Takes a pharmacy order through the shared payment tests. The cart and the delivery address are
 * set up in the store and through `addToCart`, then the real checkout is opened. What came of it
 * is read from the gateway's placed orders, filtered by the state that `stateOf` works out at that
 * moment. Loss and cancellation only add order ids to lists in the gateway's state, and leave the
 * order records alone.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { orderPlacedScreens, shopCheckoutScreens } from '@/features/pharmacy/checkout/routes';
import { orderPage } from '@/features/pharmacy/orders/routes';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { stateOf } from '../../gateway/pharmacy/orderState';
import { homeWith } from '../booking';
import { press } from '../person';
import { named, type Bought, type Gateway } from './kind';

const [THING, OTHER] = ['21311', '21331'] as const;
const confirmations = 'epharmacy/confirmation';

/**
 * By default both unpaid and paid orders count. `lose` passes only 'PENDING', so that an order
 * already placed can't be lost.
 */
const ordered = ({ state }: Gateway, wanted: readonly string[] = ['PENDING', 'PLACED']) =>
  state.placedOrders.filter(order => wanted.includes(stateOf(state, order, Date.now())));

async function openShopCheckout() {
  await act(() => navigationRef.navigate('EPharmacyCheckout'));
  await press(/Credit or debit card/, 'radio');
  const button = await screen.findByRole('button', { name: 'Place order' });
  // The button can be on the screen before it is ready, and a press on a disabled button does
  // nothing. Callers can press as soon as this returns.
  await waitFor(() => expect(button).toBeEnabled());
}

export const order: Bought = {
  kind: 'order',
  screens: [homeWith(orderPlacedScreens), ...shopCheckoutScreens],
  amount: 15_000,
  async open({ state }) {
    // Fixes the price at 150, which is the 15,000 minor units of `amount`, before the thing goes
    // into the cart. `raise` later makes it 160.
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
  async want({ state }, wish) {
    const { loggedInUser } = store.getState().userReducer;
    const [home, work] = state.addresses[loggedInUser.userId]!;
    // Adds to the cart without emptying it. For the other wishes the cart is used as it stands.
    if (wish === 'something else') await addToCart(OTHER);
    // An order belongs to the account. For a child it goes to another address.
    const address = wish === 'for a child' ? work! : home!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    await act(() => navigationRef.navigate('EPharmacyCheckout'));
  },
  buy: 'Place order',
  unpaid: { way: /^Cash/, buy: 'Place order' },
  orders: ['POST', '/order'],
  asks: ['POST', confirmations],
  paid: /^It’s paid/,
  returned: /Your money is on its way back/,
  loss: {
    // What is paid is packed.
    lose: gateway => gateway.state.lostOrders.push(...ordered(gateway, ['PENDING']).map(({ id }) => id)),
    gone: 'We can’t send this order',
    refund: 'Ask for a refund',
    refunds: 'cancellations',
  },
  page: { name: 'MyOrderDetails', params: id => ({ order_id: id }), screens: [orderPage] },
  count: gateway => ordered(gateway).length,
  // The address tells an order for a child from one for the user, since `want` sends them to
  // different places.
  standing: gateway => named(ordered(gateway), ({ id, lines, address }) => [id, lines, address.en]),
  cancel: gateway => gateway.state.cancelledOrders.push(...ordered(gateway).map(({ id }) => id)),
  raise({ state }) {
    state.wareChanges[THING] = { price: 160 };
  },
};
