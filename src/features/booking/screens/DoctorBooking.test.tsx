import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { createAppointment } from '@/features/appointments/data/appointments';
import { bookAgain } from '@/features/appointments/shared/bookAgain';
import type { AppointmentView } from '@/features/appointments/shared/readAppointment';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { startSession } from '@/server/session/start';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { findNextSlot, getSlotsOn } from '../../../../gateway/doctors/slots';
import { setExtension } from '../../../../gateway/patientRecord';
import { clinics } from '../../../../gateway/seed/doctors/clinics';
import { doctors } from '../../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { currentParams } from '../../../../testing/routes';
import { press } from '../../../../testing/userActions';
import type { DoctorBookingParams } from '../params';
import { bookingJourney } from '../shared/pausedBooking';
import { DoctorBooking } from './DoctorBooking';

const KHALID = '501000007';
/** A doctor with two clinics. The insurance pays at one of them. */
const SARA = '1001';
/** A dietitian. */
const JULIA = doctors.find(({ speciality }) => speciality.en === 'Dietetics')!.id;
const PEDIATRICIAN = '1006';
/** Khalid's daughter. */
const LATIFA = '9715010000073';
const morning = [540, 560, 580].map(minute => `1001-101-P-20261224-${minute}`);

let application: Awaited<ReturnType<typeof startApplication>>;
const EmptyScreen = () => null;
const getCurrentRoute = () => navigationRef.getCurrentRoute()!;
const getCheckoutParams = currentParams<'RegularBookingCheckout'>;
const getToast = () => store.getState().app.CommonUIReducer.dialogData.message;
const waitForCheckout = () =>
  waitFor(() => expect(getCurrentRoute().name).toBe('RegularBookingCheckout'), { timeout: 5000 });

const findTimes = () => screen.findAllByRole('radio', { name: /^\d+:\d\d (AM|PM)/ }, { timeout: 3000 });
const getChosenSlot = () => getCheckoutParams().selectedData.slotData.selectedResource;

async function renderApp(mobile?: string) {
  await renderScreens([
    { name: 'TabBar', component: EmptyScreen },
    { name: 'DoctorBookAppointment', component: DoctorBooking },
    { name: 'DoctorListing', component: EmptyScreen },
    { name: 'LoginSSO', component: EmptyScreen },
    { name: 'RegularBookingCheckout' as 'TabBar', component: EmptyScreen },
    { name: 'Checkout' as 'TabBar', component: EmptyScreen },
    { name: 'MyAppointmentsDetails' as 'TabBar', component: EmptyScreen },
  ]);
  if (mobile) await signIn(mobile);
}

async function openDoctor(params: Partial<DoctorBookingParams>, mobile?: string) {
  await renderApp(mobile);
  await act(() => navigationRef.navigate('DoctorBookAppointment', { profileId: undefined, ...params }));
}

beforeAll(async () => {
  // A Thursday, 9 o'clock in Dubai.
  jest.setSystemTime(new Date('2026-12-24T05:00:00Z'));
  application = await startApplication();
  startSession();
  addJourney(bookingJourney);
});
beforeEach(async () => {
  await logoutProcess();
  application.gateway.reset();
  store.dispatch(closeDialog());
  await ensureGuestToken({ renew: true });
});

test.each([
  [
    'a doctor who has left leads to others of the speciality',
    404,
    'DoctorListing',
    { title: 'Family Medicine', viaInActiveDoctor: true, inActiveDoctorName: 'Dr. Sara Haddad' },
  ],
  ['a lost request leads nowhere else', 500, 'DoctorBookAppointment', { id: SARA }],
])('if a relative’s visit is booked again, %s', async (_, status, name, params) => {
  const { simulatedFailures } = application.gateway;
  simulatedFailures.push({ path: 'cms/v1/doctor', mode: 'fail', status, times: 1, ms: 0 });
  const doctor = { id: SARA, name: 'Dr. Sara Haddad', speciality: 'Family Medicine' };
  const visit = { doctor, patient: { id: LATIFA }, clinic: { id: 'H101' }, mode: 'Online' };
  await renderApp(KHALID);
  await act(() => {
    bookAgain(visit as AppointmentView);
    // The patient opens a message before the answer arrives.
    navigationRef.navigate('MyAppointmentsDetails', { id: '400005' });
  });
  await advanceClock(1000);
  expect(getCurrentRoute().name).toBe('MyAppointmentsDetails');
  await act(() => navigationRef.goBack());
  expect(getCurrentRoute()).toMatchObject({ name, params: { ...params, profileId: LATIFA } });
});

