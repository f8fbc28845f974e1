/*
 * Checks what `defineRequests` makes of a row: the command, its slot and the way an answer travels
 * to the slot, to `onStored` and to the sender. The rows answer from timers or at once instead of
 * asking a server, so the order of answers is known to the millisecond. The store lasts for the
 * whole run and only `seen` is emptied between tests, so tests that expect an empty slot clear it
 * or use one of their own.
 */
import { startApplication } from '../../../testing/application';
import { settleWithClock, advanceClock } from '../../../testing/clock';
import { store } from '@/base/store/handle';
import type { Owner } from '@/base/store/parts';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { delay } from '@/base/helpers/promises';
import { EndpointConst } from './endpoints/endpoints';
import { defineRequests } from './defineRequests';
import { DROPPED } from './send';
import * as waits from './waits';
import { sendRequest } from './wrapper';

interface Answer {
  body?: { cart: string };
}

/**
 * Collects what `onStored` and the senders' callbacks report, in the order in which they run.
 */
const seen: string[] = [];
let followed: object | undefined;
/**
 * `carts` is declared further down, which works because this runs only once a request has been
 * answered.
 */
const kept = () => carts.slots.getCart(store.getState()).data?.body?.cart;

/** Each cart comes after as many milliseconds as its name has letters. */
const carts = defineRequests('epharmacy', {
  getCart: {
    command: 'GET_CART',
    slot: 'getCart',
    token: 'none',
    async send({ cart }: { cart: string }): Promise<Answer> {
      // So `a slow one` takes 10 ms and `quick` 5: sent in this order, they are answered in the
      // opposite one.
      await delay(cart.length);
      if (cart === 'broken') throw new Error(cart);
      return { body: { cart } };
    },
    // The sender's promise gets the bare text, while the slot keeps the whole answer.
    selectForSender: ({ body }: Answer) => body?.cart,
    onStored({ body }: Answer, { params }: { params: object }) {
      seen.push(`${body?.cart} after ${kept()}`);
      followed = params;
    },
    keepsDataOnFailure: true,
  },
});
const { getCart } = carts.commands;

/**
 * Rows that differ only in their owner. The second before the answer leaves time to change the
 * user halfway.
 */
const ofOwner = (owner: Owner) => ({
  command: `OF_${owner}`,
  slot: `of ${owner}`,
  owner,
  token: 'none' as const,
  send: () => delay(1000).then(() => ({ told: owner })),
});
const owned = defineRequests('teleconsultant', {
  everyone: ofOwner('everyone'),
  account: ofOwner('account'),
  patient: ofOwner('patient'),
});

/** Somebody is signed in, with whoever of the family is looked at. */
function use(userId: string, patient: string) {
  const selectedUser = { ...emptyLoggedInUser.selectedUser, userId: patient };
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId, selectedUser }));
}

beforeAll(async () => {
  await startApplication();
});
// `followed` and the slots keep what earlier tests left there.
beforeEach(() => void (seen.length = 0));

test('the sender gets what the row gives, the slot keeps the answer, and what follows lies between', async () => {
  const onSuccess = (cart: string | undefined, answer: Answer) =>
    seen.push(`${cart} for the sender, in ${JSON.stringify(answer)}`);
  const given: string | undefined = await settleWithClock(
    sendRequest(getCart, { params: { cart: 'one' }, onSuccess }),
  );
  expect(given).toBe('one');
  // `one after one` shows that the slot was already filled when `onStored` ran, and the sender is
  // told last.
  expect(seen).toEqual(['one after one', 'one for the sender, in {"body":{"cart":"one"}}']);
});

test.each(['showLoader', 'isShowLoader', 'shouldDisplayLoader'])(
  '%s says whether a person waits, in the command or else among the parameters',
  async name => {
    const isFetching = () => carts.slots.getCart(store.getState()).isFetching;
    const loads = (command: object) => {
      const asked = sendRequest(getCart, { params: { cart: 'one' }, ...command });
      // Read right after sending, before any timer runs, so the slot has to show the loading state
      // at once.
      const loading = isFetching();
      return settleWithClock(asked).then(() => loading);
    };
    expect(await loads({})).toBe(false);
    expect(await loads({ [name]: true })).toBe(true);
    expect(await loads({ params: { cart: 'one', [name]: true } })).toBe(true);
    // A `false` in the command outweighs a `true` among the parameters.
    expect(await loads({ [name]: false, params: { cart: 'one', [name]: true } })).toBe(false);
  },
);

