import type { Appointment } from 'fhir/r4';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { findNextSlot } from '../../../../../gateway/doctors/slots';
import { doctors } from '../../../../../gateway/seed/doctors/doctors';
import { changeResponses } from '../../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals, getCheckoutParams } from '../../../../../testing/booking';
import { advanceClock } from '../../../../../testing/clock';
import { currentParams } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import { setUserZone } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { formatFullDate } from '@/components/booking/dayNames';
import { closeDialog } from '@/base/store/slices/commonUI';
import { connectivity } from '@/platform/connectivity';
import { navigationRef } from '@/base/navigation/ref';
import { cardScreens } from '@/features/cards/routes';
import { switchPatient } from '@/features/person/data/family';
import { logoutProcess } from '@/server/session/logout';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

let application: Awaited<ReturnType<typeof startApplication>>;
const KHALID = '501000007';

const patient = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, patient);
const open = async (choice?: Parameters<typeof getCheckoutParams>[1], more = {}) => {
  const params = await getCheckoutParams(application.gateway, choice);
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, ...more }));
  return params;
};
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const book = () => screen.findByRole('button', { name: 'Book appointment' });
const canBook = () =>
  waitFor(() => expect(screen.getByRole('button', { name: 'Book appointment' })).toBeEnabled(), patient);
const isConfirmed = () =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('BookingConfirmationScreen'), patient);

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
    { name: 'VelmoHealthProfile', component: () => null },
  ]);
  await signIn(KHALID);
});

test('the price follows who pays, and is the one that is booked', async () => {
  await open({ mode: 'offline', payerType: 'Insurance' });
  await says('Your share');
  expect((await screen.findAllByText('AED 30')).length).toBeGreaterThan(0);
  await press('Self-pay', 'radio');
  await says('Consultation fee');
  await waitFor(() => expect(screen.getAllByText('AED 150').length).toBeGreaterThan(0), patient);
  await press('Book appointment');
  await says('Please choose how you’d like to pay');
  await press(/Pay at the hospital/, 'radio');
  await press('Book appointment');
  await isConfirmed();
  await says(/You pay at the hospital/);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.extension).toContainEqual({ url: 'paymentAmount', valueString: '150.00' });
  expect(getBookingTotals(application.gateway)).toEqual({ bookings: 1, charged: [], refunded: [] });
});

test('whoever shows their card at the clinic is led to what that means for the price', async () => {
  const scrollToEnd = jest.mocked(ScrollView.prototype.scrollToEnd).mockClear();
  await open({ mode: 'offline', doctor: 1 }, { allInsurance: [], defaultInsurance: undefined });
  await press('Insurance', 'radio');
  expect(scrollToEnd).not.toHaveBeenCalled();
  await press('Show my card at the clinic');
  await says(/^This is the price without insurance/);
  expect(scrollToEnd).toHaveBeenCalledTimes(1);
});

test('whoever pays at the reception reads wherever the price stands that a card may lower it', async () => {
  const note = /^This is the price without insurance/;
  await open({ mode: 'offline', doctor: 1 });
  await press(/new card/, 'radio');
  expect(screen.queryByText(note)).toBeNull();
  await press(/Pay at the clinic/, 'radio');
  await says(note);
  await press('Book appointment');
  await isConfirmed();
  await says(note);
  await says(/^You still have AED \d+ to pay/);
  await press('Pay now');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Checkout'), patient);
  await press(/new card/, 'radio');
  await says(note);
});

test.each([
  ['above what one can do next', 'Good to have at home'],
  ['below it once the doctor can be seen', 'Appointment details'],
])('the confirmation shows products of the pharmacy %s', async (_, first) => {
  setUserZone({ data: ['1'] });
  const { selectedSlotResource } = await open({ mode: 'offline', doctor: 1 });
  const start = Date.parse(selectedSlotResource.selectedResource.startTime);
  const now = Date.now();
  if (first === 'Appointment details') jest.setSystemTime(start - 12 * 60_000);
  await press(/Pay at the clinic/, 'radio');
  await press('Book appointment');
  await isConfirmed();
  await screen.findByRole('header', { name: 'Good to have at home' }, patient);
  const shown = screen.getAllByText(/^(Good to have at home|Appointment details)$/);
  jest.setSystemTime(now);
  expect(shown[0]!.props.children).toBe(first);
});

