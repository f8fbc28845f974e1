import { screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { allBought } from '../../../testing/bought/all';
import { payOnPage } from '../../../testing/paymentPage';
import { press } from '../../../testing/person';
import { drawScreens } from '../../../testing/screens';
import { allOpenPayments } from '@/features/payment/data/openPayments';

jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

test.each(allBought)('bought from services that answer in other words: $kind', async bought => {
  const { gateway } = await startApplication();
  gateway.state.appointments = {};
  gateway.hasOtherForms = true;
  await drawScreens(bought.screens);
  await signIn('501000007');
  await bought.open(gateway);
  await press(bought.buy);
  await payOnPage(gateway);
  await screen.findByText(bought.paid, {}, { timeout: 60_000 });
  await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
  const { charges, refunds } = gateway.state.books;
  expect([bought.count(gateway), charges.map(({ amount }) => amount), refunds]).toEqual([
    1,
    [bought.amount],
    [],
  ]);
});
