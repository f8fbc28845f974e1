import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { ScrollView } from 'react-native';
import { toExtensions } from '@/base/helpers/fhir';
import { setUserZone } from '@/base/helpers/zones';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { formatFullDate } from '@/components/booking/dayNames';
import { cardScreens } from '@/features/cards/routes';
import { switchPatient } from '@/features/person/data/family';
import { connectivity } from '@/platform/connectivity';
import { logoutProcess } from '@/server/session/logout';
import { findNextSlot } from '../../../../../gateway/doctors/slots';
import { doctors } from '../../../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals, getCheckoutParams } from '../../../../../testing/booking';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { currentParams } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

const EmptyScreen = () => null;
let application: Awaited<ReturnType<typeof startApplication>>;
const KHALID = '501000007';

const waitOptions = { timeout: 5000 };
const findText = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);
const openCheckout = async (choice?: Parameters<typeof getCheckoutParams>[1], overrides = {}) => {
  const params = await getCheckoutParams(application.gateway, choice);
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, ...overrides }));
  return params;
};
const getToast = () => store.getState().app.CommonUIReducer.dialogData.message;
const findBookButton = () => screen.findByRole('button', { name: 'Book appointment' });
const waitUntilBookable = () =>
  waitFor(() => expect(screen.getByRole('button', { name: 'Book appointment' })).toBeEnabled(), waitOptions);
const waitForConfirmation = () =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('BookingConfirmationScreen'), waitOptions);

let { fetch } = globalThis;
beforeAll(async () => {
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  application = await startApplication();
  ({ fetch } = globalThis);
});
afterEach(() => void (globalThis.fetch = fetch));
beforeEach(async () => {
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  await renderScreens([
    ...bookingScreens,
    ...cardScreens,
    { name: 'VelmoHealthProfile', component: EmptyScreen },
  ]);
  await signIn(KHALID);
});

test('the price depends on who pays, and the visit is booked at the price shown', async () => {
  await openCheckout({ mode: 'offline', payerType: 'Insurance' });
  await findText('Your share');
  expect((await screen.findAllByText('AED 30')).length).toBeGreaterThan(0);
  await press(/Pay at the hospital/, 'radio');
  // Confirming the same card changes nothing.
  await press('Change, Your insurance');
  await press('Confirm');
  expect(await screen.findByRole('radio', { name: /Pay at the hospital/ })).toBeChecked();
  await press('Self-pay', 'radio');
  await findText('Consultation fee');
  await waitFor(() => expect(screen.getAllByText('AED 150').length).toBeGreaterThan(0), waitOptions);
  await press('Book appointment');
  await findText('Please choose how you’d like to pay');
  await press(/Pay at the hospital/, 'radio');
  // This changes nothing.
  await press('Self-pay', 'radio');
  await press('Book appointment');
  await waitForConfirmation();
  await findText(/You pay at the hospital/);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.extension).toContainEqual({ url: 'paymentAmount', valueString: '150.00' });
  expect(getBookingTotals(application.gateway)).toEqual({ bookings: 1, charged: [], refunded: [] });
});

test('a patient who wants to show their card at the clinic sees what this means for the price', async () => {
  const scrollToEnd = jest.mocked(ScrollView.prototype.scrollToEnd).mockClear();
  await openCheckout({ mode: 'offline', doctor: 1 }, { allInsurance: [], defaultInsurance: undefined });
  await press('Insurance', 'radio');
  expect(scrollToEnd).not.toHaveBeenCalled();
  await press('Show my card at the clinic');
  await findText(/^This is the price without insurance/);
  expect(scrollToEnd).toHaveBeenCalledTimes(1);
});

test('a patient who pays at the reception sees next to every price that a card may lower it', async () => {
  const note = /^This is the price without insurance/;
  await openCheckout({ mode: 'offline', doctor: 1 }, { isNoServiceCoveredOptionSelected: true });
  await press(/new card/, 'radio');
  expect(screen.queryByText(note)).toBeNull();
  await press(/Pay at the clinic/, 'radio');
  await findText(note);
  await press('Book appointment');
  await waitForConfirmation();
  await findText(note);
  await findText(/^You still have AED \d+ to pay/);
  await press('Pay now');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Checkout'), waitOptions);
  await press(/new card/, 'radio');
  await findText(note);
});