test('the confirmation says that nobody brings the medicines, if their delivery was refused', async () => {
  await open({ mode: 'offline', doctor: 1 });
  await press(/^Bring my medicines/, 'switch');
  globalThis.fetch = async (address, init) =>
    init?.method === 'PUT' ? Response.json({ message: 'No' }, { status: 400 }) : fetch(address, init);
  await press(/Pay at the clinic/, 'radio');
  await press('Book appointment');
  await isConfirmed();
  await says(/^Switch this on, and what the doctor prescribes comes to/);
  // What was said before is read first.
  await act(() => void store.dispatch(closeDialog()));
  await waitFor(
    () => expect(toast()).toMatch(/^We couldn’t arrange the delivery of your medicines/),
    patient,
  );
});

test('without a price nothing is booked: the button asks for it again', async () => {
  await open({ mode: 'offline', payerType: 'Insurance' });
  await says('Your share');
  changeResponses('/Appointment$', () => ({}));
  await press('Self-pay', 'radio');
  await press('Book appointment');
  await waitFor(() => expect(toast()).toBe('Something went wrong. Please try again.'), patient);
  expect(getBookingTotals(application.gateway).bookings).toBe(0);
  globalThis.fetch = fetch;
  await press('Book appointment');
  await waitFor(() => expect(screen.getAllByText('AED 150').length).toBeGreaterThan(0), patient);
});

test('a card that doesn’t pay can be replaced by one that does', async () => {
  const { allInsurance } = await getCheckoutParams(application.gateway, {});
  const expired = { defaultInsurance: allInsurance![1], isDefaultInsuranceConvered: false };
  await open({ mode: 'offline', payerType: 'Insurance' }, expired);
  await says(/doesn’t cover this clinic/);
  expect(await book()).toBeDisabled();
  await press('Choose or add your insurance');
  await press(/Gulf Care/, 'radio');
  await press('Confirm');
  await waitFor(() => expect(screen.getAllByText('AED 30').length).toBeGreaterThan(0), patient);
  expect(await book()).toBeEnabled();
});

test('a card that ends before the visit says so, whoever pays at first', async () => {
  const inDays = 10;
  const { allInsurance, selectedSlotResource } = await getCheckoutParams(application.gateway, { inDays });
  const [card] = allInsurance!;
  const end = new Date(Date.parse(selectedSlotResource.selectedResource.startTime) - 86_400_000);
  card!.resource.period = { end: end.toISOString().slice(0, 10) };
  await open({ mode: 'offline', inDays }, { allInsurance, defaultInsurance: card });
  await says(/^Your insurance ends on .*, before this visit/);
  await press('Insurance', 'radio');
  await waitFor(() => expect(screen.queryByText(/cover this clinic/)).toBeNull(), patient);
  expect(screen.getByText(/^Your insurance ends on .*, before this visit/)).toBeOnTheScreen();
});

test('a card that pays elsewhere isn’t accepted, if the answer with the price says so', async () => {
  const doctor = doctors.findIndex(
    ({ clinicIds, modes }) => clinicIds.join() === '102' && modes.includes('online'),
  );
  await open({ doctor });
  await press('Insurance', 'radio');
  await says(/^Not accepted/);
  expect(screen.queryByText('Your share')).toBeNull();
  expect(await book()).toBeDisabled();
  await press('Self-pay', 'radio');
  await canBook();
});

