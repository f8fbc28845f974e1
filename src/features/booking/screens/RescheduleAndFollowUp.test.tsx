import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import { navigationRef } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { createAppointment } from '@/features/appointments/data/appointments';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { deviceEvents } from '@/platform/events';
import { getAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { getSlotsOn } from '../../../../gateway/doctors/slots';
import type { InsuranceCard } from '../../../../gateway/records';
import { clinics } from '../../../../gateway/seed/doctors/clinics';
import { doctors } from '../../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../testing/booking';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { openRouteNames } from '../../../../testing/routes';
import { press } from '../../../../testing/userActions';
import { confirmationScreens } from '../checkout/routes';
import { buildAppointment } from '../shared/preBooking';
import { RescheduleAndFollowUp } from './RescheduleAndFollowUp';

const [KHALID, NOURA] = ['9715010000070', '9715010000071'];
/** The insurance card that has paid for the first visit. A new booking would begin with the main one. */
const OTHER_CARD = 'C9715010000071-2';
const MAIN_CARD = 'C9715010000070-1';
const [sara, downtown] = [doctors[0]!, clinics[0]!];

interface DoctorAnswer {
  data?: { doctorDetails?: { attributes?: { facilityList?: object[] } } };
}

let application: Awaited<ReturnType<typeof startApplication>>;
const EmptyScreen = () => null;
const getCurrentRoute = () => navigationRef.getCurrentRoute()!;
const findTimes = () =>
  screen.findAllByRole(
    'radio',
    { name: /^\d+:\d\d (AM|PM)(, Covered by your insurance)?$/ },
    { timeout: 3000 },
  );
const findDay = (name: string) => screen.findByRole('radio', { name: new RegExp(name) }, { timeout: 3000 });

/** An appointment of the account holder's wife, on the next Saturday. */
async function bookAppointment() {
  const free = getSlotsOn(application.gateway.state, Date.now(), sara, downtown, 'offline', '2026-12-26');
  const { id, start, end } = free.find(({ isFree }) => isFree)!;
  const slot = { slotId: id, startTime: start, endTime: end } as Parameters<typeof buildAppointment>[0];
  const people = [
    { reference: NOURA, type: 'Patient' },
    { reference: sara.id, type: 'Practitioner' },
    { reference: downtown.hisId, type: 'Location' },
  ] as const;
  const { insurances } = application.gateway.state;
  const [card] = insurances[KHALID]!;
  insurances[NOURA] = [card!, { ...card!, id: OTHER_CARD }];
  const extension = toExtensions({
    appointmentMode: 'In-Person',
    payerType: 'Insurance',
    insuranceId: OTHER_CARD,
    hisSystem: { system: 'PELLIO-HIS', value: slot.slotId },
    visitParticulars: 'Consultation',
    paymentChoice: 'cashcardondelivery',
    appointmentCategory: 'regularBooking',
    lat: '25.2',
    long: '55.3',
  });
  const serviceCategory = [{ text: 'Follow-up' }];
  return sendRequest(createAppointment, {
    params: { ...buildAppointment(slot, people, extension), serviceCategory },
  });
}

function changeOtherCard(change: (card: InsuranceCard) => InsuranceCard) {
  const { insurances } = application.gateway.state;
  insurances[NOURA] = insurances[NOURA]!.map(card => (card.id === OTHER_CARD ? change(card) : card));
}

async function openScreen(isFollowup: boolean, change = (appointment: Appointment) => appointment) {
  await renderScreens([
    tabsWithHomeScreens(confirmationScreens),
    { name: 'RescheduleAndFollowUp', component: RescheduleAndFollowUp },
    { name: 'MyAppointmentsDetails' as 'TabBar', component: EmptyScreen },
    { name: 'RegularBookingCheckout' as 'TabBar', component: EmptyScreen },
    { name: 'DoctorBookAppointment' as 'TabBar', component: EmptyScreen },
  ]);
  await signIn('501000007');
  const appoinmentData = change(await bookAppointment());
  // The hospital hasn't assigned an interpreter yet.
  appoinmentData.participant.push({ type: [{ text: 'Interpreter' }], status: 'needs-action' });
  await act(() => navigationRef.navigate('RescheduleAndFollowUp', { appoinmentData, isFollowup }));
  return appoinmentData;
}

beforeAll(async () => {
  // A Thursday, 9 o'clock in Dubai.
  jest.setSystemTime(new Date('2026-12-24T05:00:00Z'));
  application = await startApplication();
});
beforeEach(() => application.gateway.reset());

test('a patient moves an appointment to another time for the same price, and the old time is free again', async () => {
  const before = await openScreen(false);
  const { appointments } = application.gateway.state;
  const count = Object.keys(appointments).length;
  await userEvent.press((await findTimes()).at(-1)!);
  await press('Confirm appointment');
  await waitFor(() => expect(getCurrentRoute().name).toBe('BookingConfirmationScreen'));

  const moved: Appointment = appointments[before.id!]!;
  expect(Object.keys(appointments)).toHaveLength(count);
  expect(moved.start).not.toBe(before.start);
  const prices = [before, moved].map(({ extension }) => getExtension(extension, 'paymentAmount'));
  expect(prices).toEqual(['30.00', '30.00']);
  const { takenSlots } = application.gateway.state;
  expect(takenSlots).toContain(moved.slot![0]!.reference);
  expect(takenSlots).not.toContain(before.slot![0]!.reference);
});

test('a day that is opened for the first time clears the chosen time, and one that was open before keeps it', async () => {
  await openScreen(false);
  const getButton = () => screen.getByRole('button', { name: 'Confirm appointment' });
  await userEvent.press((await findTimes())[0]!);
  expect(getButton()).toBeEnabled();
  await userEvent.press(await findDay('Saturday 26 December'));
  expect(getButton()).toBeDisabled();
  await userEvent.press((await findTimes())[0]!);
  await userEvent.press(await findDay('Thursday 24 December'));
  expect(getButton()).toBeEnabled();
  expect(screen.getByText(/^Saturday, /)).toBeOnTheScreen();
});

test.each([
  ['has left the clinic', { facilityList: [] }],
  ['has no page, such as a locum', undefined],
])('if the doctor %s, the page offers the call centre instead of free times', async (_, changes) => {
  const restore = changeResponses<DoctorAnswer>('doctor', ({ data }) => ({
    data: { doctorDetails: changes && { attributes: { ...data?.doctorDetails?.attributes, ...changes } } },
  }));
  await openScreen(false);
  await sendRequest(getAppConfig);
  await screen.findByText(/^No free times here at the moment. Please call us/, {}, { timeout: 3000 });
  expect(screen.getByRole('link', { name: 'Call centre' })).toBeOnTheScreen();
  expect(screen.getByText(/Sara/)).toBeOnTheScreen();
  restore();
});

test('a video visit can be moved even if its record names no clinic', async () => {
  await openScreen(false, appointment => ({
    ...withExtensions(appointment, toExtensions({ appointmentMode: 'Online' })),
    participant: appointment.participant.filter(({ actor }) => actor?.type !== 'Location'),
  }));
  await userEvent.press((await findTimes())[0]!);
  expect(screen.getByRole('button', { name: 'Confirm appointment' })).toBeEnabled();
});

test.each([
  // A patient who isn't told this would miss the visit.
  ['has moved', true, 'BookingConfirmationScreen', undefined],
  ['has not moved', false, 'RescheduleAndFollowUp', undefined],
  ['has moved, if the answer is empty', true, 'BookingConfirmationScreen', {}],
])(
  'if there is no answer, the app reads the visit to find out whether it %s',
  async (_, isMoved, name, answer) => {
    const before = await openScreen(false);
    await userEvent.press((await findTimes()).at(-1)!);
    const previousFetch = globalThis.fetch;
    globalThis.fetch = async (address, init) => {
      if (init?.method !== 'PUT') return previousFetch(address, init);
      if (isMoved) await previousFetch(address, init);
      if (answer) return Response.json(answer);
      throw new TypeError('Network request failed');
    };
    await press('Confirm appointment');
    await advanceClock(3000);
    globalThis.fetch = previousFetch;
    expect(getCurrentRoute().name).toBe(name);
    const { start } = application.gateway.state.appointments[before.id!]!;
    expect(start !== before.start).toBe(isMoved);
    expect(screen.queryAllByText('Your appointment has a new time')).toHaveLength(isMoved ? 1 : 0);
  },
);

test.each([
  ['has moved', undefined, 'Your appointment has a new time'],
  ['has not moved', 'This doctor is away.', 'This doctor is away.'],
])(
  'a user who has opened another screen stays there, and is told that the visit %s',
  async (_, refusal, message) => {
    await openScreen(false);
    await userEvent.press((await findTimes()).at(-1)!);
    const onRefetch = jest.fn();
    const stop = deviceEvents.on('OpenedAgain', onRefetch);
    const previousFetch = globalThis.fetch;
    globalThis.fetch = async (address, init) => {
      if (init?.method !== 'PUT') return previousFetch(address, init);
      navigationRef.navigate('RegularBookingCheckout', {} as never);
      return refusal ? Response.json({ message: refusal }, { status: 400 }) : previousFetch(address, init);
    };
    await press('Confirm appointment');
    await advanceClock(3000);
    globalThis.fetch = previousFetch;
    expect(getCurrentRoute().name).toBe('RegularBookingCheckout');
    stop();
    // No screen still shows the old time, neither this one nor the page of the visit.
    expect(onRefetch).toHaveBeenCalledTimes(refusal ? 0 : 1);
    expect(openRouteNames().includes('RescheduleAndFollowUp')).toBe(!!refusal);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(message);
  },
);

test.each([false, true])(
  'the screen shows the patient and, for an appointment that is moved, its current time: follow-up %s',
  async isFollowup => {
    await openScreen(isFollowup);
    expect(await screen.findByText('Noura Al Marri', {}, { timeout: 3000 })).toBeOnTheScreen();
    expect(screen.queryAllByText(/^Appointment now: Sat, 26 Dec 2026/)).toHaveLength(isFollowup ? 0 : 1);
  },
);

test('events contain the chosen time and the distance, and the hospital gets its extensions back in their order', async () => {
  const before = await openScreen(false);
  before.extension!.unshift({ url: 'encounterId', valueString: '7' });
  const previousFetch = globalThis.fetch;
  let sent: Appointment | undefined;
  globalThis.fetch = async (address, init) => {
    if (init?.method === 'PUT') sent = JSON.parse(String(init.body));
    return previousFetch(address, init);
  };
  forgetRecordedEvents();
  await userEvent.press((await findTimes()).at(-1)!);
  await press('Confirm appointment');
  await waitFor(() => expect(getCurrentRoute().name).toBe('BookingConfirmationScreen'));
  globalThis.fetch = previousFetch;

  expect(sent!.extension!.slice(0, 3).map(({ url }) => url)).toEqual([
    'insuranceId',
    'encounterId',
    'paymentAmount',
  ]);
  const event = recordedEvents('appAnalytics').find(({ args: [name] }) => name === 'reschedule_appointment');
  const newStart = convertToGST({ timeString: sent!.start, format: 'YYYY-MM-DD hh:mm:ss' });
  expect(event!.args[1]).toMatchObject({
    appointment_date: newStart.slice(0, 10),
    appointment_time: newStart.slice(11),
    distance: expect.stringMatching(/^[\d.]+ kms$/),
  });
});

test('an appointment that was cancelled on another phone stays cancelled, and its page opens', async () => {
  const before = await openScreen(false);
  const { appointments } = application.gateway.state;
  appointments[before.id!]!.status = 'cancelled';
  await userEvent.press((await findTimes()).at(-1)!);
  await press('Confirm appointment');
  await waitFor(() =>
    expect(getCurrentRoute()).toMatchObject({ name: 'MyAppointmentsDetails', params: { id: before.id } }),
  );
  expect(appointments[before.id!]).toMatchObject({ status: 'cancelled', start: before.start });
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/was cancelled/);
});