test('a patient whose visit was booked by phone reads at the price that a card may lower it', async () => {
  const note = /^This is the price without insurance/;
  const choice = { mode: 'offline', doctor: 1 } as const;
  const { appointmentData: priced } = await openCheckout(choice, { isNoServiceCoveredOptionSelected: true });
  await findText('Consultation fee');
  // In a new booking, the patient hasn't chosen yet where to pay.
  expect(screen.queryByText(note)).toBeNull();
  const extension = priced.extension!.filter(({ url }) => url !== 'payerType');
  await act(() =>
    navigationRef.navigate('Checkout', { appointmentData: { ...priced, id: 'phone', extension } }),
  );
  expect(await findText(note)).toBeOnTheScreen();
});

test('a patient whose card ends before the visit reads at the price that a new card may lower it', async () => {
  const { allInsurance } = await getCheckoutParams(application.gateway);
  const [card] = allInsurance!;
  card!.resource.period = { end: '2020-01-01' };
  await openCheckout({ mode: 'offline', doctor: 1 }, { allInsurance, defaultInsurance: card });
  await findText(/^Your insurance ends on/);
  await press(/Pay at the clinic/, 'radio');
  expect(await findText(/^This is the price without insurance/)).toBeOnTheScreen();
});

test.each([
  ['above the buttons', 'Good to have at home'],
  ['below the buttons once the visit can begin', 'Appointment details'],
])('the confirmation shows products of the pharmacy %s', async (_, first) => {
  setUserZone({ data: ['1'] });
  const { selectedSlotResource } = await openCheckout({ mode: 'offline', doctor: 1 });
  const start = Date.parse(selectedSlotResource.selectedResource.startTime);
  const now = Date.now();
  if (first === 'Appointment details') jest.setSystemTime(start - 12 * 60_000);
  await press(/Pay at the clinic/, 'radio');
  await press('Book appointment');
  await waitForConfirmation();
  await screen.findByRole('header', { name: 'Good to have at home' }, waitOptions);
  const shown = screen.getAllByText(/^(Good to have at home|Appointment details)$/);
  jest.setSystemTime(now);
  expect(shown[0]!.props.children).toBe(first);
});

test('if the delivery of the medicines was refused, the confirmation says so', async () => {
  await openCheckout({ mode: 'offline', doctor: 1 });
  await press(/^Bring my medicines/, 'switch');
  await screen.findByRole('button', { name: 'Change address' });
  globalThis.fetch = async (address, init) =>
    init?.method === 'PUT' ? Response.json({ message: 'No' }, { status: 400 }) : fetch(address, init);
  await press(/Pay at the clinic/, 'radio');
  await press('Book appointment');
  await waitForConfirmation();
  await findText(/^Switch this on, and what the doctor prescribes comes to/);
  // The earlier message is shown first.
  await act(() => void store.dispatch(closeDialog()));
  await waitFor(
    () => expect(getToast()).toMatch(/^We couldn’t arrange the delivery of your medicines/),
    waitOptions,
  );
});

test('without a price nothing is booked, and the button requests the price again', async () => {
  await openCheckout({ mode: 'offline', payerType: 'Insurance' });
  await findText('Your share');
  changeResponses('/Appointment$', () => ({}));
  await press('Self-pay', 'radio');
  await press('Book appointment');
  await waitFor(() => expect(getToast()).toBe('Something went wrong. Please try again.'), waitOptions);
  expect(getBookingTotals(application.gateway).bookings).toBe(0);
  globalThis.fetch = fetch;
  await press('Book appointment');
  await waitFor(() => expect(screen.getAllByText('AED 150').length).toBeGreaterThan(0), waitOptions);
});

test('a patient can replace a card that doesn’t pay by one that does', async () => {
  const { allInsurance } = await getCheckoutParams(application.gateway, {});
  const expired = { defaultInsurance: allInsurance![1], isDefaultInsuranceConvered: false };
  await openCheckout({ mode: 'offline', payerType: 'Insurance' }, expired);
  await findText(/^Your insurance card has expired/);
  expect(await findBookButton()).toBeDisabled();
  await press('Choose or add your insurance');
  await press(/Gulf Care/, 'radio');
  await press('Confirm');
  await waitFor(() => expect(screen.getAllByText('AED 30').length).toBeGreaterThan(0), waitOptions);
  expect(await findBookButton()).toBeEnabled();
});

