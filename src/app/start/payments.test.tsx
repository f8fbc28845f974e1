import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { purchaseCases } from '../../../testing/bought/all';
import { advanceClock } from '../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../testing/paymentPage';
import { press } from '../../../testing/userActions';
import { renderScreens } from '../../../testing/renderScreens';
import { changeLoggedInUser } from '@/base/store/changeUser';
import * as stack from '@/base/navigation/createStack';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { RouteName } from '@/base/navigation/routes';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { delay } from '@/base/helpers/promises';
import { endWith } from '@/base/helpers/sessionBound';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { closeDialog } from '@/base/store/slices/commonUI';
import { allOpenPayments, savePayment } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { closeHostedPage, isPageShown, showHostedPage } from '@/platform/payments/hostedPage';
import { resolvePayment } from '@/features/payment/shared/resolvePayment';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { logoutProcess } from '@/server/session/logout';
import { toSelectedUser } from '@/server/session/userRecord';
import { purchases } from './purchases';

jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

let application: Awaited<ReturnType<typeof startApplication>>;
const [KHALID, MARIAM] = ['501000007', '501000000'];
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 60_000 });
const close = () => press('Close the payment page');
const dialog = () => store.getState().app.CommonUIReducer.dialogData;

/** Isn't finished. */
const Letter = () => <LeaveConfirmation isUnsaved />;
const letter: ScreenEntry = { name: 'ContactUs', component: Letter };

let network: typeof fetch;

beforeAll(async () => {
  application = await startApplication();
  network = globalThis.fetch;
});
beforeEach(async () => {
  clearPage();
  globalThis.fetch = network;
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  store.dispatch(closeDialog());
});

test('the rules on money are tried for each kind of thing that can be bought', () => {
  const kinds = Object.keys(purchases).sort();
  expect(purchaseCases.map(({ kind }) => kind).sort()).toEqual(kinds);
  const tried = readdirSync(join(__dirname, 'money')).map(file => basename(file, '.test.ts'));
  expect(tried.sort()).toEqual(kinds);
});