test('a patient who should come later than a follow-up allows books another visit, for the same relative', async () => {
  await openScreen(true);
  await press('New appointment on a later day');
  expect(getCurrentRoute()).toMatchObject({
    name: 'DoctorBookAppointment',
    params: { id: sara.id, profileId: NOURA },
  });
});

test('a patient who moves a visit to a day after the end of its insurance card reads this', async () => {
  await openScreen(false, appointment => {
    changeOtherCard(card => ({ ...card, period: { end: '2026-12-26' } }));
    return appointment;
  });
  await userEvent.press(await findDay('Saturday 26 December'));
  await userEvent.press((await findTimes()).at(-1)!);
  expect(screen.queryByText(/^The insurance ends/)).toBeNull();
  await userEvent.press(await findDay('Saturday 2 January'));
  await userEvent.press((await findTimes())[0]!);
  expect(screen.getByText(/^The insurance ends on 26 December 2026, before this visit/)).toBeOnTheScreen();
});

test.each([
  ['the main card, if an employer has ended it before its last day', 'expired', MAIN_CARD],
  ['the same card while it is being checked', 'pending', OTHER_CARD],
])('a follow-up is paid by %s', async (_, status, insuranceId) => {
  await openScreen(true, appointment => {
    changeOtherCard(card => withExtensions(card, toExtensions({ status, isInsuranceCovered: false })));
    return appointment;
  });
  await userEvent.press((await findTimes())[0]!);
  await press('Confirm appointment');
  await waitFor(() => expect(getCurrentRoute().name).toBe('RegularBookingCheckout'), { timeout: 5000 });
  expect(getCurrentRoute().params).toMatchObject({ defaultInsurance: { resource: { id: insuranceId } } });
});

