import { act, screen, waitFor } from '@testing-library/react-native';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens, holdFirstFreeTime } from '../../../../../testing/care';
import { clearPage, payOnPage } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

test('a booked visit is paid, and the payment is sent to the service until it answers', async () => {
  clearPage();
  const { gateway } = await startApplication();
  await renderScreens(homecareScreens);
  await signIn('501000000');
  await act(() => navigationRef.navigate('HomecareAppointmentDetails', { id: 'HC700002' }));
  await press('Pay now');
  await press(/new card/, 'radio');
  await press('Pay now');
  gateway.simulatedFailures.push({ path: 'homecare/payment', mode: 'fail', status: 503, times: 3, ms: 0 });
  await payOnPage(gateway);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  expect(gateway.state.careBookings.HC700002!.reference).toBeUndefined();
  // The booking's record still says that it isn't paid.
  await press('See booking details');
  await screen.findByText('Paid', {}, { timeout: 5000 });
  await waitFor(() => expect(gateway.state.careBookings.HC700002!.reference).toBeDefined(), {
    timeout: 60_000,
  });
  expect([gateway.state.books.charges.length, allOpenPayments()]).toEqual([1, []]);
});

test('a patient who has left the checkout is told that the visits couldn’t be booked', async () => {
  const { gateway } = await startApplication();
  await renderScreens(homecareScreens);
  await signIn('501000007');
  const tempID = await holdFirstFreeTime('HC20');
  await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
  await press('Pay at the visit', 'radio');
  gateway.simulatedFailures.push({
    path: 'homecare/initiate',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 1000,
  });
  await press('Confirm booking');
  await act(() => resetToHome());
  for (const booking of Object.values(gateway.state.careBookings)) booking.isCancelled = true;
  const getMessage = () => store.getState().app.CommonUIReducer.dialogData.message;
  await waitFor(() => expect(getMessage()).toMatch(/^Confirm booking: ./), { timeout: 5000 });
});
