/*
 * Drives the appointment list and details screens against a simulated gateway, and checks what a
 * patient reads, where a button leads, and what the gateway and the store hold afterwards. A test
 * usually edits application.gateway.state, renders the screens, signs in, and moves the clock so
 * that pending loads finish before it looks at the screen. Edits made after the first load become
 * visible with a later one, for example when the patient returns to the list. Failures are queued
 * in gateway.simulatedFailures, or answers are rewritten with changeResponses.
 */
import { screen, waitFor, within } from '@testing-library/react-native';
import { toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { setExtension } from '../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { appointmentScreens } from '../routes';

// The native module of netinfo doesn't exist under Jest, so the factory hands over the mock that
// the library ships.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

let application: Awaited<ReturnType<typeof startApplication>>;
// Tests write into the gateway's state and queue failures without undoing it, so they depend on
// getting a new application here. A value taken from the variable at module level would still be
// undefined.
beforeEach(async () => {
  application = await startApplication();
});

test('upcoming appointments come before past ones; a patient who cancels sees the refund, and the appointment moves down', async () => {
  const { appointments, books } = application.gateway.state;
  const paid = toExtensions({ paymentCompleted: 'true', paymentAmount: '150.00' });
  appointments['400002'] = withExtensions(appointments['400002']!, paid);
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  await press('Khalid Al Marri', 'radio');
  await advanceClock(500);
  // A function, so that the names are read anew from the current screen. The matches come in the
  // order of the tree, so comparing arrays checks that the upcoming visit is above the past one.
  const getDoctorNames = () => screen.getAllByText(/^Dr\./).map(({ props }) => props.children);
  expect(getDoctorNames()).toEqual(['Dr. Dana Qasem', 'Dr. Samir Toukan']);
  expect(screen.getByRole('header', { name: 'Past appointments' })).toBeOnTheScreen();

  await press('View details');
  await press('Cancel booking');
  // The dot after AED matches one character of any kind, such as a no-break space. The amount has
  // to be followed by a full stop and a space, so the stored '150.00' must be shown as 150,
  // without decimals.
  expect(screen.getByText(/^You’ve paid AED.150\. If you cancel, it goes back/)).toBeOnTheScreen();
  await press('I feel better', 'radio');
  await press('Cancel appointment');
  await waitFor(() => expect(screen.getByText('Cancelled')).toBeOnTheScreen());
  // Refunds are booked in hundredths of the currency: the paid '150.00' becomes 15,000.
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
  // The heading separates past visits from upcoming ones. The cancelled visit was the upcoming
  // one, so nothing is left above the heading and it disappears.
  expect(screen.queryByRole('header', { name: 'Past appointments' })).toBeNull();
});

test('a patient who opens a message about another appointment sees that one, and not the cancelled one', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  await press('View details');
  const { appointments } = application.gateway.state;
  // The copy is made before the cancellation and has its own status, so it stays confirmed when
  // '400002' is cancelled.
  appointments.other = { ...appointments['400002']!, id: 'other' };
  await press('Cancel booking');
  await press('I feel better', 'radio');
  await press('Cancel appointment');
  await waitFor(() => expect(screen.getByText('Cancelled')).toBeOnTheScreen());
  // The details screen is already open with the cancelled visit when it receives the other id. A
  // cancellation remembered without regard to the id would show 'Cancelled' here too.
  navigationRef.navigate('MyAppointmentsDetails', { id: 'other' });
  await advanceClock(1000);
  expect(screen.getByText('Confirmed')).toBeOnTheScreen();
});

test('a link to the appointments selects its filter each time', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  const openLink = () => navigationRef.navigate('MyAppointmentsListing', { params: { chip: 'all' } });
  openLink();
  // Choosing another tab in between matters: the second link carries the same chip value as the
  // first, so a screen that reacts only to a changed value would stay on 'Video'.
  await press('Video', 'tab');
  openLink();
  expect(await screen.findByRole('tab', { name: 'All', selected: true })).toBeOnTheScreen();
});