test('a follow-up is for the patient of the former visit, even if the account knows this relative by another id', async () => {
  await openScreen(true, appointment => {
    const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
    changeLoggedInUser(userId, {
      userProfileList: userProfileList.map(({ resource }) => ({
        resource: resource.id === NOURA ? { ...resource, id: 'former id' } : resource,
      })),
    });
    getParticipant(appointment, 'Patient')!.display = 'Noura Al Marri';
    return appointment;
  });
  await userEvent.press((await findTimes())[0]!);
  await press('Confirm appointment');
  await waitFor(() => expect(getCurrentRoute().name).toBe('RegularBookingCheckout'), { timeout: 5000 });
  expect(getCurrentRoute().params).toMatchObject({
    selectedProfile: { resource: { id: NOURA, name: [{ text: 'Noura Al Marri' }] } },
  });
});

test('a relative’s visit can be moved without an error, even if its hospital uses another id for this patient', async () => {
  store.dispatch(closeDialog());
  await openScreen(false, appointment => {
    const patient = getParticipant(appointment, 'Patient')!;
    Object.assign(patient, { reference: 'other id', display: 'Noura Al Marri' });
    return appointment;
  });
  await findTimes();
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBeUndefined();
});

test('a follow-up takes place within a week, for the same patient and at the same clinic', async () => {
  const before = await openScreen(true);
  expect(await findDay('Saturday 2 January')).toBeEnabled();
  expect(screen.queryByRole('radio', { name: /^Monday 4 January/ })).toBeNull();
  await userEvent.press((await findTimes())[0]!);
  await press('Confirm appointment');
  await waitFor(() => expect(getCurrentRoute().name).toBe('RegularBookingCheckout'), { timeout: 5000 });
  expect(getCurrentRoute().params).toMatchObject({
    isFollowUp: true,
    followupDate: before.start,
    selectedProfile: { resource: { id: NOURA } },
    payerType: 'Insurance',
    appointmentData: {
      participant: [{ actor: { reference: NOURA } }, {}, { actor: { reference: downtown.hisId } }],
    },
  });
  const { appointmentData } = getCurrentRoute().params as { appointmentData: Appointment };
  expect(getExtension(appointmentData.extension, 'insuranceId')).toBe(OTHER_CARD);
});
