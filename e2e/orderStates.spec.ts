import type { Page } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { closeScreens, openScreen } from './everyScreen';
import { getVisibleContent, refundNotice, expectOnPages } from './getVisibleContent';
import { placedOrder } from './orderParams';
import { pay } from './paymentFrame';

const MINUTE = 60_000;

/** `confirmationText` is the text on the confirmation page, which can differ from the state after a change. */
function expectOrderEverywhere(
  page: Page,
  order_id: string,
  state: string,
  confirmationText: string | RegExp,
) {
  const isUnderWay = ['Order received', 'Packed', 'Out for delivery'].includes(state);
  return expectOnPages(page, {
    home: isUnderWay ? { shows: RegExp(`${state}.*Pharmacy order`) } : { hides: 'Pharmacy order' },
    OrderPlaced: {
      shows: [confirmationText, state],
      params: { order: placedOrder(order_id, 3700), end: 'paid', method: 'CARD' },
      isInHome: true,
    },
    CancellationConfirmation: { shows: 'It’s cancelled' },
    ReturnOrderConfirmation: { shows: 'We’ll collect it' },
    MyOrders: { shows: RegExp(`Order ${order_id}.*${state}`), params: {} },
    MyOrderDetails: {
      shows: /Cancelled|Returned/.test(state) ? [state, refundNotice] : state,
      params: { order_id },
    },
  });
}

test('all pages show the same state of an order after each change', async ({ page, gateway }) => {
  const { state } = gateway;
  const { button, press, text } = getVisibleContent(page);
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['ProductDetails'], { item: { sku: '21311' } });
  await press(/^Add to cart/);
  await openScreen(page, ['TabBar', 'Cart']);
  await press('Checkout');
  // The first time, a sheet with suggestions appears before the checkout.
  const offer = page.getByRole('dialog').getByRole('button', { name: 'Checkout' });
  await offer.or(button('Place order')).first().waitFor();
  if (await offer.isVisible()) await offer.click();
  await press('Credit or debit card', 'radio');
  await press('Place order');
  await pay(page);
  await text('Thank you for your order').waitFor();

  const { id } = state.placedOrders[0]!;
  const thanks = 'Thank you for your order';
  await expectOrderEverywhere(page, id, 'Order received', thanks);
  for (const [step, word] of [
    [3, 'Out for delivery'],
    [4, 'Delivered'],
    [1, 'Packed'],
  ] as const) {
    state.orderSteps[id] = step;
    await closeScreens(page);
    await expectOrderEverywhere(page, id, word, thanks);
  }

  await press('Cancel order');
  await press(/^Choose a reason/);
  await press('I changed my mind', 'radio');
  await press('Done');
  await press('Cancel order');
  await text('It’s cancelled').waitFor();
  await expectOrderEverywhere(page, id, 'Cancelled', /money (goes|is on its way) back/);
});

test('all pages show the same state of an order that the buyer returns', async ({ page, gateway, clock }) => {
  // Remove his other open orders, and the existing return of this one.
  Object.assign(gateway.state, { returns: [], cancelledOrders: ['700101', '700102'] });
  const { press, text } = getVisibleContent(page);
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['MyOrderDetails'], { order_id: '700100' });
  await press('Return products');
  await page.getByRole('checkbox', { name: 'All products' }).click();
  await press(/^Choose a reason/);
  await press('The item is damaged', 'radio');
  await press('Done');
  await press(/^Return 1 product/);
  await text('We’ll collect it').waitFor();
  await expectOrderEverywhere(page, '700100', 'On its way back', 'Thank you for your order');

  clock.ahead += 25 * MINUTE;
  await closeScreens(page);
  await expectOrderEverywhere(page, '700100', 'Returned', 'Thank you for your order');
});
