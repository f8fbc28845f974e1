import { act, screen, waitFor, within } from '@testing-library/react-native';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { activePatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { homeScreens } from '@/features/home/routes';
import { deviceEvents } from '@/platform/events';
import { setActivePatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { programmeScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** Members of the care programme: one has had two consultations, the other has just joined. */
const [SALEM, ANJALI] = ['501000010', '501000020'];
const PROGRAMME_CARD = `C971${SALEM}0-2`;
const OtherScreen = () => null;
const Tabs = createStack(homeScreens);

let application: Awaited<ReturnType<typeof startApplication>>;
const longTimeout = { timeout: 8000 };
const findText = (text: string | RegExp) => screen.findByText(text, {}, longTimeout);
const expectRoute = (name: string, params: object) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()).toMatchObject({ name, params }), longTimeout);

async function openHome(mobile: string) {
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'TabBar', component: Tabs },
    ...programmeScreens,
    { name: 'MyAppointmentsDetails', component: OtherScreen },
    { name: 'CDMInstantGPCheckout', component: OtherScreen },
    { name: 'HealthProfileDashboard', component: OtherScreen },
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

test('a member opens the programme from the home screen, and sees the progress and the visits', async () => {
  await openHome(SALEM);
  await press(/^Salem, .*Book Now/);
  await findText('50% of this year’s programme');

  await press(/Arjun Menon/);
  await expectRoute('MyAppointmentsDetails', { id: '410002' });
  await act(() => navigationRef.goBack());

  await press(/^Book a consultation/);
  await expectRoute('CDMInstantGPCheckout', {
    userProfileStatus: 'complete',
    newCDMUser: false,
    condition: 'Type 2 diabetes',
    doctorInformationData: { data: expect.arrayContaining([expect.objectContaining({ id: '1001' })]) },
  });

  // Meanwhile a consultation was booked, so the member has to wait for the next one. The care plan shows until when.
  application.gateway.state.appointments['410002']!.start = '2026-12-23T08:00:00Z';
  await act(() => navigationRef.goBack());
  await findText(/^It isn’t time/);
  expect(screen.queryByRole('button', { name: /^Book a/ })).toBeNull();
  await press(/^Your care plan/);
  expect(await screen.findAllByText(/possible from 22 Jan 2027/, {}, longTimeout)).toHaveLength(1);
  // The membership must still be valid on that date.
  await findText(/valid until 31 December 2027/);

  // The last consultation turns out to be long ago, and the member returns to the open screen.
  application.gateway.state.appointments['410002']!.start = '2026-06-23T08:00:00Z';
  await act(() => deviceEvents.emit('OpenedAgain'));
  await findText('You can have your next consultation now.');
});

test('a member’s readings open the member’s own health profile, even if a relative was the active patient', async () => {
  await openHome(SALEM);
  await act(() => setActivePatient({ resourceType: 'Patient', id: 'relative' }));
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await press(/^View all, Your health/);
  await waitFor(
    () => expect(navigationRef.getCurrentRoute()?.name).toBe('HealthProfileDashboard'),
    longTimeout,
  );
  expect(activePatientId(store.getState())).toBe(`971${SALEM}0`);
});

test('a booked consultation appears with its time, and not as too early', async () => {
  const [start, end] = ['2026-12-24T08:00:00Z', '2026-12-24T08:20:00Z'];
  const { appointments } = application.gateway.state;
  Object.assign(appointments['410002']!, { start, end, status: 'booked' });
  const laterTimes = { start: '2027-02-18T08:00:00Z', end: '2027-02-18T08:20:00Z' };
  appointments.later = { ...appointments['410002']!, ...laterTimes, id: 'later' };
  await openHome(SALEM);
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await findText('Your next consultation is booked for Thu, 24 Dec 2026, 12:00 PM, UAE time.');
  expect(screen.queryByText(/^It isn’t time/)).toBeNull();
  expect(screen.getByRole('button', { name: /Arjun Menon.*24 Dec 2026, 12:00 PM/ })).toBeOnTheScreen();
  await press(/^Your care plan/);
  expect(await screen.findAllByText(/^Your next consultation is booked/, {}, longTimeout)).toHaveLength(1);
});

test('a new member reads what the programme offers, and books the first consultation', async () => {
  await openHome(ANJALI);
  await press(/Start Now/);
  expect(await findText('Get your medicine delivered')).toBeOnTheScreen();
  await press(/^Book a consultation/);
  await expectRoute('CDMInstantGPCheckout', { newCDMUser: true });
});

test('a member whose insurance doesn’t belong to the programme isn’t invited to book', async () => {
  const { insurances } = application.gateway.state;
  insurances[`971${SALEM}0`] = insurances[`971${SALEM}0`]!.filter(({ id }) => id !== PROGRAMME_CARD);
  application.sent.length = 0;
  await openHome(SALEM);
  await waitFor(
    () => expect(application.sent).toContainEqual(expect.stringMatching(/Coverage/)),
    longTimeout,
  );
  await advanceClock(500);
  expect(screen.queryByText(/Book Now/)).toBeNull();
});

test('a member isn’t told to wait while the app can’t load a booked consultation', async () => {
  const [start, end] = ['2026-12-24T08:00:00Z', '2026-12-24T08:20:00Z'];
  Object.assign(application.gateway.state.appointments['410002']!, { start, end, status: 'booked' });
  await openHome(SALEM);
  const restoreResponses = changeResponses(/Appointment\?patient=/, () => ({ status: 500 }));
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await findText('We couldn’t load when your next consultation is.');
  expect(screen.queryByText(/^It isn’t time/)).toBeNull();
  await press(/^Your care plan/);
  await waitFor(
    () => expect(screen.getAllByText('We couldn’t load when your next consultation is.')).toHaveLength(1),
    longTimeout,
  );
  restoreResponses();
  await press(/again/);
  await findText(/^Your next consultation is booked for Thu, 24 Dec/);
});

test('a member who can book is warned if the app can’t load whether a consultation is already booked', async () => {
  await openHome(SALEM);
  const restoreResponses = changeResponses(/Appointment\?patient=/, () => ({ status: 500 }));
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await findText('We couldn’t load when your next consultation is.');
  expect(screen.getByRole('button', { name: /^Book a consultation/ })).toBeEnabled();
  restoreResponses();
});

test('without a network the roadmap shows an error, and after another try the progress', async () => {
  const [start, end] = ['2026-12-24T08:00:00Z', '2026-12-24T08:20:00Z'];
  Object.assign(application.gateway.state.appointments['410002']!, { start, end, status: 'booked' });
  await openHome(SALEM);
  application.gateway.simulatedFailures.push({ path: '', mode: 'fail', status: 500, times: 99, ms: 0 });
  await act(() => navigationRef.navigate('CDMWellnessRoadMap', {}));
  await findText('We couldn’t load this');
  expect(screen.queryByRole('button', { name: /^Book a/ })).toBeNull();
  application.gateway.simulatedFailures.length = 0;
  await press('Try again', 'button', within(screen.getByText('We couldn’t load this').parent!));
  expect(await findText(/% of this year’s programme$/)).toBeOnTheScreen();
  await findText(/^Your next consultation is booked for Thu, 24 Dec/);
  expect(screen.getByRole('button', { name: /Arjun Menon.*24 Dec 2026, 12:00 PM/ })).toBeOnTheScreen();
});
