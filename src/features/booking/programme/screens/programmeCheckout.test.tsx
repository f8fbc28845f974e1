import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { GA_DOCTOR_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/store';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { appointmentScreens } from '@/features/appointments/routes';
import { cardScreens } from '@/features/cards/routes';
import { registerOpenPage } from '@/features/payment/shared/openPages';
import { switchPatient } from '@/features/person/data/family';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import type { PageViewProps } from '@/platform/payments/types';
import { logoutProcess } from '@/server/session/logout';
import { refusedTimes } from '../../../../../gateway/bookings/refusals';
import { setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals } from '../../../../../testing/booking';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { currentParams } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';
import type { DeliveryParams } from '../logic/params';

let mockPage: PageViewProps | undefined;
jest.mock('@/platform/payments/PageView', () => ({
  PageView(props: PageViewProps) {
    mockPage = props;
    return null;
  },
}));

/** A screen with a letter that isn't finished. */
const UnfinishedLetter = () => <LeaveConfirmation isUnsaved />;

/** Members of the programme. The insurance pays everything for Salem, and four fifths for Anjali. */
const [SALEM, ANJALI] = ['501000010', '501000020'];
const address = {
  latLong: '25.2,55.3',
  buildingName: 'Villa 9',
  formattedAddress: 'Al Karama',
  selected: true,
};
/** The doctors see people by video from 12 o'clock in Dubai. */
const NOON = '2026-12-24T07:55:00Z';

let application: Awaited<ReturnType<typeof startApplication>>;
const waitOptions = { timeout: 8000 };
const findButton = (name: string | RegExp) => screen.findByRole('button', { name }, waitOptions);
const findText = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);
const waitForScreen = (name: string) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name), waitOptions);
const getStep = () =>
  (navigationRef.getCurrentRoute()!.params as { consultationStep?: number }).consultationStep;
const getToast = () => store.getState().app.CommonUIReducer.dialogData.message;
const getTotals = () => getBookingTotals(application.gateway);

async function openCheckout(
  mobile: string,
  { addresses = [address], status = 'verified', failing = '', isAtHome = true, appointments = {} } = {},
) {
  const EmptyScreen = () => null;
  await logoutProcess();
  const { gateway } = application;
  gateway.reset();
  gateway.state.appointments = appointments;
  if (failing) gateway.simulatedFailures.push({ path: failing, mode: 'fail', status: 500, times: 99, ms: 0 });
  gateway.state.addresses[`971${mobile}0`] = addresses.map((savedAddress, id) => ({
    id: `${id + 1}`,
    ...savedAddress,
  })) as never;
  setExtension(gateway.state.patients[`971${mobile}0`]!, 'status', status);
  if (!isAtHome) gateway.state.patients[`971${mobile}0`]!.address![0]!.country = undefined;
  await renderScreens([
    ...bookingScreens,
    { name: 'EpharmLocationSelection', component: EmptyScreen },
    { name: 'Webview', component: EmptyScreen },
    { name: 'MyAppointmentsDetails', component: EmptyScreen },
    ...appointmentScreens.filter(({ name }) => name === 'AddCountryModal'),
    { name: 'VelmoHealthProfile', component: EmptyScreen },
    { name: 'ContactUs', component: UnfinishedLetter },
    ...cardScreens,
  ]);
  await signIn(mobile);
  // The member is the account holder, even if another family member is the active patient.
  const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
  const child = { ...userProfileList[0]!.resource, id: `971${mobile}1` };
  changeLoggedInUser(userId, { userProfileList: [...userProfileList, { resource: child }] });
  switchPatient(child);
  await act(() =>
    navigationRef.navigate('CDMInstantGPCheckout', { newCDMUser: true, condition: 'Diabetes' }),
  );
}

async function pay() {
  await waitFor(() => expect(mockPage).toBeDefined(), waitOptions);
  const { address: page, onVisit } = mockPage!;
  mockPage = undefined;
  const body = 'choice=pay&card=4111111111111111';
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const answer = await application.gateway.fetch(new Request(page, { method: 'POST', headers, body }));
  await act(() => onVisit(answer.headers.get('location')!));
}

beforeAll(async () => {
  jest.setSystemTime(new Date(NOON));
  application = await startApplication();
});
beforeEach(() => void (mockPage = undefined));

test('a member whose insurance cards are still being checked can see a doctor', async () => {
  const restoreResponses = changeResponses('Coverage', answer =>
    JSON.parse(JSON.stringify(answer).replaceAll(/"(valid|expired)"/g, '"pending"')),
  );
  await openCheckout(SALEM);
  await press('Continue');
  await press('Book appointment');
  await waitFor(() => expect(getTotals().bookings).toBe(1), waitOptions);
  restoreResponses();
});