test('without a network the appointments stay visible, and a cancelled one is shown as cancelled', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  await press('View details');
  // The connection is cut while the details are open, so it is the reload on returning to the list
  // that fails. The cards loaded earlier have to survive this, and the failure is reported as a
  // toast.
  application.setOnline(false);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.getByText('Dr. Dana Qasem')).toBeOnTheScreen();
  expect(application.store.getState().app.CommonUIReducer.dialogData.type).toBe('ALERT_TOAST');

  application.setOnline(true);
  await press('View details');
  await press('Cancel booking');
  await press('I feel better', 'radio');
  const failure = { path: '/400002', status: 500, times: 1, ms: 0 };
  // Two one-time failures are queued for paths with this visit's id, the first in mode 'late' and
  // the second in mode 'fail'. Neither may make the screen forget the cancellation or offer it
  // again.
  application.gateway.simulatedFailures.push({ ...failure, mode: 'late' }, { ...failure, mode: 'fail' });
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
])('a patient without appointments whose profile is %s sees this as the reason', async (status, text) => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  const { loggedInUser } = application.store.getState().userReducer;
  // Rebuilds the profiles with a status as their sole extension, and does so for the whole family,
  // not just for Noura. The change goes straight into the store, so no server answer is involved.
  const userProfileList = loggedInUser.userProfileList.map(({ resource }) => ({
    resource: { ...resource, extension: [{ url: 'status', valueString: status }] },
  }));
  changeLoggedInUser(loggedInUser.userId, { userProfileList });
  await press('Noura Al Marri', 'radio');
  expect(screen.getByRole('header', { name: text })).toBeOnTheScreen();
});

test('a new booking for a child is in the family’s list, and each family member has only their own appointments', async () => {
  const booked = application.gateway.state.appointments['400002']!;
  // A deep copy is needed because the patient's reference is changed in place below. Spreading
  // booked copies just the top level, and with a shared participant list the original visit would
  // move to the child as well.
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
  // The next booking is for her.
  expect(application.store.getState().userReducer.loggedInUser.bookingForUser?.name).toMatch(/^Noura/);
  await press('All family members', 'radio');
  expect(application.store.getState().userReducer.loggedInUser.bookingForUser?.name).toMatch(/^Khalid/);
  const cards = screen.getAllByText('Patient: Khalid Al Marri');
  // Two visits to a doctor, and one at home.
  expect(cards).toHaveLength(3);
  expect(within(screen.root!).queryByText('No appointments yet')).toBeNull();

  // If the selected member has left the family meanwhile, the account holder's appointments are shown.
  await press('Noura Al Marri', 'radio');
  const { loggedInUser } = application.store.getState().userReducer;
  // Keeps the first profile, that of the account holder, and drops Noura while she is still
  // selected. The selection then points to nobody in the list.
  changeLoggedInUser(loggedInUser.userId, { userProfileList: loggedInUser.userProfileList.slice(0, 1) });
  await advanceClock(1000);
  expect(screen.getByText('Dr. Dana Qasem')).toBeOnTheScreen();
});

// The columns are the title, the status of the past visit, whether the visit belonged to the care
// programme, the button, and the expected route with two of its params, joined by spaces.
test.each([
  [
    'the same kind of consultation at the same clinic after a missed visit',
    'booked',
    false,
    'Book again',
    'DoctorBookAppointment Online H101',
  ],
  ['a follow-up some days after a visit', 'arrived', false, 'Book a follow-up', 'RescheduleAndFollowUp'],
  ['consultations of the care programme on its page', 'arrived', true, 'Book again', 'CDMWellnessRoadMap'],
  [
    'a normal visit after leaving the care programme',
    'arrived',
    true,
    'Book again',
    'DoctorBookAppointment Online H101',
  ],
] as const)('a patient books %s', async (_, status, isCDP, button, expected) => {
  const OtherScreen = () => null;
  const otherScreens = ['DoctorBookAppointment', 'RescheduleAndFollowUp', 'CDMWellnessRoadMap'].map(name => ({
    name,
    component: OtherScreen,
  }));
  await renderScreens([...appointmentScreens, ...otherScreens] as never);
  const { appointments, patients } = application.gateway.state;
  // Membership is stored on the patient, apart from the isCDP mark of the visit. In the last row
  // the visit has the mark but the patient doesn't, so 'Book again' leads to a normal booking and
  // not to the programme's page.
  setExtension(patients['9715010000070']!, 'isCDP', expected === 'CDMWellnessRoadMap');
  const online = toExtensions({ appointmentMode: 'Online', isCDP });
  const end = new Date(Date.now() - 2 * 86_400_000).toISOString();
  appointments['400001'] = { ...withExtensions(appointments['400001']!, online), status, start: end, end };
  await signIn('501000007');
  await advanceClock(1000);
  await press(button);
  const { name, params } = navigationRef.getCurrentRoute()!;
  const { selectedConsultation, viaSpeciality_facilityID } = { ...params } as Record<string, string>;
  // join turns undefined into an empty string, so a route without these two params yields
  // 'RescheduleAndFollowUp' plus two spaces, which trim removes. Unexpected values on such a route
  // would therefore show up as well.
  expect([name, selectedConsultation, viaSpeciality_facilityID].join(' ').trim()).toBe(expected);
});

