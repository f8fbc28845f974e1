import { screen, waitFor, within } from '@testing-library/react-native';
import { press } from '../../../../testing/userActions';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { changeResponses } from '../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { appointmentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
});

test('what comes stands before what was; a cancelled appointment is told with its money, and moves down', async () => {
  const { appointments, books } = application.gateway.state;
  const paid = toExtensions({ paymentCompleted: 'true', paymentAmount: '150.00' });
  appointments['400002'] = withExtensions(appointments['400002']!, paid);
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  await press('Khalid Al Marri', 'radio');
  await advanceClock(500);
  const order = () => screen.getAllByText(/^Dr\./).map(({ props }) => props.children);
  expect(order()).toEqual(['Dr. Dana Qasem', 'Dr. Samir Toukan']);
  expect(screen.getByRole('header', { name: 'Past appointments' })).toBeOnTheScreen();

  await press('View details');
  await press('Cancel booking');
  expect(screen.getByText(/^You’ve paid AED.150\. If you cancel, it goes back/)).toBeOnTheScreen();
  await press('I feel better', 'radio');
  await press('Cancel appointment');
  await waitFor(() => expect(screen.getByText('Cancelled')).toBeOnTheScreen());
  expect(books.refunds).toMatchObject([{ amount: 15_000 }]);
  expect(screen.getByText(/^Your money is on its way back to you, the way you paid/)).toBeOnTheScreen();
  expect(application.gateway.state.appointments['400002']).toMatchObject({
    status: 'cancelled',
    cancelationReason: { text: 'I feel better' },
  });
  expect(screen.queryByRole('button', { name: 'Cancel booking' })).toBeNull();
  expect(application.store.getState().app.CommonUIReducer.dialogData.message).toMatch(
    /cancelled. Your money is on its way back/,
  );

  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.queryByRole('header', { name: 'Past appointments' })).toBeNull();
});

test('a message about another appointment shows that as it stands, in place of a cancelled one', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  await press('View details');
  const { appointments } = application.gateway.state;
  appointments.other = { ...appointments['400002']!, id: 'other' };
  await press('Cancel booking');
  await press('I feel better', 'radio');
  await press('Cancel appointment');
  await waitFor(() => expect(screen.getByText('Cancelled')).toBeOnTheScreen());
  navigationRef.navigate('MyAppointmentsDetails', { id: 'other' });
  await advanceClock(1000);
  expect(screen.getByText('Confirmed')).toBeOnTheScreen();
});

test('without a network what is on the screen stays, and what was cancelled is so', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  await press('View details');
  application.setOnline(false);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.getByText('Dr. Dana Qasem')).toBeOnTheScreen();
  expect(application.store.getState().app.CommonUIReducer.dialogData.type).toBe('ALERT_TOAST');

  application.setOnline(true);
  await press('View details');
  await press('Cancel booking');
  await press('I feel better', 'radio');
  const about = { path: '/400002', status: 500, times: 1, ms: 0 };
  application.gateway.simulatedFailures.push({ ...about, mode: 'late' }, { ...about, mode: 'fail' });
  await press('Cancel appointment');
  await advanceClock(1000);
  const { dialogData } = application.store.getState().app.CommonUIReducer;
  expect(dialogData.message).toBe('Your appointment is cancelled');
  expect(screen.getByText('Cancelled')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Cancel booking' })).toBeNull();
});

test.each([
  ['under review', /review/i],
  ['incomplete', 'This profile isn’t complete'],
])('who has no appointments because the profile is %s reads that', async (status, text) => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  const { loggedInUser } = application.store.getState().userReducer;
  const userProfileList = loggedInUser.userProfileList.map(({ resource }) => ({
    resource: { ...resource, extension: [{ url: 'status', valueString: status }] },
  }));
  changeLoggedInUser(loggedInUser.userId, { userProfileList });
  await press('Noura Al Marri', 'radio');
  expect(screen.getByRole('header', { name: text })).toBeOnTheScreen();
});

