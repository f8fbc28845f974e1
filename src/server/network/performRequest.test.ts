/*
 * Sends requests through the real store on a controlled clock, and checks who gets an answer: the
 * slot, the row's callbacks and the sender. `sendRequest` returns a promise, while dispatching a
 * command directly stands for a page that sends it by its name, and several tests compare the two
 * ways. The store, `log` and `lastParams` are shared by all tests. Only `log` is emptied before
 * each of them, so a test that needs an empty slot clears it or defines a row of its own.
 */
import { delay } from '@/base/helpers/promises';
import type { Owner } from '@/base/store/parts';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { startApplication } from '../../../testing/application';
import { settleWithClock, advanceClock } from '../../../testing/clock';
import { defineRequests } from './defineRequests';
import { EndpointConst } from './endpoints/endpoints';
import * as waits from './loader';
import { DROPPED } from './send';
import { sendRequest } from './sendRequest';

interface Answer {
  body?: { cart: string };
}

const log: string[] = [];
let lastParams: object | undefined;
/**
 * Reads the store anew at every call, so inside `onStored` it shows whether the slot was filled
 * before that callback ran.
 */
const getStoredCart = () => carts.slots.getCart(store.getState()).data?.body?.cart;

/** The answer with a cart takes as many milliseconds as the name of the cart has letters. */
const carts = defineRequests('epharmacy', {
  getCart: {
    command: 'GET_CART',
    slot: 'getCart',
    token: 'none',
    async send({ cart }: { cart: string }): Promise<Answer> {
      await delay(cart.length);
      // Thrown after the delay, so the failure arrives while the request is running: 'broken'
      // fails after 6 ms.
      if (cart === 'broken') throw new Error(cart);
      return { body: { cart } };
    },
    selectForSender: ({ body }: Answer) => body?.cart,
    onStored({ body }: Answer, { params }: { params: object }) {
      log.push(`${body?.cart} after ${getStoredCart()}`);
      lastParams = params;
    },
    keepsDataOnFailure: true,
  },
});
const { getCart } = carts.commands;

/**
 * The three rows differ only in their owner, so any difference in what gets stored comes from the
 * owner check. The answer takes 1000 ms, which leaves time to change the user halfway.
 */
const createRow = (owner: Owner) => ({
  command: `OF_${owner}`,
  slot: `of ${owner}`,
  owner,
  token: 'none' as const,
  send: () => delay(1000).then(() => ({ told: owner })),
});
const ownedRequests = defineRequests('teleconsultant', {
  everyone: createRow('everyone'),
  account: createRow('account'),
  patient: createRow('patient'),
});

/** Signs a user in, with this active patient. */
function setUser(userId: string, patientId: string) {
  // The account and the active patient change in one dispatch, so no request can see the new user
  // with the old patient.
  const selectedUser = { ...emptyLoggedInUser.selectedUser, userId: patientId };
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId, selectedUser }));
}

beforeAll(async () => {
  await startApplication();
});
beforeEach(() => void (log.length = 0));

test('the slot has the answer first, then `onStored` runs, and then the sender gets its part', async () => {
  const onSuccess = (cart: string | undefined, answer: Answer) =>
    log.push(`${cart} for the sender, in ${JSON.stringify(answer)}`);
  // The type annotation also checks at compile time that `sendRequest` resolves with what
  // `selectForSender` returns, not with the whole `Answer`.
  const result: string | undefined = await settleWithClock(
    sendRequest(getCart, { params: { cart: 'one' }, onSuccess }),
  );
  expect(result).toBe('one');
  expect(log).toEqual(['one after one', 'one for the sender, in {"body":{"cart":"one"}}']);
});

test.each(['showLoader', 'isShowLoader', 'shouldDisplayLoader'])(
  '%s turns the loader on, in the command or else among the parameters',
  async name => {
    const isFetching = () => carts.slots.getCart(store.getState()).isFetching;
    const isLoadingFor = (command: object) => {
      const request = sendRequest(getCart, { params: { cart: 'one' }, ...command });
      // Read before anything is awaited: `performRequest` dispatches the request signal
      // synchronously, and once the request has settled the flag would be false in every case.
      const loading = isFetching();
      return settleWithClock(request).then(() => loading);
    };
    expect(await isLoadingFor({})).toBe(false);
    expect(await isLoadingFor({ [name]: true })).toBe(true);
    expect(await isLoadingFor({ params: { cart: 'one', [name]: true } })).toBe(true);
    // An explicit false in the command wins over true among the parameters, because `??` only
    // passes over null and undefined.
    expect(await isLoadingFor({ [name]: false, params: { cart: 'one', [name]: true } })).toBe(false);
  },
);