test.each([
  [
    'is being checked',
    'pending',
    false,
    /^We’re still checking your insurance\. If you choose “Insurance”/,
    1,
  ],
  ['doesn’t pay here', 'valid', false, 'Your insurance doesn’t cover this visit', 0],
  ['usually pays here, but not for this visit', 'valid', true, 'Your insurance doesn’t cover this visit', 0],
])('a patient who has to pay because their card %s reads this until they choose it', async (...testCase) => {
  const [, status, isInsuranceCovered, reason, hintCount] = testCase;
  const { allInsurance } = await getCheckoutParams(application.gateway, {});
  const [card] = allInsurance!;
  card!.resource.extension = toExtensions({ status, isInsuranceCovered });
  await openCheckout({ mode: 'offline', doctor: 1 }, { allInsurance, defaultInsurance: card });
  await findText(reason);
  await press(/Pay at the clinic/, 'radio');
  // Such a card can't lower the price at the reception, unless the insurance is still checking it.
  expect(screen.queryAllByText(/^This is the price without insurance/)).toHaveLength(hintCount);
  await press('Self-pay', 'radio');
  expect(screen.queryByText(reason)).toBeNull();
});

test('the checkout says that a card expires before the visit, even if the patient pays', async () => {
  const inDays = 10;
  const { allInsurance, selectedSlotResource } = await getCheckoutParams(application.gateway, { inDays });
  const [card] = allInsurance!;
  const end = new Date(Date.parse(selectedSlotResource.selectedResource.startTime) - 86_400_000);
  card!.resource.period = { end: end.toISOString().slice(0, 10) };
  await openCheckout({ mode: 'offline', inDays }, { allInsurance, defaultInsurance: card });
  await findText(/^Your insurance ends on .*, before this visit/);
  // Today, the insurance pays the whole price.
  changeResponses<Appointment>('/Appointment$', priced => ({
    ...priced,
    extension: toExtensions({ payerType: 'Insurance', paymentAmount: '0.00' }),
  }));
  await press('Insurance', 'radio');
  await findText('Your share');
  expect(screen.getByText(/^Your insurance ends on .*, before this visit/)).toBeOnTheScreen();
});

test('the checkout adds no second point to a doctor’s title', async () => {
  const { doctorDetails } = await getCheckoutParams(application.gateway);
  await openCheckout({}, { doctorDetails: { ...doctorDetails, title: 'Prof. Dr. med.' } });
  expect(await findText(`Prof. Dr. med. ${doctorDetails.fullName}`)).toBeOnTheScreen();
});

test('the checkout names the night of a visit after midnight', async () => {
  const { selectedSlotResource } = await getCheckoutParams(application.gateway);
  const selectedResource = { ...selectedSlotResource.selectedResource, startTime: '2026-01-22T20:20:00Z' };
  await openCheckout({}, { selectedSlotResource: { ...selectedSlotResource, selectedResource } });
  expect(await findText(/^12:20\sAM Night from Thursday to Friday$/)).toBeOnTheScreen();
});

test('a card that pays at other clinics isn’t accepted if the answer with the price says so', async () => {
  const doctor = doctors.findIndex(
    ({ clinicIds, modes }) => clinicIds.join() === '102' && modes.includes('online'),
  );
  await openCheckout({ doctor });
  await press('Insurance', 'radio');
  await findText(/^Not accepted/);
  expect(screen.queryByText('Your share')).toBeNull();
  expect(await findBookButton()).toBeDisabled();
  await press('Self-pay', 'radio');
  await waitUntilBookable();
});

test('a patient without an insurance card can add one, and then pays only their share', async () => {
  // Pages outside this repository pass the clinic only together with the time.
  const overrides = { allInsurance: [], defaultInsurance: null, selectedClinic: undefined };
  const { selectedData } = await openCheckout({ mode: 'offline' }, overrides);
  await press('Insurance', 'radio');
  await press('Add new insurance');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('AddInsurance'), waitOptions);
  const { refreshInsuranceList } = currentParams<'AddInsurance'>();
  const requests = jest.spyOn(globalThis, 'fetch');
  const [card] = application.gateway.state.insurances['9715010000070']!;
  await act(() => refreshInsuranceList(card as Parameters<typeof refreshInsuranceList>[0]));
  // Whether the new card pays depends on the clinic.
  expect(requests.mock.calls.map(String).join()).toContain(`facilityId=${selectedData.facilityId}`);
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.getAllByText('AED 30').length).toBeGreaterThan(0), waitOptions);
});