test('what was just booked for a child is in the list; nobody’s appointments show under another name', async () => {
  const booked = application.gateway.state.appointments['400002']!;
  const participant = structuredClone(booked.participant);
  const [patient] = participant.filter(({ actor }) => actor?.type === 'Patient');
  patient!.actor!.reference = '9715010000073';
  application.gateway.state.appointments['400009'] = { ...booked, id: '400009', participant };
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  expect(screen.getAllByText(/^Patient: Latifa/).length).toBeGreaterThan(0);
  await press('Noura Al Marri', 'radio');
  expect(screen.getByText('No appointments yet')).toBeOnTheScreen();
  // What is booked next is for her.
  expect(application.store.getState().userReducer.loggedInUser.bookingForUser?.name).toMatch(/^Noura/);
  await press('All family members', 'radio');
  expect(application.store.getState().userReducer.loggedInUser.bookingForUser?.name).toMatch(/^Khalid/);
  const cards = screen.getAllByText('Patient: Khalid Al Marri');
  // Two visits to a doctor, and one at home.
  expect(cards).toHaveLength(3);
  expect(within(screen.root!).queryByText('No appointments yet')).toBeNull();

  // Who has left the family meanwhile gives way to the account holder.
  await press('Noura Al Marri', 'radio');
  const { loggedInUser } = application.store.getState().userReducer;
  changeLoggedInUser(loggedInUser.userId, { userProfileList: loggedInUser.userProfileList.slice(0, 1) });
  await advanceClock(1000);
  expect(screen.getByText('Dr. Dana Qasem')).toBeOnTheScreen();
});

test.each([
  ['in the same way and at the same clinic', false, 'DoctorBookAppointment Online H101'],
  ['by the care programme, if it was one of its own', true, 'CDMWellnessRoadMap'],
] as const)('a visit is booked again %s', async (_, isCDP, expected) => {
  const Nothing = () => null;
  const places = ['DoctorBookAppointment', 'CDMWellnessRoadMap'].map(name => ({ name, component: Nothing }));
  await renderScreens([...appointmentScreens, ...places] as never);
  const { appointments } = application.gateway.state;
  const online = toExtensions({ appointmentMode: 'Online', isCDP });
  appointments['400001'] = withExtensions(appointments['400001']!, online);
  await signIn('501000007');
  await advanceClock(1000);
  await press('Book again');
  const { name, params } = navigationRef.getCurrentRoute()!;
  const { selectedConsultation, viaSpeciality_facilityID } = { ...params } as Record<string, string>;
  expect([name, selectedConsultation, viaSpeciality_facilityID].join(' ').trim()).toBe(expected);
});

test('what was called off because its card was refused isn’t among the appointments', async () => {
  const { appointments } = application.gateway.state;
  const refused = { ...appointments['400002']!, id: 'refused', status: 'cancelled' } as const;
  appointments.refused = { ...refused, cancelationReason: { text: 'Payment Failure' } };
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  expect(screen.getAllByText('Dr. Dana Qasem')).toHaveLength(1);
});

test('what is due at the hospital stands on the card and on the page', async () => {
  const { appointments } = application.gateway.state;
  const unpaid = { paymentCompleted: 'false', appointmentMode: 'In-Person', paymentAmount: '80.00' };
  appointments['400002'] = withExtensions(appointments['400002']!, toExtensions(unpaid));
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  const due = () => screen.getByText(/^You pay AED.80 when you come/);
  expect(due()).toBeOnTheScreen();
  await press('View details');
  expect(due()).toBeOnTheScreen();
});

test('a guest is asked in, and the home learns what for', async () => {
  const SignIn = () => null;
  await renderScreens([...appointmentScreens, { name: 'LoginSSO', component: SignIn }]);
  forgetRecordedEvents();
  await press('Log in or sign up');
  const { app, userReducer } = application.store.getState();
  expect(app.AppReducer.userData.guestLogin).toEqual({
    isFromGuestScreen: 'MyAppointment',
    AppointmentType: 'ALL',
  });
  expect(userReducer.gaInitiationSource).toEqual({ initiationSource: 'My Appointments page' });
  expect(recordedEvents('appAnalytics')[0]!.given[1]).toMatchObject({
    screen_name: 'My Appointments page',
    referrer_page: 'appointments',
  });
});

