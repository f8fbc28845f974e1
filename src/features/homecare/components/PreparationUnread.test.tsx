/*
 * Runs the same scenario for four ways into one booking: reading the services fails once, the page
 * must say so, and a second attempt must show the instructions. The gateway's data and its planned
 * trouble are both set before `open` runs, because the page starts reading as soon as it is shown.
 */
import { act, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { careAtHome } from '../../../../testing/care';
import { press } from '../../../../testing/person';
import { drawScreens } from '../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { sendRequest } from '@/server/network/wrapper';
import { getBookingDetail } from '../data/bookings';

const id = 'HC700005';
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

test.each([
  ['its own page', () => navigationRef.navigate('HomecareAppointmentDetails', { id })],
  ['its confirmation', () => navigationRef.navigate('BookingConfirmation', { bookingId: id })],
  [
    'the page that moves it',
    () => navigationRef.navigate('RescheduleHomecareAppointment', { bookingID: id }),
  ],
  [
    'the page that pays for it',
    async () => {
      // This page is handed the booking itself, so the test reads it from the gateway first, with
      // the changed visit.
      const appointmentData = (await sendRequest(getBookingDetail, { params: { id } }))!;
      navigationRef.navigate('PaymentScreen', { appointmentData });
    },
  ],
])('where nobody can say how to prepare for a visit, %s says so and asks again', async (_, open) => {
  const { gateway } = await startApplication();
  const booking = gateway.state.careBookings[id]!;
  // Leaves `HC1` as the visit's only service, so the expected instructions can come from nothing
  // else.
  Object.assign(booking.visits[0]!, { services: [{ id: 'HC1' }] });
  await drawScreens(careAtHome);
  await signIn('501000007');
  // Status 500 applies to one request only; with more, the retry below would fail too.
  gateway.troubles.push({ path: 'v1/services', mode: 'fail', status: 500, times: 1, ms: 0 });
  await act(async () => open());
  // Also where somebody pays for it, they read for whom it is, and where.
  await says('Latifa Al Marri');
  await says(booking.customer.address);
  await says(/^We couldn’t load how to prepare for this/);
  await press('Try again');
  await says(/^Don’t eat for eight hours/);
  // The error has to disappear, not just stand beside the instructions.
  expect(screen.queryByText(/^We couldn’t load/)).toBeNull();
});
