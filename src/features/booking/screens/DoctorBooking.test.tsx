import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { findNextSlot, getSlotsOn } from '../../../../gateway/doctors/slots';
import { clinics } from '../../../../gateway/seed/doctors/clinics';
import { setExtension } from '../../../../gateway/patientRecord';
import { doctors } from '../../../../gateway/seed/doctors/doctors';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { currentParams } from '../../../../testing/routes';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import { addJourney } from '@/server/session/journeys';
import { ensureGuestToken } from '@/server/session/guestToken';
import { createAppointment } from '@/features/appointments/data/appointments';
import { sendRequest } from '@/server/network/wrapper';
import { logoutProcess } from '@/server/session/logout';
import { startSession } from '@/server/session/start';
import type { DoctorBookingParams } from '../params';
import { bookingJourney } from '../shared/leftBooking';
import { DoctorBooking } from './DoctorBooking';

const KHALID = '501000007';
/** A doctor with two clinics. The insurance pays at one of them. */
const SARA = '1001';
const PEDIATRICIAN = '1006';
/** Khalid's daughter. */
const LATIFA = '9715010000073';
const morning = [540, 560, 580].map(minute => `1001-101-P-20261224-${minute}`);

let application: Awaited<ReturnType<typeof startApplication>>;
const Nothing = () => null;
const inFront = () => navigationRef.getCurrentRoute()!;
const handedOver = currentParams<'RegularBookingCheckout'>;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const isCheckout = () =>
  waitFor(() => expect(inFront().name).toBe('RegularBookingCheckout'), { timeout: 5000 });

const times = () => screen.findAllByRole('radio', { name: /^\d+:\d\d (AM|PM)/ }, { timeout: 3000 });
const chosenSlot = () => handedOver().selectedData.slotData.selectedResource;

async function open(params: Partial<DoctorBookingParams>, mobile?: string) {
  await renderScreens([
    { name: 'TabBar', component: Nothing },
    { name: 'DoctorBookAppointment', component: DoctorBooking },
    { name: 'LoginSSO', component: Nothing },
    { name: 'RegularBookingCheckout' as 'TabBar', component: Nothing },
    { name: 'Checkout' as 'TabBar', component: Nothing },
    { name: 'MyAppointmentsDetails' as 'TabBar', component: Nothing },
  ]);
  if (mobile) await signIn(mobile);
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

test('what is chosen is what the checkout gets: clinic, time, patient and payer', async () => {
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[1]!);
  await press('Continue');
  await isCheckout();
  const { appointmentData, selectedData, selectedProfile, payerType } = handedOver();
  expect(selectedProfile.resource.name?.[0]?.text).toBe('Khalid Al Marri');
  expect([payerType, getExtension(appointmentData.extension, 'paymentAmount')]).toEqual([
    'Insurance',
    '30.00',
  ]);
  expect(appointmentData.slot?.[0]?.reference).toBe(selectedData.slotData.selectedResource.slotId);
  expect(appointmentData.participant[2]?.actor).toMatchObject({ reference: 'H101', type: 'Location' });
});

test('where the main insurance card has expired, the one that pays is taken', async () => {
  const { insurances } = application.gateway.state;
  const [main, other] = insurances['9715010000070']!;
  insurances['9715010000070'] = [
    { ...main!, period: { end: '2025-12-31' } },
    { ...withExtensions(other!, toExtensions({ status: 'valid' })), period: { end: '2030-12-31' } },
  ];
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[1]!);
  await press('Continue');
  await isCheckout();
  const { appointmentData, defaultInsurance } = handedOver();
  expect(defaultInsurance?.resource.id).toBe(other!.id);
  expect(getExtension(appointmentData.extension, 'paymentAmount')).toBe('30.00');
});

test('whoever pays for a video visit themselves still has their insurance for one in person', async () => {
  const fail = (path: string) =>
    application.gateway.troubles.push({ path, mode: 'fail', status: 500, times: 99, ms: 0 });
  fail('/Coverage');
  await open({ id: SARA, selectedConsultation: 'Online' }, KHALID);
  await userEvent.press((await times())[1]!);
  fail('appointment-service/Appointment');
  await press('Continue');
  await press('Book without insurance');
  await waitFor(() => expect(toast()).toBe('Out of order'));
  application.gateway.troubles.length = 0;
  await press('In person', 'radio');
  await userEvent.press((await times())[1]!);
  await press('Continue');
  await isCheckout();
  expect(handedOver().payerType).toBe('Insurance');
});