describe('a partner’s packages', () => {
  const order = () => screen.getAllByText(/^Dr\.|check/).map(({ props }) => props.children as string);

  test('stand among the appointments by their time, the latest first, and under the kind they are of', async () => {
    await renderScreens(appointmentScreens);
    const { state } = application.gateway;
    state.careBookings = {};
    const atHome = Object.values(state.partnerBookings).find(({ slotId }) => slotId)!;
    state.partnerBookings.atClinic = { ...atHome, id: 7010, slotId: undefined };
    await signIn('501000000');
    await advanceClock(1000);
    expect(order()).toEqual([
      'Vitamin check at home',
      'Dr. Sara Haddad',
      // One without a time counts by the day on which it was booked.
      'Vitamin check at home',
      expect.stringMatching(/^Dr/),
      'Heart check-up',
    ]);
    // One comes for these when it suits one.
    expect(screen.getAllByText(/^Booked on \d+ \w+ \d+$/)).toHaveLength(2);
    await press('Video', 'tab');
    expect(order()).toEqual(['Dr. Sara Haddad']);
  });

  test('say what and where, also when their list doesn’t', async () => {
    type Listed = { data: { package_bookings: object[] } };
    const drop = (one: object) => ({ ...one, service_details: undefined, facility: null });
    changeResponses(/appointments\/\?/, ({ data }: Listed) => ({
      data: { package_bookings: data.package_bookings.map(drop) },
    }));
    application.gateway.state.careBookings = {};
    await renderScreens(appointmentScreens);
    await signIn('501000000');
    await advanceClock(1000);
    expect(screen.getByText('Heart check-up')).toBeOnTheScreen();
    expect(screen.getByText('Al Noor Diagnostics, Al Khalidiyah')).toBeOnTheScreen();
  });

  test('of a relative stand under the whole family’s too, with the name', async () => {
    await renderScreens(appointmentScreens);
    const { state } = application.gateway;
    state.careBookings = {};
    const [own] = Object.values(state.partnerBookings);
    state.partnerBookings.son = { ...own!, id: 7009, patientId: '9715010000001' };
    await signIn('501000000');
    await advanceClock(1000);
    await press('All family members', 'radio');
    await advanceClock(500);
    expect(screen.getByText('Patient: Saif Al Mazrouei')).toBeOnTheScreen();
  });

  test('don’t keep the appointments back when their service fails, and nothing stands there twice', async () => {
    await renderScreens(appointmentScreens);
    await signIn('501000007');
    await advanceClock(1000);
    const rows = () => screen.getAllByText(/^Dr\.|^Patient: /).map(({ props }) => props.children);
    const all = rows();
    application.gateway.simulatedFailures.push({ path: '/packages/', mode: 'fail', status: 500, times: 99, ms: 0 });
    for (const _ of [1, 2, 3]) {
      await press('View details');
      navigationRef.goBack();
      await advanceClock(1000);
      expect(rows()).toEqual(all);
    }
    const { message } = application.store.getState().app.CommonUIReducer.dialogData;
    expect(message).toMatch(/^We couldn’t load the packages of our partners/);
    // None of them takes place by video.
    await press('Video', 'tab');
    await advanceClock(500);
    expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  });
});

test('one relative’s appointments that can’t be read hide nobody else’s, and the list says whose are missing until they are there', async () => {
  await renderScreens(appointmentScreens);
  let isFailing = true;
  changeResponses(/Appointment\?patient=9715010000073/, answer => (isFailing ? { status: 500 } : answer));
  await signIn('501000007');
  await advanceClock(1000);
  expect(screen.getAllByText(/^Dr\./).length).toBeGreaterThan(0);
  const { message } = application.store.getState().app.CommonUIReducer.dialogData;
  expect(message).toMatch(/^We couldn’t load the appointments of .* Al Marri\. Please/);
  expect(screen.getByText(message!)).toBeOnTheScreen();
  isFailing = false;
  await press('Try again');
  expect(screen.queryByText(message!)).toBeNull();
});

test('care at home stands there too, and leads to its own details, where an unpaid visit is paid', async () => {
  const Details = () => null;
  await renderScreens([
    ...appointmentScreens,
    { name: 'HomecareAppointmentDetails', component: Details },
  ] as never);
  await signIn('501000000');
  await advanceClock(1000);
  await press('At home', 'tab');
  expect(screen.queryByText(/^Dr\./)).toBeNull();
  await press('Pay now');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'HomecareAppointmentDetails',
    params: { id: 'HC700002', serviceName: 'Physiotherapy' },
  });
});

test('what the hospitals know is fetched, and shows when it is there', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  const syncs = () => application.sent.filter(request => /^POST.*\/sync$/.test(request)).length;
  application.gateway.simulatedFailures.push({ path: '/sync', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press(/^Update appointments/);
  expect(screen.getByRole('button', { name: /^Update appointments/ })).toBeOnTheScreen();

  await press(/^Update appointments/);
  expect([screen.getByText('Getting your appointments'), syncs()]).toEqual([expect.anything(), 2]);
  const { appointments } = application.gateway.state;
  appointments.new = { ...appointments['400002']!, id: 'new' };
  await advanceClock(6000);
  expect(screen.getByText('Your appointments are up to date')).toBeOnTheScreen();
  expect(screen.getAllByText('Dr. Dana Qasem')).toHaveLength(2);
  await advanceClock(2000);
  expect(screen.getByRole('button', { name: /^Update appointments/ })).toBeOnTheScreen();
});
