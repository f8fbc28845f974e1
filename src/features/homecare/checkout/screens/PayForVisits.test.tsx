import { act, screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { careAtHome } from '../../../../../testing/care';
import { clearPage, payOnPage } from '../../../../../testing/paymentPage';
import { press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { openPayments } from '@/features/payment/data/openPayments';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

test('a booked visit is paid, and the payment is sent to the service until it answers', async () => {
  clearPage();
  const { gateway } = await startApplication();
  await drawScreens(careAtHome);
  await signIn('501000000');
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700002' }));
  await press('Pay now');
  await press(/new card/, 'radio');
  await press('Pay now');
  gateway.troubles.push({ path: 'homecare/payment', mode: 'fail', status: 503, times: 3, ms: 0 });
  await payOnPage(gateway);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  expect(gateway.state.careBookings.HC700002!.reference).toBeUndefined();
  // The booking's record still says that it isn't paid.
  await press('See booking details');
  await screen.findByText('Paid', {}, { timeout: 5000 });
  await waitFor(() => expect(gateway.state.careBookings.HC700002!.reference).toBeDefined(), {
    timeout: 60_000,
  });
  expect([gateway.state.books.charges.length, openPayments()]).toEqual([1, []]);
});
