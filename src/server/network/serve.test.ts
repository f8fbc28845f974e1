import { startApplication } from '../../../testing/application';
import { inTime } from '../../../testing/clock';
import { store } from '@/base/store/handle';
import { pause } from '@/base/helpers/promises';
import { requests } from './requests';
import { ask } from './wrapper';

interface Answer {
  body?: { cart: string };
}

const seen: string[] = [];
const kept = () => carts.slots.getCart(store.getState()).data?.body?.cart;

/** Each cart comes after as many milliseconds as its name has letters. */
const carts = requests('epharmacy', {
  getCart: {
    command: 'GET_CART',
    slot: 'getCart',
    token: 'none',
    async send({ cart }: { cart: string }): Promise<Answer> {
      await pause(cart.length);
      if (cart === 'broken') throw new Error(cart);
      return { body: { cart } };
    },
    gives: ({ body }: Answer) => body?.cart,
    after: ({ body }: Answer) => void seen.push(`${body?.cart} after ${kept()}`),
    keepsLast: true,
  },
});
const { getCart } = carts.commands;

beforeAll(async () => {
  await startApplication();
});
beforeEach(() => void (seen.length = 0));

test('the sender gets what the row gives, the slot keeps the answer, and what follows lies between', async () => {
  const onSuccess = (cart: string | undefined, answer: Answer) =>
    seen.push(`${cart} for the sender, in ${JSON.stringify(answer)}`);
  const given: string | undefined = await inTime(ask(getCart, { params: { cart: 'one' }, onSuccess }));
  expect(given).toBe('one');
  expect(seen).toEqual(['one after one', 'one for the sender, in {"body":{"cart":"one"}}']);
});

test('everybody gets their own answer, and a late one never covers a newer one in the slot', async () => {
  const asked = ['a slow one', 'quick'].map(cart => ask(getCart, { params: { cart } }));
  expect(await inTime(Promise.all(asked))).toEqual(['a slow one', 'quick']);
  expect(kept()).toBe('quick');
  expect(seen).toEqual(['quick after quick']);
});

test('a failure can leave in the slot what is there', async () => {
  await inTime(ask(getCart, { params: { cart: 'good' } }));
  const failed = ask(getCart, { params: { cart: 'broken' }, showLoader: true });
  await expect(inTime(failed)).rejects.toThrow('broken');
  expect(carts.slots.getCart(store.getState())).toMatchObject({
    isFetching: false,
    data: { body: { cart: 'good' } },
  });
});
