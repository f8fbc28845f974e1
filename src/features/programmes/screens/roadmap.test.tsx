import { act, screen, waitFor, within } from '@testing-library/react-native';
import { changeResponses } from '../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { activePatientId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { homeScreens } from '@/features/home/routes';
import { setActivePatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { programmeScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** Members of the care programme: one with two consultations behind him, one who has just joined. */
const [SALEM, ANJALI] = ['501000010', '501000020'];
const PROGRAMME_CARD = `C971${SALEM}0-2`;
const Opened = () => null;
const Tabs = createStack(homeScreens);

let application: Awaited<ReturnType<typeof startApplication>>;
const patience = { timeout: 8000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);
const isAt = (name: string, params: object) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()).toMatchObject({ name, params }), patience);

async function openHome(mobile: string) {
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'TabBar', component: Tabs },
    ...programmeScreens,
    { name: 'MyAppointmentsDetails', component: Opened },
    { name: 'CDMInstantGPCheckout', component: Opened },
    { name: 'HealthProfileDashboard', component: Opened },
  ]);
  await signIn(mobile);
}

beforeAll(async () => {
  jest.setSystemTime(new Date('2026-12-24T07:55:00Z'));
  application = await startApplication();
});
beforeEach(async () => {
  await logoutProcess();
  application.gateway.reset();
});

test('a member comes from the home to how far they are, to their visits and to the next one', async () => {
  await openHome(SALEM);
  await press(/^Salem, .*Book Now/);
  await says('50% of this year’s programme');

  await press(/Arjun Menon/);
  await isAt('MyAppointmentsDetails', { id: '410002' });
  await act(() => navigationRef.goBack());

  await press(/^Book a consultation/);
  await isAt('CDMInstantGPCheckout', {
    userProfileStatus: 'complete',
    newCDMUser: false,
    condition: 'Type 2 diabetes',
    doctorInformationData: { data: expect.arrayContaining([expect.objectContaining({ id: '1001' })]) },
  });

  // Meanwhile a consultation was booked: the next one has to wait, and the care plan says how long.
  application.gateway.state.appointments['410002']!.start = '2026-12-23T08:00:00Z';
  await act(() => navigationRef.goBack());
  await says(/^It isn’t time/);
  expect(screen.queryByRole('button', { name: /^Book a/ })).toBeNull();
  await press(/^Your care plan/);
  expect(await screen.findAllByText(/possible from 22 Jan 2027/, {}, patience)).toHaveLength(1);
  // By then the place still has to be valid.
  await says(/valid until 31 December 2027/);

  // Their last consultation turns out to be long ago, and they come back to the open page.
  application.gateway.state.appointments['410002']!.start = '2026-06-23T08:00:00Z';
  await act(() => deviceEvents.emit('OpenedAgain'));
  await says('You can have your next consultation now.');
});

test('the readings of a member lead to the member’s own health profile, whoever was looked at before', async () => {
  await openHome(SALEM);
  await act(() => setActivePatient({ resourceType: 'Patient', id: 'relative' }));
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await press(/^View all, Your health/);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('HealthProfileDashboard'), patience);
  expect(activePatientId(store.getState())).toBe(`971${SALEM}0`);
});

test('a consultation that is booked stands there with its time, and isn’t called too early', async () => {
  const [start, end] = ['2026-12-24T08:00:00Z', '2026-12-24T08:20:00Z'];
  const { appointments } = application.gateway.state;
  Object.assign(appointments['410002']!, { start, end, status: 'booked' });
  const later = { start: '2027-02-18T08:00:00Z', end: '2027-02-18T08:20:00Z' };
  appointments.later = { ...appointments['410002']!, ...later, id: 'later' };
  await openHome(SALEM);
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await says('Your next consultation is booked for Thu, 24 Dec 2026, 12:00 PM, UAE time.');
  expect(screen.queryByText(/^It isn’t time/)).toBeNull();
  expect(screen.getByRole('button', { name: /Arjun Menon.*24 Dec 2026, 12:00 PM/ })).toBeOnTheScreen();
  await press(/^Your care plan/);
  expect(await screen.findAllByText(/^Your next consultation is booked/, {}, patience)).toHaveLength(1);
});

test('who has just joined reads what the programme does, and begins it', async () => {
  await openHome(ANJALI);
  await press(/Start Now/);
  expect(await says('Get your medicine delivered')).toBeOnTheScreen();
  await press(/^Book a consultation/);
  await isAt('CDMInstantGPCheckout', { newCDMUser: true });
});

test('nobody is invited whose insurance isn’t the programme’s', async () => {
  const { insurances } = application.gateway.state;
  insurances[`971${SALEM}0`] = insurances[`971${SALEM}0`]!.filter(({ id }) => id !== PROGRAMME_CARD);
  application.sent.length = 0;
  await openHome(SALEM);
  await waitFor(() => expect(application.sent).toContainEqual(expect.stringMatching(/Coverage/)), patience);
  await advanceClock(500);
  expect(screen.queryByText(/Book Now/)).toBeNull();
});

test('nobody reads that it isn’t time while their booked consultation can’t be read', async () => {
  const [start, end] = ['2026-12-24T08:00:00Z', '2026-12-24T08:20:00Z'];
  Object.assign(application.gateway.state.appointments['410002']!, { start, end, status: 'booked' });
  await openHome(SALEM);
  const back = changeResponses(/Appointment\?patient=/, () => ({ status: 500 }));
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await says('We couldn’t load when your next consultation is.');
  expect(screen.queryByText(/^It isn’t time/)).toBeNull();
  await press(/^Your care plan/);
  await waitFor(
    () => expect(screen.getAllByText('We couldn’t load when your next consultation is.')).toHaveLength(1),
    patience,
  );
  back();
  await press(/again/);
  await says(/^Your next consultation is booked for Thu, 24 Dec/);
});

test('whoever may book reads that there may be a consultation already, if that can’t be read', async () => {
  await openHome(SALEM);
  const back = changeResponses(/Appointment\?patient=/, () => ({ status: 500 }));
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await says('We couldn’t load when your next consultation is.');
  expect(screen.getByRole('button', { name: /^Book a consultation/ })).toBeEnabled();
  back();
});

test('without a network the roadmap says so, and shows the way so far once there is one, with all that belongs to it', async () => {
  const [start, end] = ['2026-12-24T08:00:00Z', '2026-12-24T08:20:00Z'];
  Object.assign(application.gateway.state.appointments['410002']!, { start, end, status: 'booked' });
  await openHome(SALEM);
  application.gateway.simulatedFailures.push({ path: '', mode: 'fail', status: 500, times: 99, ms: 0 });
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await says('We couldn’t load this');
  expect(screen.queryByRole('button', { name: /^Book a/ })).toBeNull();
  application.gateway.simulatedFailures.length = 0;
  await press('Try again', 'button', within(screen.getByText('We couldn’t load this').parent!));
  expect(await says(/% of this year’s programme$/)).toBeOnTheScreen();
  await says(/^Your next consultation is booked for Thu, 24 Dec/);
  expect(screen.getByRole('button', { name: /Arjun Menon.*24 Dec 2026, 12:00 PM/ })).toBeOnTheScreen();
});