test('the checkout gets the chosen clinic, time, patient and payer', async () => {
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[1]!);
  await press('Continue');
  await waitForCheckout();
  const { appointmentData, selectedData, selectedProfile, payerType } = getCheckoutParams();
  expect(selectedProfile.resource.name?.[0]?.text).toBe('Khalid Al Marri');
  expect([payerType, getExtension(appointmentData.extension, 'paymentAmount')]).toEqual([
    'Insurance',
    '30.00',
  ]);
  expect(appointmentData.slot?.[0]?.reference).toBe(selectedData.slotData.selectedResource.slotId);
  expect(appointmentData.participant[2]?.actor).toMatchObject({ reference: 'H101', type: 'Location' });
});

test('if the main insurance card has expired, the card that covers the visit pays', async () => {
  const { insurances } = application.gateway.state;
  const [main, other] = insurances['9715010000070']!;
  insurances['9715010000070'] = [
    { ...main!, period: { end: '2025-12-31' } },
    { ...withExtensions(other!, toExtensions({ status: 'valid' })), period: { end: '2030-12-31' } },
  ];
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[1]!);
  await press('Continue');
  await waitForCheckout();
  const { appointmentData, defaultInsurance } = getCheckoutParams();
  expect(defaultInsurance?.resource.id).toBe(other!.id);
  expect(getExtension(appointmentData.extension, 'paymentAmount')).toBe('30.00');
});

test('a patient who pays for a video call can still use their insurance for a visit in person', async () => {
  const fail = (path: string) =>
    application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 99, ms: 0 });
  fail('/Coverage');
  await openDoctor({ id: SARA, selectedConsultation: 'Online' }, KHALID);
  await userEvent.press((await findTimes())[1]!);
  fail('appointment-service/Appointment');
  await press('Continue');
  await press('Book without insurance');
  await waitFor(() => expect(getToast()).toBe('Out of order'));
  application.gateway.simulatedFailures.length = 0;
  await press('In person', 'radio');
  await userEvent.press((await findTimes())[1]!);
  await press('Continue');
  await waitForCheckout();
  expect(getCheckoutParams().payerType).toBe('Insurance');
});

test('“Book without insurance” is valid only for the time for which the patient has chosen it', async () => {
  const { state, simulatedFailures } = application.gateway;
  simulatedFailures.push({ path: '/Coverage', mode: 'fail', status: 500, times: 99, ms: 0 });
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[0]!);
  await press('Continue');
  state.takenSlots.push(...morning);
  await press('Book without insurance');
  await waitFor(() => expect(getToast()).toMatch(/has just been taken/));
  simulatedFailures.length = 0;
  await userEvent.press((await findTimes())[0]!);
  await press('Continue');
  await waitForCheckout();
  expect(getCheckoutParams().payerType).toBe('Insurance');
});

test('the choices stay when the user’s location becomes known', async () => {
  await openDoctor({ id: SARA }, KHALID);
  await findTimes();
  await press('Video', 'radio');
  await userEvent.press((await findTimes())[1]!);
  const isChosen = () => screen.findByRole('radio', { checked: true, name: /^\d+:\d\d/ }, { timeout: 3000 });
  const { accessibilityLabel } = (await isChosen()).props;
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '24.498', long: '54.405' } }));
  expect((await isChosen()).props.accessibilityLabel).toBe(accessibilityLabel);
  expect(screen.getByRole('radio', { name: 'Video' })).toBeChecked();
});

