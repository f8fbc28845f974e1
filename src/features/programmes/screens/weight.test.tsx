import { act, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { ALERT_TOAST_ERROR } from '@/base/constants/app';
import { MOUNJARO_WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { quantityInCart } from '@/features/pharmacy/data/localCart';
import { endedVisit, rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { addToCartAPI, addToCart } from '@/features/pharmacy/shared/cart';
import { ensureGuestToken } from '@/server/session/guestToken';
import { weightScreens } from '../routes';

const Elsewhere = () => null;
const others = ['TabBar', 'LoginSSO', 'Webview', 'ProductDetails'].map(name => ({
  name,
  component: Elsewhere,
})) as ScreenEntry[];
const [pens, capsules] = ['14411', '14421'];
const itemIds = `${pens},${capsules}`;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([...others, ...weightScreens]);
});

const here = () => navigationRef.getCurrentRoute();
const open = async (
  name: 'MounjaroLanding' | 'MounjaroAppointmentSummary' | 'ProductDetails',
  params: object,
) => {
  await act(() => navigationRef.navigate(name, params as never));
  await advanceClock(1000);
};
const inCart = () => [pens, capsules].map(sku => quantityInCart(sku)(store.getState()));
const toDoctor = async () => {
  await press('I agree to the consent form', 'checkbox');
  await press('Go to the waiting room');
};

test('a guest signs in before anything is put into the cart, and comes back', async () => {
  await addToCart(pens);
  await open('MounjaroLanding', { itemIds: pens });
  await press('Go to the waiting room');
  await advanceClock(500);
  expect(here()?.name).toBe('MounjaroLanding');
  await toDoctor();
  expect([here()?.name, inCart()]).toEqual(['LoginSSO', [1, 0]]);
  // Meanwhile the guest's cart is still on its way into the person's own.
  application.gateway.simulatedFailures.push({ path: 'cart/v2/merge', mode: 'late', status: 0, times: 1, ms: 3000 });
  await signIn('501000000');
  await advanceClock(500);
  expect(here()).toMatchObject({ name: 'MounjaroLanding', params: { itemIds: pens } });
  const { cartId: guests } = store.getState().epharmacyReducer.cartReducer;
  await press('Go to the waiting room');
  await advanceClock(4000);
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  expect(cartId).not.toBe(guests);
  expect((here()!.params as { uri: string }).uri).toContain(`&cartId=${cartId}&`);
});

test('only what isn’t there yet is put into the cart, and a forged link changes no other value', async () => {
  await signIn('501000000');
  await addToCart(pens, 2);
  await open('MounjaroLanding', { itemIds });
  await toDoctor();
  expect(inCart()).toEqual([2, 1]);
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  expect(here()).toMatchObject({ name: 'Webview', params: { itemIds, isSignedIn: true } });
  expect((here()!.params as { uri: string }).uri).toContain(`?itemids=${itemIds}&cartId=${cartId}&`);

  application.sent.length = 0;
  await open('MounjaroLanding', { itemIds: pens });
  await toDoctor();
  expect([here()?.name, application.sent.filter(address => address.includes('cart'))]).toEqual([
    'Webview',
    [],
  ]);
  expect(MOUNJARO_WAITING_ROOM_URL(`${pens}&cartId=x,1`, 'a/b')).toContain(
    `?itemids=${pens}%26cartId%3Dx,1&cartId=a%2Fb&`,
  );
});

test.each([
  [
    'the doctor if one medicine of the link is',
    `${pens},OOS-1`,
    { name: 'Webview', params: { uri: expect.stringMatching(/&cartId=[^&]+&/) } },
  ],
  ['no doctor if all medicines of the link are', 'OOS-1,FAIL-1', { name: 'MounjaroLanding' }],
])('a patient gets to %s sold out, and reads that', async (_, skus, page) => {
  await signIn('501000000');
  await open('MounjaroLanding', { itemIds: skus });
  await toDoctor();
  expect(here()).toMatchObject(page);
  expect(store.getState().app.CommonUIReducer.dialogData).toMatchObject({ messageType: ALERT_TOAST_ERROR });
});

/** Somebody has just spoken to the doctor about both products. */
async function openSummary(mobileNumber: string) {
  await signIn(mobileNumber);
  await addToCartAPI([pens, capsules].map(sku => ({ sku, quantity: 1 })));
  const now = new Date().toISOString();
  const patientId = store.getState().userReducer.loggedInUser.primaryUserId;
  application.gateway.state.weightVisits.v1 = { patientId, start: now, end: now, skus: [pens, capsules] };
  application.sent.length = 0;
  rememberVisit({ appointmentId: 'v1', itemIds });
  await open('MounjaroAppointmentSummary', { appointmentId: 'v1', itemIds });
}
const goOn = () => screen.getByRole('button', { name: 'Continue' });
const tries = () => application.sent.filter(address => address.includes('shadow')).length;
const prescribed = () =>
  Object.values(application.gateway.state.carts).flatMap(cart => cart.prescribed ?? []);

test('as soon as the doctor has written, the patient goes on to the cart', async () => {
  await openSummary('501000000');
  expect(screen.getByText('Mariam Al Mazrouei', { exact: false })).toBeOnTheScreen();
  await advanceClock(5000);
  expect(goOn()).toBeDisabled();
  await advanceClock(5000);
  expect(goOn()).toBeEnabled();
  await press('Continue');
  const cart = { screen: 'Cart', params: { isDoctorIntentGiven: true } };
  expect(here()).toMatchObject({ name: 'TabBar', params: { screen: 'Cart', params: cart } });
  expect(prescribed()).toEqual([pens, capsules]);
});

test('whoever has closed the page of a visit comes back to it, and needs no other doctor', async () => {
  await openSummary('501000000');
  await act(() => navigationRef.goBack());
  await open('MounjaroLanding', { itemIds: pens });
  await toDoctor();
  expect(here()).toMatchObject({ name: 'MounjaroAppointmentSummary', params: { appointmentId: 'v1' } });
  await advanceClock(10_000);
  await press('Continue');
  expect(prescribed()).toEqual([pens, capsules]);
});

test.each([
  [
    'its decision was sent',
    async () => {
      await advanceClock(10_000);
      await press('Continue');
    },
  ],
  [
    'the service no longer knows it',
    async () => {
      application.gateway.state.weightVisits = {};
      await advanceClock(5000);
    },
  ],
  ['a day has passed', async () => void jest.setSystemTime(Date.now() + 25 * 60 * 60_000)],
])('a visit stands in nobody’s way to a doctor any more when %s', async (_, end) => {
  await openSummary('501000000');
  expect(endedVisit(store.getState())).toBeDefined();
  await end();
  expect(endedVisit(store.getState())).toBeUndefined();
});

test('nobody waits for longer than a minute for a doctor who prescribes nothing', async () => {
  await openSummary('501000010');
  await advanceClock(57_000);
  expect(tries()).toBe(12);
  expect(goOn()).toBeDisabled();
  await advanceClock(5000);
  expect([tries(), prescribed()]).toEqual([12, []]);
  await press('Continue');
  expect(here()).toMatchObject({ params: { params: { params: { isDoctorIntentGiven: false } } } });
});

test('a failure is said and holds nobody up', async () => {
  application.gateway.simulatedFailures.push({ path: 'shadow', mode: 'fail', status: 500, times: 1, ms: 0 });
  await openSummary('501000000');
  expect(store.getState().app.CommonUIReducer.dialogData).toMatchObject({ messageType: ALERT_TOAST_ERROR });
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  await advanceClock(5000);
  expect(goOn()).toBeEnabled();
});

test.each([
  ['MounjaroLanding', 'TabBar'],
  ['ProductDetails', 'ProductDetails'],
] as const)('closing the summary of a visit above %s leads to %s', async (below, page) => {
  await signIn('501000000');
  await open(below, { itemIds });
  await open('MounjaroAppointmentSummary', { appointmentId: 'v1', itemIds });
  await press('Close');
  expect(here()?.name).toBe(page);
});