test('“Book without insurance” counts for the time of which it was said', async () => {
  const { state, troubles } = application.gateway;
  troubles.push({ path: '/Coverage', mode: 'fail', status: 500, times: 99, ms: 0 });
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[0]!);
  await press('Continue');
  state.takenSlots.push(...morning);
  await press('Book without insurance');
  await waitFor(() => expect(toast()).toMatch(/has just been taken/));
  troubles.length = 0;
  await userEvent.press((await times())[0]!);
  await press('Continue');
  await isCheckout();
  expect(handedOver().payerType).toBe('Insurance');
});

test('the choices stay when the user’s position becomes known', async () => {
  await open({ id: SARA }, KHALID);
  await times();
  await press('Video', 'radio');
  await userEvent.press((await times())[1]!);
  const isChosen = () => screen.findByRole('radio', { checked: true, name: /^\d+:\d\d/ }, { timeout: 3000 });
  const { accessibilityLabel } = (await isChosen()).props;
  await act(() => store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat: '24.498', long: '54.405' } }));
  expect((await isChosen()).props.accessibilityLabel).toBe(accessibilityLabel);
  expect(screen.getByRole('radio', { name: 'Video' })).toBeChecked();
});

test('a doctor with nothing but a name has a page', async () => {
  const send = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const reply = await send(address, init);
    if (!String(address).includes('/cms/')) return reply;
    const answer = await reply.json();
    const { attributes } = answer.data.doctorDetails;
    for (const field of Object.keys(attributes)) if (field !== 'fullName') attributes[field] = null;
    return Response.json(answer);
  };
  await open({ id: SARA }, KHALID);
  expect(await screen.findByText('Sara Haddad', {}, { timeout: 3000 })).toBeOnTheScreen();
  globalThis.fetch = send;
});

test('an insurance card that was added at the checkout is still used after going back', async () => {
  const { insurances } = application.gateway.state;
  const cards = insurances['9715010000070']!;
  insurances['9715010000070'] = [];
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[1]!);
  await press('Continue');
  await isCheckout();
  expect(handedOver().payerType).toBe('Self-Pay');
  insurances['9715010000070'] = cards;
  await act(() => navigationRef.goBack());
  await userEvent.press((await times())[1]!);
  await press('Continue');
  await isCheckout();
  expect(handedOver().payerType).toBe('Insurance');
});

test('an insurance card that is still being checked isn’t called unusable', async () => {
  const { insurances } = application.gateway.state;
  const [card] = insurances['9715010000070']!;
  const beingChecked = toExtensions({ status: 'pending', isInsuranceCovered: false });
  insurances['9715010000070'] = [withExtensions(card!, beingChecked)];
  await open({ id: SARA, selectedConsultation: 'Online' }, KHALID);
  await times();
  await advanceClock(1000);
  expect(screen.queryByText(/^None of your insurance cards|^Not covered/)).toBeNull();
});

test('the time on the doctor’s card is chosen at first, with its clinic', async () => {
  const doctor = doctors.find(({ id }) => id === SARA)!;
  const qmxID = doctor.clinicIds[1]!;
  const { id, start } = findNextSlot(application.gateway.state, Date.now(), doctor, 'offline', qmxID)!;
  const startTime = new Date(start).toISOString();
  await open({ id: SARA, selectedConsultation: 'In-Person', slotDetails: { qmxID, startTime } }, KHALID);
  await times();
  // It stays chosen while one looks at another day.
  await press('More times');
  await press(/^Saturday 26 December/, 'radio');
  await advanceClock(1000);
  await press('Close');
  await press('Continue');
  await isCheckout();
  expect(chosenSlot().slotId).toBe(id);
});

test.each(['qmxId', 'hisId'] as const)('“Book again” begins at the same clinic, by its %s', async name => {
  const doctor = doctors.find(({ id }) => id === SARA)!;
  const { id: qmxId, hisId, name: called } = clinics.find(({ id }) => id === doctor.clinicIds[1])!;
  await open({ id: SARA, viaSpeciality_facilityID: { qmxId, hisId }[name] }, KHALID);
  expect(await screen.findByText(called.en, {}, { timeout: 3000 })).toBeOnTheScreen();
});

