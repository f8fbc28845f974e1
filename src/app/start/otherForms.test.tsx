/*
 * Buys each kind of purchase once, from the checkout to the paid text, while the simulated gateway
 * answers with `hasOtherForms` switched on. Afterwards the gateway's books must show one order,
 * one charge of the right amount and no refund.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { purchaseCases } from '../../../testing/bought/all';
import { payOnPage } from '../../../testing/paymentPage';
import { press } from '../../../testing/userActions';
import { renderScreens } from '../../../testing/renderScreens';
import { allOpenPayments } from '@/features/payment/data/openPayments';

jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

test.each(purchaseCases)('bought from services that answer in other words: $kind', async bought => {
  const { gateway } = await startApplication();
  gateway.state.appointments = {};
  gateway.hasOtherForms = true;
  await renderScreens(bought.screens);
  await signIn('501000007');
  await bought.openCheckout(gateway);
  await press(bought.buyButton);
  await payOnPage(gateway);
  await screen.findByText(bought.paidText, {}, { timeout: 60_000 });
  // The paid text alone isn't the end: the books are compared after the app has no open payment
  // left.
  await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
  const { charges, refunds } = gateway.state.books;
  expect([bought.countOrders(gateway), charges.map(({ amount }) => amount), refunds]).toEqual([
    1,
    [bought.amount],
    [],
  ]);
});
