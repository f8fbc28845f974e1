/*
 * Tests the reading, joining and changing of the cart for services at home, with the real store
 * and a simulated server. Most cases start as a guest, because a guest's cart has to join the
 * account's cart after sign-in. The checks look at the items in the store, at the requests sent,
 * or at the message shown to the user.
 */
import { setUserZone } from '@/base/helpers/zones';
import { store } from '@/base/store/store';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { homecareScreens } from '../../../../testing/care';
import { loseResponses } from '../../../../testing/paymentPage';
import { renderScreens } from '../../../../testing/renderScreens';
import { careCartItems } from '../data/cartRecord';
import { addToCareCart, readCareCart, removeFromCareCart } from './careCart';

const KHALID = '9715010000070';
/**
 * The id serves as both hisid and ServiceId, and each service costs the same, so a difference in
 * price can't come from this helper.
 */
const service = (hisid: string) => ({ hisid, name: 'A visit', price: { ServiceId: hisid, salesPrice: 120 } });

test.each([
  ['the user’s own', KHALID, 404],
  ['a guest’s', undefined, 404],
  ['a closed', KHALID, 400],
  ['another person’s', KHALID, 403],
])(
  'when the server refuses %s cart, the app reads the one that the user has now',
  async (_, userId, status) => {
    const { gateway } = await startApplication();
    await ensureGuestToken();
    await renderScreens(homecareScreens);
    await signIn('501000007');
    // The owner stored with the cart picks the path. With the user's id the app fetches the cart
    // itself, and without an owner it first tries to join it to the account. Both requests contain
    // 'cart/gone', so the failure below hits either one.
    store.dispatch({ type: 'SET_HC_CART_INFO', data: { cartInfo: { cartId: 'gone' }, userId } });
    gateway.simulatedFailures.push({ path: 'cart/gone', mode: 'fail', status, times: 1, ms: 0 });
    await readCareCart();
    expect(careCartItems(store.getState()).map(({ productId }) => productId)).toEqual(['HC1', 'HC4', 'HC13']);
  },
);

test('after a guest’s cart has joined the account’s cart, the app reads the account’s', async () => {
  await startApplication();
  await ensureGuestToken();
  await addToCareCart(service('HC1'));
  await renderScreens(homecareScreens);
  await signIn('501000007');
  const { fetch } = globalThis;
  // Gives the joined cart another id than the guest's cart had. The app has to go on with the id
  // from the answer and not with the one it sent.
  globalThis.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    if (!String(address).includes('map-user')) return answer;
    return Response.json({ ...(await answer.json()), cartId: 'of the account' });
  };
  // The spy starts after sign-in, so call 0 is the join and call 1 the read of the cart. The
  // result of that read doesn't matter, just its address, in which the spaces are encoded.
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  await readCareCart().catch(() => {});
  expect(String(fetchSpy.mock.calls[1]![0])).toContain('of%20the%20account');
});

test.each([
  ['other services', 'HC22', true],
  ['the same one', 'HC1', false],
])(
  'a user who signs in with a service and had %s in the cart before is told so or not',
  async (_, id, isTold) => {
    const { gateway } = await startApplication();
    await ensureGuestToken();
    // The account's cart holds HC1. A guest who brings HC22 finds HC1 as an extra service and is
    // told. A guest who brings HC1 finds nothing new, so there is no message.
    gateway.state.careCarts['cart-khalid']!.entries = [{ entryNo: 1, serviceId: 'HC1', quantity: 1 }];
    await addToCareCart(service(id));
    await renderScreens(homecareScreens);
    await signIn('501000007');
    await readCareCart();
    const message = store.getState().app.CommonUIReducer.dialogData.message;
    expect(message === 'Your cart already had services in it. Please check it before you book.').toBe(isTold);
  },
);

test('a guest’s cart still has the prices of the place after a service was removed', async () => {
  await startApplication();
  await ensureGuestToken();
  setUserZone({ data: ['AAN'] });
  // A function and not a value, since the cart in the store is replaced and the price has to be
  // read afresh before and after the removal.
  const price = () => careCartItems(store.getState())[0]!.totalAmount!;
  await addToCareCart(service('HC1'));
  const usual = price();
  await addToCareCart(service('HC4'));
  await removeFromCareCart(['HC4']);
  // Visits in Al Ain cost more.
  expect(price()).toBe(usual + 40);
});

test.each([
  ['one service', ['HC1'], /^DELETE .*\/\d+$/],
  ['two services', ['HC1', 'HC4'], /^POST .*\/delete$/],
])('a refused removal of %s is an error, and the cart stays as it is', async (_, ids, request) => {
  const { gateway, sent } = await startApplication();
  await ensureGuestToken();
  await addToCareCart(service('HC1'));
  await addToCareCart(service('HC4'));
  // Set after both services were added, so that the single failure is left for the removal.
  gateway.simulatedFailures.push({ path: 'homecare/cart/', mode: 'fail', status: 400, times: 1, ms: 0 });
  // A status of 400 alone doesn't mean that the entry is gone, so the error reaches the caller
  // instead of being taken as a removal that was already done.
  await expect(removeFromCareCart(ids)).rejects.toMatchObject({ errorCode: 400 });
  // One entry is removed by its number at the end of the address, several by one common request.
  // As the last request sent, it also shows that no new read of the cart followed the refusal.
  expect(sent.at(-1)).toMatch(request);
  expect(careCartItems(store.getState())).toHaveLength(2);
});

test('a service that is added again after a lost answer is in the cart once', async () => {
  await startApplication();
  await ensureGuestToken();
  loseResponses('POST', '/homecare/cart/');
  await expect(addToCareCart(service('HC1'))).rejects.toBeDefined();
  // The second call reads the cart before it adds anything. It finds HC1 there from the first
  // request, whose answer was lost, and sends no second one.
  await addToCareCart(service('HC1'));
  expect(careCartItems(store.getState())).toHaveLength(1);
});