test('a request that fills the slot of another one shows there that it runs', async () => {
  const send = async () => ({});
  // `price` has no slot of its own. Its signal is that of the command `BOOK`, so the slot of
  // `book` shows that it is loading.
  const { commands, slots } = defineRequests('teleconsultant', {
    book: { command: 'BOOK', slot: 'booked', token: 'none', send },
    price: { command: 'GET_PRICE', signal: 'BOOK_API', token: 'none', send },
  });
  const isFetching = () => slots.book(store.getState()).isFetching;
  const priced = new Promise(onSuccess => store.dispatch(commands.price({ onSuccess })));
  expect(isFetching()).toBe(true);
  await settleWithClock(priced);
  expect(isFetching()).toBe(false);
});

test('pages outside this repository may name the parameters otherwise', async () => {
  const sent = { requestParam: { cart: 'theirs' } } as never;
  expect(await settleWithClock(sendRequest(getCart, sent))).toBe('theirs');
  // What follows the answer sees the parameters too, whatever name they came under.
  expect(followed).toEqual({ cart: 'theirs' });
});

test('everybody gets their own answer, and a late one never covers a newer one in the slot', async () => {
  const asked = ['a slow one', 'quick'].map(cart => sendRequest(getCart, { params: { cart } }));
  expect(await settleWithClock(Promise.all(asked))).toEqual(['a slow one', 'quick']);
  expect(kept()).toBe('quick');
  // `quick` is stored after 5 ms. The older answer arrives at 10 ms and reaches its sender, but
  // neither the slot nor `onStored`.
  expect(seen).toEqual(['quick after quick']);
});

test('for this application null is missing, and whoever sends a command by its name gets it', async () => {
  const own = { body: { cart: null } };
  const row = { command: 'GET_GAPS', slot: 'gaps', token: 'none' as const, send: async () => own };
  const { commands, slots } = defineRequests('epharmacy', { row });
  // The store and senders by name get the answer unchanged, with its `null`. `sendRequest` and the
  // slot's reader leave the `null` out.
  expect(await settleWithClock(sendRequest(commands.row))).toEqual({ body: {} });
  const byName = await settleWithClock(new Promise(onSuccess => store.dispatch(commands.row({ onSuccess }))));
  expect(byName).toEqual(own);
  expect(store.getState().epharmacy.gaps?.data).toEqual(own);
  const read = slots.row(store.getState());
  expect(read.data).toEqual({ body: {} });
  // Another record each time would have its readers drawn without end.
  expect(slots.row(store.getState())).toBe(read);
});

test('a refusal inside of an answer fails for whoever asks, and stays an answer for all others', async () => {
  const refusal = { status: 200, body: { statusCode: '10001', data: 'Sold out' } };
  const row = { command: 'GET_REFUSED', slot: 'refused', token: 'none' as const, send: async () => refusal };
  const { commands } = defineRequests('epharmacy', { row });
  // The service's own `statusCode` becomes the error code, and the text in `data` its message,
  // although the status is 200.
  await expect(settleWithClock(sendRequest(commands.row))).rejects.toMatchObject({
    errorCode: '10001',
    data: { message: 'Sold out' },
  });
  const byName = new Promise(onSuccess => store.dispatch(commands.row({ onSuccess })));
  expect(await settleWithClock(byName)).toEqual(refusal);
});

test('a refusal in a form of its own fails for whoever asks, too', async () => {
  const refusal = { response: { error: 'Taken' } };
  const row = {
    command: 'HOLD',
    token: 'none' as const,
    send: async () => refusal,
    // Without this function nothing marks `response.error` as a refusal: the row itself has to say
    // where its service puts one.
    getRefusal: ({ response }: typeof refusal) => ({ message: response.error }),
  };
  const { commands } = defineRequests('homecare', { row });
  await expect(settleWithClock(sendRequest(commands.row))).rejects.toMatchObject({
    data: { message: 'Taken' },
  });
  const byName = new Promise(onSuccess => store.dispatch(commands.row({ onSuccess })));
  expect(await settleWithClock(byName)).toEqual(refusal);
});

test('whoever has sent an older command by its name can be called back, too, without a word in the slot', async () => {
  const send = ({ ms }: { ms: number }) => delay(ms).then(() => ({ ms }));
  const row = { command: 'GET_ZONE', slot: 'zone', take: 'each', token: 'none', send } as const;
  const { commands } = defineRequests('epharmacy', { row });
  const told: unknown[] = [];
  const onSuccess = () => told.push(store.getState().epharmacy.zone?.data);
  for (const ms of [10, 30, 20]) store.dispatch(commands.row({ params: { ms }, onSuccess }));
  await advanceClock(40);
  // At 10 ms the newest command, the one with 20, is still running, so the slot is empty. At 20 ms
  // it is filled. At 30 ms the older answer calls its sender back, but the slot keeps `{ ms: 20
  // }`.
  expect(told).toEqual([undefined, { ms: 20 }, { ms: 20 }]);
});

