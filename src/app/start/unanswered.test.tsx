/*
 * Plays through purchases whose answer gets lost, and counts at the gateway what has been ordered
 * in the end. A test usually orders once while the network or the answer fails, goes back to the
 * home screen, and orders again. The count then tells whether the second order was taken for the
 * first or stands beside it. The application is started once for all tests, so `beforeEach` has to
 * undo the replaced `fetch`, the lost network, the session and the bookings of the test before.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { getCheckoutParams } from '../../../testing/booking';
import { getChild, chooseNewCard, type PurchaseCase, type Gateway } from '../../../testing/bought/purchaseCase';
import { order } from '../../../testing/bought/order';
import { healthPackage, partnerPackage } from '../../../testing/bought/packages';
import { visit } from '../../../testing/bought/visit';
import { advanceClock } from '../../../testing/clock';
import { loseResponses, openedPage } from '../../../testing/paymentPage';
import { press } from '../../../testing/userActions';
import { renderScreens } from '../../../testing/renderScreens';
import { doctors } from '../../../gateway/seed/doctors/doctors';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import type { CheckoutParams } from '@/features/booking/checkout/logic/params';
import { createSlotTakenError } from '@/features/booking/shared/bookingFailure';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { logoutProcess } from '@/server/session/logout';

// Jest moves this call above the imports, so the factory can't use them and has to load its module
// itself.
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

type Begin = (gateway: Gateway) => Promise<unknown>;

/**
 * The tables of cases are built while the file loads, before anybody has signed in. So the patient
 * is passed as a function, which is called when the checkout is opened.
 */
const visitWith =
  (doctor: number, patient?: () => object, inDays = 0): Begin =>
  async gateway => {
    const params = await getCheckoutParams(gateway, { mode: 'offline', doctor, inDays });
    const given = patient ? { ...params, selectedProfile: patient() } : params;
    await act(() => navigationRef.navigate('RegularBookingCheckout', given as never));
  };
/**
 * The position in the seed's list is what `getCheckoutParams` takes as the doctor. Doctors without
 * visits in person are passed over, as the checkout is opened for such a visit.
 */
const isOf = (name: string) =>
  doctors.findIndex(({ speciality, modes }) => speciality.en === name && modes.includes('offline'));
const [GENERAL, DENTIST] = ['General Medicine', 'Dentistry'].map(isOf) as [number, number];

const again = (bought: PurchaseCase, wish: 'the same' | 'something else' | 'for a child') => (gateway: Gateway) =>
  bought.orderAgain(gateway, wish);
const basketWith =
  (sku: string): Begin =>
  async gateway => {
    await addToCart(sku);
    await order.orderAgain(gateway, 'the same');
  };

/**
 * Used for purchases that don't bring a `payLater` of their own.
 */
const there = { choice: /^Pay at the (hospital|clinic)/, button: 'Book appointment' };

let application: Awaited<ReturnType<typeof startApplication>>;
let network: typeof fetch;
const dialogs: string[] = [];
beforeAll(async () => {
  application = await startApplication();
  // The `fetch` that reaches the gateway. Tests replace the global one, and both `beforeEach` and
  // `loseNetworkWith` return to this.
  network = globalThis.fetch;
  // A dialog may be gone by the time a test looks, so its messages are written down as they
  // appear. The store also reports changes that have nothing to do with the dialog, so a message
  // that equals the last one isn't added again.
  store.subscribe(() => {
    const { message } = store.getState().app.CommonUIReducer.dialogData;
    if (typeof message === 'string' && dialogs.at(-1) !== message) dialogs.push(message);
  });
});
beforeEach(async () => {
  // The network comes back first, so that signing out doesn't run into what the last test has
  // left.
  globalThis.fetch = network;
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  const { state } = application.gateway;
  // Several tests expect exact counts, such as 1 or 2, so no booking may be there at the start.
  state.appointments = {};
  state.packageBookings = {};
  state.partnerBookings = {};
  // Emptied in place, because the subscriber above goes on writing into this same array.
  dialogs.length = 0;
});

