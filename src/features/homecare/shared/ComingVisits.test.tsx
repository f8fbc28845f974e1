import { screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { drawScreens } from '../../../../testing/screens';
import { ComingVisits } from './ComingVisits';

test('a package whose first session is over has the sessions that are left in place of a date, behind what is booked', async () => {
  const { gateway } = await startApplication();
  const { HC700005: begun } = gateway.state.careBookings;
  const coming = {
    ...begun!,
    id: 'HC700006',
    visits: begun!.visits.map(visit => ({ ...visit, id: 'next' })),
  };
  gateway.state.careBookings = { HC700005: begun!, HC700006: coming };
  Object.assign(begun!.visits[0]!, { date: '2026-01-05', services: [{ id: 'HC13' }] });
  await drawScreens([{ name: 'TabBar', component: ComingVisits }]);
  await signIn('501000007');
  await screen.findByText('2 sessions to arrange');
  expect(screen.queryByText(/5 January/)).toBeNull();
  expect(screen.getAllByText(/January|to arrange/).map(({ props }) => props.children)).toEqual([
    expect.stringMatching(/January/),
    '2 sessions to arrange',
  ]);
});
