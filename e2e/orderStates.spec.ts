import type { Page } from '@playwright/test';
import { enter, test } from './application';
import { leave, open } from './everyScreen';
import { pay } from './frames';
import { inSight, moneyBack, pagesSay } from './inSight';

const MINUTE = 60_000;

/** `end` is what the page that thanks for the order says in place of `word`, as right after a change. */
function ordersSay(page: Page, order_id: string, word: string, end: string | RegExp) {
  const isUnderWay = ['Order received', 'Packed', 'Out for delivery'].includes(word);
  return pagesSay(page, {
    home: isUnderWay ? { says: RegExp(`${word}.*Pharmacy order`) } : { hides: 'Pharmacy order' },
    OrderPlaced: {
      says: [end, word],
      params: { order: { orderId: order_id, cartId: '', due: 3700 }, end: 'paid', method: 'CARD' },
      isInHome: true,
    },
    CancellationConfirmation: { says: 'It’s cancelled' },
    ReturnOrderConfirmation: { says: 'We’ll collect it' },
    MyOrders: { says: RegExp(`Order ${order_id}.*${word}`), params: {} },
    MyOrderDetails: {
      says: /Cancelled|Returned/.test(word) ? [word, moneyBack] : word,
      params: { order_id },
    },
  });
}

test('every page says the same of an order after each change', async ({ page, gateway }) => {
  const { state } = gateway;
  const { button, press, text } = inSight(page);
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['ProductDetails'], { item: { sku: '21311' } });
  await press(/^Add to cart/);
  await open(page, ['TabBar', 'Cart']);
  await press('Checkout');
  // On the way a sheet shows once what other people buy.
  const offer = page.getByRole('dialog').getByRole('button', { name: 'Checkout' });
  await offer.or(button('Place order')).first().waitFor();
  if (await offer.isVisible()) await offer.click();
  await press('Credit or debit card', 'radio');
  await press('Place order');
  await pay(page);
  await text('Thank you for your order').waitFor();

  const { id } = state.placedOrders[0]!;
  const thanks = 'Thank you for your order';
  await ordersSay(page, id, 'Order received', thanks);
  for (const [step, word] of [
    [3, 'Out for delivery'],
    [4, 'Delivered'],
    [1, 'Packed'],
  ] as const) {
    state.orderSteps[id] = step;
    await leave(page);
    await ordersSay(page, id, word, thanks);
  }

  await press('Cancel order');
  await press(/^Choose a reason/);
  await press('I changed my mind', 'radio');
  await press('Done');
  await press('Cancel order');
  await text('It’s cancelled').waitFor();
  await ordersSay(page, id, 'Cancelled', /money (goes|is on its way) back/);
});

test('every page says the same of what somebody sends back', async ({ page, gateway, clock }) => {
  // He has others on their way, and some of this one is on its way back already.
  Object.assign(gateway.state, { returns: [], cancelledOrders: ['700101', '700102'] });
  const { press, text } = inSight(page);
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['MyOrderDetails'], { order_id: '700100' });
  await press('Return products');
  await page.getByRole('checkbox', { name: 'All products' }).click();
  await press(/^Choose a reason/);
  await press('The item is damaged', 'radio');
  await press('Done');
  await press(/^Return 1 product/);
  await text('We’ll collect it').waitFor();
  await ordersSay(page, '700100', 'On its way back', 'Thank you for your order');

  clock.ahead += 25 * MINUTE;
  await leave(page);
  await ordersSay(page, '700100', 'Returned', 'Thank you for your order');
});