// `price` has no slot, but its signal is 'BOOK_API', the default signal name of the command
// 'BOOK', so its signals reach the slot of `book`. It is dispatched by its name because
// `sendRequest` wouldn't turn the loader on by default.
test('a request that fills the slot of another one shows there that it is running', async () => {
  const send = async () => ({});
  const { commands, slots } = defineRequests('teleconsultant', {
    book: { command: 'BOOK', slot: 'booked', token: 'none', send },
    price: { command: 'GET_PRICE', signal: 'BOOK_API', token: 'none', send },
  });
  const isFetching = () => slots.book(store.getState()).isFetching;
  const priceRequest = new Promise(onSuccess => store.dispatch(commands.price({ onSuccess })));
  expect(isFetching()).toBe(true);
  await settleWithClock(priceRequest);
  expect(isFetching()).toBe(false);
});

test('pages outside this repository can use other names for the parameters', async () => {
  // The cast is needed because the command's type requires `params`. `getParams` finds the value
  // under the other name, and `onStored` then gets it as `params`.
  const command = { requestParam: { cart: 'theirs' } } as never;
  expect(await settleWithClock(sendRequest(getCart, command))).toBe('theirs');
  expect(lastParams).toEqual({ cart: 'theirs' });
});

// The delays are 10 ms and 5 ms. 'quick' has the higher number and is stored first, so the older
// request is outdated when it ends: it skips the slot and `onStored`, which explains the single
// log entry, but still resolves for its sender.
test('every sender gets its own answer, and a late answer doesn’t replace a newer one in the slot', async () => {
  const requests = ['a slow one', 'quick'].map(cart => sendRequest(getCart, { params: { cart } }));
  expect(await settleWithClock(Promise.all(requests))).toEqual(['a slow one', 'quick']);
  expect(getStoredCart()).toBe('quick');
  expect(log).toEqual(['quick after quick']);
});

test('null becomes missing for our own screens, but stays for pages that send the command by its name', async () => {
  const originalAnswer = { body: { cart: null } };
  const row = { command: 'GET_GAPS', slot: 'gaps', token: 'none' as const, send: async () => originalAnswer };
  const { commands, slots } = defineRequests('epharmacy', { row });
  expect(await settleWithClock(sendRequest(commands.row))).toEqual({ body: {} });
  const byName = await settleWithClock(new Promise(onSuccess => store.dispatch(commands.row({ onSuccess }))));
  expect(byName).toEqual(originalAnswer);
  // The store keeps the null as sent. It is the selector in `slots` that leaves it out, so both
  // readers can share one slot.
  expect(store.getState().epharmacy.gaps?.data).toEqual(originalAnswer);
  const slot = slots.row(store.getState());
  expect(slot.data).toEqual({ body: {} });
  // If the selector returned another record each time, its components would render without end.
  expect(slots.row(store.getState())).toBe(slot);
});

test('a refusal inside a successful answer rejects `sendRequest`, but stays an answer for a command sent by its name', async () => {
  const refusal = { status: 200, body: { statusCode: '10001', data: 'Sold out' } };
  const row = { command: 'GET_REFUSED', slot: 'refused', token: 'none' as const, send: async () => refusal };
  const { commands } = defineRequests('epharmacy', { row });
  await expect(settleWithClock(sendRequest(commands.row))).rejects.toMatchObject({
    errorCode: '10001',
    data: { message: 'Sold out' },
  });
  // Without `isFromSendRequest` the answer isn't searched for a refusal, so `onSuccess` gets it
  // whole.
  const byName = new Promise(onSuccess => store.dispatch(commands.row({ onSuccess })));
  expect(await settleWithClock(byName)).toEqual(refusal);
});

test('a refusal in a form that only one service uses rejects `sendRequest`, too', async () => {
  // `refusalIn` finds no code in this answer, so only the row's own `getRefusal` can recognize it.
  const refusal = { response: { error: 'Taken' } };
  const row = {
    command: 'HOLD',
    token: 'none' as const,
    send: async () => refusal,
    getRefusal: ({ response }: typeof refusal) => ({ message: response.error }),
  };
  const { commands } = defineRequests('homecare', { row });
  await expect(settleWithClock(sendRequest(commands.row))).rejects.toMatchObject({
    data: { message: 'Taken' },
  });
  const byName = new Promise(onSuccess => store.dispatch(commands.row({ onSuccess })));
  expect(await settleWithClock(byName)).toEqual(refusal);
});

test('with `take: each` the sender of an older command gets its answer, but the slot ignores it', async () => {
  const send = ({ ms }: { ms: number }) => delay(ms).then(() => ({ ms }));
  const row = { command: 'GET_ZONE', slot: 'zone', take: 'each', token: 'none', send } as const;
  const { commands } = defineRequests('epharmacy', { row });
  const storedData: unknown[] = [];
  const onSuccess = () => storedData.push(store.getState().epharmacy.zone?.data);
  // With 'each', a number counts as stored when its request starts, so the third command outdates
  // the first two at once. At 10 ms the slot is still empty, at 20 ms the third answer fills it,
  // and at 30 ms the second one is ignored.
  for (const ms of [10, 30, 20]) store.dispatch(commands.row({ params: { ms }, onSuccess }));
  await advanceClock(40);
  expect(storedData).toEqual([undefined, { ms: 20 }, { ms: 20 }]);
});

