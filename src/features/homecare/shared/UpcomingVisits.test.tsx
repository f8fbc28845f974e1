/*
 * Runs the section of upcoming visits against the simulated server, from a failed first read
 * through a retry to the sorted tiles. It covers a booking with two dated visits and one that has
 * just sessions left to arrange.
 */
import { screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { UpcomingVisits } from './UpcomingVisits';

test('each booked visit is shown, and a package whose first session is over says how to arrange further ones, instead of a date', async () => {
  const { gateway } = await startApplication();
  const { HC700005: startedBooking } = gateway.state.careBookings;
  const [therapist] = startedBooking!.visits;
  // The second booking has a visit by the therapist and one by the nurse on 20 January, so one
  // tile has to show two dates.
  const nurse = { ...therapist!, id: 'nurse', date: '2026-01-20', services: [{ id: 'HC1' }] };
  const coming = { ...startedBooking!, id: 'HC700006', visits: [{ ...therapist!, id: 'therapist' }, nurse] };
  gateway.state.careBookings = { HC700005: startedBooking!, HC700006: coming };
  // This has to come after the second booking was built. It changes the very object that therapist
  // refers to, while that booking holds a copy with the earlier date.
  Object.assign(startedBooking!.visits[0]!, { date: '2026-01-05', services: [{ id: 'HC13' }] });
  // The daughter has her father's name.
  gateway.state.patients['9715010000073']!.name = gateway.state.patients['9715010000070']!.name;
  for (const { customer } of [startedBooking!, coming]) customer.name = 'Khalid Al Marri';
  // Fails once, so the first read shows the error and the retry succeeds.
  gateway.simulatedFailures.push({ path: 'orders/upcoming', mode: 'fail', status: 500, times: 1, ms: 0 });
  await renderScreens([{ name: 'TabBar', component: UpcomingVisits }]);
  await signIn('501000007');
  await screen.findByText('We couldn’t load your visits at home.');
  await press('Try again');
  await screen.findByText('Arrange further sessions by phone');
  expect(screen.getAllByText('Khalid Al Marri (Daughter)')).toHaveLength(2);
  expect(screen.queryByText(/5 January/)).toBeNull();
  // The order matters here: the booking without a date was put first into the state, yet its text
  // has to come last.
  expect(screen.getAllByText(/January|sessions/).map(({ props }) => props.children)).toEqual([
    expect.stringMatching(/18 January/),
    expect.stringMatching(/20 January/),
    'Arrange further sessions by phone',
  ]);
});
