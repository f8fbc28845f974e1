import { act, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { endWith } from '@/base/helpers/sessionBound';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { isPageShown } from '@/platform/payments/hostedPage';
import type { PageViewProps } from '@/platform/payments/types';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from './application';
import { advanceClock } from './clock';
import { clearPage, fillIn, forgetPayments, loseResponses, openedPage } from './paymentPage';
import { purchaseCases } from './purchases/all';
import type { PurchaseCase, PurchaseVariant } from './purchases/purchaseCase';
import { renderScreens } from './renderScreens';
import { labelPattern, press } from './userActions';

jest.mock('@/platform/payments/PageView', () => require('./paymentPage'));

/**
 * Whatever happens during a payment, and in whichever order: the app tells the buyer the truth about the money. The
 * test combines a table of events with a table of forbidden outcomes. To test a new event, add a row to the first
 * table.
 */
const KHALID = '501000007';
const MINUTE = 60_000;
const [REFUSED, UNDECIDED] = ['4000000000000002', '4000000000000003'];

let application: Awaited<ReturnType<typeof startApplication>>;
let network: typeof fetch;
let [purchase] = purchaseCases as [PurchaseCase];
/** The payment pages on which a card was entered, and whose bank hasn't decided yet, the oldest first. */
let openCardPages: PageViewProps[] = [];
/** How many orders the buyer wants by now. */
let wantedOrders = 1;
/** The payment statuses that the buyer has read, by their names in `statusTexts`, the latest one last. */
let readStatuses: string[] = [];
/** All problems that were found so far. */
let problems: string[] = [];

const gateway = () => application.gateway;
const isAt = (name: string) => (navigationRef.getCurrentRoute()?.name as string) === name;
const isBusy = () => isPageShown() || isAt('Webview');

/** The texts for each payment status. If a screen shows several of them, the last one counts. */
const statusTexts = (): Record<string, RegExp> => ({
  unpaid: /(n’t|not) paid yet|pay to confirm|didn’t go through|haven’t been charged|You can pay|You pay when/,
  checking: /checking (your|the) payment|can’t see yet|last payment is through/,
  paid: new RegExp(purchase.paidText),
  refundDue:
    /Your time is no longer|has just been taken|We can’t send|request your refund yet|though you’ve paid/,
  refunded: /on its way back/,
});
/** The same statuses in words, for the report of a problem. */
const statusNames: Record<string, string> = {
  unpaid: 'nothing is paid',
  checking: 'the payment is being checked',
  paid: 'the order is paid',
  refundDue: 'the order is gone, and a refund is due',
  refunded: 'the money is on its way back',
};
const noteStatuses = (text: string) =>
  readStatuses.push(...Object.keys(statusTexts()).filter(name => statusTexts()[name]!.test(text)));

const textOf = ({ children }: ReturnType<typeof screen.getByText>): string =>
  children.map(part => (typeof part === 'string' ? part : textOf(part))).join('');
function readScreen() {
  const anyStatusText = new RegExp(
    Object.values(statusTexts())
      .map(({ source }) => source)
      .join('|'),
  );
  noteStatuses(screen.queryAllByText(anyStatusText).map(textOf).join());
}

/** Lets time pass, while the buyer reads the screen. */
async function passTime(ms: number) {
  for (let remaining = ms; remaining > 0; remaining -= 20_000) {
    await advanceClock(Math.min(remaining, 20_000));
    readScreen();
    // The buyer closes a dialog after reading it.
    store.dispatch(closeDialog());
  }
}

/** The id of the order that is paid on this page, as the gateway knows it. */
const getOrderId = ({ address }: PageViewProps) =>
  gateway().state.orders[address.split('/').at(-1)!]!.appointmentId;
const isActive = (id: string) => id in purchase.describeOrders(gateway());

/** Chooses how to pay, presses the button, and waits for the payment page if one opens. */
async function payNow(choice?: string | RegExp, buttonText = purchase.buyButton) {
  if (isBusy()) return false;
  const find = (role: string, name: string | RegExp) =>
    screen.queryByRole(role, { name: labelPattern(name) });
  if (find('button', 'Try again')) await press('Try again');
  if (choice && !find('radio', choice)) return false;
  if (choice) await press(choice, 'radio');
  const button = find('button', buttonText) ?? find('button', 'Pay now');
  if (!button) return false;
  await userEvent.press(button);
  await advanceClock(3000);
  if (isPageShown()) openCardPages.push(await openedPage());
}

/** Starts a new order from the home screen. */
async function orderAgain(variant: PurchaseVariant) {
  if (isBusy()) return false;
  // A buyer who has read that the order is paid wants another one.
  if (variant !== 'the same' || readStatuses.includes('paid')) wantedOrders += 1;
  const readBefore = readStatuses.length;
  const previousOrders = purchase.describeOrders(gateway());
  await act(() => resetToHome());
  // The result of an earlier payment may appear meanwhile. The buyer then stops here.
  await purchase.orderAgain(gateway(), variant).catch(error => {
    readScreen();
    if (readStatuses.length === readBefore) throw error;
  });
  await advanceClock(1000);
  const pagesBefore = openCardPages.length;
  await payNow(/new card|^Card|Credit or debit/);
  const [page] = openCardPages.slice(pagesBefore);
  if (
    variant !== 'the same' &&
    page &&
    Object.values(previousOrders).includes(purchase.describeOrders(gateway())[getOrderId(page)]!)
  )
    problems.push('the payment page is for the previous order');
}

/** The bank decides about the card that was entered on this page. */
async function submitCard({ address, onVisit }: PageViewProps, card?: string) {
  const nextAddress = await fillIn(gateway(), address, card);
  await act(() => onVisit(nextAddress));
  await passTime(3000);
}

const CallScreen = () => null;
const renderApp = () => renderScreens([...purchase.screens, { name: 'Webview', component: CallScreen }]);

/** All events that can happen. An event that isn't possible right now returns `false`. */
const events: Record<string, () => Promise<unknown>> = {
  'the page is closed': async () => isPageShown() && press('Close the payment page'),
  async 'the bank takes the money'() {
    if (!openCardPages.length) return false;
    for (const card of openCardPages.splice(0)) await submitCard(card);
  },
  'the bank refuses': async () => !!openCardPages.length && submitCard(openCardPages.shift()!, REFUSED),
  'the buyer tries again': () => payNow(),
  'the buyer takes a saved card': () => payNow(/saved card/i),
  async 'the buyer chooses to pay later'() {
    if (!purchase.payLater || (await payNow(purchase.payLater.choice, purchase.payLater.button)) === false)
      return false;
    // This order is settled, so a buyer who orders the same again wants a second one.
    wantedOrders += 1;
  },
  'the buyer orders the same again': () => orderAgain('the same'),
  'the buyer orders something else': () => orderAgain('something else'),
  'the buyer orders for a child': () => orderAgain('for a child'),
  async 'the time is lost'() {
    // Nobody can take away an order that is paid and confirmed.
    if (!purchase.takeover || (count('paid') && !allOpenPayments().length)) return false;
    purchase.takeover.giveToOther(gateway());
  },
  async 'the phone sleeps'() {
    jest.setSystemTime(Date.now() + 16 * MINUTE);
    const { calls, results } = jest.mocked(AppState.addEventListener).mock;
    const listeners = calls.filter(
      (_, index) => !jest.mocked(results[index]!.value.remove).mock.calls.length,
    );
    await act(() => listeners.forEach(([, listen]) => listen('active')));
  },
  async 'the app ends'() {
    application.setOnline(false);
    await screen.unmount();
    endWith(() => {});
    await advanceClock(1000);
    application.setOnline(true);
    clearPage();
    await renderApp();
    await act(() => resumeOpenPayments());
  },
  'the buyer goes home': async () => !isPageShown() && !isAt('home') && act(() => resetToHome()),
  'an order gets no answer': async () => loseResponses(...purchase.orderRequest),
  'a payment gets no answer': async () =>
    !!purchase.paymentRequest && loseResponses(...purchase.paymentRequest),
  'a confirmation gets no answer': async () =>
    !!purchase.confirmationRequest && loseResponses(...purchase.confirmationRequest),
};

const cardStates: Record<string, () => Promise<unknown>> = {
  'a card works': async () => {},
  'the bank asks': () => fillIn(gateway(), openCardPages[0]!.address, UNDECIDED),
  async 'the bank checks'() {
    await submitCard(openCardPages[0]!, UNDECIDED);
    await advanceClock(35_000);
  },
};
const situations: Record<string, () => unknown> = {
  'behind a closed page': () => {},
  'during a call': () => act(() => navigationRef.navigate('Webview' as never)),
};

/** The outcome of each charge, by the gateway's books. */
function getMoneyOutcomes() {
  const { orders, books } = gateway().state;
  return books.charges.map(({ reference }) => {
    if (books.refunds.some(refund => refund.reference === reference)) return 'refunded';
    if (isActive(orders[reference]!.appointmentId)) return 'paid';
    const isRefundDue = allOpenPayments().some(
      payment => payment.paymentOrder.reference === reference && payment.state === 'refundDue',
    );
    return isRefundDue ? 'refundDue' : 'kept for nothing';
  });
}

/** The outcomes in words, for the report of a problem. */
const outcomeNames: Record<string, string> = {
  paid: 'for an order that exists',
  refunded: 'refunded',
  refundDue: 'for an order that is gone, with the refund due',
  'kept for nothing': 'without an order or a refund',
};
const count = (outcome: string) => getMoneyOutcomes().filter(result => result === outcome).length;

/** The outcomes that must never happen. */
const forbiddenOutcomes: Record<string, () => boolean> = {
  'money is kept for nothing': () => count('kept for nothing') > 0,
  'the same is bought twice': () => count('paid') > wantedOrders,
  'the buyer doesn’t know it': () =>
    getMoneyOutcomes().some(
      result => !readStatuses.includes(result) && !(result === 'paid' && readStatuses.includes('checking')),
    ),
  'the last text is wrong'() {
    const last = readStatuses.at(-1) ?? 'unpaid';
    if (last !== 'unpaid') return !count(last === 'checking' ? 'paid' : last);
    // Another order may have been paid.
    return count('refundDue') > 0 || (count('paid') > 0 && count('paid') >= purchase.countOrders(gateway()));
  },
};

function checkOutcomes(when: string) {
  const charges = getMoneyOutcomes().map(outcome => `a charge ${outcomeNames[outcome]}`);
  // Each status once, in the order in which the buyer has last read them.
  const statuses = [...new Set(readStatuses.toReversed())].toReversed().map(name => statusNames[name]);
  const details = `Charged: ${charges.join('; ') || 'nothing'}. The buyer has read: ${statuses.join('; then: ') || 'nothing'}.`;
  for (const [name, isTrue] of Object.entries(forbiddenOutcomes))
    if (isTrue()) problems.push(`${when} ${name}. ${details}`);
}

beforeAll(async () => {
  application = await startApplication();
  network = globalThis.fetch;
  store.subscribe(() => {
    const { title = '', message = '' } = store.getState().app.CommonUIReducer.dialogData;
    noteStatuses(`${title} ${message}`);
  });
});

async function startPayment(purchaseCase: PurchaseCase, state: string, situation: string) {
  purchase = purchaseCase;
  clearPage();
  // The mocks remember all calls, and with them all rendered pages.
  jest.clearAllMocks();
  [openCardPages, readStatuses, problems] = [[], [], []];
  wantedOrders = 1;
  globalThis.fetch = network;
  application.setOnline(true);
  await logoutProcess();
  gateway().reset();
  gateway().state.appointments = {};
  await renderApp();
  await signIn(KHALID);
  forgetPayments();
  await purchase.openCheckout(gateway());
  await payNow();
  readStatuses = [];
  await cardStates[state]!();
  await events['the page is closed']!();
  await passTime(3000);
  await situations[situation]!();
}

/** Runs these events in order, and returns the problems; undefined if the first event isn't possible. */
async function runEvents(order: readonly string[], isChecked: boolean) {
  const [first] = openCardPages as [PageViewProps];
  const isOrderKept = () => !isChecked || !openCardPages.includes(first) || isActive(getOrderId(first));
  for (const name of order) {
    const wasOrderKept = isOrderKept();
    if ((await events[name]!()) === false) return name === order[0] ? undefined : [];
    if (wasOrderKept && !isOrderKept() && !/lost|sleeps/.test(name))
      problems.push('the order is released while the bank checks its payment');
    await passTime(3000);
  }
  await passTime(5 * MINUTE);
  if (isAt('Webview')) await act(() => resetToHome());
  await events['the bank takes the money']!();
  await passTime(20 * MINUTE);
  // Some messages wait until the buyer has left the checkout.
  await act(() => resetToHome());
  await passTime(5 * MINUTE);
  checkOutcomes('after half an hour');
  await events['the app ends']!();
  await passTime(MINUTE);
  checkOutcomes('after a restart');
  const dueRefunds = count('refundDue');
  const refund = screen.queryByRole('button', { name: /refund/ });
  if (dueRefunds && refund) await userEvent.press(refund);
  await passTime(3000);
  if (dueRefunds && count('refundDue') === dueRefunds) problems.push('the buyer can’t ask for the refund');
  return problems;
}

const names = Object.keys(events);
const isBuying = (name: string) => /^the buyer (?!goes)/.test(name);
/** A lost response only matters if a request follows. */
const isRequestFollowing = (name: string, next = '') =>
  !/^an? (order|payment) gets no/.test(name) || isBuying(next);
const canFollow = (first: string, second: string) =>
  first !== second && !second.endsWith('no answer') && isRequestFollowing(first, second);
/** The page is closed already at the start, and nobody buys anything during a call. */
const canBegin = (first: string, situation: string) =>
  first !== 'the page is closed' && !(situation === 'during a call' && isBuying(first));

const pairs = names.flatMap(first =>
  names.filter(second => canFollow(first, second)).map(second => [first, second]),
);
/** These orders of events have failed before, although each event alone worked. */
const formerFailures = [
  ['the buyer orders something else', 'the page is closed'],
  ['the buyer orders something else', 'the app ends'],
  ['the buyer chooses to pay later', 'the buyer orders something else'],
  ['the buyer takes a saved card', 'the time is lost'],
  ['the phone sleeps', 'the buyer orders something else'],
  ['the buyer goes home', 'the buyer orders something else'],
  ['the buyer goes home', 'the bank refuses'],
  ['the bank refuses', 'the buyer goes home'],
];
const orders =
  process.env.ORDERS === 'all'
    ? pairs
    : [...names.filter(name => isRequestFollowing(name)).map(name => [name]), ...formerFailures];

/** Defines the tests of one kind of purchase. Each kind has its own test file, so that they run in parallel. */
export const testEventOrders = (kind: PurchaseCase['kind']) =>
  describe.each(Object.keys(cardStates))(`${kind}: %s`, state => {
    describe.each(Object.keys(situations))('%s:', situation => {
      const impossible = new Set<string>();
      const possible = orders.filter(([first]) => canBegin(first!, situation));
      test.each(possible.map(order => [order.join(' then '), order] as const))('%s', async (_, order) => {
        if (impossible.has(order[0]!)) return;
        await startPayment(
          purchaseCases.find(purchaseCase => purchaseCase.kind === kind)!,
          state,
          situation,
        );
        const foundProblems = await runEvents(order, state === 'the bank checks');
        if (!foundProblems) impossible.add(order[0]!);
        expect(foundProblems ?? []).toEqual([]);
      });
    });
  });
