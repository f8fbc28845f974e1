/*
 * Lets the server receive orders whose answers never reach the app, and checks that a buyer who
 * tries again gets neither a double order nor an unjustified refusal. The orders in the gateway's
 * state are what counts, while the app knows only what fetch lets through. One application serves
 * all tests, so the setup before each test restores fetch and the network, signs out and empties
 * the orders. The usual path is to order without an answer, return to the home page, order again
 * and count.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import type { CheckoutParams } from '@/features/booking/checkout/logic/params';
import { createSlotTakenError } from '@/features/booking/shared/bookingFailure';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { logoutProcess } from '@/server/session/logout';
import { doctors } from '../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../testing/application';
import { getCheckoutParams } from '../../../testing/booking';
import { advanceClock } from '../../../testing/clock';
import { loseResponses, openedPage } from '../../../testing/paymentPage';
import { order } from '../../../testing/purchases/order';
import { healthPackage, partnerPackage } from '../../../testing/purchases/packages';
import {
  getChild,
  chooseNewCard,
  type PurchaseCase,
  type Gateway,
} from '../../../testing/purchases/purchaseCase';
import { visit } from '../../../testing/purchases/visit';
import { renderScreens } from '../../../testing/renderScreens';
import { press } from '../../../testing/userActions';

// Jest moves this call above the imports, so the factory has to load the module itself. It is the
// same module from which the tests take loseResponses and openedPage.
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

type OpenCheckout = (gateway: Gateway) => Promise<unknown>;

/**
 * The doctor is a position in the seed list, and inDays moves the visit to a later day. The
 * patient is given as a function that is called when the checkout opens, which in these tests is
 * after the sign-in.
 */
const openVisitCheckout =
  (doctor: number, patient?: () => object, inDays = 0): OpenCheckout =>
  async gateway => {
    const params = await getCheckoutParams(gateway, { mode: 'offline', doctor, inDays });
    const checkoutParams = patient ? { ...params, selectedProfile: patient() } : params;
    await act(() => navigationRef.navigate('RegularBookingCheckout', checkoutParams as never));
  };
/**
 * Finds the first doctor of a speciality who also sees patients in person, as these visits are
 * paid at the clinic.
 */
const findDoctor = (name: string) =>
  doctors.findIndex(({ speciality, modes }) => speciality.en === name && modes.includes('offline'));
const [GENERAL, DENTIST] = ['General Medicine', 'Dentistry'].map(findDoctor) as [number, number];

const orderAgain =
  (purchase: PurchaseCase, request: 'the same' | 'something else' | 'for a child') => (gateway: Gateway) =>
    purchase.orderAgain(gateway, request);
/**
 * The product is added on each call, so a second checkout has something to order even if the cart
 * was emptied after the first.
 */
const openCartCheckout =
  (sku: string): OpenCheckout =>
  async gateway => {
    await addToCart(sku);
    await order.orderAgain(gateway, 'the same');
  };

/**
 * Used for purchases that don't define payLater themselves.
 */
const payAtClinic = { choice: /^Pay at the (hospital|clinic)/, button: 'Book appointment' };

let application: Awaited<ReturnType<typeof startApplication>>;
let network: typeof fetch;
const dialogMessages: string[] = [];
beforeAll(async () => {
  application = await startApplication();
  network = globalThis.fetch;
  // The store reports every change, also those that have nothing to do with dialogs. Comparing
  // with the last entry keeps a dialog that stays open from being recorded again and again.
  store.subscribe(() => {
    const { message } = store.getState().app.CommonUIReducer.dialogData;
    if (typeof message === 'string' && dialogMessages.at(-1) !== message) dialogMessages.push(message);
  });
});
// Fetch and the network come back first, so that the sign-out can reach the server. The bookings
// are emptied after the reset, which lets the tests expect totals such as 1 or 2. The list of
// messages is emptied in place because the subscriber keeps writing to the same array.
beforeEach(async () => {
  globalThis.fetch = network;
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  const { state } = application.gateway;
  state.appointments = {};
  state.packageBookings = {};
  state.partnerBookings = {};
  dialogMessages.length = 0;
});

/** The server gets the order, but the app loses its answer and then the network, so that it can't check the order. */
function loseNetworkWith({ orderRequest: [method, path] }: PurchaseCase, otherAnswer?: object) {
  // The request is passed on before anything else is decided, so the order exists on the server by
  // the time the app sees a failure. Requests with another method or path get their normal answer.
  globalThis.fetch = async (address, init) => {
    const answer = await network(address, init);
    if (init?.method !== method || !String(address).includes(path)) return answer;
    // This works for one order only. Afterwards fetch is the normal one again, but the app stays
    // offline until the test calls setOnline(true).
    globalThis.fetch = network;
    application.setOnline(false);
    // An empty object is also an answer here: the app then gets a success without any data instead
    // of an error.
    if (otherAnswer) return Response.json(otherAnswer);
    throw new TypeError('Network request failed');
  };
}

