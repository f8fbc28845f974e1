import { act, screen } from '@testing-library/react-native';
import { ALERT_TOAST_ERROR } from '@/base/constants/app';
import { MOUNJARO_WAITING_ROOM_URL } from '@/base/constants/websites';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { endedVisit, rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { quantityInCart } from '@/features/pharmacy/data/localCart';
import { addToCartAPI, addToCart } from '@/features/pharmacy/shared/cart';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { weightScreens } from '../routes';

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'LoginSSO', 'Webview', 'ProductDetails'].map(name => ({
  name,
  component: OtherScreen,
})) as ScreenEntry[];
const [pens, capsules] = ['14411', '14421'];
const itemIds = `${pens},${capsules}`;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([...otherScreens, ...weightScreens]);
});

const getCurrentRoute = () => navigationRef.getCurrentRoute();
const openScreen = async (
  name: 'MounjaroLanding' | 'MounjaroAppointmentSummary' | 'ProductDetails',
  params: object,
) => {
  await act(() => navigationRef.navigate(name, params as never));
  await advanceClock(1000);
};
const getQuantities = () => [pens, capsules].map(sku => quantityInCart(sku)(store.getState()));
const openWaitingRoom = async () => {
  await press('I agree to the consent form', 'checkbox');
  await press('Go to the waiting room');
};

test('a guest signs in before products are added to the cart, and then comes back', async () => {
  await addToCart(pens);
  await openScreen('MounjaroLanding', { itemIds: pens });
  await press('Go to the waiting room');
  await advanceClock(500);
  expect(getCurrentRoute()?.name).toBe('MounjaroLanding');
  await openWaitingRoom();
  expect([getCurrentRoute()?.name, getQuantities()]).toEqual(['LoginSSO', [1, 0]]);
  // Meanwhile the guest's cart is still being merged into the user's own cart.
  application.gateway.simulatedFailures.push({
    path: 'cart/v2/merge',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 3000,
  });
  await signIn('501000000');
  await advanceClock(500);
  expect(getCurrentRoute()).toMatchObject({ name: 'MounjaroLanding', params: { itemIds: pens } });
  const { cartId: guestCartId } = store.getState().epharmacyReducer.cartReducer;
  await press('Go to the waiting room');
  await advanceClock(4000);
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  expect(cartId).not.toBe(guestCartId);
  expect((getCurrentRoute()!.params as { uri: string }).uri).toContain(`&cartId=${cartId}&`);
});

test('the doctor prescribes for the account holder, also while the profile of a relative is active', async () => {
  await signIn('501000000');
  await act(() => switchPatient(store.getState().userReducer.loggedInUser.userProfileList[1]!.resource));
  await openScreen('MounjaroLanding', { itemIds });
  expect(screen.getByText(/^The doctor prescribes only for .* Mariam Al Mazrouei\.$/)).toBeOnTheScreen();
});