test('a patient books a consultation without paying if the insurance pays for it, and sees the doctor immediately', async () => {
  await openCheckout(SALEM, { isAtHome: false });
  await findText('Free');
  await press('Learn more');
  await findText('Get your medicine delivered');
  await press('Close');
  await press('Continue');
  await findText(/Villa 9/);
  // The patient pays for the medicines at the door, and pays nothing for the consultation.
  await findText(/You pay for them when they arrive/);
  expect(screen.queryByRole('radio')).toBeNull();
  await press('Book appointment');
  await waitForScreen('AddCountryModal');
  await press(/^Country/);
  await press(/United Arab Emirates/, 'radio');
  await press('Go to the waiting room');
  await waitForScreen('Webview');
  expect(getTotals()).toEqual({ bookings: 1, charged: [], refunded: [] });
  const [booked] = Object.values(application.gateway.state.appointments);
  // The hospital knows that the patient is waiting.
  expect(booked!.status).toBe('arrived');
  expect(booked!.extension).toEqual(
    expect.arrayContaining([
      { url: 'payerType', valueString: 'Insurance' },
      { url: 'insuranceId', valueString: `C971${SALEM}0-2` },
      { url: 'appointmentCategory', valueString: 'instantGP' },
      { url: 'rxDeliveryAddressId', valueString: '1' },
      { url: 'rxPreOrderEnabled', valueBoolean: true },
    ]),
  );
  const member = { cdp_user_type: 'new', cdp_type: 'Diabetes', insurance_provider: 'Gulf Care' };
  const reportedEvents = Object.fromEntries(
    recordedEvents('appAnalytics').map(({ args }) => args as [string, object]),
  );
  expect(reportedEvents.continue_clicked_instantgp).toMatchObject({ ...member, available_in_minutes: 5 });
  expect(reportedEvents.book_appointment_clicked_instantgp).toMatchObject({
    ...member,
    payment_type: 'paylater',
    payment_amount: 0,
    appointment_time: '12:00:00',
  });
  // Going back from the doctor doesn't open the checkout.
  await act(() => navigationRef.goBack());
  await waitForScreen('home');
});

test('a patient who writes a letter while the doctor is being booked is checked in only afterwards', async () => {
  await openCheckout(SALEM);
  await press('Continue');
  application.gateway.simulatedFailures.push({
    path: 'appointment',
    mode: 'late',
    status: 200,
    times: 9,
    ms: 2000,
  });
  // A checkout of the pharmacy is open below this one.
  const closeOther = registerOpenPage({ kind: 'order', id: () => undefined, isCheckout: true });
  await press('Book appointment');
  await act(() => openRoute('ContactUs'));
  await advanceClock(30_000);
  const getStatuses = () =>
    Object.values(application.gateway.state.appointments).map(appointment => appointment.status);
  expect([navigationRef.getCurrentRoute()?.name, getStatuses()]).toEqual(['ContactUs', ['booked']]);
  await act(() => navigationRef.goBack());
  await press('Leave');
  await waitForScreen('Webview');
  closeOther();
  expect(getStatuses()).toEqual(['arrived']);
});

test('without the insurance cards or the price, the patient can only try again', async () => {
  await openCheckout(ANJALI, { failing: '/Coverage' });
  await findButton('Try again');
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  application.gateway.simulatedFailures.length = 0;
  const restore = changeResponses('/Appointment$', () => ({}));
  await press('Try again');
  await waitFor(() => expect(getToast()).toMatch(/^Something went wrong|offline/), waitOptions);
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  restore();
  await press('Try again');
  await press('Continue');
  expect(getStep()).toBe(2);
});

test('a patient can continue as soon as the insurance has answered, and the open price is reported once', async () => {
  const restore = changeResponses<Appointment>('/Appointment$', ({ extension, ...priced }) => ({
    ...priced,
    extension: extension?.map(entry =>
      entry.url === 'paymentAmount' ? { ...entry, valueString: '-' } : entry,
    ),
  }));
  forgetRecordedEvents();
  await openCheckout(ANJALI);
  await findText(/^Your insurance company hasn’t told us yet/);
  const { simulatedFailures } = application.gateway;
  simulatedFailures.push({ path: '/Appointment', mode: 'fail', status: 500, times: 1, ms: 0 });
  await advanceClock(65_000);
  // A failed request changes nothing.
  expect(simulatedFailures[0]!.times).toBe(0);
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  expect(await findButton('Continue')).toBeDisabled();
  await advanceClock(60_000);
  restore();
  // The next question waits for a slow answer.
  simulatedFailures.push({ path: '/Appointment', mode: 'late', status: 200, times: 9, ms: 35_000 });
  await advanceClock(31_000);
  await advanceClock(36_000);
  await findText('AED 24');
  simulatedFailures.length = 0;
  const isOpenPrice = ({ args }: { args: unknown[] }) => args[0] === GA_DOCTOR_BOOK_APPOINTMENT.PENDING_FEES;
  expect(recordedEvents('appAnalytics').filter(isOpenPrice)).toHaveLength(1);
  await press('Continue');
  expect(getStep()).toBe(2);
});

