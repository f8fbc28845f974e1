import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { getSlotsOn } from '../../../../gateway/doctors/slots';
import { clinics } from '../../../../gateway/seed/doctors/clinics';
import { doctors } from '../../../../gateway/seed/doctors/doctors';
import { changeResponses } from '../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../testing/booking';
import { advanceClock } from '../../../../testing/clock';
import { openRouteNames } from '../../../../testing/routes';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { convertToGST } from '@/base/helpers/marketTime';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { store } from '@/base/store/handle';
import { deviceEvents } from '@/platform/events';
import { createAppointment } from '@/features/appointments/data/appointments';
import { sendRequest } from '@/server/network/wrapper';
import { confirmationScreens } from '../checkout/routes';
import { appointmentAt } from '../shared/preBooking';
import { RescheduleAndFollowUp } from './RescheduleAndFollowUp';

const [KHALID, NOURA] = ['9715010000070', '9715010000071'];
/** The insurance card that has paid for the first visit. A new booking would begin with another one. */
const OTHER_CARD = 'C9715010000071-2';
const [sara, downtown] = [doctors[0]!, clinics[0]!];

interface DoctorAnswer {
  data?: { doctorDetails?: { attributes?: { facilityList?: object[] } } };
}

let application: Awaited<ReturnType<typeof startApplication>>;
const Nothing = () => null;
const inFront = () => navigationRef.getCurrentRoute()!;
const times = () =>
  screen.findAllByRole(
    'radio',
    { name: /^\d+:\d\d (AM|PM)(, Covered by your insurance)?$/ },
    { timeout: 3000 },
  );
const day = (name: string) => screen.findByRole('radio', { name: new RegExp(name) }, { timeout: 3000 });

/** An appointment of the account holder's wife, on the next Saturday. */
async function book() {
  const free = getSlotsOn(application.gateway.state, Date.now(), sara, downtown, 'offline', '2026-12-26');
  const { id, start, end } = free.find(({ isFree }) => isFree)!;
  const slot = { slotId: id, startTime: start, endTime: end } as Parameters<typeof appointmentAt>[0];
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
    params: { ...appointmentAt(slot, people, extension), serviceCategory },
  });
}

async function open(isFollowup: boolean) {
  await renderScreens([
    tabsWithHomeScreens(confirmationScreens),
    { name: 'RescheduleAndFollowUp', component: RescheduleAndFollowUp },
    { name: 'MyAppointmentsDetails' as 'TabBar', component: Nothing },
    { name: 'RegularBookingCheckout' as 'TabBar', component: Nothing },
  ]);
  await signIn('501000007');
  const appoinmentData = await book();
  // The hospital has nobody yet who interprets.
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

test('an appointment moves to another time for the same price, and its old one is free again', async () => {
  const before = await open(false);
  const { appointments } = application.gateway.state;
  const count = Object.keys(appointments).length;
  await userEvent.press((await times()).at(-1)!);
  await press('Confirm appointment');
  await waitFor(() => expect(inFront().name).toBe('BookingConfirmationScreen'));

  const moved: Appointment = appointments[before.id!]!;
  expect(Object.keys(appointments)).toHaveLength(count);
  expect(moved.start).not.toBe(before.start);
  const prices = [before, moved].map(({ extension }) => getExtension(extension, 'paymentAmount'));
  expect(prices).toEqual(['30.00', '30.00']);
  const { takenSlots } = application.gateway.state;
  expect(takenSlots).toContain(moved.slot![0]!.reference);
  expect(takenSlots).not.toContain(before.slot![0]!.reference);
});

test('if the doctor has left the clinic, the page says that there are no free times', async () => {
  const restore = changeResponses<DoctorAnswer>('doctor', answer => {
    const found = answer.data?.doctorDetails?.attributes;
    if (found) found.facilityList = [];
    return answer;
  });
  await open(false);
  expect(await screen.findByText(/^No free times here/, {}, { timeout: 3000 })).toBeOnTheScreen();
  restore();
});

test.each([
  // Whoever doesn't hear of it misses the visit.
  ['has moved', true, 'BookingConfirmationScreen', undefined],
  ['has not moved', false, 'RescheduleAndFollowUp', undefined],
  ['has moved, where the answer is empty', true, 'BookingConfirmationScreen', {}],
])('if no answer comes, the visit itself says whether it %s', async (_, isDone, name, answer) => {
  const before = await open(false);
  await userEvent.press((await times()).at(-1)!);
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    if (init?.method !== 'PUT') return real(address, init);
    if (isDone) await real(address, init);
    if (answer) return Response.json(answer);
    throw new TypeError('Network request failed');
  };
  await press('Confirm appointment');
  await advanceClock(3000);
  globalThis.fetch = real;
  expect(inFront().name).toBe(name);
  const { start } = application.gateway.state.appointments[before.id!]!;
  expect(start !== before.start).toBe(isDone);
  expect(screen.queryAllByText('Your appointment has a new time')).toHaveLength(isDone ? 1 : 0);
});