test('a doctor’s page opens even if the record contains only a name', async () => {
  const previousFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const reply = await previousFetch(address, init);
    if (!String(address).includes('/cms/')) return reply;
    const answer = await reply.json();
    const { attributes } = answer.data.doctorDetails;
    for (const field of Object.keys(attributes)) if (field !== 'fullName') attributes[field] = null;
    return Response.json(answer);
  };
  await openDoctor({ id: SARA }, KHALID);
  expect(await screen.findByText('Sara Haddad', {}, { timeout: 3000 })).toBeOnTheScreen();
  globalThis.fetch = previousFetch;
});

test('an insurance card that was added at the checkout is still used after going back', async () => {
  const { insurances } = application.gateway.state;
  const cards = insurances['9715010000070']!;
  insurances['9715010000070'] = [];
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[1]!);
  await press('Continue');
  await waitForCheckout();
  expect(getCheckoutParams().payerType).toBe('Self-Pay');
  insurances['9715010000070'] = cards;
  await act(() => navigationRef.goBack());
  await userEvent.press((await findTimes())[1]!);
  await press('Continue');
  await waitForCheckout();
  expect(getCheckoutParams().payerType).toBe('Insurance');
});

test.each([
  ['that has expired is called unusable, with the reason', 'expired', SARA, 2],
  ['that has expired needn’t be renewed for a dietitian, whom no insurance pays', 'expired', JULIA, 1],
  ['that is still being checked isn’t called unusable', 'pending', SARA, 0],
])('an insurance card %s', async (_, status, id, count) => {
  const { insurances } = application.gateway.state;
  const [card] = insurances['9715010000070']!;
  const extension = toExtensions({ status, isInsuranceCovered: false });
  insurances['9715010000070'] = [withExtensions(card!, extension)];
  await openDoctor({ id, selectedConsultation: 'Online' }, KHALID);
  await findTimes();
  await advanceClock(1000);
  const texts = /^None of your insurance cards|^Your insurance card has expired|^Not covered/;
  expect(screen.queryAllByText(texts)).toHaveLength(count);
});

test('the time on the doctor’s card is selected at first, with its clinic', async () => {
  const doctor = doctors.find(({ id }) => id === SARA)!;
  const qmxID = doctor.clinicIds[1]!;
  const { id, start } = findNextSlot(application.gateway.state, Date.now(), doctor, 'offline', qmxID)!;
  const startTime = new Date(start).toISOString();
  await openDoctor(
    { id: SARA, selectedConsultation: 'In-Person', slotDetails: { qmxID, startTime } },
    KHALID,
  );
  await findTimes();
  // The time stays selected while the patient looks at another day.
  await press('More times');
  await press(/^Saturday 26 December/, 'radio');
  await advanceClock(1000);
  await press('Close');
  await press('Continue');
  await waitForCheckout();
  expect(getChosenSlot().slotId).toBe(id);
});

test.each(['qmxId', 'hisId'] as const)(
  '“Book again” starts at the same clinic, found by its %s',
  async name => {
    const doctor = doctors.find(({ id }) => id === SARA)!;
    const { id: qmxId, hisId, name: clinicName } = clinics.find(({ id }) => id === doctor.clinicIds[1])!;
    await openDoctor({ id: SARA, viaSpeciality_facilityID: { qmxId, hisId }[name] }, KHALID);
    expect(await screen.findByText(clinicName.en, {}, { timeout: 3000 })).toBeOnTheScreen();
  },
);

test('a guest returns to the same time after the sign-in, and continues from there', async () => {
  await openDoctor({ id: SARA });
  await press('Video', 'radio');
  const [, , third] = await findTimes();
  const { accessibilityLabel: time } = third!.props;
  await userEvent.press(third!);
  await press('Continue');
  await waitFor(() => expect(getCurrentRoute().name).toBe('LoginSSO'));

  await signIn(KHALID);
  await waitForCheckout();
  expect(time).toContain(getCheckoutParams().selectedData.time.replace(/^0/, ''));
  expect(getCheckoutParams()).toMatchObject({
    selectedConsultationType: { value: 'Online' },
    selectedProfile: { resource: { name: [{ text: 'Khalid Al Marri' }] } },
  });
  expect(bookingJourney.isPending()).toBe(false);
  const openRoutes = navigationRef.getRootState()!.routes.map(({ name }) => name);
  expect(openRoutes).toEqual(['TabBar', 'DoctorBookAppointment', 'RegularBookingCheckout']);
});