/** The order arrives. Its answer doesn't, and the network goes with it, so that nobody can look either. */
function loseNetworkWith({ orderRequest: [method, path] }: PurchaseCase, instead?: object) {
  globalThis.fetch = async (address, init) => {
    // The request is passed on before anything fails. So the gateway has the order, and only the
    // buyer doesn't know.
    const answer = await network(address, init);
    if (init?.method !== method || !String(address).includes(path)) return answer;
    // Only the first matching request is caught. This also removes any other replacement of
    // `fetch` that a test has set before.
    globalThis.fetch = network;
    application.setOnline(false);
    // With `instead`, the request succeeds with this body in place of the real answer. Without it,
    // the request fails as it does when the network is gone.
    if (instead) return Response.json(instead);
    throw new TypeError('Network request failed');
  };
}

/**
 * The button is enabled only after the checkout has loaded its data, which may take longer than
 * the second that `waitFor` allows by default.
 */
const ready = (name: string) =>
  waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled(), { timeout: 5000 });

/** It is ordered, to be paid there, nobody answers, and its buyer goes back. */
async function orderUnheard(bought: PurchaseCase, first: Begin) {
  const { gateway } = application;
  const { choice, button } = bought.payLater ?? there;
  // Compared with the count before, not with zero, as a test may call this twice.
  const count = bought.countOrders(gateway);
  await first(gateway);
  await press(choice, 'radio');
  await ready(button);
  loseNetworkWith(bought);
  await press(button);
  await waitFor(() => expect(bought.countOrders(gateway)).toBe(count + 1));
  await advanceClock(3000);
  await act(() => resetToHome());
  // The network returns only after the checkout has been left. Otherwise the checkout could still
  // find out by itself what has come of the order.
  application.setOnline(true);
}

/** They begin anew, order this, to be paid there, and read what has come of it. */
async function orderNext(bought: PurchaseCase, next: Begin) {
  const { choice, button } = bought.payLater ?? there;
  await next(application.gateway);
  await press(choice, 'radio');
  await ready(button);
  await press(button);
  await advanceClock(8000);
}

interface Case {
  bought: PurchaseCase;
  first: Begin;
  next: Begin;
  /** The first try stands, and nothing else is ordered. Otherwise both are. */
  isInstead: boolean;
}

// What makes the second order the same as the first differs by purchase. For a visit it is the
// speciality and the patient, so another doctor's field or a child makes a second visit. For a
// package it is the patient, while the clinic may change. For a basket it is the products.
test.each<[string, Case]>([
  [
    'another time with such a doctor',
    { bought: visit, first: visitWith(GENERAL), next: visitWith(GENERAL), isInstead: true },
  ],
  [
    'a dentist, too',
    { bought: visit, first: visitWith(GENERAL), next: visitWith(DENTIST), isInstead: false },
  ],
  [
    'the same for a child',
    { bought: visit, first: visitWith(GENERAL), next: visitWith(GENERAL, getChild), isInstead: false },
  ],
  ...[healthPackage, partnerPackage].flatMap((bought): [string, Case][] => [
    [
      `a ${bought.kind} at another clinic`,
      { bought, first: again(bought, 'the same'), next: again(bought, 'something else'), isInstead: true },
    ],
    [
      `a ${bought.kind} for a child`,
      { bought, first: again(bought, 'the same'), next: again(bought, 'for a child'), isInstead: false },
    ],
  ]),
  [
    'the same products',
    { bought: order, first: basketWith('21311'), next: basketWith('21311'), isInstead: true },
  ],
  [
    'other products',
    { bought: order, first: basketWith('21311'), next: basketWith('21331'), isInstead: false },
  ],
])(
  'it is ordered, to be paid there, nobody answers, and its buyer goes back and wants %s',
  async (_, wanted) => {
    const { bought, first, next, isInstead } = wanted;
    await renderScreens(bought.screens);
    await signIn('501000007');
    await orderUnheard(bought, first);
    await orderNext(bought, next);
    expect(bought.countOrders(application.gateway)).toBe(isInstead ? 1 : 2);
    // Exactly one such message is expected, so a buyer isn't told twice. Its wording has to fit
    // the count: "after all" if the first try stands alone, and ", too" if both are ordered.
    expect(dialogs.filter(said => said.startsWith('Your first try has arrived'))).toEqual([
      expect.stringMatching(isInstead ? /after all/ : /, too/),
    ]);
  },
);