test('without an insurance card one can be added, and then the patient pays their share', async () => {
  // Pages outside this repository name the clinic with the time alone.
  const more = { allInsurance: [], defaultInsurance: null, selectedClinic: undefined };
  const { selectedData } = await open({ mode: 'offline' }, more);
  await press('Insurance', 'radio');
  await press('Add new insurance');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('AddInsurance'), patient);
  const { refreshInsuranceList } = currentParams<'AddInsurance'>();
  const requests = jest.spyOn(globalThis, 'fetch');
  const [card] = application.gateway.state.insurances['9715010000070']!;
  await act(() => refreshInsuranceList(card as Parameters<typeof refreshInsuranceList>[0]));
  // Whether the new card pays depends on the clinic.
  expect(requests.mock.calls.map(String).join()).toContain(`facilityId=${selectedData.facilityId}`);
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.getAllByText('AED 30').length).toBeGreaterThan(0), patient);
});

test('no insurance is asked for a visit to a dentist', async () => {
  await open({ mode: 'offline' }, { isThisSpecialityAllowed: false });
  expect(await screen.findByRole('radio', { name: 'Self-pay' }, patient)).toBeDisabled();
  expect(screen.queryByRole('radio', { name: 'Insurance' })).toBeNull();
});

/** The time is booked, but the answer names another doctor. */
const answerWithAnother = () =>
  changeResponses<Appointment>('/Appointment$', booked => ({
    ...booked,
    participant: booked.participant?.map(({ actor, ...more }) => ({
      ...more,
      actor: actor?.type === 'Practitioner' ? { ...actor, reference: '1099' } : actor,
    })),
  }));

test('a visit that is booked with another doctor than the chosen one isn’t taken for it', async () => {
  await open({ mode: 'offline' });
  await press(/Pay at the/, 'radio');
  answerWithAnother();
  changeResponses('flag=UPCOMING', () => ({ entry: [] }));
  await press('Book appointment');
  expect(await says('Choose another time')).toBeOnTheScreen();
});

test.each([
  // Without a word it would look as if there were a second visit.
  ['Checkout', /^Your first try has arrived/, false],
  ['VelmoHealthProfile', /^(?!Your first try)/, true],
])(
  'if the time is the patient’s own already, that visit opens, but over no other page: %s',
  async (name, said, isElsewhere) => {
    await open({ mode: 'offline' });
    await press(/Pay at the/, 'radio');
    answerWithAnother();
    const real = globalThis.fetch;
    let isFound = false;
    globalThis.fetch = async (address, init) => {
      const answer = await real(address, init);
      if (!String(address).includes('flag=UPCOMING')) return answer;
      // The family's visits are asked for at the same time.
      const isFirst = !isFound;
      isFound = true;
      if (isElsewhere && isFirst) await act(() => navigationRef.navigate('VelmoHealthProfile' as 'TabBar'));
      return answer;
    };
    await press('Book appointment');
    await waitFor(() => expect(isFound).toBe(true), patient);
    await advanceClock(1000);
    expect(navigationRef.getCurrentRoute()!.name).toBe(name);
    expect(`${toast()}`).toMatch(said);
  },
);

test('if the next time is taken too, it stands there no more, and nothing is chosen', async () => {
  const { selectedSlotResource } = await open({ mode: 'offline' });
  const { state } = application.gateway;
  const free = { name: /^\d+:\d\d [AP]M/, disabled: false };
  const taken = selectedSlotResource.selectedResource.slotId;
  state.takenSlots.push(taken);
  await press(/Pay at the/, 'radio');
  await press('Book appointment');
  await says('Choose another time');
  const [first] = await screen.findAllByRole('radio', free, patient);
  const { accessibilityLabel: name } = first!.props;
  await userEvent.press(first!);
  state.takenSlots.push(findNextSlot(state, Date.now(), doctors[0]!, 'offline')!.id);
  await press('Book appointment');
  await waitFor(
    () => expect(screen.getAllByRole('radio', free)[0]!.props.accessibilityLabel).not.toBe(name),
    patient,
  );
  expect(await book()).toBeDisabled();
});

