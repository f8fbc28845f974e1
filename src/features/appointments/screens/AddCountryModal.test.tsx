import { act, fireEvent, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { pass } from '../../../../testing/clock';
import { drawScreens } from '../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { appointmentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const press = async (name: string | RegExp, role = 'button') => {
  await fireEvent.press((await screen.findAllByRole(role, { name })).at(-1)!);
  await pass(1000);
};
const here = () => navigationRef.getCurrentRoute()!.name;

test('whose country isn’t known says it once before the waiting room opens; the Emirates ask for more', async () => {
  const { gateway } = await startApplication();
  const mariam = () => gateway.state.patients['9715010000000']!;
  mariam().address = [{ text: 'Al Reem Island' }];
  await drawScreens(appointmentScreens);
  await signIn('501000000');
  await pass(1000);
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400005' }));
  await pass(1000);

  await press('Go to the waiting room');
  expect(here()).toBe('AddCountryModal');
  await press('Go to the waiting room');
  expect(screen.getByText('Please choose a country')).toBeOnTheScreen();
  await press(/^Country/);
  await press('United Arab Emirates', 'radio');
  await press('Go to the waiting room');
  expect(screen.getByText('Please choose a city')).toBeOnTheScreen();
  await press(/^City/);
  await press('Abu Dhabi', 'radio');
  await press('Go to the waiting room');
  expect(here()).toBe('Webview');
  expect(mariam().address).toEqual([
    { text: 'Al Reem Island', city: 'Abu Dhabi', country: 'United Arab Emirates' },
  ]);

  await act(async () => navigationRef.goBack());
  await pass(1000);
  await press('Go to the waiting room');
  expect(here()).toBe('Webview');
});

test('a doctor hears in which country a child is, though that of whoever has booked is known', async () => {
  const { gateway } = await startApplication();
  const { patients, appointments } = gateway.state;
  const son = patients['9715010000001']!;
  son.address = [];
  const visit = appointments['400005']!;
  visit.participant[0]!.actor!.reference = son.id;
  await drawScreens(appointmentScreens);
  await signIn('501000000');
  await pass(1000);
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400005' }));
  await pass(1000);
  expect(patients['9715010000000']!.address?.[0]?.country).toBeTruthy();
  await press('Go to the waiting room');
  expect(here()).toBe('AddCountryModal');
});
