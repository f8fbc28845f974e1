/*
 * Follows a cart from a guest to a refund. The cart is filled before the sign-in, has to move to
 * the account and must still be there after a return while signed out. A coupon, points and a card
 * then pay for one order, and one of its two products goes back. The amounts are checked in the
 * gateway's books, once after the payment and once after the return.
 */
import { expect } from '@playwright/test';
import { test } from './application';
import { patient } from './patient';

test('a buyer pays for a cart with a coupon, points and a card, and returns one product', async ({
  page,
  gateway,
  clock,
}) => {
  const [serum, shampoo] = ['Lumeyra Vitamin C serum, 30 ml', 'Harireen Argan shampoo, 400 ml'];
  const khalid = patient({ page, gateway, clock }, '501000007', 'en');
  const { find, press, sees, type } = khalid;
  // Each call fetches the books again, so order keeps the values from before the return and can be
  // compared with the later ones.
  const readBooks = async () => (await page.request.get('/dev/books')).json();
  await khalid.start();
  await press(/^Offers$/, 'link');
  await find(/^What others love/, 'heading').waitFor();
  for (const product of [serum, shampoo]) await press(RegExp(`^Add ${product} to the cart`));
  await press(/^Cart/, 'tab');
  await press('Log in or sign up');
  await khalid.signIn();
  // The guest's cart now belongs to his account.
  const { carts } = gateway.state;
  // The cart can change its owner shortly after the sign-in, so the check is repeated until it
  // passes. The list has one entry, so a guest's cart left beside it would fail.
  await expect
    .poll(() => Object.values(carts).map(({ owner }) => owner))
    .toEqual([expect.stringMatching(/^AE 0/)]);

  await khalid.comeBackSignedOut();
  await press(/^Cart/, 'tab');
  await press('Checkout');
  // The first press has opened suggestions of other products.
  await press('Checkout');
  await find('Place order').waitFor();
  await type('Code', 'SAVE10');
  await press('Apply');
  await sees(/^You save/);
  await press(/^Pay with points/, 'switch');
  await press(/^Credit or debit card$/, 'radio');
  await press('Place order');
  await khalid.payAfterLostNetwork();
  await sees('Thank you for your order');
  const [order] = (await readBooks()).orders;
  // Each point pays for one unit of money: with a total of 200, the 125 points would leave 75 for
  // the card. The 2 in closeTo allows a difference below 0.005 from rounding.
  expect(order).toMatchObject({
    lines: { 31312: 1, 41112: 1 },
    coupon: 'SAVE10',
    points: 125,
    charged: expect.closeTo(order.total - 125, 2),
  });

  await khalid.comeBack(40);
  await press('Account', 'tab');
  await press(/^Orders$/);
  await press(RegExp(`^Order ${order.id}`));
  await press('Return products');
  await press(RegExp(`^${serum}`), 'checkbox');
  await press(/^Choose a reason/);
  await press(/^I no longer need it/, 'radio');
  await press('Done');
  await press(/^Return 1 product/);
  await sees('We’ll collect it');

  // He checks whether the refund has arrived.
  await khalid.comeBack(40);
  await press('Account', 'tab');
  await press(/^Orders$/);
  await press(RegExp(`^Order ${order.id}`));
  await sees(/^Your money is on its way back/);
  const booksAfterReturn = await readBooks();
  // The refund is recorded apart in givenBack, and the amount once charged stays as it was.
  expect(booksAfterReturn.orders[0]).toMatchObject({ charged: order.charged });
  // The refund can be divided between money and points, so only the sum of both is checked.
  expect(
    booksAfterReturn.orders[0].givenBack.money + booksAfterReturn.orders[0].givenBack.points,
  ).toBeGreaterThan(20);
});