test.each<[string, object | undefined, () => Promise<unknown>]>([
  ['the answer was empty', {}, async () => {}],
  [
    'a card was tried without a network since',
    undefined,
    async () => {
      // The network is still gone here, so the card can't go through. This later failure mustn't
      // make the app forget the earlier try, which did arrive.
      await press(/saved card/, 'radio');
      await press(there.button);
      await advanceClock(3000);
    },
  ],
])('a visit to be paid there isn’t booked twice, though %s', async (_, answer, meanwhile) => {
  const { gateway } = application;
  const begin = async () => {
    await visitWith(GENERAL)(gateway);
    await press(there.choice, 'radio');
    await waitFor(() => expect(screen.getByRole('button', { name: there.button })).toBeEnabled());
  };
  await renderScreens(visit.screens);
  await signIn('501000007');
  await begin();
  loseNetworkWith(visit, answer);
  await press(there.button);
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(1));
  await advanceClock(3000);
  // Runs while the checkout is still open and offline, before the buyer goes back.
  await meanwhile();

  await act(() => resetToHome());
  application.setOnline(true);
  await begin();
  await press(there.button);
  await advanceClock(8000);
  expect(visit.countOrders(gateway)).toBe(1);
});

test('a visit whose answer is lost is paid by another card, and stays the same', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await visit.openCheckout(gateway);
  await press(/saved card/, 'radio');
  loseResponses(...visit.orderRequest);
  await press(visit.buyButton);
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(1));
  // The key of the visit is kept, so that the end of the test can tell the same visit from a new
  // one that has replaced it.
  const [booked] = Object.keys(visit.describeOrders(gateway));
  await chooseNewCard();
  await waitFor(() => expect(screen.getByRole('button', { name: visit.buyButton })).toBeEnabled());
  await press(visit.buyButton);
  await openedPage();
  expect(Object.keys(gateway.state.appointments)).toEqual([booked]);
});

const doctorNow: Begin = async gateway => {
  const params = await getCheckoutParams(gateway, { mode: 'online', doctor: GENERAL });
  await act(() => navigationRef.navigate('DodCheckout', { ...params, isInstantGP: true } as never));
};

/** Nobody says which visits there are. */
function failList() {
  // Wraps whatever `fetch` is in place at the moment, so it can be combined with another
  // replacement. Orders still go through, and only the list of coming visits fails.
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    String(address).includes('flag=UPCOMING') ? Response.json({}, { status: 500 }) : real(address, init);
}

test.each<[string, Begin]>([
  ['a doctor now', doctorNow],
  ['a visit for a child', visitWith(GENERAL, getChild)],
])('while nobody says what has come of a visit for another day, %s is booked', async (_, next) => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await orderUnheard(visit, visitWith(GENERAL));
  failList();
  await next(gateway);
  await chooseNewCard();
  await ready(there.button);
  await press(there.button);
  // One is the lost visit, the other the new one. These two differ so clearly from the lost visit
  // that the order doesn't have to wait for the list.
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(2));
});

test('a doctor now whose time is taken is followed by the next, though nobody says what has come of the first try', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await doctorNow(gateway);
  await chooseNewCard();
  await ready(there.button);
  // Unlike in the other tests, the network is gone before the order is sent, so nothing arrives.
  application.setOnline(false);
  await press(there.button);
  await advanceClock(3000);
  application.setOnline(true);
  const { selectedSlotResource } = navigationRef.getCurrentRoute()!.params as CheckoutParams;
  // The time that the checkout has chosen is taken by somebody else in the meantime.
  gateway.state.takenSlots.push(selectedSlotResource.selectedResource.slotId);
  failList();
  // The first press is refused, as the time is taken, and the count stays 0. The second press
  // books the next time, and the count becomes 1.
  for (const count of [0, 1]) {
    await ready(there.button);
    await press(there.button);
    await advanceClock(6000);
    expect(visit.countOrders(gateway)).toBe(count);
  }
});

