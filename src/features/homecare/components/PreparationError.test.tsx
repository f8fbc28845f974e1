/*
 * Opens one booking by four routes while the first request for services fails, and checks that
 * each screen reports the unread instructions and recovers after a retry. The booking is changed
 * before any screen is rendered, and the failure is queued before the route opens, so the screen's
 * own request meets it.
 */
import { act, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { sendRequest } from '@/server/network/sendRequest';
import { signIn, startApplication } from '../../../../testing/application';
import { homecareScreens } from '../../../../testing/care';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { getBookingDetail } from '../data/bookings';

const id = 'HC700005';
/**
 * Waits up to five seconds, since the text appears only after several requests.
 */
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

// The id has a different parameter name on each route: `id`, `bookingId`, `bookingID`. The payment
// route takes the whole booking instead.
test.each([
  ['the screen of its booking', () => navigationRef.navigate('HomecareAppointmentDetails', { id })],
  ['its confirmation', () => navigationRef.navigate('BookingConfirmation', { bookingId: id })],
  [
    'the screen that moves it',
    () => navigationRef.navigate('RescheduleHomecareAppointment', { bookingID: id }),
  ],
  [
    'the screen that pays for it',
    async () => {
      const appointmentData = (await sendRequest(getBookingDetail, { params: { id } }))!;
      navigationRef.navigate('PaymentScreen', { appointmentData });
    },
  ],
])('if the instructions for a visit can’t be read, %s says so and can try again', async (_, open) => {
  const { gateway } = await startApplication();
  const booking = gateway.state.careBookings[id]!;
  // Replaces only the services of the first visit; its other fields stay.
  Object.assign(booking.visits[0]!, { services: [{ id: 'HC1' }] });
  await renderScreens(homecareScreens);
  await signIn('501000007');
  // With `times: 1` the failure is used up by the first request, so "Try again" gets a real
  // answer.
  gateway.simulatedFailures.push({ path: 'v1/services', mode: 'fail', status: 500, times: 1, ms: 0 });
  await act(async () => open());
  // The screen that pays for a visit shows the patient and the address, too.
  await says('Latifa Al Marri');
  await says(booking.customer.address);
  await says(/^We couldn’t load how to prepare for this/);
  await press('Try again');
  await says(/^Don’t eat for eight hours/);
  // `queryByText` returns null for a missing text, where `findByText` would throw.
  expect(screen.queryByText(/^We couldn’t load/)).toBeNull();
});