test('for a visit to a dentist, insurance can’t be chosen', async () => {
  await openCheckout({ mode: 'offline' }, { isThisSpecialityAllowed: false });
  expect(await screen.findByRole('radio', { name: 'Self-pay' }, waitOptions)).toBeDisabled();
  expect(screen.queryByRole('radio', { name: 'Insurance' })).toBeNull();
});

/** The time is booked, but the answer contains another doctor. */
const answerWithOtherDoctor = () =>
  changeResponses<Appointment>('/Appointment$', booked => ({
    ...booked,
    participant: booked.participant?.map(({ actor, ...rest }) => ({
      ...rest,
      actor: actor?.type === 'Practitioner' ? { ...actor, reference: '1099' } : actor,
    })),
  }));

const answerWithOtherTime = () =>
  changeResponses<Appointment>('/Appointment$', booked => ({ ...booked, start: '2030-01-16T09:00:00Z' }));

test.each([
  ['with another doctor', answerWithOtherDoctor],
  ['at another time', answerWithOtherTime],
])('a visit that is booked %s isn’t accepted as the chosen one', async (_, changeAnswer) => {
  await openCheckout({ mode: 'offline' });
  await press(/Pay at the/, 'radio');
  changeAnswer();
  changeResponses('flag=UPCOMING', () => ({ entry: [] }));
  await press('Book appointment');
  expect(await findText('Choose another time')).toBeOnTheScreen();
});

test.each([
  // Without this message, the patient would think that there is a second visit.
  ['Checkout', /^Your first try has arrived/, false],
  ['VelmoHealthProfile', /^(?!Your first try)/, true],
])(
  'if the patient’s own visit occupies the time, it opens, unless the patient is on another screen: %s',
  async (name, message, isOnOtherScreen) => {
    await openCheckout({ mode: 'offline' });
    await press(/Pay at the/, 'radio');
    answerWithOtherDoctor();
    const previousFetch = globalThis.fetch;
    let isFound = false;
    globalThis.fetch = async (address, init) => {
      const answer = await previousFetch(address, init);
      if (!String(address).includes('flag=UPCOMING')) return answer;
      // The visits of the family are requested at the same time.
      const isFirst = !isFound;
      isFound = true;
      if (isOnOtherScreen && isFirst)
        await act(() => navigationRef.navigate('VelmoHealthProfile' as 'TabBar'));
      return answer;
    };
    await press('Book appointment');
    await waitFor(() => expect(isFound).toBe(true), waitOptions);
    await advanceClock(1000);
    expect(navigationRef.getCurrentRoute()!.name).toBe(name);
    expect(`${getToast()}`).toMatch(message);
  },
);

test('if the next time is taken too, it disappears from the list, and no time is selected', async () => {
  const { selectedSlotResource } = await openCheckout({ mode: 'offline' });
  const { state } = application.gateway;
  const freeTime = { name: /^\d+:\d\d [AP]M/, disabled: false };
  const taken = selectedSlotResource.selectedResource.slotId;
  state.takenSlots.push(taken);
  await press(/Pay at the/, 'radio');
  await press('Book appointment');
  await findText('Choose another time');
  const [first] = await screen.findAllByRole('radio', freeTime, waitOptions);
  const { accessibilityLabel: name } = first!.props;
  await userEvent.press(first!);
  state.takenSlots.push(findNextSlot(state, Date.now(), doctors[0]!, 'offline')!.id);
  await press('Book appointment');
  await waitFor(
    () => expect(screen.getAllByRole('radio', freeTime)[0]!.props.accessibilityLabel).not.toBe(name),
    waitOptions,
  );
  expect(await findBookButton()).toBeDisabled();
});

