/*
 * Walks through the form for the patient's whereabouts in the running application, with a gateway
 * whose state the tests can change and read. openVisit gives a patient the wanted addresses, signs
 * in, opens the video visit and presses the button to the waiting room. Each test then checks
 * which screen has opened, what the form shows or which addresses the gateway holds after saving.
 */
import { act, screen } from '@testing-library/react-native';
import type { Address, Patient } from 'fhir/r4';
import { navigationRef } from '@/base/navigation/ref';
import { storeProfile } from '@/features/person/data/profileList';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { appointmentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
// A plain string is enough as a component here: the tests check that the route is reached, not
// what the page shows.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const getRouteName = () => navigationRef.getCurrentRoute()!.name;

/** Opens the video visit of a patient with these addresses. */
async function openVisit(address: Address[], isForSon = false, name?: Patient['name']) {
  const { gateway } = await startApplication();
  const { patients, appointments } = gateway.state;
  const patient = patients[isForSon ? '9715010000001' : '9715010000000']!;
  // Without a name, Object.assign gets undefined, which it ignores, so the patient keeps the
  // stored one. An empty list is truthy and does replace it, which is how a patient without a name
  // is made.
  Object.assign(patient, { address }, name && { name });
  // The visit is handed to the chosen patient, so the same appointment serves for the account
  // holder and for the son.
  appointments['400005']!.participant[0]!.actor = { type: 'Patient', reference: patient.id };
  await renderScreens(appointmentScreens);
  await signIn('501000000');
  // Hospitals also send the street, which the gateway leaves out.
  storeProfile(patient);
  await advanceClock(1000);
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400005' }));
  await advanceClock(1000);
  await press('Go to the waiting room');
  // This is the gateway's own object, not a copy, so a test sees in it what the form has saved
  // since.
  return patients;
}

test('a patient whose country is unknown enters it once before the waiting room opens, and in the Emirates also the city', async () => {
  const patients = await openVisit([{ text: 'Al Reem Island' }]);
  expect(getRouteName()).toBe('AddCountryModal');
  await press('Go to the waiting room');
  expect(screen.getByText('Please choose a country')).toBeOnTheScreen();
  await press(/^Country/);
  await press('United Arab Emirates', 'radio');
  await press('Go to the waiting room');
  expect(screen.getByText('Please choose a city')).toBeOnTheScreen();
  await press(/^City/);
  await press('Abu Dhabi', 'radio');
  await press('Go to the waiting room');
  expect(getRouteName()).toBe('Webview');
  // The city and country complete the address that was there; no second one is added and the
  // district stays.
  expect(patients['9715010000000']!.address).toEqual([
    { text: 'Al Reem Island', city: 'Abu Dhabi', country: 'United Arab Emirates' },
  ]);

  // On the second attempt the country is known, so the form must be skipped.
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  await press('Go to the waiting room');
  expect(getRouteName()).toBe('Webview');
});

/**
 * An empty country counts as unknown, otherwise the form wouldn't open.
 */
const home = { text: 'Jumeirah', line: ['12 Al Wasl Road'], city: 'Dubai', state: 'Dubai', country: '' };
const office = { use: 'work', text: 'Al Reem Island', city: 'Abu Dhabi' } as const;

// In the same country the first address is completed in place. For another country a new address
// goes in front, and both stored ones follow unchanged.
test.each([
  ['at home', 'United Arab Emirates', [{ ...home, country: 'United Arab Emirates' }, office]],
  ['abroad', 'Austria', [{ text: '', country: 'Austria' }, home, office]],
])('a patient who is %s keeps the stored addresses', async (_, country, addresses) => {
  const patients = await openVisit([home, office]);
  await press(/^Country/);
  await press(country, 'radio');
  await press('Go to the waiting room');
  expect(getRouteName()).toBe('Webview');
  expect(patients['9715010000000']!.address).toEqual(addresses);
});

test.each([
  ['Saif Al Mazrouei', [{ text: 'Saif Al Mazrouei' }]],
  ['the patient', []],
])(
  'a doctor learns where a child is, and the form names the child, even if the country of the account holder is known: %s',
  async (name, names) => {
    const patients = await openVisit([], true, names);
    // Guards the premise: the account holder's country is known, so only the child's missing one
    // can have opened the form.
    expect(patients['9715010000000']!.address?.[0]?.country).toBeTruthy();
    expect(getRouteName()).toBe('AddCountryModal');
    expect(screen.getByText(new RegExp(`^The doctor needs to know where ${name} is`))).toBeOnTheScreen();
  },
);

test('a patient who is in another city doesn’t send the stored district to the doctor', async () => {
  await openVisit([{ text: 'Jumeirah', city: 'Dubai' }]);
  // A function, because the value has to be read anew after each choice.
  const district = () => screen.getByLabelText('Area').props.value;
  await press(/^Country/);
  await press('United Arab Emirates', 'radio');
  expect(district()).toBe('Jumeirah');
  await press(/^City/);
  await press('Abu Dhabi', 'radio');
  // The stored district belongs to Dubai. Choosing the country keeps it, but choosing Abu Dhabi
  // must empty it.
  expect(district()).toBe('');
});