test('only with the programme’s insurance card, the consultation is called a part of the programme', async () => {
  const getNote = () => screen.queryByText('This consultation is part of your care programme.');
  await openCheckout(ANJALI);
  await findText('AED 24');
  expect(getNote()).toBeOnTheScreen();
  await press('Change');
  await userEvent.press((await screen.findAllByRole('radio', {}, waitOptions))[0]!);
  await press('Confirm');
  await waitForScreen('CDMInstantGPCheckout');
  await waitFor(() => expect(getNote()).toBeNull(), waitOptions);
});

test('a patient pays the rest of the price by card, after adding an address for the medicines', async () => {
  await openCheckout(ANJALI, { addresses: [] });
  await findText('AED 24');
  await press('Continue');
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await press('Add an address');
  // A patient without any address adds the first one directly on the map.
  await waitForScreen('EpharmLocationSelection');
  expect(getTotals().bookings).toBe(0);
  const first = { id: '1', ...address };
  application.gateway.state.addresses[`971${ANJALI}0`] = [first] as never;
  const { onAddressSaveCallBack } = currentParams<'EpharmLocationSelection'>()!;
  await act(() => onAddressSaveCallBack!(first));
  await act(() => navigationRef.goBack());
  await findText(/Villa 9/);
  await press('Book appointment');
  await pay();
  await waitForScreen('BookingConfirmationScreen');
  expect(getTotals()).toEqual({ bookings: 1, charged: [2400], refunded: [] });
  const stored = { url: 'rxDeliveryAddressId', valueString: '1' };
  await waitFor(() =>
    expect(Object.values(application.gateway.state.appointments)[0]!.extension).toContainEqual(stored),
  );
});

test('if nobody delivers to the address, the patient still books the doctor, and no medicines are ordered', async () => {
  // In Riyadh.
  await openCheckout(ANJALI, { addresses: [{ ...address, latLong: '24.69,46.68' }] });
  await press('Continue');
  await findText('We don’t deliver to this address yet');
  // Nobody would come to the door to take the money.
  expect(screen.queryByRole('radio', { name: /on delivery/ })).toBeNull();
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await pay();
  await waitForScreen('BookingConfirmationScreen');
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(getExtension(booked!.extension, 'rxPreOrderEnabled')).toBeUndefined();
});

test('if the addresses can’t be read, the patient still sees the doctor immediately', async () => {
  await openCheckout(SALEM, { failing: 'v1/addresses' });
  await press('Continue');
  await findText('We couldn’t load your addresses.');
  await press('Book appointment');
  await waitForScreen('Webview');
  expect(getTotals().bookings).toBe(1);
});

test('a patient who wants to pay on delivery first reads what that costs', async () => {
  await openCheckout(ANJALI);
  await press('Continue');
  await press(/on delivery/, 'radio');
  await press('Book appointment');
  await findText(/costs/);
  expect(getTotals().bookings).toBe(0);
  await press('Continue');
  await waitFor(() => expect(getTotals()).toEqual({ bookings: 1, charged: [], refunded: [] }), waitOptions);
});

test('after going back from the payment, the patient pays for the same appointment and books no second one', async () => {
  await openCheckout(ANJALI);
  await press('Continue');
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await press('Close the payment page');
  mockPage = undefined;
  await act(() => navigationRef.goBack());
  expect(getStep()).toBeUndefined();
  // The price of a booked appointment can't change.
  expect(screen.queryByRole('button', { name: 'Change' })).toBeNull();
  await press('Continue');
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await pay();
  await waitForScreen('BookingConfirmationScreen');
  expect(getTotals()).toEqual({ bookings: 1, charged: [2400], refunded: [] });
});

test('the patient can open another appointment at that time, and book the doctor once it is gone', async () => {
  const other = {
    resourceType: 'Appointment',
    id: 'other',
    status: 'booked',
    start: '2026-12-24T08:00:00Z',
    end: '2026-12-24T08:20:00Z',
    participant: [{ status: 'accepted', actor: { reference: `971${SALEM}0`, type: 'Patient' } }],
  } as Appointment;
  await openCheckout(SALEM, { appointments: { other } });
  await findText(/^You already have an appointment then/);
  await press('See that appointment', 'link');
  await waitForScreen('MyAppointmentsDetails');
  application.gateway.state.appointments = {};
  await act(() => navigationRef.goBack());
  await press('Try again');
  await findText('Free');
  expect(screen.queryByText(/^You already have an appointment then/)).toBeNull();
});