test.each([
  ['has moved', undefined, 'Your appointment has a new time'],
  ['has not moved', 'This doctor is away.', 'This doctor is away.'],
])('whoever has gone elsewhere stays there, and hears that it %s', async (_, refusal, told) => {
  await open(false);
  await userEvent.press((await times()).at(-1)!);
  const readsAgain = jest.fn();
  const stop = deviceEvents.on('OpenedAgain', readsAgain);
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    if (init?.method !== 'PUT') return real(address, init);
    navigationRef.navigate('RegularBookingCheckout', {} as never);
    return refusal ? Response.json({ message: refusal }, { status: 400 }) : real(address, init);
  };
  await press('Confirm appointment');
  await advanceClock(3000);
  globalThis.fetch = real;
  expect(inFront().name).toBe('RegularBookingCheckout');
  stop();
  // No page has the former time, neither this one nor that of the visit.
  expect(readsAgain).toHaveBeenCalledTimes(refusal ? 0 : 1);
  expect(openRouteNames().includes('RescheduleAndFollowUp')).toBe(!!refusal);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(told);
});

test.each([false, true])(
  'it says whose visit that is, and when, if it moves: follow-up %s',
  async isFollowup => {
    await open(isFollowup);
    expect(await screen.findByText('Noura Al Marri', {}, { timeout: 3000 })).toBeOnTheScreen();
    expect(screen.queryAllByText(/^Appointment now: Sat, 26 Dec 2026/)).toHaveLength(isFollowup ? 0 : 1);
  },
);

test('reports have the chosen time and the way there, and the hospital what it kept, in its order', async () => {
  const before = await open(false);
  before.extension!.unshift({ url: 'encounterId', valueString: '7' });
  const real = globalThis.fetch;
  let sent: Appointment | undefined;
  globalThis.fetch = async (address, init) => {
    if (init?.method === 'PUT') sent = JSON.parse(String(init.body));
    return real(address, init);
  };
  forgetRecordedEvents();
  await userEvent.press((await times()).at(-1)!);
  await press('Confirm appointment');
  await waitFor(() => expect(inFront().name).toBe('BookingConfirmationScreen'));
  globalThis.fetch = real;

  expect(sent!.extension!.slice(0, 3).map(({ url }) => url)).toEqual([
    'insuranceId',
    'encounterId',
    'paymentAmount',
  ]);
  const event = recordedEvents('appAnalytics').find(({ given: [name] }) => name === 'reschedule_appointment');
  const chosen = convertToGST({ timeString: sent!.start, format: 'YYYY-MM-DD hh:mm:ss' });
  expect(event!.given[1]).toMatchObject({
    appointment_date: chosen.slice(0, 10),
    appointment_time: chosen.slice(11),
    distance: expect.stringMatching(/^[\d.]+ kms$/),
  });
});

test('one that was cancelled on another phone stays so, and its page is shown', async () => {
  const before = await open(false);
  const { appointments } = application.gateway.state;
  appointments[before.id!]!.status = 'cancelled';
  await userEvent.press((await times()).at(-1)!);
  await press('Confirm appointment');
  await waitFor(() =>
    expect(inFront()).toMatchObject({ name: 'MyAppointmentsDetails', params: { id: before.id } }),
  );
  expect(appointments[before.id!]).toMatchObject({ status: 'cancelled', start: before.start });
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/was cancelled/);
});

test('a follow-up is within a week, for the same patient and at the same place', async () => {
  const before = await open(true);
  expect(await day('Saturday 2 January')).toBeEnabled();
  expect(screen.queryByRole('radio', { name: /^Monday 4 January/ })).toBeNull();
  await userEvent.press((await times())[0]!);
  await press('Confirm appointment');
  await waitFor(() => expect(inFront().name).toBe('RegularBookingCheckout'), { timeout: 5000 });
  expect(inFront().params).toMatchObject({
    isFollowUp: true,
    followupDate: before.start,
    selectedProfile: { resource: { id: NOURA } },
    payerType: 'Insurance',
    appointmentData: {
      participant: [{ actor: { reference: NOURA } }, {}, { actor: { reference: downtown.hisId } }],
    },
  });
  const { appointmentData } = inFront().params as { appointmentData: Appointment };
  expect(getExtension(appointmentData.extension, 'insuranceId')).toBe(OTHER_CARD);
});
