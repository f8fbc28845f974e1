/*
 * Takes a pharmacy order through the shop checkout for the shared payment tests. The cart is
 * filled through the app, while prices, lost orders and cancellations are written into the
 * gateway's state. What counts as an active order is worked out from that state at each call, so
 * counts and descriptions follow such changes without further steps.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { orderPlacedScreens, shopCheckoutScreens } from '@/features/pharmacy/checkout/routes';
import { orderPage } from '@/features/pharmacy/orders/routes';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { stateOf } from '../../gateway/pharmacy/orderState';
import { tabsWithHomeScreens } from '../booking';
import { press } from '../userActions';
import { describeById, type PurchaseCase, type Gateway } from './purchaseCase';

/**
 * openCheckout and raisePrice set the price of the first product. The second is only added for
 * 'something else'.
 */
const [PRODUCT, OTHER_PRODUCT] = ['21311', '21331'] as const;
const confirmations = 'epharmacy/confirmation';

/**
 * The state isn't read from the order but worked out by stateOf for the current moment, so the
 * same order can drop out of a later call.
 */
const ordersInState = ({ state }: Gateway, states: readonly string[] = ['PENDING', 'PLACED']) =>
  state.placedOrders.filter(order => states.includes(stateOf(state, order, Date.now())));

async function openShopCheckout() {
  await act(() => navigationRef.navigate('EPharmacyCheckout'));
  await press(/Credit or debit card/, 'radio');
  const button = await screen.findByRole('button', { name: 'Place order' });
  // The button can appear before it is enabled. Without this wait, the next press could hit a
  // disabled button and place no order.
  await waitFor(() => expect(button).toBeEnabled());
}

export const order: PurchaseCase = {
  kind: 'order',
  screens: [tabsWithHomeScreens(orderPlacedScreens), ...shopCheckoutScreens],
  amount: 15_000,
  async openCheckout({ state }) {
    // 150 is the 15,000 minor units of `amount`. It is set before the product goes into the cart,
    // so that the checkout starts with this price.
    state.productChanges[PRODUCT] = { price: 150 };
    const [home] = state.addresses[store.getState().userReducer.loggedInUser.userId]!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
    await addToCart(PRODUCT);
    await openShopCheckout();
  },
  // Adds nothing to the cart: the checkout opens again with what openCheckout has left there.
  async payOnOtherPhone() {
    await openShopCheckout();
    await press('Place order');
  },
  async orderAgain({ state }, variant) {
    const { loggedInUser } = store.getState().userReducer;
    const [home, work] = state.addresses[loggedInUser.userId]!;
    // The other product is added without emptying the cart first.
    if (variant === 'something else') await addToCart(OTHER_PRODUCT);
    // An order belongs to the account, so an order for a child only has another address.
    const address = variant === 'for a child' ? work! : home!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    await act(() => navigationRef.navigate('EPharmacyCheckout'));
  },
  buyButton: 'Place order',
  payLater: { choice: /^Cash/, button: 'Place order' },
  orderRequest: ['POST', '/order'],
  statusRequest: ['POST', confirmations],
  paidText: /^It’s paid/,
  refundedText: /Your money is on its way back/,
  takeover: {
    // A paid order is packed already, and can't be lost any more.
    giveToOther: gateway =>
      gateway.state.lostOrders.push(...ordersInState(gateway, ['PENDING']).map(({ id }) => id)),
    lostText: 'We can’t send this order',
    refundButton: 'Ask for a refund',
    refundPath: 'cancellations',
  },
  detailsPage: { name: 'MyOrderDetails', params: id => ({ order_id: id }), screens: [orderPage] },
  countOrders: gateway => ordersInState(gateway).length,
  describeOrders: gateway =>
    describeById(ordersInState(gateway), ({ id, lines, address }) => [id, lines, address.en]),
  // Only the ids are recorded. The orders stay in `placedOrders`, and it is up to stateOf to
  // report them as cancelled.
  cancel: gateway => gateway.state.cancelledOrders.push(...ordersInState(gateway).map(({ id }) => id)),
  raisePrice({ state }) {
    state.productChanges[PRODUCT] = { price: 160 };
  },
};