test('that the time of another visit is taken says nothing of the one that was lost', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await orderUnheard(visit, visitWith(GENERAL));
  // Another patient and another day, so this visit has nothing to do with the lost one.
  await visitWith(GENERAL, getChild, 1)(gateway);
  await press(there.choice, 'radio');
  await ready(there.button);
  const { selectedSlotResource } = navigationRef.getCurrentRoute()!.params as CheckoutParams;
  gateway.state.takenSlots.push(selectedSlotResource.selectedResource.slotId);
  await press(there.button);
  await screen.findByText('Choose another time', {}, { timeout: 5000 });

  await act(() => resetToHome());
  await orderNext(visit, visitWith(GENERAL, undefined, 2));
  // The refusal concerned the child's visit. If it had cleared the memory of the lost one, the
  // last order would have been booked and the count would be 2.
  expect(visit.countOrders(gateway)).toBe(1);
});

test('a time that the lost visit itself has taken isn’t followed by a second visit', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await visitWith(GENERAL)(gateway);
  await press(there.choice, 'radio');
  await ready(there.button);
  loseResponses(...visit.orderRequest);
  await press(there.button);
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(1));
  // This hospital doesn't know the same request again, and nobody says whose visit has the time.
  const { errorCode: status, data } = createSlotTakenError('Taken');
  const [method, path] = visit.orderRequest;
  failList();
  // Taken after `failList`, so that both replacements work together: the order is refused, the
  // list fails, and the rest reaches the gateway.
  const others = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    init?.method === method && String(address).includes(path)
      ? Response.json(data, { status })
      : others(address, init);
  await ready(there.button);
  await press(there.button);
  await screen.findByText('Choose another time', {}, { timeout: 5000 });

  // Removes both replacements at once, so that the next order can find the lost visit in the list.
  globalThis.fetch = network;
  await act(() => resetToHome());
  await orderNext(visit, visitWith(GENERAL));
  expect(visit.countOrders(gateway)).toBe(1);
});

test('of two orders that have arrived unheard, the first isn’t ordered again either', async () => {
  const { gateway } = application;
  await renderScreens(order.screens);
  await signIn('501000007');
  // The second lost order mustn't push the first out of memory. Both stand at the gateway, so the
  // count is 2 before the third try and has to stay there.
  for (const sku of ['21311', '21331']) await orderUnheard(order, basketWith(sku));
  await orderNext(order, basketWith('21311'));
  expect(order.countOrders(gateway)).toBe(2);
});

test('what points pay for is ordered once, though the answer was lost and its buyer begins anew', async () => {
  const { gateway } = application;
  await renderScreens(order.screens);
  await signIn('501000007');
  gateway.state.productChanges['21311'] = { price: 100 };
  // Used for both tries. The switch is pressed each time, so this relies on a new checkout
  // starting with it turned off.
  const begin = async () => {
    await basketWith('21311')(gateway);
    await press(/Credit or debit card/, 'radio');
    await press(/^Pay with points/, 'switch');
    await waitFor(() => expect(screen.getByRole('button', { name: order.buyButton })).toBeEnabled());
  };
  await begin();
  loseNetworkWith(order);
  await press(order.buyButton);
  await waitFor(() => expect(order.countOrders(gateway)).toBe(1));
  await advanceClock(3000);

  await act(() => resetToHome());
  application.setOnline(true);
  await begin();
  await press(order.buyButton);
  await advanceClock(8000);
  // No payment page is opened when points cover the price, so here the order alone has to be
  // recognised. A second one would make the count 2.
  expect(order.countOrders(gateway)).toBe(1);
});