test('a newer command immediately ends the loader of the older one, and only the newer sender gets an answer', async () => {
  const running = new Set<string>();
  // Each call gets a name by its position, and the function it returns removes that name, so
  // `running` holds the loaders still on the screen. Hiding one twice, on abort and again at the
  // end, does no harm.
  const beginWait = jest.spyOn(waits, 'showLoader').mockImplementation(() => {
    const name = `wait ${beginWait.mock.calls.length}`;
    running.add(name);
    return () => void running.delete(name);
  });
  const results: unknown[] = [];
  const send = (cart: string) =>
    store.dispatch(getCart({ params: { cart }, showLoader: true, onSuccess: given => results.push(given) }));
  send('a slow one');
  send('quick');
  // No time has passed yet, so the first loader was ended by the second command itself and not by
  // an answer.
  expect([...running]).toEqual(['wait 2']);
  await advanceClock(20);
  expect([results, [...running]]).toEqual([['quick'], []]);
  beginWait.mockRestore();
});

test('after a failure the slot can keep its data', async () => {
  await settleWithClock(sendRequest(getCart, { params: { cart: 'good' } }));
  // With the loader on, the slot is marked as fetching, so the test also proves that the cancel
  // signal resets this flag.
  const failedRequest = sendRequest(getCart, { params: { cart: 'broken' }, showLoader: true });
  await expect(settleWithClock(failedRequest)).rejects.toThrow('broken');
  expect(carts.slots.getCart(store.getState())).toMatchObject({
    isFetching: false,
    data: { body: { cart: 'good' } },
  });
});

test('a failure can change other data than its slot', async () => {
  const onFailed = jest.fn();
  const row = { command: 'FAILS', token: 'none' as const, send: () => Promise.reject('No'), onFailed };
  const { commands } = defineRequests('epharmacy', { row });
  await expect(settleWithClock(sendRequest(commands.row))).rejects.toBe('No');
  expect(onFailed.mock.calls).toEqual([['No']]);
});

test('an answer from the server of another market is dropped', async () => {
  store.dispatch(ownedRequests.signals.everyone.clear());
  const request = sendRequest(ownedRequests.commands.everyone);
  const previousUrl = EndpointConst.BASE_URL;
  // Changed only after the request has started, because the owner check remembers the market at
  // the start. Even data that concerns everyone belongs to one market.
  EndpointConst.BASE_URL = 'https://another.market/';
  await expect(settleWithClock(request)).rejects.toMatchObject({ errorCode: DROPPED });
  // The address is shared by the whole module, so later tests would otherwise run with the other
  // market.
  EndpointConst.BASE_URL = previousUrl;
  expect(ownedRequests.slots.everyone(store.getState()).data).toBeUndefined();
});

test.each([
  ['their child becomes the active patient', 'mona', 'son', ['everyone', 'account']],
  ['another user signs in', 'omar', 'omar', ['everyone']],
])(
  'if %s meanwhile, an answer is only stored if it still concerns the user',
  async (_, userId, patient, expectedOwners) => {
    const owners = ['everyone', 'account', 'patient'] as const;
    for (const owner of owners) store.dispatch(ownedRequests.signals[owner].clear());
    setUser('mona', 'mona');
    for (const owner of owners) store.dispatch(ownedRequests.commands[owner]());
    // The user changes at 500 ms, and the answers come at 1000 ms. Clearing the slots beforehand
    // ensures that whatever is found there comes from this run.
    await advanceClock(500);
    setUser(userId, patient);
    await advanceClock(1000);
    expect(owners.filter(owner => ownedRequests.slots[owner](store.getState()).data)).toEqual(expectedOwners);
  },
);

// For patient data sent through `sendRequest`, the sender depends on the account but the slot on
// the patient. Switching to the child therefore still delivers the answer without storing it,
// while another user makes the request end as dropped.
test.each([
  ['their child becomes the active patient', 'mona', 'son', { told: 'patient' }],
  ['another user signs in', 'omar', 'omar', { errorCode: DROPPED }],
])(
  'if %s meanwhile, a request for the first patient still ends, and the slot stays empty',
  async (_, userId, patient, end) => {
    store.dispatch(ownedRequests.signals.patient.clear());
    setUser('mona', 'mona');
    // Turning the rejection into a value lets one comparison cover both ends.
    const request = sendRequest(ownedRequests.commands.patient).catch(error => error);
    await advanceClock(500);
    setUser(userId, patient);
    expect(await settleWithClock(request)).toEqual(end);
    expect(ownedRequests.slots.patient(store.getState()).data).toBeUndefined();
  },
);