test('a guest is back at the same time after the sign-in, and goes on from there', async () => {
  await open({ id: SARA });
  await press('Video', 'radio');
  const [, , third] = await times();
  const { accessibilityLabel: time } = third!.props;
  await userEvent.press(third!);
  await press('Continue');
  await waitFor(() => expect(inFront().name).toBe('LoginSSO'));

  await signIn(KHALID);
  await isCheckout();
  expect(time).toContain(handedOver().selectedData.time.replace(/^0/, ''));
  expect(handedOver()).toMatchObject({
    selectedConsultationType: { value: 'Online' },
    selectedProfile: { resource: { name: [{ text: 'Khalid Al Marri' }] } },
  });
  expect(bookingJourney.isPending()).toBe(false);
  const behind = navigationRef.getRootState()!.routes.map(({ name }) => name);
  expect(behind).toEqual(['TabBar', 'DoctorBookAppointment', 'RegularBookingCheckout']);
});

test('whoever has gone on with a booking after the sign-in gets home from there', async () => {
  await open({ id: SARA }, KHALID);
  const params = { id: SARA, cachingFlow: true, profileId: undefined };
  const routes = [{ name: 'TabBar' }, { name: 'Checkout' }, { name: 'DoctorBookAppointment', params }];
  await act(() => navigationRef.reset({ index: 2, routes }));
  await press('Back');
  expect(inFront().name).toBe('TabBar');
});

test('after an ended session the sign-in returns to the doctor, with the chosen time and child', async () => {
  await open({ id: PEDIATRICIAN, profileId: LATIFA }, KHALID);
  const second = (await times())[1]!;
  const { accessibilityLabel: time } = second.props;
  await userEvent.press(second);
  application.gateway.state.sessions = {};
  application.gateway.troubles.push({ path: 'Appointment', mode: 'fail', status: 401, times: 1, ms: 0 });
  await press('Continue');
  await waitFor(() => expect(inFront().name).toBe('LoginSSO'), { timeout: 5000 });

  await signIn(KHALID);
  await waitFor(() => expect(inFront().name).toBe('DoctorBookAppointment'));
  await waitFor(() => expect(screen.getByRole('button', { name: 'Continue' })).toBeEnabled());
  await press('Continue');
  await isCheckout();
  expect(time).toContain(handedOver().selectedData.time.replace(/^0/, ''));
  expect(handedOver().selectedProfile.resource.id).toBe(LATIFA);
});

test('a guest’s choice is forgotten when they return without signing in', async () => {
  await open({ id: SARA });
  await userEvent.press((await times())[0]!);
  await press('Continue');
  await waitFor(() => expect(inFront().name).toBe('LoginSSO'));
  expect(bookingJourney.isPending()).toBe(true);
  await act(() => navigationRef.goBack());
  expect(bookingJourney.isPending()).toBe(false);
  expect(await screen.findByRole('button', { name: 'Continue' })).toBeEnabled();
});

test('if the time was taken during the sign-in, another one is chosen and the booking waits for a press', async () => {
  await open({ id: SARA });
  await userEvent.press((await times())[0]!);
  await press('Continue');
  await waitFor(() => expect(inFront().name).toBe('LoginSSO'));
  application.gateway.state.takenSlots.push(...morning);

  await signIn(KHALID);
  await waitFor(() => expect(toast()).toMatch(/The time you chose has just been taken/));
  await userEvent.press((await times())[0]!);
  expect(await screen.findByRole('button', { name: 'Continue' })).toBeEnabled();
  expect(inFront().name).toBe('DoctorBookAppointment');
});

test('a time that was taken meanwhile is said so, and the next ones are offered', async () => {
  await open({ id: SARA }, KHALID);
  const [first] = await times();
  const { accessibilityLabel: taken } = first!.props;
  await userEvent.press(first!);
  // Somebody else takes these times.
  application.gateway.state.takenSlots.push(...morning);
  await press('Continue');
  await waitFor(() => expect(toast()).toMatch(/has just been taken/));
  expect(await screen.findByText('Choose a day and a time')).toBeOnTheScreen();
  expect((await times()).map(({ props }) => props.accessibilityLabel)).not.toContain(taken);
});

test('another appointment of the patient only blocks its own time', async () => {
  const { state } = application.gateway;
  const sara = doctors.find(({ id }) => id === SARA)!;
  const { start, end } = findNextSlot(state, Date.now(), sara, 'offline')!;
  const isKhalids = ({ status, participant }: Appointment) =>
    status === 'booked' && participant.some(({ actor }) => actor?.reference === '9715010000070');
  Object.assign(Object.values(state.appointments).find(isKhalids)!, { start, end });
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[0]!);
  await press('Continue');
  const warning = 'You already have an appointment then';
  expect(await screen.findByText(new RegExp(warning), {}, { timeout: 3000 })).toBeOnTheScreen();
  await userEvent.press((await times())[2]!);
  expect(screen.queryByText(new RegExp(warning))).toBeNull();
  await press('Continue');
  await isCheckout();
});

