/*
 * Plays purchases from the checkout to the result against a simulated gateway, and disturbs them
 * on the way: lost answers, a closed app, a second phone, a slow or refusing bank. Each test
 * compares what the buyer sees with two records, the gateway's books of orders, charges and
 * refunds, and the app's own list of open payments. All tests share one application, so
 * `beforeEach` has to restore the network, the session and the gateway. Tests that don't apply to
 * a kind of purchase are left out by the optional fields of its case.
 */
import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { delay } from '@/base/helpers/promises';
import { endWith } from '@/base/helpers/sessionBound';
import * as stack from '@/base/navigation/createStack';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { allOpenPayments, savePayment } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { resolvePayment } from '@/features/payment/shared/resolvePayment';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { closeHostedPage, isPageShown, showHostedPage } from '@/platform/payments/hostedPage';
import { logoutProcess } from '@/server/session/logout';
import { toSelectedUser } from '@/server/session/userRecord';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../testing/paymentPage';
import { purchaseCases } from '../../../testing/purchases/all';
import { renderScreens } from '../../../testing/renderScreens';
import { press } from '../../../testing/userActions';
import { purchases } from './purchases';

// Replaces the native payment page by the one that `openedPage`, `fillIn` and `payOnPage` control.
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

let application: Awaited<ReturnType<typeof startApplication>>;
const [KHALID, MARIAM] = ['501000007', '501000000'];
const findText = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 60_000 });
const closePaymentPage = () => press('Close the payment page');
const getDialog = () => store.getState().app.CommonUIReducer.dialogData;

/** A form that asks before it closes, because its message isn't sent yet. */
const MessageForm = () => <LeaveConfirmation isUnsaved />;
const messageScreen: ScreenEntry = { name: 'ContactUs', component: MessageForm };

/**
 * The `fetch` that is in place once the application has started. Tests replace `globalThis.fetch`
 * to lose or change answers, and assign this one to end the disturbance. It must be read after the
 * start and before the first test.
 */
let network: typeof fetch;

beforeAll(async () => {
  application = await startApplication();
  network = globalThis.fetch;
});
// The network is restored before the logout, because the former test may have ended offline or
// with a `fetch` that fails. The gateway is reset after the logout, so that nothing the logout
// sends ends up in the new state. The appointments are emptied last, since a reset could bring
// them back.
beforeEach(async () => {
  clearPage();
  globalThis.fetch = network;
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  store.dispatch(closeDialog());
});

// A new kind of purchase makes this fail until it has a case in `purchaseCases` and a file of its
// own in `money`. A kind `x` needs `money/x.test.ts`. Both lists are sorted, because the order in
// which they are written has no meaning.
test('every kind of purchase is in the payment tests', () => {
  const kinds = Object.keys(purchases).sort();
  expect(purchaseCases.map(({ kind }) => kind).sort()).toEqual(kinds);
  const testedKinds = readdirSync(join(__dirname, 'money')).map(file => basename(file, '.test.ts'));
  expect(testedKinds.sort()).toEqual(kinds);
});