test.each([
  ['is paid by the insurance that pays there', undefined, 'Your share', 'AED 30'],
  ['is paid by a patient who has chosen to', 'Self-pay', 'Consultation fee', 'AED 150'],
])('another time, at another clinic, %s', async (_, payer, label, price) => {
  // By video the doctor is at two clinics in turn.
  const choices = await Promise.all([0, 1].map(inDays => getCheckoutParams(application.gateway, { inDays })));
  const at = (id: string) =>
    choices.find(({ selectedClinic }) => selectedClinic!.facilityName!.includes(id))!;
  const [covered, other] = [at('Downtown'), at('Marina')];
  const facilityList = choices.flatMap(({ doctorDetails }) => doctorDetails.facilityList!);
  const doctorDetails = { ...other.doctorDetails, facilityList };
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...other, doctorDetails }));
  await says('Consultation fee');
  if (payer) await press(payer, 'radio');
  await press(/new card/, 'radio');
  application.gateway.state.takenSlots.push(other.selectedSlotResource.selectedResource.slotId);
  await press('Book appointment');
  await says('Choose another time');

  await press(new RegExp(`^${formatFullDate(covered.selectedSlotResource.date)}`), 'radio');
  const [first] = await screen.findAllByRole('radio', { name: /^\d+:\d\d [AP]M/, disabled: false }, patient);
  await userEvent.press(first!);
  await says(label);
  await waitFor(() => expect(screen.getAllByText(price).length).toBeGreaterThan(0), patient);
  expect(screen.getByText(covered.selectedClinic!.facilityName!)).toBeOnTheScreen();
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), patient);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.participant[2]!.actor!.reference).toBe(covered.doctorDetails.facilityList![0]!.hisId);
});

describe('when the time is taken', () => {
  beforeEach(async () => {
    const { selectedSlotResource } = await open({ mode: 'offline', doctor: 10, payerType: 'Insurance' });
    application.gateway.state.takenSlots.push(selectedSlotResource.selectedResource.slotId);
    await press(/Pay at the/, 'radio');
    await press('Book appointment');
    await says('Choose another time');
  });

  test('another one of the same doctor is booked, with a referral where one is needed', async () => {
    expect(await book()).toBeDisabled();
    await press(/^5:00 PM/, 'radio');
    await says('A referral is needed');
    await press('I have a referral');
    await canBook();
    await press('Book appointment');
    await isConfirmed();
    const [booked] = Object.values(application.gateway.state.appointments);
    expect(booked!.start).toMatch(/T17:00/);
  });

  test('and the hospital’s records stand in the way of another one, there is somebody to call', async () => {
    await press(/^5:20 PM/, 'radio');
    await says('There’s a problem with your insurance');
    await press('Call us');
    await press('Go to home');
    expect(getBookingTotals(application.gateway).bookings).toBe(0);
  });
});

test.each([
  ['online', 0],
  ['offline', 1],
] as const)('the way to the clinic is shown to those who travel there: %s', async (mode, ways) => {
  await open({ mode });
  await screen.findByRole('button', { name: 'Call the clinic' }, patient);
  expect(screen.queryAllByRole('button', { name: 'Location' })).toHaveLength(ways);
});

test('nobody sees a doctor by video with an expired document, until it is renewed', async () => {
  // The document is the account holder's own, whoever is the patient in use.
  switchPatient(application.store.getState().userReducer.loggedInUser.userProfileList[1]!.resource);
  // The hospital gives no reason.
  await open({}, { idExpired: true });
  await press(/new card/, 'radio');
  await press('Book appointment');
  await says(/update it before a video consultation/);
  expect(getBookingTotals(application.gateway).bookings).toBe(0);
  await press('Update now');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('VelmoHealthProfile'), patient);
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.queryByText(/update it before/)).toBeNull(), patient);
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), patient);
});
