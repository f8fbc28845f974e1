import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { changeResponses } from '../../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals } from '../../../../../testing/booking';
import { refusedTimes } from '../../../../../gateway/bookings/refusals';
import { setExtension } from '../../../../../gateway/patientRecord';
import { advanceClock } from '../../../../../testing/clock';
import { press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { DeliveryParams } from '../logic/params';
import { currentParams } from '../../../../../testing/routes';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { appointmentScreens } from '@/features/appointments/routes';
import { registerOpenPage } from '@/features/payment/shared/openPages';
import { switchPatient } from '@/features/person/data/family';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import type { PageViewProps } from '@/platform/payments/types';
import { logoutProcess } from '@/server/session/logout';

let mockPage: PageViewProps | undefined;
jest.mock('@/platform/payments/PageView', () => ({
  PageView(props: PageViewProps) {
    mockPage = props;
    return null;
  },
}));

/** Isn't finished. */
const Letter = () => <LeaveConfirmation isUnsaved />;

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
const patience = { timeout: 8000 };
const button = (name: string | RegExp) => screen.findByRole('button', { name }, patience);
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);
const isAt = (name: string) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name), patience);
const step = () =>
  (navigationRef.getCurrentRoute()!.params as { consultationStep?: number }).consultationStep;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const books = () => getBookingTotals(application.gateway);

async function open(
  mobile: string,
  { addresses = [address], status = 'verified', failing = '', isAtHome = true, appointments = {} } = {},
) {
  const Nothing = () => null;
  await logoutProcess();
  const { gateway } = application;
  gateway.reset();
  gateway.state.appointments = appointments;
  if (failing) gateway.troubles.push({ path: failing, mode: 'fail', status: 500, times: 99, ms: 0 });
  gateway.state.addresses[`971${mobile}0`] = addresses.map((known, id) => ({
    id: `${id + 1}`,
    ...known,
  })) as never;
  setExtension(gateway.state.patients[`971${mobile}0`]!, 'status', status);
  if (!isAtHome) gateway.state.patients[`971${mobile}0`]!.address![0]!.country = undefined;
  await renderScreens([
    ...bookingScreens,
    { name: 'EpharmLocationSelection', component: Nothing },
    { name: 'Webview', component: Nothing },
    { name: 'MyAppointmentsDetails', component: Nothing },
    ...appointmentScreens.filter(({ name }) => name === 'AddCountryModal'),
    { name: 'VelmoHealthProfile', component: Nothing },
    { name: 'ContactUs', component: Letter },
  ]);
  await signIn(mobile);
  // The member is the account holder, whoever of the family is in use.
  const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
  const child = { ...userProfileList[0]!.resource, id: `971${mobile}1` };
  changeLoggedInUser(userId, { userProfileList: [...userProfileList, { resource: child }] });
  switchPatient(child);
  await act(() =>
    navigationRef.navigate('CDMInstantGPCheckout', { newCDMUser: true, condition: 'Diabetes' }),
  );
}