test('only missing products are added to the cart, and a forged link can’t change other parameters', async () => {
  await signIn('501000000');
  await addToCart(pens, 2);
  await openScreen('MounjaroLanding', { itemIds });
  await openWaitingRoom();
  expect(getQuantities()).toEqual([2, 1]);
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  expect(getCurrentRoute()).toMatchObject({ name: 'Webview', params: { itemIds, isSignedIn: true } });
  expect((getCurrentRoute()!.params as { uri: string }).uri).toContain(
    `?itemids=${itemIds}&cartId=${cartId}&`,
  );

  application.sent.length = 0;
  await openScreen('MounjaroLanding', { itemIds: pens });
  await openWaitingRoom();
  expect([getCurrentRoute()?.name, application.sent.filter(address => address.includes('cart'))]).toEqual([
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
])('a patient gets to %s sold out, and sees an error', async (_, skus, page) => {
  await signIn('501000000');
  await openScreen('MounjaroLanding', { itemIds: skus });
  await openWaitingRoom();
  expect(getCurrentRoute()).toMatchObject(page);
  expect(store.getState().app.CommonUIReducer.dialogData).toMatchObject({ messageType: ALERT_TOAST_ERROR });
});

/** Opens the summary of a video visit about both products, which has just ended. */
async function openSummary(mobileNumber: string) {
  await signIn(mobileNumber);
  await addToCartAPI([pens, capsules].map(sku => ({ sku, quantity: 1 })));
  const now = new Date().toISOString();
  const patientId = store.getState().userReducer.loggedInUser.primaryUserId;
  application.gateway.state.weightVisits.v1 = { patientId, start: now, end: now, skus: [pens, capsules] };
  application.sent.length = 0;
  rememberVisit({ appointmentId: 'v1', itemIds });
  await openScreen('MounjaroAppointmentSummary', { appointmentId: 'v1', itemIds });
}
const getContinueButton = () => screen.getByRole('button', { name: 'Continue' });
const countTries = () => application.sent.filter(address => address.includes('shadow')).length;
const getPrescribedSkus = () =>
  Object.values(application.gateway.state.carts).flatMap(cart => cart.prescribed ?? []);

test('the patient can continue to the cart as soon as the doctor has written the prescription', async () => {
  await openSummary('501000000');
  expect(screen.getByText('Mariam Al Mazrouei', { exact: false })).toBeOnTheScreen();
  await advanceClock(5000);
  expect(getContinueButton()).toBeDisabled();
  await advanceClock(5000);
  expect(getContinueButton()).toBeEnabled();
  await press('Continue');
  const cart = { screen: 'Cart', params: { isDoctorIntentGiven: true } };
  expect(getCurrentRoute()).toMatchObject({ name: 'TabBar', params: { screen: 'Cart', params: cart } });
  expect(getPrescribedSkus()).toEqual([pens, capsules]);
});

test('a patient who has closed the summary of a visit returns to it instead of seeing another doctor', async () => {
  await openSummary('501000000');
  await act(() => navigationRef.goBack());
  await openScreen('MounjaroLanding', { itemIds: pens });
  await openWaitingRoom();
  expect(getCurrentRoute()).toMatchObject({
    name: 'MounjaroAppointmentSummary',
    params: { appointmentId: 'v1' },
  });
  await advanceClock(10_000);
  await press('Continue');
  expect(getPrescribedSkus()).toEqual([pens, capsules]);
});

test.each([
  [
    'the doctor’s decision was sent',
    async () => {
      await advanceClock(10_000);
      await press('Continue');
    },
  ],
  [
    'the service no longer knows the visit',
    async () => {
      application.gateway.state.weightVisits = {};
      await advanceClock(5000);
    },
  ],
  ['a day has passed', async () => void jest.setSystemTime(Date.now() + 25 * 60 * 60_000)],
])(
  'the patient can see a doctor again instead of returning to an ended visit when %s',
  async (_, endVisit) => {
    await openSummary('501000000');
    expect(endedVisit(store.getState())).toBeDefined();
    await endVisit();
    expect(endedVisit(store.getState())).toBeUndefined();
  },
);

test('the patient waits no longer than a minute for a doctor who prescribes nothing', async () => {
  await openSummary('501000010');
  await advanceClock(57_000);
  expect(countTries()).toBe(12);
  expect(getContinueButton()).toBeDisabled();
  await advanceClock(5000);
  expect([countTries(), getPrescribedSkus()]).toEqual([12, []]);
  await press('Continue');
  expect(getCurrentRoute()).toMatchObject({ params: { params: { params: { isDoctorIntentGiven: false } } } });
});

test('a patient can continue after a failed request, and sees the error', async () => {
  application.gateway.simulatedFailures.push({ path: 'shadow', mode: 'fail', status: 500, times: 1, ms: 0 });
  await openSummary('501000000');
  expect(store.getState().app.CommonUIReducer.dialogData).toMatchObject({ messageType: ALERT_TOAST_ERROR });
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  await advanceClock(5000);
  expect(getContinueButton()).toBeEnabled();
});

test.each([
  ['MounjaroLanding', 'TabBar'],
  ['ProductDetails', 'ProductDetails'],
] as const)('closing the summary of a visit above %s leads to %s', async (previousScreen, page) => {
  await signIn('501000000');
  await openScreen(previousScreen, { itemIds });
  await openScreen('MounjaroAppointmentSummary', { appointmentId: 'v1', itemIds });
  await press('Close');
  expect(getCurrentRoute()?.name).toBe(page);
});