test('if a day’s last times have been taken since the days were read, the next day opens', async () => {
  const { troubles, state } = application.gateway;
  troubles.push({ path: 'slot/availibility', mode: 'late', status: 200, times: 1, ms: 300 });
  application.sent.length = 0;
  await open({ id: SARA }, KHALID);
  const isCounted = () => application.sent.some(line => line.endsWith('slot/availibility'));
  await waitFor(() => expect(isCounted()).toBe(true), { timeout: 3000 });
  const sara = doctors.find(({ id }) => id === SARA)!;
  const today = getSlotsOn(state, Date.now(), sara, clinics[0]!, 'offline', '2026-12-24');
  state.takenSlots.push(...today.map(({ id }) => id));
  // The doctor doesn't work on Fridays.
  expect(await screen.findByText(/^Saturday, 26 December/, {}, { timeout: 3000 })).toBeOnTheScreen();
});

/** Books a time for the account holder on the checkout, and goes back, which leaves it unpaid. */
async function leaveUnpaid() {
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[0]!);
  await press('Continue');
  await isCheckout();
  const question = handedOver().appointmentData;
  const extension = [
    ...question.extension!.filter(({ url }) => url !== 'getPreBookingAppointmentCharges'),
    { url: 'paymentChoice', valueString: 'payviannewcards' },
    { url: 'appointmentCategory', valueString: 'regularBooking' },
  ];
  const visit = await sendRequest(createAppointment, { params: { ...question, extension } });
  await act(() => navigationRef.goBack());
  return visit;
}

test('booking a time that one’s own unpaid booking has continues with that booking', async () => {
  const own = await leaveUnpaid();
  await press('Continue');
  await waitFor(() => expect(inFront().name).toBe('Checkout'), { timeout: 5000 });
  expect(handedOver().appointmentData.id).toBe(own.id);
});

test('a time that is booked for the wrong member of the family says for whom, and leads to that visit', async () => {
  const wrong = await leaveUnpaid();
  await press('Change');
  await press(/Noura/, 'radio');
  await press('Continue');
  await screen.findByText(/^This time is already booked for Khalid Al Marri/, {}, { timeout: 5000 });
  expect(inFront().name).toBe('DoctorBookAppointment');
  await press('See that appointment', 'link');
  expect(inFront()).toMatchObject({ name: 'MyAppointmentsDetails', params: { id: wrong.id } });
});

test('a second press while the checkout comes in asks for no other price', async () => {
  await open({ id: SARA }, KHALID);
  await userEvent.press((await times())[0]!);
  const button = await screen.findByRole('button', { name: 'Continue' });
  await userEvent.press(button);
  await isCheckout();
  application.sent.length = 0;
  await act(async () => button.props.onClick?.());
  expect(application.sent).toEqual([]);
});

test('a doctor who doesn’t treat the account holder can be booked for the child', async () => {
  await open({ id: PEDIATRICIAN }, KHALID);
  await userEvent.press((await times())[0]!);
  expect(await screen.findByText(/Pediatricians see patients under 18/)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();

  await press('Change');
  await press(/Latifa/, 'radio');
  await press('Continue');
  await isCheckout();
  expect(handedOver().selectedProfile.resource.name?.[0]?.text).toMatch(/^Latifa/);
  expect(getExtension(handedOver().appointmentData.extension, 'payerType')).toBe('Self-Pay');
  expect(chosenSlot().doctorHisId).toBe('D1006');
});

test('a patient under review reads whom to ask, and can’t add members', async () => {
  const { gateway } = application;
  const mariam = gateway.state.patients['9715010000000']!;
  setExtension(mariam, 'status', 'Under review');
  // A gynaecologist: her son doesn't come into question.
  await open({ id: '1020' }, '501000000');
  await press('Change');
  expect(await screen.findByText('Your profile is under review')).toBeOnTheScreen();
  expect(screen.queryByText('Add family member')).toBeNull();
});

test('the mark of a long-standing doctor is explained', async () => {
  await open({ id: '1012' });
  expect(await screen.findByText('Pellio Legend')).toBeOnTheScreen();
  await press('What does that mean?');
  expect(screen.getByText(/more than 20 years/)).toBeOnTheScreen();
});
