/*
 * Draws the coming visits against a simulated gateway, from a failed first load to the finished
 * list.
 */
import { screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { press } from '../../../../testing/person';
import { drawScreens } from '../../../../testing/screens';
import { ComingVisits } from './ComingVisits';

test('each visit that is booked stands there; a package whose first session is over has what is left in place of a date', async () => {
  const { gateway } = await startApplication();
  const { HC700005: begun } = gateway.state.careBookings;
  const [therapist] = begun!.visits;
  const nurse = { ...therapist!, id: 'nurse', date: '2026-01-20', services: [{ id: 'HC1' }] };
  // Copies the first visit before its date is changed below, so this booking keeps the original
  // date while the other one moves to 5 January.
  const coming = { ...begun!, id: 'HC700006', visits: [{ ...therapist!, id: 'therapist' }, nurse] };
  gateway.state.careBookings = { HC700005: begun!, HC700006: coming };
  Object.assign(begun!.visits[0]!, { date: '2026-01-05', services: [{ id: 'HC13' }] });
  // The daughter has her father's name.
  gateway.state.patients['9715010000073']!.name = gateway.state.patients['9715010000070']!.name;
  for (const { customer } of [begun!, coming]) customer.name = 'Khalid Al Marri';
  // Fails a single request, so the error text appears first and "Try again" then succeeds.
  gateway.troubles.push({ path: 'orders/upcoming', mode: 'fail', status: 500, times: 1, ms: 0 });
  await drawScreens([{ name: 'TabBar', component: ComingVisits }]);
  await signIn('501000007');
  await screen.findByText('We couldn’t load your visits at home.');
  await press('Try again');
  await screen.findByText('2 sessions to arrange');
  expect(screen.getAllByText('Khalid Al Marri (Daughter)')).toHaveLength(2);
  // The session that is over must not show its date.
  expect(screen.queryByText(/5 January/)).toBeNull();
  // The matches come in the order of the screen, so this also checks that the dated visits stand
  // by date, before the sessions that are still to be arranged.
  expect(screen.getAllByText(/January|to arrange/).map(({ props }) => props.children)).toEqual([
    expect.stringMatching(/18 January/),
    expect.stringMatching(/20 January/),
    '2 sessions to arrange',
  ]);
});