const expectEnabled = (name: string) =>
  waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled(), { timeout: 5000 });

/** Places an order without paying in advance, gets no answer, and returns to the home page. */
async function orderWithoutAnswer(purchase: PurchaseCase, openCheckout: OpenCheckout) {
  const { gateway } = application;
  const { choice, button } = purchase.payLater ?? payAtClinic;
  const count = purchase.countOrders(gateway);
  await openCheckout(gateway);
  await press(choice, 'radio');
  await expectEnabled(button);
  // The answer is cut off only after the button is enabled, since the checkout needs its own
  // answers to get that far.
  loseNetworkWith(purchase);
  await press(button);
  // Shows that the server did place the order. Without this check, a test could pass although
  // nothing had been ordered.
  await waitFor(() => expect(purchase.countOrders(gateway)).toBe(count + 1));
  await advanceClock(3000);
  await act(() => resetToHome());
  // The network returns only after the checkout has been left, so the first order is still
  // unresolved when the next checkout opens.
  application.setOnline(true);
}

/** Opens a checkout again, orders without paying in advance, and waits for the result. */
async function orderNext(purchase: PurchaseCase, openCheckout: OpenCheckout) {
  const { choice, button } = purchase.payLater ?? payAtClinic;
  await openCheckout(application.gateway);
  await press(choice, 'radio');
  await expectEnabled(button);
  await press(button);
  // A fixed time passes here instead of a wait for a new order, because in many cases the right
  // result is that none is placed.
  await advanceClock(8000);
}

/**
 * The two functions open the checkout of the lost order and that of the following one.
 */
interface Case {
  purchase: PurchaseCase;
  openFirstCheckout: OpenCheckout;
  openNextCheckout: OpenCheckout;
  /** The app finds the first order, and places no other one. Otherwise there are two orders in the end. */
  isOnlyOneOrder: boolean;
}

// An order that could replace the first one leaves one order in the end, such as the same kind of
// visit at another time. One that serves another need leaves two, such as a visit to a dentist or
// one for a child.
test.each<[string, Case]>([
  [
    'another time with a similar doctor',
    {
      purchase: visit,
      openFirstCheckout: openVisitCheckout(GENERAL),
      openNextCheckout: openVisitCheckout(GENERAL),
      isOnlyOneOrder: true,
    },
  ],
  [
    'a visit to a dentist',
    {
      purchase: visit,
      openFirstCheckout: openVisitCheckout(GENERAL),
      openNextCheckout: openVisitCheckout(DENTIST),
      isOnlyOneOrder: false,
    },
  ],
  [
    'the same visit for a child',
    {
      purchase: visit,
      openFirstCheckout: openVisitCheckout(GENERAL),
      openNextCheckout: openVisitCheckout(GENERAL, getChild),
      isOnlyOneOrder: false,
    },
  ],
  ...[healthPackage, partnerPackage].flatMap((purchase): [string, Case][] => [
    [
      `a ${purchase.kind} at another clinic`,
      {
        purchase,
        openFirstCheckout: orderAgain(purchase, 'the same'),
        openNextCheckout: orderAgain(purchase, 'something else'),
        isOnlyOneOrder: true,
      },
    ],
    [
      `a ${purchase.kind} for a child`,
      {
        purchase,
        openFirstCheckout: orderAgain(purchase, 'the same'),
        openNextCheckout: orderAgain(purchase, 'for a child'),
        isOnlyOneOrder: false,
      },
    ],
  ]),
  [
    'the same products',
    {
      purchase: order,
      openFirstCheckout: openCartCheckout('21311'),
      openNextCheckout: openCartCheckout('21311'),
      isOnlyOneOrder: true,
    },
  ],
  [
    'other products',
    {
      purchase: order,
      openFirstCheckout: openCartCheckout('21311'),
      openNextCheckout: openCartCheckout('21331'),
      isOnlyOneOrder: false,
    },
  ],
])(
  'a buyer whose first order got no answer orders %s, and is told what has become of the first one',
  async (_, testCase) => {
    const { purchase, openFirstCheckout, openNextCheckout, isOnlyOneOrder } = testCase;
    await renderScreens(purchase.screens);
    await signIn('501000007');
    await orderWithoutAnswer(purchase, openFirstCheckout);
    await orderNext(purchase, openNextCheckout);
    expect(purchase.countOrders(application.gateway)).toBe(isOnlyOneOrder ? 1 : 2);
    // The list must hold exactly one such message, so the buyer is told once. The wording differs:
    // "after all" when the first order is the only one, ", too" when both exist.
    expect(dialogMessages.filter(message => message.startsWith('Your first try has arrived'))).toEqual([
      expect.stringMatching(isOnlyOneOrder ? /after all/ : /, too/),
    ]);
  },
);

