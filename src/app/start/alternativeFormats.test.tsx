/*
 * Takes each purchase case from sign-in to the paid text while the test gateway answers in its
 * alternative formats. The case supplies its screens, the way to the checkout, the button, and the
 * expected text and amount, so one test body serves all of them.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { signIn, startApplication } from '../../../testing/application';
import { payOnPage } from '../../../testing/paymentPage';
import { purchaseCases } from '../../../testing/purchases/all';
import { renderScreens } from '../../../testing/renderScreens';
import { press } from '../../../testing/userActions';

// The factory requires the module itself, because jest moves this call above the imports.
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

test.each(purchaseCases)(
  'a buyer can pay for a $kind if the services answer in another format',
  async purchase => {
    const { gateway } = await startApplication();
    gateway.state.appointments = {};
    gateway.usesAlternativeFormats = true;
    await renderScreens(purchase.screens);
    await signIn('501000007');
    await purchase.openCheckout(gateway);
    await press(purchase.buyButton);
    await payOnPage(gateway);
    await screen.findByText(purchase.paidText, {}, { timeout: 60_000 });
    await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
    const { charges, refunds } = gateway.state.books;
    // One order, one charge of exactly this amount, and no refund. A second charge would fail the
    // test even if it had been refunded.
    expect([purchase.countOrders(gateway), charges.map(({ amount }) => amount), refunds]).toEqual([
      1,
      [purchase.amount],
      [],
    ]);
  },
);