describe.each(purchaseCases)('money for a $kind', bought => {
  const { amount, takeover } = bought;
  const gateway = () => application.gateway;
  const books = () => {
    const { charges, refused, refunds } = gateway().state.books;
    const sum = (entries: typeof charges) => entries.map(entry => entry.amount);
    const [charged, twice, refunded] = [charges, refused, refunds].map(sum);
    return { count: bought.countOrders(gateway()), charged, twice, refunded };
  };
  const once = { count: 1, charged: [amount], twice: [], refunded: [] };
  const buy = () => press(bought.buyButton);
  /** What the books say once one reads that it is paid, and nothing is left to find out. */
  const outcome = async (told = bought.paidText) => {
    await says(told);
    await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
    return books();
  };
  /** The application ends, and with it whatever it was about to ask. */
  const end = async () => {
    application.setOnline(false);
    await screen.unmount();
    endWith(() => {});
    await advanceClock(1000);
    application.setOnline(true);
  };
  const restart = async () => {
    await end();
    clearPage();
    await renderScreens(bought.screens);
    await act(() => resumeOpenPayments());
  };

  let checkout: string | undefined;

  beforeEach(async () => {
    await renderScreens([...bought.screens, letter]);
    await signIn(KHALID);
    forgetPayments();
    await bought.openCheckout(gateway());
    checkout = navigationRef.getCurrentRoute()?.name;
  });

  test('two quick presses buy one', async () => {
    const button = await screen.findByRole('button', { name: bought.buyButton });
    gateway().simulatedFailures.push({ path: bought.orderRequest[1], mode: 'late', status: 200, times: 2, ms: 800 });
    await fireEvent.press(button);
    await fireEvent.press(button);
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  test('the page that says how it has ended is loaded before: the network may be gone by then', async () => {
    const prepare = jest.spyOn(stack, 'preloadScreen');
    await buy();
    await openedPage();
    const ready = prepare.mock.calls.map(([name]) => name);
    prepare.mockRestore();
    await payOnPage(gateway());
    await says(bought.paidText);
    expect(ready).toContain(navigationRef.getCurrentRoute()?.name);
  });

  const requests = (['orderRequest', 'paymentRequest'] as const).filter(request => bought[request]);
  test.each(requests)('the answer to the %s is lost', async request => {
    const [method, path] = bought[request]!;
    loseResponses(method, path);
    await buy();
    await waitFor(() => expect(books().count).toBe(1));
    if (request === 'paymentRequest') await press('Try again');
    await waitFor(() => expect(screen.getByRole('button', { name: bought.buyButton })).toBeEnabled());
    await buy();
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  test('the application is closed on the payment page, after the payment', async () => {
    await buy();
    await fillIn(gateway(), (await openedPage()).address);
    await restart();
    expect(await outcome()).toEqual(once);
  });

  test('the application is closed on the payment page, before the payment: the next start says so', async () => {
    await buy();
    await openedPage();
    await restart();
    await says(/(not|isn’t) paid yet|Please pay to confirm|didn’t go through/);
    expect(books().charged).toEqual([]);
  });

  if (bought.confirmationRequest)
    test('it is paid, and the answer to its confirmation is lost: it is confirmed once more', async () => {
      await buy();
      await openedPage();
      loseResponses(...bought.confirmationRequest!, 2);
      await payOnPage(gateway());
      expect(await outcome()).toEqual(once);
    });

  test('nobody can see for a while whether it is paid', async () => {
    await buy();
    loseResponses(...(bought.statusRequest ?? (['GET', 'orders/'] as const)), Infinity);
    await payOnPage(gateway());
    await advanceClock(35_000);
    // The page that has opened asks on, and offers no other payment.
    for (const name of [bought.buyButton, 'Pay now']) expect(screen.queryByRole('button', { name })).toBeNull();
    globalThis.fetch = network;
    expect(await outcome()).toEqual(once);
  });

  test('no service answers, and none refuses: nobody waits on the checkout for longer than half a minute', async () => {
    await buy();
    await openedPage();
    for (const one of [bought.statusRequest ?? ['GET', 'orders/'], bought.confirmationRequest ?? []])
      if (one[1]) gateway().simulatedFailures.push({ path: one[1], mode: 'hang', status: 0, times: 99, ms: 0 });
    await payOnPage(gateway());
    await advanceClock(30_500);
    expect(navigationRef.getCurrentRoute()?.name).not.toBe(checkout);
  });

  test('while it is ordered nothing is said of another payment', async () => {
    const other = { order: { reference: 'other' }, method: '', since: 0, begunAt: Date.now() };
    savePayment('other', { ...other, kind: bought.kind, thing: {}, state: 'opened' });
    gateway().simulatedFailures.push({ path: bought.orderRequest[1], mode: 'late', status: 200, times: 1, ms: 2000 });
    await buy();
    expect(await screen.findByText(/^Please keep the app open/)).toBeOnTheScreen();
    expect(screen.queryByText(/checking your payment/)).toBeNull();
  });

  test('it is paid, the network is lost, and the page is closed: nothing else is paid until one knows', async () => {
    await buy();
    await fillIn(gateway(), (await openedPage()).address);
    application.setOnline(false);
    await close();
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'opened' }]));
    await advanceClock(3000);
    expect(screen.queryByRole('button', { name: bought.buyButton })).toBeNull();
    application.setOnline(true);
    await advanceClock(40_000);
    expect(await outcome()).toEqual(once);
  });

  // Most things can be had by everybody.
  if (takeover)
    test('it is gone when it is paid: the money goes back, also if that is refused at first', async () => {
      await buy();
      await openedPage();
      takeover.giveToOther(gateway());
      await payOnPage(gateway());
      await says(takeover.lostText);
      gateway().simulatedFailures.push({ path: takeover.refundPath, mode: 'fail', status: 500, times: 1, ms: 0 });
      await press(takeover.refundButton);
      await says(/We haven’t been able to request your refund yet/);
      await press('Ask for my refund again');
      await says(bought.refundedText);
      expect(books()).toMatchObject({ charged: [amount], refunded: [amount] });
      expect(allOpenPayments()).toEqual([]);
    });

  if (takeover)
    test('it is gone when the bank agrees at last: one reads that once, and goes on with something else', async () => {
      await buy();
      const { address } = await openedPage();
      takeover.giveToOther(gateway());
      await payOnPage(gateway(), '4000000000000003');
      await advanceClock(35_000);
      await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
      await fillIn(gateway(), address);
      await advanceClock(60_000);
      await says(takeover.lostText);
      await act(() => resetToHome());
      await advanceClock(300_000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('home');
    });

  test('it is paid on another phone at the same time', async () => {
    await buy();
    const { address } = await openedPage();
    // The other phone knows nothing of what this one has begun.
    forgetPayments();
    await screen.unmount();
    clearPage();
    await renderScreens(bought.screens);
    await bought.payOnOtherPhone(gateway());
    await openedPage();
    await fillIn(gateway(), address);
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  test('two phones have opened a payment at the same moment: one pays, and both say so', async () => {
    await buy();
    const { address } = await openedPage();
    const { orders } = gateway().state;
    const own = orders[address.split('/').at(-1)!]!;
    orders.other = { ...own, reference: 'other' };
    await fillIn(gateway(), new URL('other', address).href);
    bought.confirmOnOtherPhone?.(gateway(), 'other');
    await payOnPage(gateway());
    const { twice, ...others } = await outcome(bought.confirmedText);
    expect({ ...others, twice: [] }).toEqual(once);
    // The shop has one payment for each order from the beginning.
    expect(twice).toEqual(bought.kind === 'order' ? [] : [amount]);
  });

  test('it has become dearer: the new price is shown before it is paid', async () => {
    await buy();
    await openedPage();
    await close();
    bought.raisePrice(gateway());
    await buy();
    expect(
      await screen.findAllByText(new RegExp(String((amount + 1000) / 100)), {}, { timeout: 5000 }),
    ).not.toEqual([]);
    expect(books().charged).toEqual([]);
    clearPage();
    await buy();
    await payOnPage(gateway());
    await says(bought.paidText);
    expect(books().charged).toEqual([amount + 1000]);
  });

  test('the page is left, and opened again', async () => {
    await buy();
    await openedPage();
    await close();
    expect(books()).toEqual({ ...once, charged: [] });
    clearPage();
    await buy();
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  test('the page is left, and nobody answers when one comes back to it: one hears that, and goes on afterwards', async () => {
    await buy();
    await openedPage();
    await close();
    application.setOnline(false);
    await buy();
    await waitFor(() => expect(dialog().message).toMatch(/answer|connect/), { timeout: 5000 });
    expect(dialog().message).not.toMatch(/whether your payment/);
    expect(navigationRef.getCurrentRoute()?.name).toBe(checkout);
    application.setOnline(true);
    clearPage();
    await buy();
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  if (bought.paymentRequest)
    test('the service refuses a card: it says why, and another one pays for the same', async () => {
      const [, path] = bought.paymentRequest!;
      const message = 'This card has expired. Please choose another.';
      globalThis.fetch = async (address, init) => {
        if (init?.method !== 'POST' || !String(address).includes(path)) return network(address, init);
        globalThis.fetch = network;
        return Response.json({ message }, { status: 400 });
      };
      await buy();
      await waitFor(() => expect(dialog().message).toBe(message));
      await buy();
      await payOnPage(gateway());
      expect(await outcome()).toEqual(once);
    });

  // The shop's checkout is about one cart, whatever is in it.
  const wishes = (['for a child', 'something else'] as const).slice(0, bought.kind === 'order' ? 1 : 2);
  test.each(wishes)(
    'the page is left, and the checkout opened by its name %s: that is booked and paid',
    async wish => {
      await buy();
      await openedPage();
      await close();
      const before = bought.describeOrders(gateway());
      clearPage();
      await bought.orderAgain(gateway(), wish);
      await press(/new card|^Card|Credit or debit/, 'radio');
      await buy();
      const { address } = await openedPage();
      const paid = gateway().state.orders[address.split('/').at(-1)!]!;
      const now = bought.describeOrders(gateway());
      expect(Object.values(before)).not.toContain(now[paid.appointmentId]);
      await payOnPage(gateway());
      await says(bought.paidText);
      expect(books().charged).toEqual([paid.amount]);
    },
  );

  // Visits at home are held before, so there is nothing to order twice.
  if (bought.payLater && bought.kind !== 'care')
    describe('its order has arrived, but no answer comes, and its buyer changes their mind', () => {
      const { choice, button: book } = bought.payLater!;
      const [method, path] = bought.orderRequest;
      const card = /new card|^Card|Credit or debit/;
      /** The network goes with the answer, so that nobody can look either. */
      const loseAll = () => {
        globalThis.fetch = async (address, init) => {
          const answer = await network(address, init);
          if (init?.method !== method || !String(address).includes(path)) return answer;
          globalThis.fetch = network;
          application.setOnline(false);
          throw new TypeError('Network request failed');
        };
      };
      const goOn = async (chosen: string | RegExp, button: string) => {
        await waitFor(() => expect(books().count).toBe(1));
        await advanceClock(3000);
        application.setOnline(true);
        await press(chosen, 'radio');
        await waitFor(() => expect(screen.getByRole('button', { name: button })).toBeEnabled());
        await press(button);
        await advanceClock(5000);
      };

      test('what still waits for a card is ordered anew', async () => {
        loseAll();
        await buy();
        await goOn(choice, book);
        await waitFor(() => expect(isPageShown()).toBe(false));
        expect(books()).toMatchObject({ count: 1, charged: [] });
        expect(navigationRef.getCurrentRoute()?.name).not.toBe(checkout);
      });

      test('what is paid later opens as it stands', async () => {
        await press(choice, 'radio');
        loseAll();
        await press(book);
        await goOn(card, bought.buyButton);
        expect(isPageShown()).toBe(false);
        expect(books()).toMatchObject({ count: 1, charged: [] });
        expect(navigationRef.getCurrentRoute()?.name).not.toBe(checkout);
      });
    });

  test('the page is closed seconds before the card is charged: its buyer, who believes that nothing is paid, is told', async () => {
    await buy();
    const { address } = await openedPage();
    await close();
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'left' }]));
    await fillIn(gateway(), address);
    await advanceClock(30_000);
    expect(await outcome()).toEqual(once);
  });

  test('the bank refuses it while its buyer types a card number for something else: they read that afterwards', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await act(() => resetToHome());
    void showHostedPage({ _links: { payment: { href: address } } });
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'FAILED';
    await advanceClock(60_000);
    expect(navigationRef.getCurrentRoute()?.name).toBe('home');
    closeHostedPage();
    await says(/didn’t go through|has been cancelled/);
    expect([books().charged, allOpenPayments()]).toEqual([[], []]);
  });

  /** The buyer leaves the payment page, and the answer about the payment takes a few seconds. */
  const endPageSlowly = async (card?: string) => {
    const path = bought.statusRequest?.[1] ?? 'payment-service/v1/orders/';
    await openedPage();
    gateway().simulatedFailures.push({ path, mode: 'late', status: 200, times: 1, ms: 3000 });
    await payOnPage(gateway(), card);
  };

  test('a buyer goes home before the bank refuses the card: they read that it did', async () => {
    await buy();
    await endPageSlowly('4000000000000002');
    await act(() => resetToHome());
    await says(/didn’t go through|has been cancelled/);
    expect([books().charged, allOpenPayments()]).toEqual([[], []]);
  });

  test.each([
    ['at once', false],
    ['after 40 seconds', true],
  ])(
    'a buyer writes a letter while the bank agrees %s, and closes the application: the next start says that it is paid',
    async (_, isLate) => {
      await buy();
      const { address } = await openedPage();
      await endPageSlowly(isLate ? '4000000000000003' : undefined);
      await act(() => openRoute('ContactUs'));
      await advanceClock(40_000);
      if (isLate) await fillIn(gateway(), address);
      await advanceClock(60_000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('ContactUs');
      expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
      await restart();
      expect(await outcome()).toEqual(once);
    },
  );

  test('its buyer has gone elsewhere before the payment page opens: none does, and they read that nothing is paid', async () => {
    const [method, path] = bought.paymentRequest ?? bought.orderRequest;
    const leave = () => {
      globalThis.fetch = network;
      resetToHome();
      return delay(300);
    };
    let isOrdered = false;
    globalThis.fetch = async (address, init) => {
      const isIt = init?.method === method && String(address).includes(path);
      if (bought.paymentRequest ? isIt : isOrdered) await leave();
      isOrdered = isIt;
      return network(address, init);
    };
    await buy();
    await waitFor(() => expect(dialog().message).toMatch(/n’t paid yet|not paid yet|haven’t been charged/), {
      timeout: 5000,
    });
    expect([isPageShown(), navigationRef.getCurrentRoute()?.name]).toEqual([false, 'home']);
    expect(books()).toEqual({ ...once, charged: [] });
  });

  if (bought.payLater)
    test.each([
      ['goes home', resetToHome, async () => {}],
      [
        'begins a letter',
        () => openRoute('ContactUs'),
        async () => {
          await act(() => navigationRef.goBack());
          await press('Leave');
        },
      ],
    ])(
      'it is to be paid there, and its buyer %s while it is ordered: it stands, and says so',
      async (_, leave, end) => {
        const [method, path] = bought.orderRequest;
        globalThis.fetch = async (address, init) => {
          if (init?.method === method && String(address).includes(path)) {
            globalThis.fetch = network;
            leave();
            await delay(300);
          }
          return network(address, init);
        };
        await press(bought.payLater!.choice, 'radio');
        await press(bought.payLater!.button);
        const { resultScreens } = await purchases[bought.kind]!.loadAdapter();
        await advanceClock(5000);
        expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
        await end();
        await waitFor(() => expect(resultScreens).toContain(navigationRef.getCurrentRoute()?.name), {
          timeout: 5000,
        });
        expect(books()).toEqual({ ...once, charged: [] });
      },
    );

  // Care at home lets nobody choose another time meanwhile.
  if (bought.kind !== 'care')
    test('its buyer writes over the same checkout when the bank agrees: they read it before they buy again', async () => {
      await buy();
      const { address } = await openedPage();
      await payOnPage(gateway(), '4000000000000003');
      await advanceClock(35_000);
      await act(() => resetToHome());
      await bought.orderAgain(gateway(), 'something else');
      await act(() => openRoute('ContactUs'));
      await fillIn(gateway(), address);
      await advanceClock(120_000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('ContactUs');
      expect(screen.queryByRole('button', { name: 'Stay' })).toBeNull();
      await act(() => navigationRef.goBack());
      await press('Leave');
      await says(bought.paidText);
    });

  test('the bank refuses it while its buyer writes a letter: they read that once it is sent or given up', async () => {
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
    await says(/didn’t go through|has been cancelled/);
  });

  // The shop opens its payment with the order itself: its cart is ordered anew for another card, or after a cancellation.
  if (bought.kind !== 'order') {
    test('a page that another phone has opened for a saved card never takes the money of a new one', async () => {
      await buy();
      const { address } = await openedPage();
      await close();
      const { orders, savedCards } = gateway().state;
      const order = Object.values(orders).find(({ reference }) => address.includes(reference))!;
      order.card = savedCards[order.userId]![0];
      forgetPayments();
      clearPage();
      await buy();
      expect((await openedPage()).address).not.toBe(address);
    });

    test('the page is left, and it is called off on another phone: nobody pays for it any more', async () => {
      await buy();
      await openedPage();
      await close();
      bought.cancel(gateway());
      clearPage();
      await buy();
      // Money that still comes from its page would go back.
      await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'dropped' }]));
      await expect(openedPage()).rejects.toThrow(/toBeDefined/);
    });

    test('the bank asks for consent, and it is called off on another phone: what is taken later goes back', async () => {
      await buy();
      const { address } = await openedPage();
      gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
      await close();
      bought.cancel(gateway());
      await buy();
      await advanceClock(3000);
      await fillIn(gateway(), address);
      await advanceClock(60_000);
      await waitFor(() => expect(dialog().message).toMatch(/on its way back/));
      expect(dialog().title).toBeTruthy();
      expect(books()).toMatchObject({ charged: [amount], refunded: [amount] });
    });

    test('another phone pays while the page is open here: the page goes, and says so', async () => {
      await buy();
      const { address } = await openedPage();
      const { orders } = gateway().state;
      const own = orders[address.split('/').at(-1)!]!;
      orders.other = { ...own, reference: 'other' };
      await fillIn(gateway(), new URL('other', address).href);
      bought.confirmOnOtherPhone?.(gateway(), 'other');
      await advanceClock(15_000);
      expect(await outcome(bought.confirmedText)).toEqual(once);
    });
  }

  test('a card turns out to be refused while one pays by another: that payment is followed to its end', async () => {
    await buy();
    loseResponses(...(bought.statusRequest ?? (['GET', 'orders/'] as const)), Infinity);
    await payOnPage(gateway(), '4000000000000002');
    await advanceClock(35_000);
    globalThis.fetch = network;
    await bought.payOnOtherPhone(gateway());
    const { address } = await openedPage();
    // Behind the page the first payment is still asked about.
    await advanceClock(20_000);
    await fillIn(gateway(), address);
    await restart();
    expect(await outcome()).toEqual(once);
  });

  test('its first page takes the money at last, while another one is open: nothing else is charged', async () => {
    await buy();
    const { address } = await openedPage();
    const [first] = allOpenPayments() as [Payment];
    const row = await purchases[bought.kind]!.loadAdapter();
    const second = { ...first, order: { ...first.order, reference: 'second' } };
    savePayment(row.idOf(first.thing as never), second);
    await fillIn(gateway(), address);
    expect(await act(() => resolvePayment(row, first as never))).toMatchObject({ end: 'paid' });
    expect([books(), allOpenPayments()]).toEqual([once, []]);
  });

  test('it is paid unheard, and called off on another phone: its money goes back once', async () => {
    await buy();
    await fillIn(gateway(), (await openedPage()).address);
    await end();
    const [{ thing }] = allOpenPayments() as [Payment];
    await (await purchases[bought.kind]!.loadAdapter()).refund(thing as never);
    await restart();
    await says(bought.refundedText);
    expect(books()).toEqual({ ...once, count: 0, refunded: [amount] });
    expect(allOpenPayments()).toEqual([]);
  });

  test('the bank asks for consent, and the page is closed: one goes back to it', async () => {
    await buy();
    const { address } = await openedPage();
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
    await close();
    await waitFor(() => expect(dialog().message).toMatch(/still waiting for you to confirm/));
    clearPage();
    await buy();
    expect((await openedPage()).address).toBe(address);
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  test('the bank asks for consent, the page is closed, and it gets it later: nobody has to come back for it', async () => {
    await buy();
    const { address } = await openedPage();
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
    await close();
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'asking' }]));
    await fillIn(gateway(), address);
    await advanceClock(60_000);
    await waitFor(() => expect(allOpenPayments()).toEqual([]));
    expect(books()).toEqual(once);
  });

  if (bought.payLater)
    test('the bank asks for consent, and one would rather pay there: what can still be charged comes first', async () => {
      await buy();
      const { address } = await openedPage();
      gateway().state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
      await close();
      clearPage();
      await press(bought.payLater!.choice, 'radio');
      store.dispatch(closeDialog());
      await press(bought.payLater!.button);
      expect((await openedPage()).address).toBe(address);
      expect(dialog().message).toMatch(/still waiting for you to confirm/);
      await payOnPage(gateway());
      expect(await outcome()).toEqual(once);
    });

  const { detailsPage } = bought;
  if (detailsPage)
    test('while the bank looks at its payment its page says so, and asks for no other', async () => {
      await buy();
      await payOnPage(gateway(), '4000000000000003');
      await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]), {
        timeout: 60_000,
      });
      const { idOf } = await purchases[bought.kind]!.loadAdapter();
      const id = idOf(allOpenPayments()[0]!.thing as never);
      await screen.unmount();
      clearPage();
      await renderScreens([...bought.screens, ...(detailsPage.screens ?? [])]);
      await act(() => openRoute(detailsPage.name, detailsPage.params(id)));
      await says(/^We’re checking your payment/);
      expect(screen.queryByText(/^Pay now$|^You can pay/)).toBeNull();

      bought.cancel(gateway());
      await act(() => openRoute(bought.screens[0]!.name as RouteName));
      await act(() => openRoute(detailsPage.name, detailsPage.params(id)));
      await says(/If your bank takes the money, we’ll ask for it back/);
    });

  test('the service knows of no such payment: nothing is called off, and nothing else is charged unasked', async () => {
    await buy();
    const refusal = { mode: 'fail' as const, status: 404, times: 1, ms: 0 };
    const [, path] = bought.statusRequest ?? ['GET', 'payment-service/v1/orders/'];
    const { address, onVisit } = await openedPage();
    const next = await fillIn(gateway(), address, '4000000000000003');
    gateway().simulatedFailures.push({ path, ...refusal });
    await act(() => onVisit(next));
    await waitFor(() => expect(dialog().message).toMatch(/find this payment/));
    expect([books(), allOpenPayments()]).toEqual([{ ...once, charged: [] }, []]);
  });

  test('a refused card charges nothing', async () => {
    await buy();
    await payOnPage(gateway(), '4000000000000002');
    await says(/didn’t go through/);
    expect([books().charged, allOpenPayments()]).toEqual([[], []]);
  });

  test('while the bank looks at a payment, there is no other', async () => {
    await buy();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(screen.queryByRole('button', { name: bought.buyButton })).toBeNull());
    expect(screen.queryByRole('button', { name: /Pay now/ })).toBeNull();
    expect(books().charged).toEqual([]);
  });

  test('the bank agrees after a while: the thing is there, and nobody has to come back for it', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
    await fillIn(gateway(), address);
    await advanceClock(60_000);
    expect(await outcome()).toEqual(once);
  });

  test('the bank refuses a payment after a while: the next start says so', async () => {
    await buy();
    const { address } = await openedPage();
    await payOnPage(gateway(), '4000000000000003');
    await advanceClock(35_000);
    await waitFor(() => expect(allOpenPayments()).toMatchObject([{ state: 'atBank' }]));
    gateway().state.orders[address.split('/').at(-1)!]!.state = 'FAILED';
    await restart();
    // What can’t stand without its money is called off by then.
    await says(/didn’t go through|has been cancelled/);
    expect([books().charged, allOpenPayments()]).toEqual([[], []]);
  });

  test('the session ends on the payment page: the next patient hears nothing of it, its own one does', async () => {
    await buy();
    const { address, onVisit } = await openedPage();
    const next = await fillIn(gateway(), address);
    await logoutProcess();
    // Nothing of the former patient lies under the sign-in.
    await act(() => resetToHome());
    await signIn(MARIAM);
    await act(() => onVisit(next));
    await advanceClock(60_000);
    expect([navigationRef.getCurrentRoute()?.name, allOpenPayments()]).toEqual(['home', []]);
    expect(screen.queryByText(/Save this card/)).toBeNull();

    await logoutProcess();
    await signIn(KHALID);
    await act(() => resumeOpenPayments());
    expect(await outcome()).toEqual(once);
  });

  test('it is called off, and the bank takes the money afterwards: the next start gives it back, once', async () => {
    await buy();
    const { address } = await openedPage();
    await close();
    bought.cancel(gateway());
    await fillIn(gateway(), address);
    await restart();
    await says(bought.refundedText);
    expect(books()).toEqual({ ...once, count: 0, refunded: [amount] });
    expect(allOpenPayments()).toEqual([]);
  });

  test('the network goes right after it is ordered: nothing is unknown yet, and the next press pays', async () => {
    const [method, path] = bought.orderRequest;
    globalThis.fetch = async (address, init) => {
      const answer = await network(address, init);
      if (init?.method === method && String(address).includes(path)) application.setOnline(false);
      return answer;
    };
    await buy();
    await waitFor(() => expect(books().count).toBe(1));
    await advanceClock(3000);
    globalThis.fetch = network;
    application.setOnline(true);
    expect(dialog().message ?? '').not.toMatch(/Please don’t pay/);
    while (screen.queryByText('Try again')) await press('Try again');
    await buy();
    await payOnPage(gateway());
    expect(await outcome()).toEqual(once);
  });

  test('the page says that it is paid, and the application is closed before its service knows', async () => {
    await buy();
    const { address, onVisit } = await openedPage();
    const next = await fillIn(gateway(), address);
    const order = gateway().state.orders[address.split('/').at(-1)!]!;
    order.state = 'STARTED';
    await act(() => onVisit(next));
    await advanceClock(1000);
    await restart();
    await advanceClock(35_000);
    order.state = 'CAPTURED';
    await advanceClock(60_000);
    expect(await outcome()).toEqual(once);
  });

  if (bought.confirmationRequest)
    test('what is paid stays so on its page, though nobody can be asked for it any more', async () => {
      await buy();
      await openedPage();
      loseResponses(...bought.confirmationRequest!, Infinity);
      await payOnPage(gateway());
      await says(bought.paidText);
      loseResponses(...(bought.statusRequest ?? (['GET', 'orders/'] as const)), Infinity);
      await advanceClock(120_000);
      await says(bought.paidText);
      globalThis.fetch = network;
      expect(await outcome()).toEqual(once);
    });

  if (bought.confirmationRequest)
    test('another patient is chosen while it is confirmed: it is confirmed all the same', async () => {
      const [method, path] = bought.confirmationRequest!;
      await buy();
      await openedPage();
      let isChosen = false;
      globalThis.fetch = async (address, init) => {
        const isConfirmed = (init?.method ?? 'GET') === method && String(address).includes(path);
        if (!isChosen && isConfirmed && books().charged?.length) {
          isChosen = true;
          const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
          const other = userProfileList.find(({ resource }) => resource.id !== userId)!.resource;
          changeLoggedInUser(userId, { selectedUser: toSelectedUser(other) });
          throw new TypeError('Network request failed');
        }
        return network(address, init);
      };
      await payOnPage(gateway());
      await advanceClock(60_000);
      expect(isChosen).toBe(true);
      await waitFor(() => expect(allOpenPayments()).toEqual([]));
      expect(books()).toEqual(once);
    });

  if (takeover)
    test('the application is closed on the payment page, and it is gone: one reads that once', async () => {
      await buy();
      await openedPage();
      takeover.giveToOther(gateway());
      await restart();
      await advanceClock(60_000);
      await restart();
      await advanceClock(5000);
      expect(navigationRef.getCurrentRoute()?.name).toBe('home');
      expect(books().charged).toEqual([]);
    });

  if (bought.confirmationRequest)
    test('it is paid, and the application is closed before it is confirmed: the next start sees to that', async () => {
      await buy();
      await openedPage();
      loseResponses(...bought.confirmationRequest!, Infinity, 503);
      await payOnPage(gateway());
      await says(bought.paidText);
      await end();
      globalThis.fetch = network;
      await restart();
      await advanceClock(30_000);
      await waitFor(() => expect(allOpenPayments()).toEqual([]));
      expect(books()).toEqual(once);
    });

  if (takeover)
    test('the answer to the question for one’s money is lost: it goes back once', async () => {
      await buy();
      await openedPage();
      takeover.giveToOther(gateway());
      await payOnPage(gateway());
      await says(takeover.lostText);
      globalThis.fetch = async (address, init) => {
        const answer = await network(address, init);
        const isLost = String(address).includes(takeover.refundPath) && (init?.method ?? 'GET') !== 'GET';
        return isLost ? Response.json({}, { status: 502 }) : answer;
      };
      await press(takeover.refundButton);
      await says(bought.refundedText);
      expect(books()).toMatchObject({ charged: [amount], refunded: [amount] });
      expect(allOpenPayments()).toEqual([]);
    });
});