describe.each(purchaseCases)('payment for a $kind', purchase => {
  const { amount, takeover } = purchase;
  const gateway = () => application.gateway;
  // Returns lists of amounts and no totals, although the helper is called `sum`. Two charges of
  // 500 give `[500, 500]`, so a double charge can't be mistaken for a single one of 1000.
  const getBooks = () => {
    const { charges, refused, refunds } = gateway().state.books;
    const sum = (entries: typeof charges) => entries.map(entry => entry.amount);
    const [charged, refusedCharges, refunded] = [charges, refused, refunds].map(sum);
    return { count: purchase.countOrders(gateway()), charged, refusedCharges, refunded };
  };
  // The books after one successful purchase. The empty `refusedCharges` matters too: it shows that
  // the app didn't even try to charge a second time. Tests that expect no charge or a refund
  // replace single fields of it.
  const paidOnce = { count: 1, charged: [amount], refusedCharges: [], refunded: [] };
  const buy = () => press(purchase.buyButton);
  /** Waits until the app shows this text and has no open payment, and returns the books of the gateway. */
  const waitForOutcome = async (text = purchase.paidText) => {
    await findText(text);
    // The text can be on the screen while the app still confirms the payment. Books read before
    // the list is empty could miss a late charge or refund.
    await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
    return getBooks();
  };
  /** Closes the app, and with it everything that it was about to send. */
  const closeApp = async () => {
    // The network goes first, so that requests sent during the closing fail. The second on the
    // clock lets timers that are already due run while the app is offline. Going online earlier
    // would let the closed app complete work that the next start is supposed to do.
    application.setOnline(false);
    await screen.unmount();
    endWith(() => {});
    await advanceClock(1000);
    application.setOnline(true);
  };
  // The modules stay loaded, so a start means new screens and a call of `resumeOpenPayments`. That
  // call depends on the payments that were saved before the closing. The former payment page is
  // cleared, because a page that is still found afterwards must come from the new start.
  const restartApp = async () => {
    await closeApp();
    clearPage();
    await renderScreens(purchase.screens);
    await act(() => resumeOpenPayments());
  };

  // The route on which the buyer presses the button. Tests compare the current route with it to
  // see whether the buyer is still in the checkout.
  let checkoutScreen: string | undefined;

  // The screens must be there before the sign-in and the checkout can navigate. Payments left by a
  // former test are forgotten after the sign-in and before the checkout opens, which could
  // otherwise react to them.
  beforeEach(async () => {
    await renderScreens([...purchase.screens, messageScreen]);
    await signIn(KHALID);
    forgetPayments();
    await purchase.openCheckout(gateway());
    checkoutScreen = navigationRef.getCurrentRoute()?.name;
  });

  test('a buyer who quickly presses twice places one order', async () => {
    const button = await screen.findByRole('button', { name: purchase.buyButton });
    // Delays the answer by 800 ms, so that the second press happens while the first order is still
    // on its way. Two answers are delayed, so that a wrongly sent second order would be slow as
    // well.
    gateway().simulatedFailures.push({
      path: purchase.orderRequest[1],
      mode: 'late',
      status: 200,
      times: 2,
      ms: 800,
    });
    await fireEvent.press(button);
    await fireEvent.press(button);
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('the result page is loaded before the payment, since the network may be gone afterwards', async () => {
    const prepare = jest.spyOn(stack, 'preloadScreen');
    await buy();
    await openedPage();
    // The names are read before `mockRestore`, which also clears the recorded calls. The spy ends
    // before the buyer pays, so a screen that is loaded after the payment doesn't count.
    const preloadedScreens = prepare.mock.calls.map(([name]) => name);
    prepare.mockRestore();
    await payOnPage(gateway());
    await findText(purchase.paidText);
    expect(preloadedScreens).toContain(navigationRef.getCurrentRoute()?.name);
  });

  // Only some purchases start the payment with a request of its own. For the others the test runs
  // for the order alone.
  const requests = (['orderRequest', 'paymentRequest'] as const).filter(request => purchase[request]);
  test.each(requests)('a buyer whose %s got no answer pays once', async request => {
    const [method, path] = purchase[request]!;
    loseResponses(method, path);
    await buy();
    // The gateway has the order, although the app got no answer. The next press must therefore
    // continue with this order: a new one would raise the count to 2.
    await waitFor(() => expect(getBooks().count).toBe(1));
    if (request === 'paymentRequest') await press('Try again');
    await waitFor(() => expect(screen.getByRole('button', { name: purchase.buyButton })).toBeEnabled());
    await buy();
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer who closes the app after paying sees the confirmation at the next start', async () => {
    await buy();
    // `fillIn` completes the form at the gateway and returns the next address. The app learns of
    // that when the address is given to `onVisit`, which doesn't happen here. So it closes without
    // knowing of the success, and has to ask for it at the next start.
    await fillIn(gateway(), (await openedPage()).address);
    await restartApp();
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer who closes the app on the payment page without paying is told so at the next start', async () => {
    await buy();
    await openedPage();
    await restartApp();
    await findText(/(not|isn’t) paid yet|Please pay to confirm|didn’t go through/);
    expect(getBooks().charged).toEqual([]);
  });

  if (purchase.confirmationRequest)
    test('a payment is confirmed again if the first confirmation got no answer', async () => {
      await buy();
      await openedPage();
      // Two answers are lost in a row, so a single repetition isn't enough.
      loseResponses(...purchase.confirmationRequest!, 2);
      await payOnPage(gateway());
      expect(await waitForOutcome()).toEqual(paidOnce);
    });

  test('while the result of a payment is unknown, the buyer can’t pay again', async () => {
    await buy();
    // Purchases without a status request of their own are looked up under `orders/`. The loss has
    // no limit and ends when `network` is assigned again below.
    loseResponses(...(purchase.statusRequest ?? (['GET', 'orders/'] as const)), Infinity);
    await payOnPage(gateway());
    await advanceClock(35_000);
    // The page that has opened keeps asking for the result, and offers no other payment.
    for (const name of [purchase.buyButton, 'Pay now'])
      expect(screen.queryByRole('button', { name })).toBeNull();
    globalThis.fetch = network;
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('if no service answers after the payment, the buyer leaves the checkout after half a minute at most', async () => {
    await buy();
    await openedPage();
    // A purchase without a confirmation request contributes an empty list, whose missing path is
    // skipped. With `hang` the requests neither succeed nor fail, so the app needs a time limit of
    // its own to get out. The clock then moves half a second beyond the allowed half minute.
    for (const request of [purchase.statusRequest ?? ['GET', 'orders/'], purchase.confirmationRequest ?? []])
      if (request[1])
        gateway().simulatedFailures.push({ path: request[1], mode: 'hang', status: 0, times: 99, ms: 0 });
    await payOnPage(gateway());
    await advanceClock(30_500);
    expect(navigationRef.getCurrentRoute()?.name).not.toBe(checkoutScreen);
  });

  test('while an order is being placed, the checkout says nothing about other payments', async () => {
    const otherPayment = { paymentOrder: { reference: 'other' }, method: '', since: 0, begunAt: Date.now() };
    // Orders of the pharmacy always have these fields.
    const otherOrder = { skus: [], taken: { lines: [] } };
    savePayment('other', { ...otherPayment, kind: purchase.kind, order: otherOrder, state: 'opened' });
    // Keeps the order on its way for two seconds. In this time the saved payment of another order
    // is the one thing that could make the checkout speak of a payment being checked.
    gateway().simulatedFailures.push({
      path: purchase.orderRequest[1],
      mode: 'late',
      status: 200,
      times: 1,
      ms: 2000,
    });
    await buy();
    expect(await screen.findByText(/^Please keep the app open/)).toBeOnTheScreen();
    expect(screen.queryByText(/checking your payment/)).toBeNull();
  });

  test('a buyer who loses the network after paying can’t pay again until the result is known', async () => {
    await buy();
    await fillIn(gateway(), (await openedPage()).address);
    // Offline before the page closes, so that the app can't ask for the result at that moment. The
    // payment therefore stays `opened`, although the gateway has already charged it, and the
    // button must stay away until an answer comes.
    application.setOnline(false);
    await closePaymentPage();
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'opened' }]));
    await advanceClock(3000);
    expect(screen.queryByRole('button', { name: purchase.buyButton })).toBeNull();
    application.setOnline(true);
    await advanceClock(40_000);
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  // Only some purchases can be taken by another buyer.
  if (takeover)
    test('a buyer who has paid too late gets a refund, even if the first request for it fails', async () => {
      await buy();
      await openedPage();
      // The offer goes to the other buyer after the page has opened and before the money is taken.
      // The charge succeeds, but the order can't be confirmed any more, which is why the app has
      // to offer a refund.
      takeover.giveToOther(gateway());
      await payOnPage(gateway());
      await findText(takeover.lostText);
      // Added only now, so that the one failure meets the request that the next press sends. The
      // second press then finds a working service.
      gateway().simulatedFailures.push({
        path: takeover.refundPath,
        mode: 'fail',
        status: 500,
        times: 1,
        ms: 0,
      });
      await press(takeover.refundButton);
      await findText(/We haven’t been able to request your refund yet/);
      await press('Ask for my refund again');
      await findText(purchase.refundedText);
      expect(getBooks()).toMatchObject({ charged: [amount], refunded: [amount] });
      expect(allOpenPayments()).toEqual([]);
    });

  if (takeover)
    test('a buyer who is still waiting for a refund can order something else', async () => {
      await buy();
      await openedPage();
      takeover.giveToOther(gateway());
      await payOnPage(gateway());
      await findText(takeover.lostText);
      clearPage();
      await act(() => resetToHome());
      // `newOrders` is declared further down. That works because this body runs after the whole
      // `describe` callback has finished, when the constant has its value.
      await purchase.orderAgain(gateway(), newOrders.at(-1)!);
      await press(/new card|^Card|Credit or debit/, 'radio');
      await buy();
      expect(await openedPage()).toBeDefined();
    });

  if (takeover)
    test('a buyer whose bank has agreed too late is told once, and can continue with something else', async () => {
      await buy();
      const { address } = await openedPage();
      takeover.giveToOther(gateway());
      // A payment with this card number stays undecided: after 35 seconds the app still holds it
      // as `atBank`. The later `fillIn` for the same address stands for the bank's consent, which
      // here comes after the offer has gone to another buyer.
      await payOnPage(gateway(), '4000000000000003');
      await advanceClock(35_000);
      await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
      await fillIn(gateway(), address);
      await advanceClock(60_000);
      await findText(takeover.lostText);
      await act(() => resetToHome());
      // Five minutes on the home page are enough for a repeated message to take the buyer away
      // from it again.
      await advanceClock(300_000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('home');
    });

  test('an order that is paid on two phones at the same time is charged once', async () => {
    await buy();
    const { address } = await openedPage();
    // The other phone doesn't know the payment that this one has started.
    forgetPayments();
    await screen.unmount();
    clearPage();
    await renderScreens(purchase.screens);
    await purchase.payOnOtherPhone(gateway());
    await openedPage();
    // The first phone's page is paid before the second one's. Both belong to the same purchase, so
    // the second attempt must neither charge the amount again nor appear among the refused
    // charges.
    await fillIn(gateway(), address);
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('if two phones start a payment at the same moment, one of them pays, and both show the confirmation', async () => {
    await buy();
    const { address } = await openedPage();
    const { orders } = gateway().state;
    // The last part of a page's address is the key of its payment in the gateway.
    const ownOrder = orders[address.split('/').at(-1)!]!;
    orders.other = { ...ownOrder, reference: 'other' };
    // `new URL` replaces the last part of the address: `/pay/A1` becomes `/pay/other`. This pays
    // the copy, which has the amount and the order of the original but its own reference, as a
    // payment begun on another phone would.
    await fillIn(gateway(), new URL('other', address).href);
    purchase.confirmOnOtherPhone?.(gateway(), 'other');
    await payOnPage(gateway());
    const { refusedCharges, ...others } = await waitForOutcome(purchase.confirmedText);
    // The refused charges are taken out and replaced by an empty list, so that the rest can be
    // compared with `paidOnce`. They are checked on their own below, because their number depends
    // on the kind of purchase.
    expect({ ...others, refusedCharges: [] }).toEqual(paidOnce);
    // The shop has only one payment for each order.
    expect(refusedCharges).toEqual(purchase.kind === 'order' ? [] : [amount]);
  });

  test('a buyer sees a higher price before paying', async () => {
    await buy();
    await openedPage();
    await closePaymentPage();
    // The price changes while the order already exists. With an amount of 15000 the new one is
    // 16000, and the text to look for is 16000 / 100 = 160. This press may show the new price but
    // must not charge anything; the next one pays it.
    purchase.raisePrice(gateway());
    await buy();
    expect(
      await screen.findAllByText(new RegExp(String((amount + 1000) / 100)), {}, { timeout: 5000 }),
    ).not.toEqual([]);
    expect(getBooks().charged).toEqual([]);
    clearPage();
    await buy();
    await payOnPage(gateway());
    await findText(purchase.paidText);
    expect(getBooks().charged).toEqual([amount + 1000]);
  });

  test('a buyer who closes the payment page can open it again', async () => {
    await buy();
    await openedPage();
    await closePaymentPage();
    // Closing the page leaves the order in place, unpaid. The next press has to pay for it, which
    // the unchanged count of 1 confirms at the end.
    expect(getBooks()).toEqual({ ...paidOnce, charged: [] });
    clearPage();
    await buy();
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer who returns to the payment page without a network sees an error, and can pay later', async () => {
    await buy();
    await openedPage();
    await closePaymentPage();
    application.setOnline(false);
    await buy();
    await waitFor(() => expect(getDialog().message).toMatch(/answer|connect/), { timeout: 5000 });
    // Nothing was paid before the network went, so the message may speak of the connection but
    // must not leave the buyer in doubt about a payment.
    expect(getDialog().message).not.toMatch(/whether your payment/);
    expect(navigationRef.getCurrentRoute()?.name).toBe(checkoutScreen);
    application.setOnline(true);
    clearPage();
    await buy();
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  if (purchase.paymentRequest)
    test('a buyer whose card is refused sees the reason, and pays for the same order with another card', async () => {
      const [, path] = purchase.paymentRequest!;
      const message = 'This card has expired. Please choose another.';
      // Refuses one matching POST and lets all other requests through. The real network is put
      // back before the refusal is returned, so the next attempt with another card already
      // succeeds.
      globalThis.fetch = async (address, init) => {
        if (init?.method !== 'POST' || !String(address).includes(path)) return network(address, init);
        globalThis.fetch = network;
        return Response.json({ message }, { status: 400 });
      };
      await buy();
      await waitFor(() => expect(getDialog().message).toBe(message));
      await buy();
      await payOnPage(gateway());
      expect(await waitForOutcome()).toEqual(paidOnce);
    });

  // The shop's checkout is always for the same cart, so nothing else can be ordered there.
  const newOrders = (['for a child', 'something else'] as const).slice(0, purchase.kind === 'order' ? 1 : 2);
  test.each(newOrders)(
    'a buyer who leaves the payment page and then orders %s pays for the new order',
    async newOrder => {
      await buy();
      await openedPage();
      await closePaymentPage();
      const formerOrders = purchase.describeOrders(gateway());
      clearPage();
      await purchase.orderAgain(gateway(), newOrder);
      await press(/new card|^Card|Credit or debit/, 'radio');
      await buy();
      const { address } = await openedPage();
      const paid = gateway().state.orders[address.split('/').at(-1)!]!;
      const currentOrders = purchase.describeOrders(gateway());
      // The page's payment leads to its order through `appointmentId`. If the app had reused the
      // order that the buyer left, its description would be among the former ones.
      expect(Object.values(formerOrders)).not.toContain(currentOrders[paid.appointmentId]);
      await payOnPage(gateway());
      await findText(purchase.paidText);
      // Compares with the amount of the opened payment and not with `amount`, since the new order
      // may have another price.
      expect(getBooks().charged).toEqual([paid.amount]);
    },
  );

  // Care at home is reserved before the checkout, so it can't be ordered twice.
  if (purchase.payLater && purchase.kind !== 'care')
    describe('a buyer whose order got no answer chooses another way to pay', () => {
      const { choice, button: laterButton } = purchase.payLater!;
      const [method, path] = purchase.orderRequest;
      const card = /new card|^Card|Credit or debit/;
      /** The server gets the order, but the app loses its answer and the network, so that it can't check the order. */
      const loseAnswerAndNetwork = () => {
        globalThis.fetch = async (address, init) => {
          // The request is completed before the answer is thrown away, so the order exists on the
          // server. The error is the one that `fetch` gives when a connection fails, and the app
          // can't tell whether the order arrived.
          const answer = await network(address, init);
          if (init?.method !== method || !String(address).includes(path)) return answer;
          globalThis.fetch = network;
          application.setOnline(false);
          throw new TypeError('Network request failed');
        };
      };
      // Waits until the server has the order, and leaves the app offline for three more seconds,
      // so that an early check of the order fails too. Only then can the buyer choose again, and
      // the app has to discover the existing order with the new press.
      const orderAgainWith = async (choiceLabel: string | RegExp, button: string) => {
        await waitFor(() => expect(getBooks().count).toBe(1));
        await advanceClock(3000);
        application.setOnline(true);
        await press(choiceLabel, 'radio');
        await waitFor(() => expect(screen.getByRole('button', { name: button })).toBeEnabled());
        await press(button);
        await advanceClock(5000);
      };

      test('an order that waits for a card payment is replaced by one that is paid later', async () => {
        loseAnswerAndNetwork();
        await buy();
        await orderAgainWith(choice, laterButton);
        await waitFor(() => expect(isPageShown()).toBe(false));
        expect(getBooks()).toMatchObject({ count: 1, charged: [] });
        expect(navigationRef.getCurrentRoute()?.name).not.toBe(checkoutScreen);
      });

      test('an order that is paid later opens without a card payment', async () => {
        await press(choice, 'radio');
        loseAnswerAndNetwork();
        await press(laterButton);
        await orderAgainWith(card, purchase.buyButton);
        expect(isPageShown()).toBe(false);
        expect(getBooks()).toMatchObject({ count: 1, charged: [] });
        expect(navigationRef.getCurrentRoute()?.name).not.toBe(checkoutScreen);
      });
    });

  test('a buyer who pays and closes the page at once sees the confirmation at once', async () => {
    await buy();
    await fillIn(gateway(), (await openedPage()).address);
    await closePaymentPage();
    // One second is all the app gets, and `getByText` below doesn't wait any longer. A
    // confirmation that came with a later repeated check would fail here.
    await advanceClock(1000);
    expect(screen.getByText(purchase.paidText)).toBeOnTheScreen();
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer who closes the payment page seconds before the charge is told that the order is paid', async () => {
    await buy();
    const { address } = await openedPage();
    await closePaymentPage();
    // Waits until the app has recorded that the buyer left without paying. If the money came
    // earlier, closing the page would already find the payment, and the later check wouldn't be
    // tested.
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'left' }]));
    await fillIn(gateway(), address);
    await advanceClock(30_000);
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer who is typing a card number for another order is told afterwards that the bank has refused the first one', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await act(() => resetToHome());
    // Opens the page directly, in place of a checkout for another order. Its promise isn't
    // awaited, because the page stays open until `closeHostedPage`. While it is open, the refusal
    // must not move the buyer away from it, so the route is still `home` after a minute.
    void showHostedPage({ _links: { payment: { href: address } } });
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'FAILED';
    await advanceClock(60_000);
    expect(navigationRef.getCurrentRoute()?.name).toBe('home');
    closeHostedPage();
    await findText(/didn’t go through|has been cancelled/);
    expect([getBooks().charged, allOpenPayments()]).toEqual([[], []]);
  });

  /** The buyer leaves the payment page, and the answer about the payment takes a few seconds. */
  const endPageSlowly = async (card?: string) => {
    const path = purchase.statusRequest?.[1] ?? 'payment-service/v1/orders/';
    await openedPage();
    gateway().simulatedFailures.push({ path, mode: 'late', status: 200, times: 1, ms: 3000 });
    await payOnPage(gateway(), card);
  };

  test('a buyer who goes home before the bank refuses the card is told about it', async () => {
    await buy();
    await endPageSlowly('4000000000000002');
    await act(() => resetToHome());
    await findText(/didn’t go through|has been cancelled/);
    expect([getBooks().charged, allOpenPayments()]).toEqual([[], []]);
  });

  test.each([
    ['immediately', false],
    ['after 40 seconds', true],
  ])(
    'a buyer whose bank agrees %s writes a message and closes the app: the next start shows the confirmation',
    async (_, isLate) => {
      await buy();
      const { address } = await openedPage();
      await endPageSlowly(isLate ? '4000000000000003' : undefined);
      await act(() => openRoute('ContactUs'));
      await advanceClock(40_000);
      // In the late case the bank agrees only now, when the buyer is already on the form. In the
      // other case the payment succeeded on the page, and only its answer was slow.
      if (isLate) await fillIn(gateway(), address);
      await advanceClock(60_000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('ContactUs');
      // A `Stay` button would belong to the question that the unsaved form asks when something
      // tries to leave it. Its absence shows that the app didn't try to open the result over the
      // message.
      expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
      await restartApp();
      expect(await waitForOutcome()).toEqual(paidOnce);
    },
  );

  test('a buyer who leaves before the payment page opens doesn’t see it, and is told that nothing is paid', async () => {
    const [method, path] = purchase.paymentRequest ?? purchase.orderRequest;
    const leaveCheckout = () => {
      globalThis.fetch = network;
      resetToHome();
      return delay(300);
    };
    let isOrdered = false;
    globalThis.fetch = async (address, init) => {
      const isMatch = init?.method === method && String(address).includes(path);
      // Leaves right before the payment is started. With a payment request, that is the moment of
      // this request. Without one, it is the first request after the order: the order itself finds
      // `isOrdered` false and sets it, and the next request finds it true. `leaveCheckout`
      // restores the network, so this happens once.
      if (purchase.paymentRequest ? isMatch : isOrdered) await leaveCheckout();
      isOrdered = isMatch;
      return network(address, init);
    };
    await buy();
    await waitFor(
      () => expect(getDialog().message).toMatch(/n’t paid yet|not paid yet|haven’t been charged/),
      {
        timeout: 5000,
      },
    );
    expect([isPageShown(), navigationRef.getCurrentRoute()?.name]).toEqual([false, 'home']);
    expect(getBooks()).toEqual({ ...paidOnce, charged: [] });
  });

  if (purchase.payLater)
    test.each([
      ['goes home', resetToHome, async () => {}],
      [
        'starts a message',
        () => openRoute('ContactUs'),
        async () => {
          await act(() => navigationRef.goBack());
          await press('Leave');
        },
      ],
    ])(
      'a buyer who pays later and %s while the order is being placed sees the confirmation',
      async (_, leave, returnHome) => {
        const [method, path] = purchase.orderRequest;
        globalThis.fetch = async (address, init) => {
          if (init?.method === method && String(address).includes(path)) {
            globalThis.fetch = network;
            // The buyer leaves before the order is sent, and the request continues 300 ms later.
            // The answer therefore meets an app whose checkout is no longer in front.
            leave();
            await delay(300);
          }
          return network(address, init);
        };
        await press(purchase.payLater!.choice, 'radio');
        await press(purchase.payLater!.button);
        // The adapter names the screens that can show the result, so the test needn't know which
        // one this purchase opens.
        const { resultScreens } = await purchases[purchase.kind]!.loadAdapter();
        await advanceClock(5000);
        expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
        await returnHome();
        await waitFor(() => expect(resultScreens).toContain(navigationRef.getCurrentRoute()?.name), {
          timeout: 5000,
        });
        expect(getBooks()).toEqual({ ...paidOnce, charged: [] });
      },
    );

  // Buyers of care at home can't choose another time meanwhile.
  if (purchase.kind !== 'care')
    test('a buyer who writes a message over a new checkout learns of the successful payment before buying again', async () => {
      await buy();
      const { address } = await openedPage();
      await payOnPage(gateway(), '4000000000000003');
      await advanceClock(35_000);
      await act(() => resetToHome());
      await purchase.orderAgain(gateway(), 'something else');
      await act(() => openRoute('ContactUs'));
      await fillIn(gateway(), address);
      await advanceClock(120_000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('ContactUs');
      expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
      await act(() => navigationRef.goBack());
      await press('Leave');
      // The new checkout is back on top after the form has closed. The press must lead to the
      // result of the earlier payment and not to a payment page, since the buyer doesn't know yet
      // that the first one succeeded.
      await buy();
      await findText(purchase.paidText);
      expect(isPageShown()).toBe(false);
    });

  test('a buyer who is writing a message is told about a refused payment after closing the form', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await act(() => resetToHome());
    await act(() => openRoute('ContactUs'));
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'FAILED';
    await advanceClock(120_000);
    expect(navigationRef.getCurrentRoute()?.name).toBe('ContactUs');
    expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
    await act(() => navigationRef.goBack());
    await press('Leave');
    await findText(/didn’t go through|has been cancelled/);
  });

  // The shop starts the payment with the order, and places a new order for another card or after a cancellation.
  if (purchase.kind !== 'order') {
    test('a payment page that another phone has opened for a saved card is never used for a new card', async () => {
      await buy();
      const { address } = await openedPage();
      await closePaymentPage();
      const { orders, savedCards } = gateway().state;
      const order = Object.values(orders).find(({ reference }) => address.includes(reference))!;
      // Turns the payment into one that was begun for a saved card, and the app forgets its own
      // record of it. It then has to see from the service's answer that this page doesn't fit a
      // new card, and must get another address.
      order.card = savedCards[order.userId]![0];
      forgetPayments();
      clearPage();
      await buy();
      expect((await openedPage()).address).not.toBe(address);
    });

    test('a buyer can’t pay for an order that was cancelled on another phone', async () => {
      await buy();
      await openedPage();
      await closePaymentPage();
      purchase.cancel(gateway());
      clearPage();
      await buy();
      // If the old page still takes money, the app requests a refund.
      await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'dropped' }]));
      // `openedPage` waits with a `toBeDefined` check of its own. Its failure is the expected
      // result here, because it proves that no page has opened.
      await expect(openedPage()).rejects.toThrow(/toBeDefined/);
    });

    test('money that the bank takes after a cancellation on another phone is refunded', async () => {
      await buy();
      const { address } = await openedPage();
      // In this state the bank is waiting for the buyer's consent, so the payment can still
      // succeed after the page is closed. The order is then cancelled and the money taken, in this
      // order, which leaves a charge without an order.
      gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
      await closePaymentPage();
      purchase.cancel(gateway());
      await buy();
      await advanceClock(3000);
      await fillIn(gateway(), address);
      await advanceClock(60_000);
      await waitFor(() => expect(getDialog().message).toMatch(/on its way back/));
      expect(getDialog().title).toBeTruthy();
      expect(getBooks()).toMatchObject({ charged: [amount], refunded: [amount] });
    });

    test('if another phone pays while the payment page is open, the page closes, and the confirmation opens', async () => {
      await buy();
      const { address } = await openedPage();
      const { orders } = gateway().state;
      const ownOrder = orders[address.split('/').at(-1)!]!;
      orders.other = { ...ownOrder, reference: 'other' };
      await fillIn(gateway(), new URL('other', address).href);
      purchase.confirmOnOtherPhone?.(gateway(), 'other');
      // The app isn't told of any visit, so it has to notice the other payment by asking while its
      // page is open.
      await advanceClock(15_000);
      expect(await waitForOutcome(purchase.confirmedText)).toEqual(paidOnce);
    });
  }

  test('a payment with a second card is completed while the first card turns out to be refused', async () => {
    await buy();
    // The first card is refused, but the app can't get the answer. It therefore still holds the
    // first payment when the second one begins, and must not let the late refusal end the second.
    loseResponses(...(purchase.statusRequest ?? (['GET', 'orders/'] as const)), Infinity);
    await payOnPage(gateway(), '4000000000000002');
    await advanceClock(35_000);
    globalThis.fetch = network;
    await purchase.payOnOtherPhone(gateway());
    const { address } = await openedPage();
    // Behind the page, the app still asks for the result of the first payment.
    await advanceClock(20_000);
    await fillIn(gateway(), address);
    await restartApp();
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('if the first payment page takes the money while a second one is open, nothing else is charged', async () => {
    await buy();
    const { address } = await openedPage();
    const [first] = allOpenPayments() as [Payment];
    const adapter = await purchases[purchase.kind]!.loadAdapter();
    // A second payment for the same order, saved under the same id but with another reference.
    // When the first one turns out to be paid, the second must disappear from the list as well, or
    // the buyer could be charged again.
    const second = { ...first, paymentOrder: { ...first.paymentOrder, reference: 'second' } };
    savePayment(adapter.idOf(first.order as never), second);
    await fillIn(gateway(), address);
    expect(await act(() => resolvePayment(adapter, first as never))).toMatchObject({ end: 'paid' });
    expect([getBooks(), allOpenPayments()]).toEqual([paidOnce, []]);
  });

  test('a payment without an answer is refunded once if its order was cancelled on another phone', async () => {
    await buy();
    await fillIn(gateway(), (await openedPage()).address);
    await closeApp();
    const [{ order: paidOrder }] = allOpenPayments() as [Payment];
    // Calls the adapter directly while the app is closed, as another phone would cancel and
    // refund. The saved payment still looks open at the next start, and the app must find the
    // refund without asking for a second one, which would show as two amounts in `refunded`.
    await (await purchases[purchase.kind]!.loadAdapter()).refund(paidOrder as never);
    await restartApp();
    await findText(purchase.refundedText);
    expect(getBooks()).toEqual({ ...paidOnce, count: 0, refunded: [amount] });
    expect(allOpenPayments()).toEqual([]);
  });

  test('a buyer who closes the page while the bank asks for consent returns to the same page', async () => {
    await buy();
    const { address } = await openedPage();
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
    await closePaymentPage();
    await waitFor(() => expect(getDialog().message).toMatch(/still waiting for you to confirm/));
    clearPage();
    await buy();
    // The bank can still charge the first page, so a new address would allow two charges for one
    // order.
    expect((await openedPage()).address).toBe(address);
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer who closes the page and gives the bank’s consent later needn’t return to it', async () => {
    await buy();
    const { address } = await openedPage();
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
    await closePaymentPage();
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'awaitingConsent' }]));
    await fillIn(gateway(), address);
    await advanceClock(60_000);
    await waitFor(() => expect(allOpenPayments()).toEqual([]));
    expect(getBooks()).toEqual(paidOnce);
  });

  if (purchase.payLater)
    test('a buyer who prefers to pay later first has to complete the card payment that can still be charged', async () => {
      await buy();
      const { address } = await openedPage();
      gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
      await closePaymentPage();
      clearPage();
      await press(purchase.payLater!.choice, 'radio');
      // Closing the page has already shown a dialog with the same message. It is closed here, so
      // that the message found below must come from the press.
      store.dispatch(closeDialog());
      await press(purchase.payLater!.button);
      expect((await openedPage()).address).toBe(address);
      expect(getDialog().message).toMatch(/still waiting for you to confirm/);
      await payOnPage(gateway());
      expect(await waitForOutcome()).toEqual(paidOnce);
    });

  const { detailsPage } = purchase;
  if (detailsPage)
    test('while the bank checks a payment, the order’s page says so, and offers no other payment', async () => {
      await buy();
      await payOnPage(gateway(), '4000000000000003');
      await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]), {
        timeout: 60_000,
      });
      const { idOf } = await purchases[purchase.kind]!.loadAdapter();
      const id = idOf(allOpenPayments()[0]!.order as never);
      await screen.unmount();
      clearPage();
      await renderScreens([...purchase.screens, ...(detailsPage.screens ?? [])]);
      await act(() => openRoute(detailsPage.name, detailsPage.params(id)));
      await findText(/^We’re checking your payment/);
      expect(screen.queryByText(/^Pay now$|^You can pay/)).toBeNull();

      purchase.cancel(gateway());
      // Goes to another screen in between, so that the order's page is opened again after the
      // cancellation.
      await act(() => openRoute(purchase.screens[0]!.name as RouteName));
      await act(() => openRoute(detailsPage.name, detailsPage.params(id)));
      await findText(/If your bank takes the money, we’ll ask for it back/);
    });

  const hidePayments = () => {
    const [, path] = purchase.statusRequest ?? ['GET', 'payment-service/v1/orders/'];
    // Lets the service answer that it doesn't know the payment. With 99 repetitions this lasts for
    // the whole test, unless the list of failures is emptied.
    gateway().simulatedFailures.push({ path, mode: 'fail', status: 404, times: 99, ms: 0 });
  };

  test('if the service doesn’t know a payment whose page was open, the buyer is told, and nothing is cancelled or charged', async () => {
    await buy();
    await openedPage();
    hidePayments();
    await restartApp();
    await waitFor(() => expect(getDialog().message).toMatch(/find this payment/));
    // The order stays and nothing is charged, but the payment is no longer open. The app gives up
    // on it because no success was reported before the closing.
    expect([getBooks(), allOpenPayments()]).toEqual([{ ...paidOnce, charged: [] }, []]);
  });

  test('if the service doesn’t know a payment yet whose success was reported, the buyer can’t pay again', async () => {
    await buy();
    const { address } = await openedPage();
    hidePayments();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
    expect(screen.queryByRole('button', { name: /Pay now/ })).toBeNull();
    // From here on the service knows the payment again. Until now its 404 answers must not have
    // ended the payment, because the page had reported a success.
    gateway().simulatedFailures.length = 0;
    await fillIn(gateway(), address);
    await advanceClock(60_000);
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a refused card isn’t charged', async () => {
    await buy();
    await payOnPage(gateway(), '4000000000000002');
    await findText(/didn’t go through/);
    expect([getBooks().charged, allOpenPayments()]).toEqual([[], []]);
  });

  test('while the bank checks a payment, the buyer can’t start another one', async () => {
    await buy();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(screen.queryByRole('button', { name: purchase.buyButton })).toBeNull());
    expect(screen.queryByRole('button', { name: /Pay now/ })).toBeNull();
    expect(getBooks().charged).toEqual([]);
  });

  test('an order whose bank agrees later is confirmed without the buyer', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
    await fillIn(gateway(), address);
    await advanceClock(60_000);
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a buyer whose bank refuses the payment later is told at the next start', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'FAILED';
    await restartApp();
    // By then an order that isn't valid without its payment is cancelled.
    await findText(/didn’t go through|has been cancelled/);
    expect([getBooks().charged, allOpenPayments()]).toEqual([[], []]);
  });

  test('if the session ends on the payment page, only the buyer learns of the payment, and not the next patient', async () => {
    await buy();
    const { address, onVisit } = await openedPage();
    const next = await fillIn(gateway(), address);
    await logoutProcess();
    // Close all screens of the former patient below the sign-in.
    await act(() => resetToHome());
    await signIn(MARIAM);
    // The former buyer's page reports its success while the next patient is signed in. The
    // callback still belongs to the ended session, so it must neither navigate nor show anything
    // to this patient.
    await act(() => onVisit(next));
    await advanceClock(60_000);
    expect([navigationRef.getCurrentRoute()?.name, allOpenPayments()]).toEqual(['home', []]);
    expect(screen.queryByText(/Save this card/)).toBeNull();

    await logoutProcess();
    await signIn(KHALID);
    // The list was empty for the other patient, yet the payment is found again after this sign-in.
    // So open payments must stay with the patient who made them, and a logout must not delete
    // them.
    await act(() => resumeOpenPayments());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('money that the bank takes after a cancellation is refunded once, at the next start', async () => {
    await buy();
    const { address } = await openedPage();
    await closePaymentPage();
    purchase.cancel(gateway());
    await fillIn(gateway(), address);
    await restartApp();
    await findText(purchase.refundedText);
    expect(getBooks()).toEqual({ ...paidOnce, count: 0, refunded: [amount] });
    expect(allOpenPayments()).toEqual([]);
  });

  test('a buyer whose network is lost right after the order pays with the next press', async () => {
    const [method, path] = purchase.orderRequest;
    globalThis.fetch = async (address, init) => {
      const answer = await network(address, init);
      // Here the app does get the answer to its order, and the connection breaks right afterwards.
      // It knows the order but can't go on to the payment, so the next press must use that order
      // again.
      if (init?.method === method && String(address).includes(path)) application.setOnline(false);
      return answer;
    };
    await buy();
    await waitFor(() => expect(getBooks().count).toBe(1));
    await advanceClock(3000);
    globalThis.fetch = network;
    application.setOnline(true);
    expect(getDialog().message ?? '').not.toMatch(/Please don’t pay/);
    // The checkout may offer the repetition more than once, so the loop presses until none is
    // left. If there is none, it does nothing.
    while (screen.queryByText('Try again')) await press('Try again');
    await buy();
    await payOnPage(gateway());
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  test('a successful payment is confirmed even if the app is closed before the service knows of it', async () => {
    await buy();
    const { address, onVisit } = await openedPage();
    const next = await fillIn(gateway(), address);
    const order = gateway().state.orders[address.split('/').at(-1)!]!;
    // Sets the payment back to a state without success, although the books already contain the
    // charge. The page reports success all the same, so the app and the service disagree until
    // `CAPTURED` is set below. The app must believe neither that the payment failed nor that it
    // may be dropped.
    order.state = 'STARTED';
    await act(() => onVisit(next));
    await advanceClock(1000);
    await restartApp();
    await advanceClock(35_000);
    order.state = 'CAPTURED';
    await advanceClock(60_000);
    expect(await waitForOutcome()).toEqual(paidOnce);
  });

  if (purchase.confirmationRequest)
    test('a paid order stays paid on its page, even if no service answers any more', async () => {
      await buy();
      await openedPage();
      loseResponses(...purchase.confirmationRequest!, Infinity);
      await payOnPage(gateway());
      await findText(purchase.paidText);
      loseResponses(...(purchase.statusRequest ?? (['GET', 'orders/'] as const)), Infinity);
      // Two minutes of failed requests must not take back the paid text, which is looked for again
      // afterwards.
      await advanceClock(120_000);
      await findText(purchase.paidText);
      globalThis.fetch = network;
      expect(await waitForOutcome()).toEqual(paidOnce);
    });

  if (purchase.confirmationRequest)
    test('a payment is confirmed even if the user switches to another patient meanwhile', async () => {
      const [method, path] = purchase.confirmationRequest!;
      await buy();
      await openedPage();
      let isOtherPatientActive = false;
      globalThis.fetch = async (address, init) => {
        const isConfirmed = (init?.method ?? 'GET') === method && String(address).includes(path);
        // Waits for the first confirmation after the charge, as the same path can be requested
        // before. The flag makes the switch happen once. The confirmation fails at the same
        // moment, so the app has to repeat it for the patient who paid while another one is
        // selected.
        if (!isOtherPatientActive && isConfirmed && getBooks().charged?.length) {
          isOtherPatientActive = true;
          const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
          const otherPatient = userProfileList.find(({ resource }) => resource.id !== userId)!.resource;
          changeLoggedInUser(userId, { selectedUser: toSelectedUser(otherPatient) });
          throw new TypeError('Network request failed');
        }
        return network(address, init);
      };
      await payOnPage(gateway());
      await advanceClock(60_000);
      expect(isOtherPatientActive).toBe(true);
      await waitFor(() => expect(allOpenPayments()).toEqual([]));
      expect(getBooks()).toEqual(paidOnce);
    });

  if (takeover)
    test('a buyer who has closed the app on the payment page is told only once that the offer is gone', async () => {
      await buy();
      await openedPage();
      takeover.giveToOther(gateway());
      await restartApp();
      await advanceClock(60_000);
      // The second start would repeat the message if the first had left the payment in the list.
      // Staying on the home page shows that it was dealt with.
      await restartApp();
      await advanceClock(5000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('home');
      expect(getBooks().charged).toEqual([]);
    });

  if (purchase.confirmationRequest)
    test('a paid order whose confirmation was interrupted is confirmed at the next start', async () => {
      await buy();
      await openedPage();
      loseResponses(...purchase.confirmationRequest!, Infinity, 503);
      await payOnPage(gateway());
      await findText(purchase.paidText);
      // Closes the app before the network is restored. In the other order, the running app could
      // finish the confirmation itself, and the next start would have nothing to do.
      await closeApp();
      globalThis.fetch = network;
      await restartApp();
      await advanceClock(30_000);
      await waitFor(() => expect(allOpenPayments()).toEqual([]));
      expect(getBooks()).toEqual(paidOnce);
    });

  if (takeover)
    test('a buyer whose refund request got no answer gets the money back once', async () => {
      await buy();
      await openedPage();
      takeover.giveToOther(gateway());
      await payOnPage(gateway());
      await findText(takeover.lostText);
      globalThis.fetch = async (address, init) => {
        const answer = await network(address, init);
        // The refund is carried out, but its answer is replaced by an error. GET requests under
        // the same path keep their answers, so the app can look up what became of it. A blind
        // second request could show as two amounts in `refunded`.
        const isLost = String(address).includes(takeover.refundPath) && (init?.method ?? 'GET') !== 'GET';
        return isLost ? Response.json({}, { status: 502 }) : answer;
      };
      await press(takeover.refundButton);
      await findText(purchase.refundedText);
      expect(getBooks()).toMatchObject({ charged: [amount], refunded: [amount] });
      expect(allOpenPayments()).toEqual([]);
    });
});