test.each([
  ['is paid by the insurance that this clinic accepts', undefined, 'Your share', 'AED 30'],
  ['is paid by a patient who has chosen this', 'Self-pay', 'Consultation fee', 'AED 150'],
])('another time at another clinic %s', async (_, payer, label, price) => {
  // For video calls, the doctor is at two clinics alternately.
  const choices = await Promise.all([0, 1].map(inDays => getCheckoutParams(application.gateway, { inDays })));
  const findChoice = (id: string) =>
    choices.find(({ selectedClinic }) => selectedClinic!.facilityName!.includes(id))!;
  const [covered, other] = [findChoice('Downtown'), findChoice('Marina')];
  const facilityList = choices.flatMap(({ doctorDetails }) => doctorDetails.facilityList!);
  const doctorDetails = { ...other.doctorDetails, facilityList };
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...other, doctorDetails }));
  await findText('Consultation fee');
  if (payer) await press(payer, 'radio');
  await press(/new card/, 'radio');
  application.gateway.state.takenSlots.push(other.selectedSlotResource.selectedResource.slotId);
  await press('Book appointment');
  await findText('Choose another time');

  await press(new RegExp(`^${formatFullDate(covered.selectedSlotResource.date)}`), 'radio');
  const [first] = await screen.findAllByRole(
    'radio',
    { name: /^\d+:\d\d [AP]M/, disabled: false },
    waitOptions,
  );
  await userEvent.press(first!);
  await findText(label);
  await waitFor(() => expect(screen.getAllByText(price).length).toBeGreaterThan(0), waitOptions);
  expect(screen.getByText(covered.selectedClinic!.facilityName!)).toBeOnTheScreen();
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), waitOptions);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.participant[2]!.actor!.reference).toBe(covered.doctorDetails.facilityList![0]!.hisId);
});

test('a patient whose card ends before the taken time pays only their share at an earlier time', async () => {
  const params = await getCheckoutParams(application.gateway, { mode: 'offline', doctor: 10, inDays: 6 });
  const [card] = params.allInsurance!;
  card!.resource.period = { end: new Date(Date.now() + 4 * 86_400_000).toISOString().slice(0, 10) };
  await act(() => navigationRef.navigate('RegularBookingCheckout', params));
  await findText(/^Your insurance ends on/);
  await press(/Pay at the/, 'radio');
  application.gateway.state.takenSlots.push(params.selectedSlotResource.selectedResource.slotId);
  await press('Book appointment');
  await findText('Choose another time');
  // The first day with free times is already open.
  const freeTime = { name: /^\d+:\d\d [AP]M/, disabled: false };
  await userEvent.press((await screen.findAllByRole('radio', freeTime, waitOptions))[0]!);
  expect(await findText('Your share')).toBeOnTheScreen();
});

describe('when the time is taken', () => {
  beforeEach(async () => {
    const { selectedSlotResource } = await openCheckout({
      mode: 'offline',
      doctor: 10,
      payerType: 'Insurance',
    });
    application.gateway.state.takenSlots.push(selectedSlotResource.selectedResource.slotId);
    await press(/Pay at the/, 'radio');
    await press('Book appointment');
    await findText('Choose another time');
  });

  test('the patient books another time of the same doctor, with a referral if one is needed', async () => {
    expect(await findBookButton()).toBeDisabled();
    await press(/^5:00 PM/, 'radio');
    await findText('A referral is needed');
    await press('I have a referral');
    await waitUntilBookable();
    await press('Book appointment');
    await waitForConfirmation();
    const [booked] = Object.values(application.gateway.state.appointments);
    expect(booked!.start).toMatch(/T17:00/);
  });

  test('the patient can phone the hospital if its records prevent another booking', async () => {
    await press(/^5:20 PM/, 'radio');
    await findText('There’s a problem with your insurance');
    await press('Call us');
    await press('Go to home');
    expect(getBookingTotals(application.gateway).bookings).toBe(0);
  });
});

test.each([
  ['online', 0],
  ['offline', 1],
] as const)('the location of the clinic is shown only for visits in person: %s', async (mode, links) => {
  await openCheckout({ mode });
  await screen.findByRole('button', { name: 'Call the clinic' }, waitOptions);
  expect(screen.queryAllByRole('button', { name: 'Location' })).toHaveLength(links);
});

test('a patient with an expired document has to renew it before a video call', async () => {
  // The document is the account holder's, even if another patient is active.
  switchPatient(application.store.getState().userReducer.loggedInUser.userProfileList[1]!.resource);
  // The hospital gives no reason.
  await openCheckout({}, { idExpired: true });
  await press(/new card/, 'radio');
  await press('Book appointment');
  await findText(/update it before a video consultation/);
  expect(getBookingTotals(application.gateway).bookings).toBe(0);
  await press('Update now');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('VelmoHealthProfile'), waitOptions);
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.queryByText(/update it before/)).toBeNull(), waitOptions);
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), waitOptions);
});