test.each([
  ['isn’t listed', 'false', 1],
  ['is listed if another card has paid for it', 'true', 2],
])('an appointment that was cancelled because a card was refused %s', async (_, paymentCompleted, count) => {
  const { appointments } = application.gateway.state;
  const visit = withExtensions(appointments['400002']!, toExtensions({ paymentCompleted }));
  const refused = { ...visit, id: 'refused', status: 'cancelled' } as const;
  // The reason text together with paymentCompleted decides whether the copy is listed. With
  // 'false' just the original visit shows the doctor's name, so the count is 1; with 'true' the
  // cancelled copy is a second card.
  appointments.refused = { ...refused, cancelationReason: { text: 'Payment Failure' } };
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  expect(screen.getAllByText('Dr. Dana Qasem')).toHaveLength(count);
});

test('a patient sees the amount that is due at the hospital, both on the card and on the details', async () => {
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

test('the card and the details of a visit after midnight name the night', async () => {
  const { appointments } = application.gateway.state;
  // 20:20 UTC is 00:20 on Friday, 23 January, in a zone four hours ahead. The visit has Friday's
  // date although the night began on Thursday, so the text has to name both days.
  appointments['400002'] = { ...appointments['400002']!, start: '2026-01-22T20:20:00Z' };
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  // The \s also matches the narrow no-break space that some formatters put before AM.
  const getNight = () => screen.getByText(/12:20\sAM.* Night from Thursday to Friday$/);
  expect(getNight()).toBeOnTheScreen();
  await press('View details');
  expect(getNight()).toBeOnTheScreen();
});

test('a guest can sign in from the appointments, and the home page learns the reason', async () => {
  const SignIn = () => null;
  await renderScreens([...appointmentScreens, { name: 'LoginSSO', component: SignIn }]);
  // Drops what was recorded while the screens were rendered, so that index 0 below is the first
  // event caused by the press.
  forgetRecordedEvents();
  await press('Log in or sign up');
  const { app, userReducer } = application.store.getState();
  expect(app.AppReducer.userData.guestLogin).toEqual({
    isFromGuestScreen: 'MyAppointment',
    AppointmentType: 'ALL',
  });
  expect(userReducer.gaInitiationSource).toEqual({ initiationSource: 'My Appointments page' });
  expect(recordedEvents('appAnalytics')[0]!.args[1]).toMatchObject({
    screen_name: 'My Appointments page',
    referrer_page: 'appointments',
  });
});

describe('packages of partner clinics', () => {
  // Finds doctors by the start of their name and packages by the word 'check' anywhere in theirs,
  // so one array shows how both kinds are mixed and sorted.
  const getTitles = () => screen.getAllByText(/^Dr\.|check/).map(({ props }) => props.children as string);

  test('are listed among the appointments, the latest first, and under their kind', async () => {
    await renderScreens(appointmentScreens);
    const { state } = application.gateway;
    state.careBookings = {};
    const atHome = Object.values(state.partnerBookings).find(({ slotId }) => slotId)!;
    // Without a slotId the copy has no agreed time. It keeps the title of the original, which is
    // why 'Vitamin check at home' occurs twice in the sorted list.
    state.partnerBookings.atClinic = { ...atHome, id: 7010, slotId: undefined };
    await signIn('501000000');
    await advanceClock(1000);
    expect(getTitles()).toEqual([
      'Vitamin check at home',
      'Dr. Sara Haddad',
      // A package without a time is sorted by the day of its booking.
      'Vitamin check at home',
      expect.stringMatching(/^Dr/),
      'Heart check-up',
    ]);
    // These patients haven't agreed on a time with the clinic yet.
    expect(screen.getAllByText(/^Booked on \d+ \w+ \d+$/)).toHaveLength(2);
    await press('Video', 'tab');
    expect(getTitles()).toEqual(['Dr. Sara Haddad']);
  });

  test('show their name and clinic, even if the list from the server lacks them', async () => {
    type BookingList = { data: { package_bookings: object[] } };
    const removeDetails = (booking: object) => ({ ...booking, service_details: undefined, facility: null });
    // The pattern requires a question mark right after 'appointments/', so it rewrites the list
    // and leaves an answer for a single booking as it is.
    changeResponses(/appointments\/\?/, ({ data }: BookingList) => ({
      data: { package_bookings: data.package_bookings.map(removeDetails) },
    }));
    application.gateway.state.careBookings = {};
    await renderScreens(appointmentScreens);
    await signIn('501000000');
    await advanceClock(1000);
    expect(screen.getByText('Heart check-up')).toBeOnTheScreen();
    expect(screen.getByText('Al Noor Diagnostics, Al Khalidiyah')).toBeOnTheScreen();
  });

  test('of a relative are also in the family’s list, with the relative’s name', async () => {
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

  test('don’t hide the appointments if their service fails, and no row appears twice', async () => {
    await renderScreens(appointmentScreens);
    await signIn('501000007');
    await advanceClock(1000);
    const rows = () => screen.getAllByText(/^Dr\.|^Patient: /).map(({ props }) => props.children);
    const all = rows();
    application.gateway.simulatedFailures.push({
      path: '/packages/',
      mode: 'fail',
      status: 500,
      times: 99,
      ms: 0,
    });
    // Returning to the list starts a new load in which the packages fail. Three rounds would
    // reveal rows that are appended again with a load, since content, order and length are
    // compared. The failure is set to 99 times so that it doesn't run out on the way.
    for (const _ of [1, 2, 3]) {
      await press('View details');
      navigationRef.goBack();
      await advanceClock(1000);
      expect(rows()).toEqual(all);
    }
    const { message } = application.store.getState().app.CommonUIReducer.dialogData;
    expect(message).toMatch(/^We couldn’t load the packages of our partners/);
    // No package takes place by video.
    await press('Video', 'tab');
    await advanceClock(500);
    expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  });
});

test('if one family member’s appointments can’t be read, the others stay visible, and a message names the missing ones', async () => {
  await renderScreens(appointmentScreens);
  let isFailing = true;
  // isFailing is read when an answer arrives, so one replacement serves both halves of the test:
  // first a status of 500 for this one relative, then the real answer after 'Try again'.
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

test('a patient finds an unpaid visit at home among the appointments, and pays on its own screen', async () => {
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
    params: {
      id: 'HC700002',
      consignmentId: application.gateway.state.careBookings.HC700002!.visits[0]!.id,
      serviceName: 'Physiotherapy',
    },
  });
});

test('a patient fetches new appointments from the hospitals, and then sees them', async () => {
  await renderScreens(appointmentScreens);
  await signIn('501000007');
  await advanceClock(1000);
  // Counts requests that were sent, whether or not they succeeded. After one failed and one
  // accepted attempt the number is therefore 2.
  const syncs = () => application.sent.filter(request => /^POST.*\/sync$/.test(request)).length;
  application.gateway.simulatedFailures.push({ path: '/sync', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press(/^Update appointments/);
  expect(screen.getByRole('button', { name: /^Update appointments/ })).toBeOnTheScreen();

  await press(/^Update appointments/);
  expect([screen.getByText('Getting your appointments'), syncs()]).toEqual([expect.anything(), 2]);
  const { appointments } = application.gateway.state;
  // The visit is added after the update was requested and before the clock moves on, so it can be
  // seen only if the list is loaded again at the end.
  appointments.new = { ...appointments['400002']!, id: 'new' };
  await advanceClock(6000);
  expect(screen.getByText('Your appointments are up to date')).toBeOnTheScreen();
  expect(screen.getAllByText('Dr. Dana Qasem')).toHaveLength(2);
  await advanceClock(2000);
  expect(screen.getByRole('button', { name: /^Update appointments/ })).toBeOnTheScreen();
});