test('a patient who has continued a booking after the sign-in gets home with the back button', async () => {
  await openDoctor({ id: SARA }, KHALID);
  const params = { id: SARA, cachingFlow: true, profileId: undefined };
  const routes = [{ name: 'TabBar' }, { name: 'Checkout' }, { name: 'DoctorBookAppointment', params }];
  await act(() => navigationRef.reset({ index: 2, routes }));
  await press('Back');
  expect(getCurrentRoute().name).toBe('TabBar');
});

test('after an expired session, the sign-in returns to the doctor with the chosen time and child', async () => {
  await openDoctor({ id: PEDIATRICIAN, profileId: LATIFA }, KHALID);
  const second = (await findTimes())[1]!;
  const { accessibilityLabel: time } = second.props;
  await userEvent.press(second);
  application.gateway.state.sessions = {};
  application.gateway.simulatedFailures.push({
    path: 'Appointment',
    mode: 'fail',
    status: 401,
    times: 1,
    ms: 0,
  });
  await press('Continue');
  await waitFor(() => expect(getCurrentRoute().name).toBe('LoginSSO'), { timeout: 5000 });

  await signIn(KHALID);
  await waitFor(() => expect(getCurrentRoute().name).toBe('DoctorBookAppointment'));
  await waitFor(() => expect(screen.getByRole('button', { name: 'Continue' })).toBeEnabled());
  await press('Continue');
  await waitForCheckout();
  expect(time).toContain(getCheckoutParams().selectedData.time.replace(/^0/, ''));
  expect(getCheckoutParams().selectedProfile.resource.id).toBe(LATIFA);
});

test('a guest’s choice is deleted when they return without signing in', async () => {
  await openDoctor({ id: SARA });
  await userEvent.press((await findTimes())[0]!);
  await press('Continue');
  await waitFor(() => expect(getCurrentRoute().name).toBe('LoginSSO'));
  expect(bookingJourney.isPending()).toBe(true);
  await act(() => navigationRef.goBack());
  expect(bookingJourney.isPending()).toBe(false);
  expect(await screen.findByRole('button', { name: 'Continue' })).toBeEnabled();
});

test('if the time was taken during the sign-in, the patient chooses another one, and the booking waits for a press', async () => {
  await openDoctor({ id: SARA });
  await userEvent.press((await findTimes())[0]!);
  await press('Continue');
  await waitFor(() => expect(getCurrentRoute().name).toBe('LoginSSO'));
  application.gateway.state.takenSlots.push(...morning);

  await signIn(KHALID);
  await waitFor(() => expect(getToast()).toMatch(/The time you chose has just been taken/));
  await userEvent.press((await findTimes())[0]!);
  expect(await screen.findByRole('button', { name: 'Continue' })).toBeEnabled();
  expect(getCurrentRoute().name).toBe('DoctorBookAppointment');
});

test('a patient whose time was taken in the meantime is told so, and sees the next times', async () => {
  await openDoctor({ id: SARA }, KHALID);
  const [first] = await findTimes();
  const { accessibilityLabel: taken } = first!.props;
  await userEvent.press(first!);
  // Somebody else takes these times.
  application.gateway.state.takenSlots.push(...morning);
  await press('Continue');
  await waitFor(() => expect(getToast()).toMatch(/has just been taken/));
  expect(await screen.findByText('Choose a day and a time')).toBeOnTheScreen();
  expect((await findTimes()).map(({ props }) => props.accessibilityLabel)).not.toContain(taken);
});

test('a time at one clinic isn’t selected any more after a change of the clinic', async () => {
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[0]!);
  await press('Choose a clinic');
  await press(/Marina/, 'radio');
  await findTimes();
  await press('Continue');
  expect(await screen.findByText('Choose a day and a time')).toBeOnTheScreen();
  expect(getToast()).toBeUndefined();
});