test('the insurance pays once the patient has a referral', async () => {
  const noon = 12 * 60;
  refusedTimes[noon] = refusedTimes[17 * 60]!;
  await openCheckout(SALEM);
  await press('I have a referral');
  await findText('Free');
  await press('Continue');
  await press('Book appointment');
  await waitForScreen('Webview');
  expect(getTotals().bookings).toBe(1);
  delete refusedTimes[noon];
});

test.each([
  ['explains this', { url: 'IDExpiryMessage', valueString: 'Your Emirates ID has expired' }],
  ['gives no reason', { url: 'IDExpiryMessage' }],
])(
  'a patient with an expired ID can’t book until it is renewed, even if the hospital %s',
  async (_, messageExtension) => {
    const previousFetch = globalThis.fetch;
    globalThis.fetch = async (requestUrl, init) => {
      const answer = await previousFetch(requestUrl, init);
      if (!String(init?.body).includes('getPreBookingAppointmentCharges')) return answer;
      const priced = await answer.json();
      const expired = { url: 'isIdExpired', valueBoolean: true };
      return Response.json({ ...priced, extension: [...priced.extension, expired, messageExtension] });
    };
    await openCheckout(SALEM);
    await findText(/ID has expired/);
    await press('Continue');
    await press('Book appointment');
    await advanceClock(2000);
    expect(getTotals().bookings).toBe(0);
    await findText(/ID has expired/);
    await press('Update now');
    await waitForScreen('VelmoHealthProfile');
    globalThis.fetch = previousFetch;
    const { refreshWhenCompletedProfile } = currentParams<'VelmoHealthProfile'>()!;
    await act(() => navigationRef.goBack());
    const { userProfileList } = store.getState().userReducer.loggedInUser;
    await act(() => refreshWhenCompletedProfile!(userProfileList, userProfileList[0]!.resource));
    await waitFor(() => expect(screen.queryByText(/has expired/)).toBeNull(), waitOptions);
    await press('Continue');
    await press('Book appointment');
    await waitForScreen('Webview');
  },
);

test('a patient whom the hospital can’t see yet can’t book', async () => {
  await openCheckout(SALEM, { status: 'under review' });
  await press('Continue');
  await press('Book appointment');
  await findText(/We’re checking the details/);
  await advanceClock(2000);
  expect(getTotals().bookings).toBe(0);
});

describe('after a refused booking the first step opens again', () => {
  beforeEach(async () => {
    await openCheckout(SALEM);
    await press('Continue');
  });
  const params = () => currentParams<'CDMInstantGPCheckout'>() as DeliveryParams;

  test('with another doctor, if the time is taken', async () => {
    const { slotId } = params().selectedSlotResource.selectedResource;
    application.gateway.state.takenSlots.push(slotId);
    await press('Book appointment');
    await waitFor(() => expect(getStep()).toBeUndefined(), waitOptions);
    expect(getToast()).toMatch(/no longer free/);
    await press('Continue');
    expect(params().selectedSlotResource.selectedResource.slotId).not.toBe(slotId);
    await press('Book appointment');
    await waitForScreen('Webview');
    expect(getTotals().bookings).toBe(1);
  });

  test('with a number to call, if the hospital’s records prevent the booking', async () => {
    const noon = 12 * 60;
    refusedTimes[noon] = refusedTimes[17 * 60 + 20]!;
    await press('Book appointment');
    await press('Call us');
    delete refusedTimes[noon];
    expect(getStep()).toBeUndefined();
    expect(getTotals().bookings).toBe(0);
  });

  test('with the same doctor, if the service fails', async () => {
    const { slotId } = params().selectedSlotResource.selectedResource;
    application.gateway.simulatedFailures.push({
      path: 'appointment-service/Appointment',
      mode: 'fail',
      status: 500,
      times: 1,
    } as never);
    const bookButton = await findButton('Book appointment');
    forgetRecordedEvents();
    await fireEvent.press(bookButton);
    await fireEvent.press(bookButton);
    await waitFor(() => expect(getStep()).toBeUndefined(), waitOptions);
    const eventNames = recordedEvents('appAnalytics').map(({ args }) => args[0]);
    expect(eventNames.filter(name => name === 'book_appointment_clicked_instantgp')).toHaveLength(1);
    await press('Continue');
    expect(params().selectedSlotResource.selectedResource.slotId).toBe(slotId);
    expect(getTotals().bookings).toBe(0);
  });
});