// The second value is the answer that the app gets instead of a failed request, and the function
// is what the patient does while still offline.
test.each<[string, object | undefined, () => Promise<unknown>]>([
  ['the answer was empty', {}, async () => {}],
  [
    'the patient has tried a card without a network since then',
    undefined,
    async () => {
      // This try never reaches the server. It must not make the app forget the earlier one, whose
      // result is still unknown.
      await press(/saved card/, 'radio');
      await press(payAtClinic.button);
      await advanceClock(3000);
    },
  ],
])('a visit that is paid at the clinic isn’t booked twice, although %s', async (_, answer, actMeanwhile) => {
  const { gateway } = application;
  const fillInCheckout = async () => {
    await openVisitCheckout(GENERAL)(gateway);
    await press(payAtClinic.choice, 'radio');
    await waitFor(() => expect(screen.getByRole('button', { name: payAtClinic.button })).toBeEnabled());
  };
  await renderScreens(visit.screens);
  await signIn('501000007');
  await fillInCheckout();
  loseNetworkWith(visit, answer);
  await press(payAtClinic.button);
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(1));
  await advanceClock(3000);
  await actMeanwhile();

  await act(() => resetToHome());
  application.setOnline(true);
  // The same visit is filled in again with the network back, so the app can find the first booking
  // and the count stays at 1.
  await fillInCheckout();
  await press(payAtClinic.button);
  await advanceClock(8000);
  expect(visit.countOrders(gateway)).toBe(1);
});

test('a patient whose booking got no answer pays with another card, and has only one visit', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await visit.openCheckout(gateway);
  await press(/saved card/, 'radio');
  // The app isn't taken offline here, so the patient can go on in the same checkout with another
  // card.
  loseResponses(...visit.orderRequest);
  await press(visit.buyButton);
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(1));
  // The id is kept because a count alone wouldn't reveal that the first visit had been replaced by
  // a new one.
  const [firstVisitId] = Object.keys(visit.describeOrders(gateway));
  await chooseNewCard();
  await waitFor(() => expect(screen.getByRole('button', { name: visit.buyButton })).toBeEnabled());
  await press(visit.buyButton);
  // The comparison waits until the second payment has reached its page, as a second visit would
  // have been made by then.
  await openedPage();
  expect(Object.keys(gateway.state.appointments)).toEqual([firstVisitId]);
});

const openInstantVisit: OpenCheckout = async gateway => {
  const params = await getCheckoutParams(gateway, { mode: 'online', doctor: GENERAL });
  await act(() => navigationRef.navigate('DodCheckout', { ...params, isInstantGP: true } as never));
};

/** The server can't tell which visits are booked. */
function failVisitList() {
  // Wraps the fetch that is in use now instead of the original one, so replacements made earlier
  // in the test keep working.
  const previousFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    String(address).includes('flag=UPCOMING')
      ? Response.json({}, { status: 500 })
      : previousFetch(address, init);
}

// The app can't find out whether the first visit exists, but the next one is of another kind or
// for another patient. Waiting for certainty would block it without need, so two visits are
// expected.
test.each<[string, OpenCheckout]>([
  ['an instant visit', openInstantVisit],
  ['a visit for a child', openVisitCheckout(GENERAL, getChild)],
])(
  'while it is unknown whether a visit on another day was booked, a patient can book %s',
  async (_, openNextCheckout) => {
    const { gateway } = application;
    await renderScreens(visit.screens);
    await signIn('501000007');
    await orderWithoutAnswer(visit, openVisitCheckout(GENERAL));
    failVisitList();
    await openNextCheckout(gateway);
    await chooseNewCard();
    await expectEnabled(payAtClinic.button);
    await press(payAtClinic.button);
    await waitFor(() => expect(visit.countOrders(gateway)).toBe(2));
  },
);

test('an instant visit whose time is taken gets the next time, although the result of the first try is unknown', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await openInstantVisit(gateway);
  await chooseNewCard();
  await expectEnabled(payAtClinic.button);
  // The first try is made offline, so the server never gets it. The app can't know that, and has
  // to treat the result as open.
  application.setOnline(false);
  await press(payAtClinic.button);
  await advanceClock(3000);
  application.setOnline(true);
  const { selectedSlotResource } = navigationRef.getCurrentRoute()!.params as CheckoutParams;
  // The time is taken from the parameters of the open checkout, so exactly the one that the next
  // press asks for is refused.
  gateway.state.takenSlots.push(selectedSlotResource.selectedResource.slotId);
  failVisitList();
  // The first press meets the taken time and books nothing, so the count is 0. The app then moves
  // on to the next time, and the second press brings the count to 1.
  for (const count of [0, 1]) {
    await expectEnabled(payAtClinic.button);
    await press(payAtClinic.button);
    await advanceClock(6000);
    expect(visit.countOrders(gateway)).toBe(count);
  }
});