test('a newer command ends the wait for the older one at once, and only its own sender hears an answer', async () => {
  const running = new Set<string>();
  // Numbers each wait and removes it when it ends, so `running` shows which ones are still open.
  const begin = jest.spyOn(waits, 'beginWait').mockImplementation(() => {
    const name = `wait ${begin.mock.calls.length}`;
    running.add(name);
    return () => void running.delete(name);
  });
  const told: unknown[] = [];
  const send = (cart: string) =>
    store.dispatch(getCart({ params: { cart }, showLoader: true, onSuccess: given => told.push(given) }));
  send('a slow one');
  send('quick');
  // No time has passed since the first command, so its wait was ended by the second one and not by
  // an answer.
  expect([...running]).toEqual(['wait 2']);
  // Long enough for both answers, at 5 and at 10 ms; only the newer sender may be told.
  await advanceClock(20);
  expect([told, [...running]]).toEqual([['quick'], []]);
  begin.mockRestore();
});

test('a failure can leave in the slot what is there', async () => {
  await settleWithClock(sendRequest(getCart, { params: { cart: 'good' } }));
  // `keepsDataOnFailure` in the row leaves the good cart in place, while the loading state still
  // has to end.
  const failed = sendRequest(getCart, { params: { cart: 'broken' }, showLoader: true });
  await expect(settleWithClock(failed)).rejects.toThrow('broken');
  expect(carts.slots.getCart(store.getState())).toMatchObject({
    isFetching: false,
    data: { body: { cart: 'good' } },
  });
});

test('a failure can change more than its slot, once the last try has failed', async () => {
  const onFailed = jest.fn();
  const row = { command: 'FAILS', token: 'none' as const, send: () => Promise.reject('No'), onFailed };
  const { commands } = defineRequests('epharmacy', { row });
  await expect(settleWithClock(sendRequest(commands.row))).rejects.toBe('No');
  // A single call with nothing but the error, as it was rejected.
  expect(onFailed.mock.calls).toEqual([['No']]);
});

test('what another market’s server has answered doesn’t count in this one', async () => {
  store.dispatch(owned.signals.everyone.clear());
  const asked = sendRequest(owned.commands.everyone);
  const before = EndpointConst.BASE_URL;
  // The address of the server changes while the request is under way, which stands for a change of
  // market. It is put back below because all requests share this object.
  EndpointConst.BASE_URL = 'https://another.market/';
  await expect(settleWithClock(asked)).rejects.toMatchObject({ errorCode: DROPPED });
  EndpointConst.BASE_URL = before;
  expect(owned.slots.everyone(store.getState()).data).toBeUndefined();
});

test.each([
  ['their child is looked at', 'mona', 'son', ['everyone', 'account']],
  ['somebody else is signed in', 'omar', 'omar', ['everyone']],
])('an answer that comes when %s is kept only if it is theirs too', async (_, userId, patient, kept) => {
  const owners = ['everyone', 'account', 'patient'] as const;
  // Answers from an earlier row of the table would otherwise look like kept ones.
  for (const owner of owners) store.dispatch(owned.signals[owner].clear());
  use('mona', 'mona');
  for (const owner of owners) store.dispatch(owned.commands[owner]());
  // The answers are due after 1000 ms, so the user changes halfway. A child of the same account
  // makes only the patient's answer foreign; another account makes the account's foreign as well.
  await advanceClock(500);
  use(userId, patient);
  await advanceClock(1000);
  expect(owners.filter(owner => owned.slots[owner](store.getState()).data)).toEqual(kept);
});

test.each([
  ['their child is looked at', 'mona', 'son', { told: 'patient' }],
  ['somebody else is signed in', 'omar', 'omar', { errorCode: DROPPED }],
])(
  'what was pressed for a patient ends when %s, and the slot stays empty',
  async (_, userId, patient, end) => {
    store.dispatch(owned.signals.patient.clear());
    use('mona', 'mona');
    // Returns the error as a value, so that one comparison fits both ends. With the child in view
    // the sender still gets the answer, for the account is the same, but the patient's slot must
    // not take it.
    const asked = sendRequest(owned.commands.patient).catch(error => error);
    await advanceClock(500);
    use(userId, patient);
    expect(await settleWithClock(asked)).toEqual(end);
    expect(owned.slots.patient(store.getState()).data).toBeUndefined();
  },
);