async function pay() {
  await waitFor(() => expect(mockPage).toBeDefined(), patience);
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

test('what the insurance pays for is booked without a payment, and the doctor is there at once', async () => {
  await open(SALEM, { isAtHome: false });
  await says('Free');
  await press('Learn more');
  await says('Get your medicine delivered');
  await press('Close');
  await press('Continue');
  await says(/Villa 9/);
  // The medicines are paid at the door, and the consultation not at all.
  await says(/You pay for them when they arrive/);
  expect(screen.queryByRole('radio')).toBeNull();
  await press('Book appointment');
  await isAt('AddCountryModal');
  await press(/^Country/);
  await press(/United Arab Emirates/, 'radio');
  await press('Go to the waiting room');
  await isAt('Webview');
  expect(books()).toEqual({ bookings: 1, charged: [], refunded: [] });
  const [booked] = Object.values(application.gateway.state.appointments);
  // The hospital knows that the patient waits.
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
  const told = Object.fromEntries(
    recordedEvents('appAnalytics').map(({ given }) => given as [string, object]),
  );
  expect(told.continue_clicked_instantgp).toMatchObject({ ...member, available_in_minutes: 5 });
  expect(told.book_appointment_clicked_instantgp).toMatchObject({
    ...member,
    payment_type: 'paylater',
    payment_amount: 0,
    appointment_time: '12:00:00',
  });
  // Going back from the doctor doesn't open the checkout.
  await act(() => navigationRef.goBack());
  await isAt('home');
});

test('a patient who writes a letter while the doctor is booked is there only afterwards', async () => {
  await open(SALEM);
  await press('Continue');
  application.gateway.troubles.push({ path: 'appointment', mode: 'late', status: 200, times: 9, ms: 2000 });
  // A checkout of the pharmacy lies below.
  const closeOther = registerOpenPage({ kind: 'order', id: () => undefined, isCheckout: true });
  await press('Book appointment');
  await act(() => openRoute('ContactUs'));
  await advanceClock(30_000);
  const status = () => Object.values(application.gateway.state.appointments).map(one => one.status);
  expect([navigationRef.getCurrentRoute()?.name, status()]).toEqual(['ContactUs', ['booked']]);
  await act(() => navigationRef.goBack());
  await press('Leave');
  await isAt('Webview');
  closeOther();
  expect(status()).toEqual(['arrived']);
});

test('without the insurance cards, or the price, one can only try again', async () => {
  await open(ANJALI, { failing: '/Coverage' });
  await button('Try again');
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  application.gateway.troubles.length = 0;
  const restore = changeResponses('/Appointment$', () => ({}));
  await press('Try again');
  await waitFor(() => expect(toast()).toMatch(/^Something went wrong|offline/), patience);
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  restore();
  await press('Try again');
  await press('Continue');
  expect(step()).toBe(2);
});

test('what the insurance doesn’t pay is paid by card, once there is an address for the medicines', async () => {
  await open(ANJALI, { addresses: [] });
  await says('AED 24');
  await press('Continue');
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await press('Add an address');
  // Whoever has none adds the first one on the map at once.
  await isAt('EpharmLocationSelection');
  expect(books().bookings).toBe(0);
  const first = { id: '1', ...address };
  application.gateway.state.addresses[`971${ANJALI}0`] = [first] as never;
  const { onAddressSaveCallBack } = currentParams<'EpharmLocationSelection'>()!;
  await act(() => onAddressSaveCallBack!(first));
  await act(() => navigationRef.goBack());
  await says(/Villa 9/);
  await press('Book appointment');
  await pay();
  await isAt('BookingConfirmationScreen');
  expect(books()).toEqual({ bookings: 1, charged: [2400], refunded: [] });
  const stored = { url: 'rxDeliveryAddressId', valueString: '1' };
  await waitFor(() =>
    expect(Object.values(application.gateway.state.appointments)[0]!.extension).toContainEqual(stored),
  );
});

test('where nobody delivers, the doctor is booked all the same, and no medicines are ordered', async () => {
  // In Riyadh.
  await open(ANJALI, { addresses: [{ ...address, latLong: '24.69,46.68' }] });
  await press('Continue');
  await says('We don’t deliver to this address yet');
  // Nobody could take the money at the door.
  expect(screen.queryByRole('radio', { name: /on delivery/ })).toBeNull();
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await pay();
  await isAt('BookingConfirmationScreen');
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(getExtension(booked!.extension, 'rxPreOrderEnabled')).toBeUndefined();
});

test('if the addresses can’t be read, the doctor is there at once all the same', async () => {
  await open(SALEM, { failing: 'v1/addresses' });
  await press('Continue');
  await says('We couldn’t load your addresses.');
  await press('Book appointment');
  await isAt('Webview');
  expect(books().bookings).toBe(1);
});

test('before paying on delivery one reads what that costs', async () => {
  await open(ANJALI);
  await press('Continue');
  await press(/on delivery/, 'radio');
  await press('Book appointment');
  await says(/costs/);
  expect(books().bookings).toBe(0);
  await press('Continue');
  await waitFor(() => expect(books()).toEqual({ bookings: 1, charged: [], refunded: [] }), patience);
});

test('after going back from the payment, the same appointment is paid and no second one booked', async () => {
  await open(ANJALI);
  await press('Continue');
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await press('Close the payment page');
  mockPage = undefined;
  await act(() => navigationRef.goBack());
  expect(step()).toBeUndefined();
  // The price of a booked appointment can't change.
  expect(screen.queryByRole('button', { name: 'Change' })).toBeNull();
  await press('Continue');
  await press(/Pay by card/, 'radio');
  await press('Book appointment');
  await pay();
  await isAt('BookingConfirmationScreen');
  expect(books()).toEqual({ bookings: 1, charged: [2400], refunded: [] });
});

test('another appointment at that time is named, with the way there, and the doctor can be booked without it', async () => {
  const other = {
    resourceType: 'Appointment',
    id: 'other',
    status: 'booked',
    start: '2026-12-24T08:00:00Z',
    end: '2026-12-24T08:20:00Z',
    participant: [{ status: 'accepted', actor: { reference: `971${SALEM}0`, type: 'Patient' } }],
  } as Appointment;
  await open(SALEM, { appointments: { other } });
  await says(/^You already have an appointment then/);
  await press('See that appointment', 'link');
  await isAt('MyAppointmentsDetails');
  application.gateway.state.appointments = {};
  await act(() => navigationRef.goBack());
  await press('Try again');
  await says('Free');
  expect(screen.queryByText(/^You already have an appointment then/)).toBeNull();
});

test('the insurance pays once there is a referral', async () => {
  const noon = 12 * 60;
  refusedTimes[noon] = refusedTimes[17 * 60]!;
  await open(SALEM);
  await press('I have a referral');
  await says('Free');
  await press('Continue');
  await press('Book appointment');
  await isAt('Webview');
  expect(books().bookings).toBe(1);
  delete refusedTimes[noon];
});

test.each([
  ['says so', { url: 'IDExpiryMessage', valueString: 'Your Emirates ID has expired' }],
  ['has no words for it', { url: 'IDExpiryMessage' }],
])(
  'with an expired ID nothing is booked until there is a new one, also if the hospital %s',
  async (_, words) => {
    const real = globalThis.fetch;
    globalThis.fetch = async (given, init) => {
      const answer = await real(given, init);
      if (!String(init?.body).includes('getPreBookingAppointmentCharges')) return answer;
      const priced = await answer.json();
      const expired = { url: 'isIdExpired', valueBoolean: true };
      return Response.json({ ...priced, extension: [...priced.extension, expired, words] });
    };
    await open(SALEM);
    await says(/ID has expired/);
    await press('Continue');
    await press('Book appointment');
    await advanceClock(2000);
    expect(books().bookings).toBe(0);
    await says(/ID has expired/);
    await press('Update now');
    await isAt('VelmoHealthProfile');
    globalThis.fetch = real;
    const { refreshWhenCompletedProfile } = currentParams<'VelmoHealthProfile'>()!;
    await act(() => navigationRef.goBack());
    const { userProfileList } = store.getState().userReducer.loggedInUser;
    await act(() => refreshWhenCompletedProfile!(userProfileList, userProfileList[0]!.resource));
    await waitFor(() => expect(screen.queryByText(/has expired/)).toBeNull(), patience);
    await press('Continue');
    await press('Book appointment');
    await isAt('Webview');
  },
);

test('a patient whom the hospital can’t see yet can’t be booked', async () => {
  await open(SALEM, { status: 'under review' });
  await press('Continue');
  await press('Book appointment');
  await says(/We’re checking the details/);
  await advanceClock(2000);
  expect(books().bookings).toBe(0);
});

describe('a booking that is refused leads back to the first step', () => {
  beforeEach(async () => {
    await open(SALEM);
    await press('Continue');
  });
  const params = () => currentParams<'CDMInstantGPCheckout'>() as DeliveryParams;

  test('with another doctor, when the time is taken', async () => {
    const { slotId } = params().selectedSlotResource.selectedResource;
    application.gateway.state.takenSlots.push(slotId);
    await press('Book appointment');
    await waitFor(() => expect(step()).toBeUndefined(), patience);
    expect(toast()).toMatch(/no longer free/);
    await press('Continue');
    expect(params().selectedSlotResource.selectedResource.slotId).not.toBe(slotId);
    await press('Book appointment');
    await isAt('Webview');
    expect(books().bookings).toBe(1);
  });

  test('where the hospital’s records are in the way, with somebody to call', async () => {
    const noon = 12 * 60;
    refusedTimes[noon] = refusedTimes[17 * 60 + 20]!;
    await press('Book appointment');
    await press('Call us');
    delete refusedTimes[noon];
    expect(step()).toBeUndefined();
    expect(books().bookings).toBe(0);
  });

  test('with the same one, when the service fails', async () => {
    const { slotId } = params().selectedSlotResource.selectedResource;
    application.gateway.troubles.push({
      path: 'appointment-service/Appointment',
      mode: 'fail',
      status: 500,
      times: 1,
    } as never);
    const book = await button('Book appointment');
    forgetRecordedEvents();
    await fireEvent.press(book);
    await fireEvent.press(book);
    await waitFor(() => expect(step()).toBeUndefined(), patience);
    const told = recordedEvents('appAnalytics').map(({ given }) => given[0]);
    expect(told.filter(name => name === 'book_appointment_clicked_instantgp')).toHaveLength(1);
    await press('Continue');
    expect(params().selectedSlotResource.selectedResource.slotId).toBe(slotId);
    expect(books().bookings).toBe(0);
  });
});