test('a taken time of another visit doesn’t mean that the visit without an answer wasn’t booked', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await orderWithoutAnswer(visit, openVisitCheckout(GENERAL));
  // The child's visit is a day later than the lost one, so the refusal that follows is about a
  // different time and a different patient.
  await openVisitCheckout(GENERAL, getChild, 1)(gateway);
  await press(payAtClinic.choice, 'radio');
  await expectEnabled(payAtClinic.button);
  const { selectedSlotResource } = navigationRef.getCurrentRoute()!.params as CheckoutParams;
  gateway.state.takenSlots.push(selectedSlotResource.selectedResource.slotId);
  await press(payAtClinic.button);
  await screen.findByText('Choose another time', {}, { timeout: 5000 });

  await act(() => resetToHome());
  // The third checkout is for the first patient again, two days ahead. The app must still remember
  // the lost booking and find it, which leaves one visit. Had the child's refusal cleared that
  // memory, there would be two.
  await orderNext(visit, openVisitCheckout(GENERAL, undefined, 2));
  expect(visit.countOrders(gateway)).toBe(1);
});

test('a patient whose first booking has taken the time, but got no answer, gets no second visit', async () => {
  const { gateway } = application;
  await renderScreens(visit.screens);
  await signIn('501000007');
  await openVisitCheckout(GENERAL)(gateway);
  await press(payAtClinic.choice, 'radio');
  await expectEnabled(payAtClinic.button);
  loseResponses(...visit.orderRequest);
  await press(payAtClinic.button);
  await waitFor(() => expect(visit.countOrders(gateway)).toBe(1));
  // This hospital doesn't recognise a repeated request, and the server can't tell whose visit is at this time.
  const { errorCode: status, data } = createSlotTakenError('Taken');
  const [method, path] = visit.orderRequest;
  failVisitList();
  // Taken after failVisitList, so both replacements apply: a booking is refused as taken, and the
  // list of visits fails.
  const previousFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    init?.method === method && String(address).includes(path)
      ? Response.json(data, { status })
      : previousFetch(address, init);
  await expectEnabled(payAtClinic.button);
  await press(payAtClinic.button);
  await screen.findByText('Choose another time', {}, { timeout: 5000 });

  // Putting the first fetch back removes both replacements at once, so the next checkout can find
  // out that the visit exists.
  globalThis.fetch = network;
  await act(() => resetToHome());
  await orderNext(visit, openVisitCheckout(GENERAL));
  expect(visit.countOrders(gateway)).toBe(1);
});

test('of two orders that got no answer, the first isn’t placed again either', async () => {
  const { gateway } = application;
  await renderScreens(order.screens);
  await signIn('501000007');
  // Leaves two orders with an unknown result, one for each product, before either can be checked.
  for (const sku of ['21311', '21331']) await orderWithoutAnswer(order, openCartCheckout(sku));
  // Repeats the older of the two. If the app remembered only the latest lost order, it would place
  // a third one here.
  await orderNext(order, openCartCheckout('21311'));
  expect(order.countOrders(gateway)).toBe(2);
});

test('an order that is paid with points is placed once, although its answer was lost and the buyer starts again', async () => {
  const { gateway } = application;
  await renderScreens(order.screens);
  await signIn('501000007');
  // The price is changed before the product goes into the cart, so both checkouts calculate with
  // the same amount.
  gateway.state.productChanges['21311'] = { price: 100 };
  // Both rounds choose a card and then switch on the points, so the second order is the same as
  // the first.
  const fillInCheckout = async () => {
    await openCartCheckout('21311')(gateway);
    await press(/Credit or debit card/, 'radio');
    await press(/^Pay with points/, 'switch');
    await waitFor(() => expect(screen.getByRole('button', { name: order.buyButton })).toBeEnabled());
  };
  await fillInCheckout();
  loseNetworkWith(order);
  await press(order.buyButton);
  await waitFor(() => expect(order.countOrders(gateway)).toBe(1));
  await advanceClock(3000);

  await act(() => resetToHome());
  application.setOnline(true);
  await fillInCheckout();
  await press(order.buyButton);
  await advanceClock(8000);
  expect(order.countOrders(gateway)).toBe(1);
});
