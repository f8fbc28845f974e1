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
import type { Bought, Gateway } from './kind';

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

export const order: Bought = {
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
  unpaid: { way: /^Cash/, buy: 'Place order' },
  orders: ['POST', '/order'],
  asks: ['POST', confirmations],
  paid: 'Thank you for your order',
  returned: /Your money is on its way back/,
  loss: {
    lose: gateway => gateway.state.lostOrders.push(...ordered(gateway).map(({ id }) => id)),
    gone: 'We can’t send this order',
    refund: 'Ask for a refund',
    refunds: 'cancellations',
  },
  page: { name: 'MyOrderDetails', params: id => ({ order_id: id }), screens: [orderPage] },
  count: gateway => ordered(gateway).length,
  cancel: gateway => gateway.state.cancelledOrders.push(...ordered(gateway).map(({ id }) => id)),
  raise({ state }) {
    state.wareChanges[THING] = { price: 160 };
  },
};
