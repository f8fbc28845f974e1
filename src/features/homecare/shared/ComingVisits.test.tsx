import { screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { drawScreens } from '../../../../testing/screens';
import { ComingVisits } from './ComingVisits';

test('each visit that is booked stands there; a package whose first session is over has what is left in place of a date', async () => {
  const { gateway } = await startApplication();
  const { HC700005: begun } = gateway.state.careBookings;
  const [therapist] = begun!.visits;
  const nurse = { ...therapist!, id: 'nurse', date: '2026-01-20', services: [{ id: 'HC1' }] };
  const coming = { ...begun!, id: 'HC700006', visits: [{ ...therapist!, id: 'therapist' }, nurse] };
  gateway.state.careBookings = { HC700005: begun!, HC700006: coming };
  Object.assign(begun!.visits[0]!, { date: '2026-01-05', services: [{ id: 'HC13' }] });
  await drawScreens([{ name: 'TabBar', component: ComingVisits }]);
  await signIn('501000007');
  await screen.findByText('2 sessions to arrange');
  expect(screen.queryByText(/5 January/)).toBeNull();
  expect(screen.getAllByText(/January|to arrange/).map(({ props }) => props.children)).toEqual([
    expect.stringMatching(/18 January/),
    expect.stringMatching(/20 January/),
    '2 sessions to arrange',
  ]);
});