test('clinics with the same name can be told apart by their area', async () => {
  const undo = changeResponses<{ data: { doctorDetails: { attributes: CmsDoctorAttributes } } }>(
    'cms/v1/doctor',
    answer => {
      const { attributes } = answer.data.doctorDetails;
      const [first, second] = attributes.facilityList!;
      attributes.facilityList = [
        { ...first!, facilityName: 'Skin Centre', area: 'Dubai Marina' },
        { ...second!, facilityName: 'Skin Centre', area: undefined },
        { ...second!, qmxId: 'H999', facilityName: 'Heart Centre', area: 'Deira' },
      ];
      return answer;
    },
  );
  await openDoctor({ id: SARA }, KHALID);
  await findTimes();
  expect(screen.getByText('Skin Centre, Dubai Marina')).toBeOnTheScreen();
  await press('Choose a clinic');
  const names = ['Skin Centre, Dubai Marina', 'Skin Centre', 'Heart Centre'];
  for (const name of names) expect(screen.getAllByText(name).length).toBeGreaterThan(0);
  undo();
});

test('another appointment of the patient blocks only its own time', async () => {
  const { state } = application.gateway;
  const sara = doctors.find(({ id }) => id === SARA)!;
  const { start, end } = findNextSlot(state, Date.now(), sara, 'offline')!;
  const isKhalids = ({ status, participant }: Appointment) =>
    status === 'booked' && participant.some(({ actor }) => actor?.reference === '9715010000070');
  Object.assign(Object.values(state.appointments).find(isKhalids)!, { start, end });
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[0]!);
  await press('Continue');
  const warning = 'You already have an appointment then';
  expect(await screen.findByText(new RegExp(warning), {}, { timeout: 3000 })).toBeOnTheScreen();
  await userEvent.press((await findTimes())[2]!);
  expect(screen.queryByText(new RegExp(warning))).toBeNull();
  await press('Continue');
  await waitForCheckout();
});

test('if a day’s last free times were taken after the days were read, the next day opens', async () => {
  const { simulatedFailures, state } = application.gateway;
  simulatedFailures.push({ path: 'slot/availibility', mode: 'late', status: 200, times: 1, ms: 300 });
  application.sent.length = 0;
  await openDoctor({ id: SARA }, KHALID);
  const isCounted = () => application.sent.some(line => line.endsWith('slot/availibility'));
  await waitFor(() => expect(isCounted()).toBe(true), { timeout: 3000 });
  const sara = doctors.find(({ id }) => id === SARA)!;
  const today = getSlotsOn(state, Date.now(), sara, clinics[0]!, 'offline', '2026-12-24');
  state.takenSlots.push(...today.map(({ id }) => id));
  // The doctor doesn't work on Fridays.
  expect(await screen.findByText(/^Saturday, 26 December/, {}, { timeout: 3000 })).toBeOnTheScreen();
});

test('times of today that have passed aren’t offered, even if the service lists them', async () => {
  const restore = changeResponses<{ data: object[] }>(/api\/slot\?/, ({ data }) => ({
    data: [{ ...data[0], startTime: '2026-12-24T08:40:00+04:00', statusText: 'Available' }, ...data],
  }));
  await openDoctor({ id: SARA }, KHALID);
  const [first] = await findTimes();
  expect(first!.props.accessibilityLabel).toMatch(/^9:/);
  restore();
});

/** Books a time for the account holder on the checkout, and goes back, which leaves it unpaid. */
async function createUnpaidBooking() {
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[0]!);
  await press('Continue');
  await waitForCheckout();
  const request = getCheckoutParams().appointmentData;
  const extension = [
    ...request.extension!.filter(({ url }) => url !== 'getPreBookingAppointmentCharges'),
    { url: 'paymentChoice', valueString: 'payviannewcards' },
    { url: 'appointmentCategory', valueString: 'regularBooking' },
  ];
  const visit = await sendRequest(createAppointment, { params: { ...request, extension } });
  await act(() => navigationRef.goBack());
  return visit;
}

