import { act, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { signIn, startApplication } from './application';
import { allBought } from './bought/all';
import type { Bought, Wish } from './bought/kind';
import { advanceClock } from './clock';
import { clearPage, fillIn, forgetPayments, loseResponses, openedPage } from './paymentPage';
import { called, press } from './person';
import { drawScreens } from './screens';
import { endWith } from '@/base/helpers/sessionBound';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { isPageShown } from '@/platform/payments/hostedPage';
import type { PageViewProps } from '@/platform/payments/types';
import { logoutProcess } from '@/server/session/logout';

jest.mock('@/platform/payments/PageView', () => require('./paymentPage'));

/**
 * Whatever happens while somebody pays, and in whichever order: what they are told of their money is true. A table of
 * events and a table of truths; another thing that can happen is one more row in the first.
 */
const KHALID = '501000007';
const MINUTE = 60_000;
const [REFUSED, UNDECIDED] = ['4000000000000002', '4000000000000003'];

let application: Awaited<ReturnType<typeof startApplication>>;
let network: typeof fetch;
let [bought] = allBought as [Bought];
/** The pages on which a card was entered that its bank hasn't decided about, the oldest first. */
let cards: PageViewProps[] = [];
/** How many things are wanted by now. */
let wishes = 1;
/** What its buyer has read of the money, by the names in `words`, the last at the end. */
let heard: string[] = [];
/** What was wrong on the way. */
let faults: string[] = [];

const gateway = () => application.gateway;
const isAt = (name: string) => (navigationRef.getCurrentRoute()?.name as string) === name;
const isBusy = () => isPageShown() || isAt('Webview');

/** The words that say how the money stands. Of those on one screen the last ones count. */
const words = (): Record<string, RegExp> => ({
  unpaid: /(n’t|not) paid yet|pay to confirm|didn’t go through|haven’t been charged|You can pay|You pay when/,
  checking: /checking (your|the) payment|can’t see yet|last payment is through/,
  paid: new RegExp(bought.paid),
  lost: /Your time is no longer|has just been taken|We can’t send|request your refund yet|though you’ve paid/,
  returned: /on its way back/,
});
const hear = (text: string) => heard.push(...Object.keys(words()).filter(name => words()[name]!.test(text)));

const textOf = ({ children }: ReturnType<typeof screen.getByText>): string =>
  children.map(part => (typeof part === 'string' ? part : textOf(part))).join('');
function look() {
  const telling = new RegExp(
    Object.values(words())
      .map(({ source }) => source)
      .join('|'),
  );
  hear(screen.queryAllByText(telling).map(textOf).join());
}

/** Lets time pass, while its buyer reads what is on the screen. */
async function live(ms: number) {
  for (let left = ms; left > 0; left -= 20_000) {
    await advanceClock(Math.min(left, 20_000));
    look();
    // Whoever has read a notice closes it.
    store.dispatch(closeDialog());
  }
}

/** The thing that is paid on this page, as the gateway knows it. */
const paidOn = ({ address }: PageViewProps) =>
  gateway().state.orders[address.split('/').at(-1)!]!.appointmentId;
const isStanding = (id: string) => id in bought.standing(gateway());

/** Chooses how to pay, presses the button, and enters a card if a page opens for it. */
async function pay(way?: string | RegExp, buy = bought.buy) {
  if (isBusy()) return false;
  const find = (role: string, name: string | RegExp) => screen.queryByRole(role, { name: called(name) });
  if (find('button', 'Try again')) await press('Try again');
  if (way && !find('radio', way)) return false;
  if (way) await press(way, 'radio');
  const button = find('button', buy) ?? find('button', 'Pay now');
  if (!button) return false;
  await userEvent.press(button);
  await advanceClock(3000);
  if (isPageShown()) cards.push(await openedPage());
}

/** Begins anew at the home. */
async function want(wish: Wish) {
  if (isBusy()) return false;
  // Whoever has read that it is paid wants another one.
  if (wish !== 'the same' || heard.includes('paid')) wishes += 1;
  const known = heard.length;
  const former = bought.standing(gateway());
  await act(() => resetToHome());
  // Whoever is shown the end of a payment meanwhile doesn't go on.
  await bought.want(gateway(), wish).catch(error => {
    look();
    if (heard.length === known) throw error;
  });
  await advanceClock(1000);
  const entered = cards.length;
  await pay(/new card|^Card|Credit or debit/);
  const [page] = cards.slice(entered);
  if (
    wish !== 'the same' &&
    page &&
    Object.values(former).includes(bought.standing(gateway())[paidOn(page)]!)
  )
    faults.push('the former one is to be paid instead');
}

/** The bank decides about the card that was entered on this page. */
async function decide({ address, onVisit }: PageViewProps, card?: string) {
  const next = await fillIn(gateway(), address, card);
  await act(() => onVisit(next));
  await live(3000);
}

const Call = () => null;
const draw = () => drawScreens([...bought.screens, { name: 'Webview', component: Call }]);

/** What can happen. An event that isn't possible says so by `false`. */
const events: Record<string, () => Promise<unknown>> = {
  'the page is closed': async () => isPageShown() && press('Close the payment page'),
  async 'the bank takes the money'() {
    if (!cards.length) return false;
    for (const card of cards.splice(0)) await decide(card);
  },
  'the bank refuses': async () => !!cards.length && decide(cards.shift()!, REFUSED),
  'one tries again': () => pay(),
  'one takes a saved card': () => pay(/saved card/i),
  async 'one pays there'() {
    if (!bought.unpaid || (await pay(bought.unpaid.way, bought.unpaid.buy)) === false) return false;
    // That is settled: whoever wants the same again wants another one.
    wishes += 1;
  },
  'one wants the same anew': () => want('the same'),
  'one wants something else': () => want('something else'),
  'one wants it for a child': () => want('for a child'),
  async 'the time is lost'() {
    // Nobody can take away what is paid and confirmed.
    if (!bought.loss || (count('paid') && !allOpenPayments().length)) return false;
    bought.loss.lose(gateway());
  },
  async 'the phone sleeps'() {
    jest.setSystemTime(Date.now() + 16 * MINUTE);
    const { calls, results } = jest.mocked(AppState.addEventListener).mock;
    const watching = calls.filter((_, index) => !jest.mocked(results[index]!.value.remove).mock.calls.length);
    await act(() => watching.forEach(([, listen]) => listen('active')));
  },
  async 'the application ends'() {
    application.setOnline(false);
    await screen.unmount();
    endWith(() => {});
    await advanceClock(1000);
    application.setOnline(true);
    clearPage();
    await draw();
    await act(() => resumeOpenPayments());
  },
  'one goes home': async () => !isPageShown() && !isAt('home') && act(() => resetToHome()),
  'an order gets no answer': async () => loseResponses(...bought.orders),
  'a payment gets no answer': async () => !!bought.pays && loseResponses(...bought.pays),
  'a confirmation gets no answer': async () => !!bought.confirms && loseResponses(...bought.confirms),
};

const cardStates: Record<string, () => Promise<unknown>> = {
  'a card works': async () => {},
  'the bank asks': () => fillIn(gateway(), cards[0]!.address, UNDECIDED),
  async 'the bank checks'() {
    await decide(cards[0]!, UNDECIDED);
    await advanceClock(35_000);
  },
};
const places: Record<string, () => unknown> = {
  'behind a closed page': () => {},
  'during a call': () => act(() => navigationRef.navigate('Webview' as never)),
};

/** What has become of all money that was taken, by the gateway's books. */
function money() {
  const { orders, books } = gateway().state;
  return books.charges.map(({ reference }) => {
    if (books.refunds.some(refund => refund.reference === reference)) return 'returned';
    if (isStanding(orders[reference]!.appointmentId)) return 'paid';
    const isOwed = allOpenPayments().some(one => one.order.reference === reference && one.state === 'owed');
    return isOwed ? 'lost' : 'kept for nothing';
  });
}

const count = (outcome: string) => money().filter(one => one === outcome).length;

/** What may never be. */
const untruths: Record<string, () => boolean> = {
  'money is kept for nothing': () => count('kept for nothing') > 0,
  'the same is bought twice': () => count('paid') > wishes,
  'its buyer doesn’t know it': () =>
    money().some(one => !heard.includes(one) && !(one === 'paid' && heard.includes('checking'))),
  'the last words are wrong'() {
    const last = heard.at(-1) ?? 'unpaid';
    if (last !== 'unpaid') return !count(last === 'checking' ? 'paid' : last);
    // Something else may have been paid.
    return count('lost') > 0 || (count('paid') > 0 && count('paid') >= bought.count(gateway()));
  },
};

function check(when: string) {
  const known = `books: ${money()}; read: ${[...new Set(heard)]}, last ${heard.at(-1)}`;
  for (const [name, isSo] of Object.entries(untruths)) if (isSo()) faults.push(`${when} ${name} (${known})`);
}

beforeAll(async () => {
  application = await startApplication();
  network = globalThis.fetch;
  store.subscribe(() => {
    const { title = '', message = '' } = store.getState().app.CommonUIReducer.dialogData;
    hear(`${title} ${message}`);
  });
});

async function begin(kind: Bought, state: string, place: string) {
  bought = kind;
  clearPage();
  // The phone’s stand-ins remember each call, and with it all pages that were drawn.
  jest.clearAllMocks();
  [cards, heard, faults] = [[], [], []];
  wishes = 1;
  globalThis.fetch = network;
  application.setOnline(true);
  await logoutProcess();
  gateway().reset();
  gateway().state.appointments = {};
  await draw();
  await signIn(KHALID);
  forgetPayments();
  await bought.open(gateway());
  await pay();
  heard = [];
  await cardStates[state]!();
  await events['the page is closed']!();
  await live(3000);
  await places[place]!();
}

/** Lets these events happen, and returns what was wrong; undefined if the first one isn't possible. */
async function happen(order: readonly string[], isChecked: boolean) {
  const [first] = cards as [PageViewProps];
  const isKept = () => !isChecked || !cards.includes(first) || isStanding(paidOn(first));
  for (const name of order) {
    const wasKept = isKept();
    if ((await events[name]!()) === false) return name === order[0] ? undefined : [];
    if (wasKept && !isKept() && !/lost|sleeps/.test(name))
      faults.push('it is released while the bank checks its payment');
    await live(3000);
  }
  await live(5 * MINUTE);
  if (isAt('Webview')) await act(() => resetToHome());
  await events['the bank takes the money']!();
  await live(20 * MINUTE);
  // Some news waits until a checkout is left.
  await act(() => resetToHome());
  await live(5 * MINUTE);
  check('after half an hour');
  await events['the application ends']!();
  await live(MINUTE);
  check('after a restart');
  const owed = count('lost');
  const refund = screen.queryByRole('button', { name: /refund/ });
  if (owed && refund) await userEvent.press(refund);
  await live(3000);
  if (owed && count('lost') === owed) faults.push('nobody can ask for the money that is owed');
  return faults;
}

const names = Object.keys(events);
const isBuying = (name: string) => /^one (?!goes)/.test(name);
/** Without a question nobody misses the answer. */
const isAsked = (name: string, next = '') => !/^an? (order|payment) gets no/.test(name) || isBuying(next);
const canFollow = (first: string, second: string) =>
  first !== second && !second.endsWith('no answer') && isAsked(first, second);
/** The page is closed already, and during a call nobody buys. */
const canBegin = (first: string, place: string) =>
  first !== 'the page is closed' && !(place === 'during a call' && isBuying(first));

const pairs = names.flatMap(first =>
  names.filter(second => canFollow(first, second)).map(second => [first, second]),
);
/** These have failed although each event alone was right. */
const hard = [
  ['one wants something else', 'the page is closed'],
  ['one wants something else', 'the application ends'],
  ['one pays there', 'one wants something else'],
  ['one takes a saved card', 'the time is lost'],
  ['the phone sleeps', 'one wants something else'],
  ['one goes home', 'one wants something else'],
  ['one goes home', 'the bank refuses'],
  ['the bank refuses', 'one goes home'],
];
const orders =
  process.env.ORDERS === 'all'
    ? pairs
    : [...names.filter(name => isAsked(name)).map(name => [name]), ...hard];

/** Each kind of thing has a test of its own, so that they run side by side. */
export const tryOrders = (kind: Bought['kind']) =>
  describe.each(Object.keys(cardStates))(`${kind}: %s`, state => {
    describe.each(Object.keys(places))('%s:', place => {
      const impossible = new Set<string>();
      const possible = orders.filter(([first]) => canBegin(first!, place));
      test.each(possible.map(order => [order.join(' then '), order] as const))('%s', async (_, order) => {
        if (impossible.has(order[0]!)) return;
        await begin(
          allBought.find(one => one.kind === kind)!,
          state,
          place,
        );
        const wrong = await happen(order, state === 'the bank checks');
        if (!wrong) impossible.add(order[0]!);
        expect(wrong ?? []).toEqual([]);
      });
    });
  });
