import { act, screen, waitFor } from '@testing-library/react-native';
import { cash } from '../../../../../gateway/pharmacy/cartLines';
import { signIn, startApplication } from '../../../../../testing/application';
import { homeWith } from '../../../../../testing/booking';
import { clearPage, openedPage, payOnPage } from '../../../../../testing/paymentPage';
import { press, type } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { agreeToApplePay } from '@/platform/payments/applePay';
import { quantityInCart } from '../../data/localCart';
import { addToCartAPI, addToCart } from '../../shared/cart';
import { orderPlacedScreens, shopCheckoutScreens } from '../routes';

jest.mock('@/platform/payments/applePay', () => ({
  isApplePaySupported: () => true,
  agreeToApplePay: jest.fn(),
}));
jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const [magnesium, iron, amlodipine] = ['21311', '21321', '14111'];
const KHALID = '9715010000070';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await drawScreens([homeWith(orderPlacedScreens), ...shopCheckoutScreens]);
  await signIn('501000007');
  const [home] = application.gateway.state.addresses[KHALID]!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  application.gateway.state.wareChanges[magnesium] = { price: 100 };
});

const open = (params?: object) => act(() => navigationRef.navigate('EPharmacyCheckout', params as never));
const order = async () => {
  const button = await screen.findByRole('button', { name: 'Place order' }, { timeout: 5000 });
  await waitFor(() => expect(button).toBeEnabled());
  await press('Place order');
};
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });
const placed = () => application.gateway.state.placedOrders;

test('a coupon, points and cash make the whole, with a word for the driver', async () => {
  await addToCart(magnesium, 2);
  await open();
  await press(/^Saved card/, 'radio');
  await type('Code', 'save10');
  await press('Apply');
  await says('You save AED 20');
  await press(/^Pay with points/, 'switch');
  await press(/^Cash on delivery/, 'radio');
  await press('Leave it at the door', 'checkbox');
  await type('Anything else?', 'Gate 3');
  await order();
  await says('Thank you for your order');
  // 200 less a tenth, with 10 for cash; points are worth 125.
  expect(placed()).toMatchObject([
    {
      total: 190,
      points: 125,
      paymentMode: 'COD',
      coupon: { code: 'SAVE10', value: 20 },
      instructions: [{ instructions: 'Leave it at the door' }, { delivery_notes: 'Gate 3' }],
    },
  ]);
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(0));
});

test('after a refused card the same order is paid at the door, once', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Credit or debit card/, 'radio');
  await order();
  await payOnPage(application.gateway, '4000000000000002');
  await press(/^Pay AED 110 on delivery/);
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
  expect(application.gateway.state.books.charges).toEqual([]);
});

test('where nobody takes cash for it, a refused card leads to another try', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Credit or debit card/, 'radio');
  await order();
  await openedPage();
  const most = jest.replaceProperty(cash, 'most', 1);
  await payOnPage(application.gateway, '4000000000000002');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('AEOrderFailed'));
  most.restore();
});

test('what was agreed to in Apple’s sheet is paid on the way back, and nothing is ordered without that', async () => {
  const value = JSON.stringify({ noon_apple_pay: { enabled: true, merchantId: 'merchant.pellio' } });
  application.gateway.state.flags.ae_native_config = { enabled: true, value };
  await act(async () => void (await fetchFlagsFor('phone-1', 'AE')));
  const agree = jest.mocked(agreeToApplePay).mockResolvedValue({ status: 'Aborted', token: '' });
  await addToCart(magnesium);
  await open();
  await press('Apple Pay', 'radio');
  await order();
  await waitFor(() => expect(agree).toHaveBeenCalledTimes(1));
  expect(placed()).toEqual([]);
  agree.mockResolvedValue({ status: 'Success', token: 'abc' });
  await order();
  const { address, onVisit } = await openedPage();
  const end = await application.gateway.fetch(new Request(address));
  await act(() => onVisit(end.headers.get('location')!));
  await says('Thank you for your order');
  expect(agree).toHaveBeenLastCalledWith(expect.objectContaining({ amount: 10000, currencyCode: 'AED' }));
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test('what sells out on the way to the checkout is named, and nothing is ordered', async () => {
  await addToCartAPI([magnesium, iron].map(sku => ({ sku, quantity: 1 })));
  application.gateway.state.wareChanges[iron] = { stock: 0 };
  await open();
  await says(/^Just sold out: .*Iron/);
  expect(screen.getByRole('button', { name: 'Place order' })).toBeDisabled();
});

test('a cart that can’t be ordered at all leads back to where one can change it', async () => {
  await addToCart(iron);
  application.gateway.state.wareChanges[iron] = { stock: 0 };
  await open();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout'));
});

test('a medicine on prescription is needs a doctor’s word, and is ordered by itself', async () => {
  const { cart_id: cartId } = await addToCartAPI([magnesium, amlodipine].map(sku => ({ sku, quantity: 1 })));
  const { state } = application.gateway;
  state.carts.part = {
    id: 'part',
    owner: state.carts[cartId]!.owner,
    lines: { [amlodipine]: 1 },
    partOf: cartId,
  };
  await open({ cartId: 'part', cartType: 'RX' });
  await press(/^Cash on delivery/, 'radio');
  await order();
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/prescription/),
  );
  state.carts.part.prescribed = [amlodipine];
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [amlodipine]: 1 } }]);
  expect(state.carts[cartId]!.lines).toEqual({ [magnesium]: 1 });
});