test('a patient who books the time of their own unpaid booking continues with that booking', async () => {
  const ownVisit = await createUnpaidBooking();
  await press('Continue');
  await waitFor(() => expect(getCurrentRoute().name).toBe('Checkout'), { timeout: 5000 });
  expect(getCheckoutParams().appointmentData.id).toBe(ownVisit.id);
});

test('a patient who books the time of their own paid visit sees that visit, and doesn’t pay again', async () => {
  const { id = '' } = await createUnpaidBooking();
  const { appointments } = application.gateway.state;
  appointments[id] = withExtensions(appointments[id]!, toExtensions({ paymentCompleted: 'true' }));
  await press('Continue');
  await waitFor(
    () => expect(getCurrentRoute()).toMatchObject({ name: 'MyAppointmentsDetails', params: { id } }),
    {
      timeout: 5000,
    },
  );
});

test('if the time is booked for another family member, the user reads for whom, and can open that visit', async () => {
  const otherVisit = await createUnpaidBooking();
  await press('Change');
  await press(/Noura/, 'radio');
  await press('Continue');
  await screen.findByText(/^This time is already booked for Khalid Al Marri/, {}, { timeout: 5000 });
  expect(getCurrentRoute().name).toBe('DoctorBookAppointment');
  await press('See that appointment', 'link');
  expect(getCurrentRoute()).toMatchObject({ name: 'MyAppointmentsDetails', params: { id: otherVisit.id } });
});

test('a second press while the checkout is opening doesn’t request the price again', async () => {
  await openDoctor({ id: SARA }, KHALID);
  await userEvent.press((await findTimes())[0]!);
  const button = await screen.findByRole('button', { name: 'Continue' });
  await userEvent.press(button);
  await waitForCheckout();
  application.sent.length = 0;
  await act(async () => button.props.onClick?.());
  expect(application.sent).toEqual([]);
});

test('a doctor who doesn’t treat the account holder can be booked for the child', async () => {
  await openDoctor({ id: PEDIATRICIAN }, KHALID);
  await userEvent.press((await findTimes())[0]!);
  expect(await screen.findByText(/Pediatricians see patients under 18/)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();

  await press('Change');
  await press(/Latifa/, 'radio');
  await press('Continue');
  await waitForCheckout();
  expect(getCheckoutParams().selectedProfile.resource.name?.[0]?.text).toMatch(/^Latifa/);
  expect(getExtension(getCheckoutParams().appointmentData.extension, 'payerType')).toBe('Self-Pay');
  expect(getChosenSlot().doctorHisId).toBe('D1006');
});

test('a patient under review reads whom to ask, and can’t add family members', async () => {
  const { gateway } = application;
  const mariam = gateway.state.patients['9715010000000']!;
  setExtension(mariam, 'status', 'Under review');
  // A gynaecologist doesn't treat her son.
  await openDoctor({ id: '1020' }, '501000000');
  await press('Change');
  expect(await screen.findByText('Your profile is under review')).toBeOnTheScreen();
  expect(screen.queryByText('Add family member')).toBeNull();
});

test('the user can read what the mark of a long-standing doctor means', async () => {
  await openDoctor({ id: '1012' });
  expect(await screen.findByText('Pellio Legend')).toBeOnTheScreen();
  await press('What does that mean?');
  expect(screen.getByText(/more than 20 years/)).toBeOnTheScreen();
});

test('a day that the patient has opened isn’t shown any more the next morning', async () => {
  await openDoctor({ id: SARA }, KHALID);
  await press('More times');
  await press(/24 December/, 'radio');
  await findTimes();
  jest.setSystemTime(new Date('2026-12-25T05:00:00Z'));
  await act(async () => deviceEvents.emit('OpenedAgain'));
  // The doctor doesn't work on Fridays.
  expect(await screen.findByText(/^Saturday, 26 December/, {}, { timeout: 3000 })).toBeOnTheScreen();
  expect(await findTimes()).not.toHaveLength(0);
});
