import { StackActions } from '@react-navigation/native';
import { act, screen, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { getExtension, toExtension, toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { storeProfile } from '@/features/person/data/profileList';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { setNextBookingPatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { withExtensions } from '../../../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals } from '../../../../../testing/booking';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { currentParams } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';
import { chosenFacility } from '../../checkout/logic/visit';
import { quickBookingScreens } from '../../quick/routes';
import { consultationJourney } from '../logic/pausedConsultation';
import { instantScreens } from '../routes';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

const KHALID = '501000007';
const NOURA = '9715010000071';
const LATIFA = '9715010000073';
const MARIAM = '501000000';
/** Mariam's son. */
const SAIF = '9715010000001';
/** A Thursday in Dubai, when the doctors have video calls from 12 o'clock. */
const NOON = '2026-12-24T07:55:00Z';
/** At this time the same doctor is at the other clinic. */
const NEXT_NOON = '2026-12-25T07:55:00Z';
const EARLY = '2026-12-24T03:00:00Z';

const newBooking = { profileId: undefined };
const openPrice = toExtension('paymentAmount', '-');

let application: Awaited<ReturnType<typeof startApplication>>;
const EmptyScreen = () => null;
const waitOptions = { timeout: 5000 };
const findText = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);
const getDialog = () => store.getState().app.CommonUIReducer.dialogData;
const getToast = () => getDialog().message;
const waitForScreen = (name: string) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name), waitOptions);

async function openInformation(now: string, mobile?: string, slowPath?: string) {
  jest.setSystemTime(new Date(now));
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  if (slowPath)
    application.gateway.simulatedFailures.push({
      path: slowPath,
      mode: 'late',
      status: 0,
      times: 9,
      ms: 2000,
    });
  await ensureGuestToken({ renew: true });
  await renderScreens([
    ...bookingScreens,
    ...instantScreens,
    ...quickBookingScreens,
    { name: 'LoginSSO', component: EmptyScreen },
    { name: 'DoctorListing' as 'LoginSSO', component: EmptyScreen },
    { name: 'MyAppointmentsDetails' as 'LoginSSO', component: EmptyScreen },
    { name: 'EpharmLocationSelection' as 'LoginSSO', component: EmptyScreen },
  ]);
  if (mobile) await signIn(mobile);
  await act(() => navigationRef.navigate('InformationView', newBooking));
}

beforeAll(async () => {
  jest.setSystemTime(new Date(NOON));
  application = await startApplication();
  addJourney(consultationJourney);
});

test('a patient opens the checkout of an instant visit with one press, and books it as such', async () => {
  await openInformation(NOON, KHALID);
  await findText('For everyday illness');
  await press('Continue');
  await waitForScreen('DodCheckout');
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({
    selectedData: { time: '12:00 PM', consultationType: 'Online' },
  });
  // It has to be paid before the doctor calls.
  await findText(/new card/);
  expect(screen.queryByRole('radio', { name: /later/ })).toBeNull();
  await press(/new card/, 'radio');
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), waitOptions);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.extension).toEqual(
    expect.arrayContaining([
      { url: 'appointmentCategory', valueString: 'instantGP' },
      { url: 'isInstantGPAppointment', valueBoolean: true },
    ]),
  );
});

test.each(['chosen already', 'left out of the choice'])(
  'a user finds a pediatrician for a small child: %s',
  async how => {
    const isChosen = how === 'chosen already';
    await openInformation(NOON, MARIAM);
    await findText(/For patients aged 13 and over/);
    if (isChosen) {
      // The page is about her son, although she is chosen for new bookings.
      setNextBookingPatient(application.gateway.state.patients['9715010000000']!);
      await act(() => navigationRef.dispatch(StackActions.replace('InformationView', { profileId: SAIF })));
      await findText(/Please choose a pediatrician/);
    } else await press(/^Change/);
    await press('Pediatrician by video for Saif', isChosen ? 'link' : 'button');
    await waitForScreen('QuickBookingDoctorList');
    await findText('Saif Al Mazrouei');
    await press('Book, Dr. Reem Al Kaabi');
    await waitForScreen('QuickBookingCheckoutNewFlow');
    expect(currentParams<'QuickBookingCheckoutNewFlow'>().selectedProfile.resource.id).toBe(SAIF);
  },
);

// For doctors who are free now, the service doesn't give the clinic's registration number.
test.each([
  [NOON, 'Pellio Hospital Downtown', 'Your share', 'AED 30'],
  // The insurance doesn't pay at this clinic.
  [NEXT_NOON, 'Pellio Clinic Dubai Marina', 'Consultation fee', 'AED 150'],
])(
  'a doctor with two clinics is booked at the clinic of that time, at its price: %s, %s',
  async (noon, name, label, price) => {
    await openInformation(noon, KHALID);
    application.gateway.state.takenSlots.includes = (slot: string) => !slot.startsWith('1001-');
    await press('Continue');
    await waitForScreen('DodCheckout');
    expect(chosenFacility(currentParams<'DodCheckout'>())!.facilityName).toBe(name);
    await findText(name);
    await findText(label);
    expect(await screen.findAllByText(price, {}, waitOptions)).not.toEqual([]);
  },
);

test('if the insurance pays for the next doctor, but not for the first, the patient then pays only their share', async () => {
  await openInformation(NOON, KHALID);
  const { state } = application.gateway;
  state.takenSlots.includes = (slot: string) => !slot.startsWith('1002-');
  await press('Continue');
  await waitForScreen('DodCheckout');
  await findText('Consultation fee');
  await press(/new card/, 'radio');
  state.takenSlots.includes = (slot: string) => slot.startsWith('1002-');
  await press('Book appointment');
  await findText('Your share');
  expect(await screen.findAllByText('AED 30', {}, waitOptions)).not.toEqual([]);
});

/** Opens the checkout while the insurer is checking the patient's card, and chooses “Insurance”. */
async function openWithUncheckedCard(isInsuranceCovered: boolean) {
  await openInformation(NOON, KHALID);
  const { insurances, takenSlots } = application.gateway.state;
  // The insurance pays for this doctor.
  takenSlots.includes = (slot: string) => !slot.startsWith('1001-');
  const [card] = insurances['9715010000070']!;
  insurances['9715010000070'] = [
    withExtensions(card!, toExtensions({ status: 'pending', isInsuranceCovered })),
  ];
  await press('Continue');
  await waitForScreen('DodCheckout');
  await press('Insurance', 'radio');
  await findText(/^We’re still checking your insurance/);
  return () => void (insurances['9715010000070'] = [card!]);
}

test.each([
  ['unknown', false],
  ['open', true],
])(
  'a patient pays only their share as soon as the insurer has checked their card. Until then the price is %s',
  async (_, isCovered) => {
    const acceptCard = await openWithUncheckedCard(isCovered);
    const { simulatedFailures } = application.gateway;
    simulatedFailures.push({ path: '/Coverage', mode: 'fail', status: 500, times: 1, ms: 0 });
    store.dispatch(closeDialog());
    await advanceClock(16_000);
    // A failed request changes nothing.
    expect([simulatedFailures[0]!.times, getToast()]).toEqual([0, undefined]);
    expect(screen.getByText(/^We’re still checking your insurance/)).toBeOnTheScreen();
    expect(screen.getByText('To be confirmed')).toBeOnTheScreen();
    acceptCard();
    await advanceClock(16_000);
    await findText('Your share');
    await press(/new card/, 'radio');
    await press('Book appointment');
    await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), waitOptions);
    const [booked] = Object.values(application.gateway.state.appointments);
    expect(getExtension(booked!.extension, 'paymentAmount')).toBe('30.00');
  },
);

test.each([
  ['the card', 'C9715010000070-1'],
  // A card that was found by its Emirates ID can get another id.
  ['another record of the card', 'C1'],
])('a patient whose insurer rejects %s reads this, and no price', async (_, id) => {
  await openWithUncheckedCard(true);
  const { insurances } = application.gateway.state;
  const [card] = insurances['9715010000070']!;
  const rejection = toExtensions({ status: 'expired', isInsuranceCovered: false });
  insurances['9715010000070'] = [withExtensions({ ...card!, id }, rejection)];
  await advanceClock(16_000);
  expect(await findText(/^Your insurance card has expired/)).toBeOnTheScreen();
  expect(screen.queryByText('Your share')).toBeNull();
});

test('if the card disappears while it is being checked, the patient can add another one', async () => {
  await openWithUncheckedCard(false);
  application.gateway.state.insurances['9715010000070'] = [];
  await advanceClock(16_000);
  expect(screen.getByRole('button', { name: 'Add new insurance' })).toBeOnTheScreen();
});

test('if the patient has decided to pay, the insurer’s late answer doesn’t lead to another price', async () => {
  const acceptCard = await openWithUncheckedCard(true);
  acceptCard();
  const late = { path: '/Coverage', mode: 'late', status: 0, times: 1, ms: 5000 } as const;
  application.gateway.simulatedFailures.push(late);
  await advanceClock(16_000);
  await press('Self-pay', 'radio');
  await press(/new card/, 'radio');
  const sentCount = application.sent.length;
  await advanceClock(20_000);
  expect(application.sent.slice(sentCount).filter(request => /Appointment|Coverage/.test(request))).toEqual(
    [],
  );
  expect(screen.getByRole('radio', { name: /new card/ })).toBeChecked();
});

test.each([
  ['as soon as the insurer names it', 0, 'Your share', 'AED 30'],
  ['unless the insurer refuses', 400, undefined, undefined],
])('the checkout shows an open price %s', async (_, status, label, price) => {
  await openInformation(NOON, KHALID);
  const { simulatedFailures, state } = application.gateway;
  state.takenSlots.includes = (slot: string) => !slot.startsWith('1001-');
  const nameShare = changeResponses<Appointment>('/Appointment$', priced => ({
    ...priced,
    extension: priced.extension!.map(entry => (entry.url === 'paymentAmount' ? openPrice : entry)),
  }));
  await press('Continue');
  await waitForScreen('DodCheckout');
  await findText('Your share');
  forgetRecordedEvents();
  simulatedFailures.push({ path: '/Appointment', mode: 'fail', status: 500, times: 1, ms: 0 });
  store.dispatch(closeDialog());
  await advanceClock(31_000);
  await advanceClock(31_000);
  // A failed request changes nothing.
  expect([simulatedFailures[0]!.times, getToast()]).toEqual([0, undefined]);
  expect(screen.getAllByText('To be confirmed')).not.toEqual([]);
  expect(recordedEvents()).toEqual([]);
  nameShare();
  if (status) simulatedFailures.push({ path: '/Appointment', mode: 'fail', status, times: 1, ms: 0 });
  await advanceClock(31_000);
  expect(screen.queryByText('Your share')?.props.children).toBe(label);
  expect(screen.queryAllByText('AED 30')[0]?.props.children).toBe(price);
});

test('without a network, users still read when not to wait for a doctor, and why no doctor is found', async () => {
  await openInformation(NOON);
  application.setOnline(false);
  await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
  await act(() => navigationRef.navigate('InformationView', newBooking));
  await findText(/^In an emergency, such as chest pain/);
  expect(screen.getByRole('link', { name: /^Call an ambulance: \d{3}$/ })).toBeOnTheScreen();
  expect(screen.queryByText('For everyday illness')).toBeNull();
  await press('Continue');
  await waitFor(() => expect(getToast()).toMatch(/^You’re offline/), waitOptions);
  application.setOnline(true);
});

test('the care programme’s card pays before the member’s main card', async () => {
  await openInformation(NEXT_NOON, KHALID);
  const [card] = application.gateway.state.insurances['9715010000070']!;
  application.gateway.state.insurances['9715010000070']!.push({
    ...withExtensions(card!, toExtensions({ isCDMInsurance: true, defaultInsurance: false })),
    id: 'programme',
    costToBeneficiary: [{ valueQuantity: { value: 0, unit: '%' } }],
  });
  await press('Continue');
  await waitForScreen('DodCheckout');
  expect(await screen.findAllByText('Free', {}, waitOptions)).not.toEqual([]);
});

/** A video call from 12 o'clock. */
const createCall = (reference: string): Appointment => ({
  resourceType: 'Appointment',
  id: 'call',
  status: 'booked',
  start: '2026-12-24T08:00:00Z',
  end: '2026-12-24T08:20:00Z',
  slot: [{ reference: '1001-101-V-20261224-720' }],
  participant: [{ status: 'accepted', actor: { reference, type: 'Patient' } }],
  extension: toExtensions({ appointmentMode: 'Online', paymentAmount: '150.00' }),
});

test('a member of the care programme who is due for a consultation is taken to the programme’s own checkout', async () => {
  // This also works if the button is pressed before the programme has answered.
  await openInformation(NOON, '501000010', 'checkCdmAppointmentEligibility');
  await press('Continue');
  expect(screen.getByRole('button', { name: 'Continue', busy: true })).toBeDisabled();
  await advanceClock(2500);
  await waitForScreen('CDMInstantGPCheckout');
  expect(await findText('Free')).toBeOnTheScreen();
});

test('a member of the care programme is first asked about an existing call', async () => {
  await openInformation(NOON, '501000010');
  application.gateway.state.appointments.call = createCall('9715010000100');
  await press('Continue');
  await waitFor(() => expect(getDialog().title).toBe('You already have a video call'), waitOptions);
  expect(navigationRef.getCurrentRoute()!.name).toBe('InformationView');
  await act(getDialog().onRejectClick!);
  await waitForScreen('CDMInstantGPCheckout');
});

test('if the doctor is no longer free, the checkout continues with the next one and keeps all choices', async () => {
  await openInformation(NOON, KHALID);
  await press('Continue');
  await waitForScreen('DodCheckout');
  const { selectedData } = currentParams<'DodCheckout'>();
  const taken = selectedData!.slotData!.selectedResource.slotId;
  application.gateway.state.takenSlots.push(taken);
  await press(/new card/, 'radio');
  await press('Book appointment');
  const { fullName } = currentParams<'DodCheckout'>().doctorDetails;
  await waitFor(() => expect(screen.queryByText(new RegExp(fullName))).toBeNull(), waitOptions);
  expect(await screen.findByRole('radio', { name: /new card/ }, waitOptions)).toBeChecked();
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), waitOptions);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.slot![0]!.reference).not.toBe(taken);
});

test('once the patient has added an address for the medicines, the message about the missing address disappears', async () => {
  await openInformation(NOON, KHALID);
  const { addresses } = application.gateway.state;
  const home = addresses['9715010000070']!;
  addresses['9715010000070'] = [];
  await press('Continue');
  await waitForScreen('DodCheckout');
  await press(/new card/, 'radio');
  await press('Book appointment');
  await findText(/^Add an address first/);
  await press('Choose an address');
  await waitForScreen('EpharmLocationSelection');
  addresses['9715010000070'] = home;
  await act(() => currentParams<'EpharmLocationSelection'>()!.onAddressSaveCallBack!(home[0] as never));
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.queryByText(/^Add an address first/)).toBeNull(), waitOptions);
  // The patient didn't want the delivery, and adding an address hasn't switched it on.
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), waitOptions);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(getExtension(booked!.extension, 'rxPreOrderEnabled')).toBe(false);
});

test.each([
  ['can’t be read at first', 1, '25.2,55.3', 'We couldn’t load your addresses.', true],
  ['can’t be read at all', 99, '25.2,55.3', 'We couldn’t load your addresses.', false],
  // In Riyadh.
  ['is outside the delivery area', 0, '24.69,46.68', 'We don’t deliver to this address yet', true],
])(
  'a patient can book a doctor even if their address %s',
  async (_, times, latLong, message, isAddressSent) => {
    await openInformation(NOON, KHALID);
    const { simulatedFailures, state } = application.gateway;
    const [home] = state.addresses['9715010000070']!;
    Object.assign(home!, { latLong, selected: true });
    simulatedFailures.push({ path: 'v1/addresses', mode: 'fail', status: 500, times, ms: 0 });
    await press('Continue');
    await waitForScreen('DodCheckout');
    await findText(message);
    await press(/new card/, 'radio');
    await press('Book appointment');
    await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), { timeout: 15_000 });
    const [booked] = Object.values(state.appointments);
    expect(getExtension(booked!.extension, 'rxDeliveryAddressId')).toBe(isAddressSent ? home!.id : undefined);
    expect(getExtension(booked!.extension, 'rxPreOrderEnabled')).toBe(false);
  },
);

test('the user can still change the patient at the checkout, with their cards and documents', async () => {
  await openInformation(NOON, KHALID);
  await press('Continue');
  await waitForScreen('DodCheckout');
  const { selectedSlotResource, allInsurance } = currentParams<'DodCheckout'>();
  expect(allInsurance).not.toHaveLength(0);

  // The hospital is still checking the daughter's record.
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  const latifa = userProfileList.find(({ resource }) => resource.id === LATIFA)!.resource;
  await act(() => storeProfile(withExtensions(latifa, toExtensions({ status: 'Under review' }))));
  await press('Change, Patient');
  await press(/Latifa/, 'radio');
  await waitFor(() => expect(getToast()).toMatch(/checking the details/), waitOptions);

  // If the patient's insurance cards can't be read, the patient isn't asked to pay instead.
  application.gateway.simulatedFailures.push({
    path: '/Coverage',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Change, Patient');
  await press(/Noura/, 'radio');
  await waitFor(() => expect(getToast()).toBe('Out of order'), waitOptions);
  expect(currentParams<'DodCheckout'>()).toMatchObject({
    allInsurance,
    selectedProfile: { resource: { name: [{ text: 'Khalid Al Marri' }] } },
  });

  await press('Change, Patient');
  await press(/Noura/, 'radio');
  expect(await findText(/^This ID has expired/)).toBeOnTheScreen();
  const { slotId } = selectedSlotResource.selectedResource;
  expect(currentParams<'DodCheckout'>()).toMatchObject({
    selectedSlotResource: { selectedResource: { slotId } },
    selectedProfile: { resource: { name: [{ text: 'Noura Al Marri' }] } },
    allInsurance: [],
  });
  // After going back, the user doesn't have to choose her again.
  await act(() => navigationRef.goBack());
  await press('Continue');
  await waitForScreen('DodCheckout');
  expect(currentParams<'DodCheckout'>().selectedProfile.resource.id).toBe(NOURA);
});

test('the next booking starts with the patient chosen under “Family”, not with the patient of the last booking', async () => {
  await openInformation(NOON, KHALID);
  const startBooking = async () => {
    await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
    await act(() => navigationRef.navigate('InformationView', newBooking));
  };
  switchPatient(application.store.getState().userReducer.loggedInUser.userProfileList[1]!.resource);
  await startBooking();
  await findText('Noura Al Marri');
  await press(/^Change/);
  await press(/Khalid/, 'radio');
  await press('Continue');
  await waitForScreen('DodCheckout');
  expect(currentParams<'DodCheckout'>().selectedProfile.resource.name![0]!.text).toBe('Khalid Al Marri');
  await startBooking();
  await findText('Noura Al Marri');
});

test('if the doctor is taken before the checkout opens, the next doctor is offered to the same patient', async () => {
  await openInformation(NOON, KHALID);
  await press(/^Change/);
  await press(/Noura/, 'radio');
  const { state, simulatedFailures } = application.gateway;
  simulatedFailures.push({ path: 'Coverage', mode: 'late', status: 0, times: 1, ms: 1000 });
  await press('Continue');
  await advanceClock(500);
  state.takenSlots.includes = () => true;
  await waitForScreen('InstantGP');
  expect(currentParams<'InstantGP'>().profileId).toBe(NOURA);
});

test('a doctor whose free time has passed isn’t offered any more', async () => {
  await openInformation(EARLY, KHALID);
  await press('Continue');
  const findTime = async () => (await findText(/^(Today|Tomorrow|Saturday), .* at /)).props.children;
  const first = await findTime();
  jest.setSystemTime(new Date('2026-12-24T12:00:00Z'));
  await act(() => navigationRef.navigate('LoginSSO'));
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  expect(await findTime()).not.toBe(first);
});

test.each([
  ['has begun', '2026-12-24T08:03:00Z', '9715010000070', 'Khalid Al Marri'],
  ['is a relative’s', NOON, NOURA, 'Noura Al Marri'],
  ['comes before the first free doctor', EARLY, '9715010000070', 'Khalid Al Marri'],
  ['loads slowly', NOON, '9715010000070', 'Khalid Al Marri', 6000],
])('a user with a call that %s is asked whether they have come for it', async (...row) => {
  const [, now, reference, name, ms = 0] = row;
  await openInformation(now, KHALID);
  const { state, simulatedFailures } = application.gateway;
  // No other doctor is free before 12:20.
  state.takenSlots.includes = (slot: string) => Number(slot.split('-').at(-1)) < 740;
  state.appointments.call = createCall(reference);
  // Every answer takes this long.
  if (ms) simulatedFailures.push({ path: '/', mode: 'late', status: 0, times: 99, ms });
  await press('Continue');
  await advanceClock(ms);
  simulatedFailures.length = 0;
  await waitFor(() => expect(getDialog().title).toBe('You already have a video call'), waitOptions);
  const { message, onAcceptClick: openCall, onRejectClick: findAnother } = getDialog();
  expect(message!.split('\n')).toEqual([
    name,
    'Dr. Sara Haddad',
    'Today, 24 December at 12:00 PM, UAE time',
    'Next free doctor: Today, 24 December at 12:20 PM, UAE time',
  ]);
  await act(openCall!);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyAppointmentsDetails',
    params: { id: 'call' },
  });
  await act(() => navigationRef.goBack());
  await act(findAnother!);
  if (now === EARLY) await press('Continue');
  await waitForScreen('DodCheckout');
});

test('a patient who has closed the payment page sees when the call ends', async () => {
  await openInformation(NOON, KHALID);
  await press('Continue');
  await waitForScreen('DodCheckout');
  await press(/new card/, 'radio');
  await press('Book appointment');
  await press('Close the payment page');
  const [booked] = Object.values(application.gateway.state.appointments);
  jest.setSystemTime(Date.parse(booked!.end!) - 120_000);
  await advanceClock(60_000);
  expect(navigationRef.getCurrentRoute()!.name).toBe('DodCheckout');
  expect(screen.getByText(/^This call is planned to end at/)).toBeOnTheScreen();
});

test('if no doctor is free now, the patient can choose the next free doctor or another kind of visit', async () => {
  await openInformation(EARLY, KHALID);
  await press(/^Change/);
  await press(/Noura/, 'radio');
  await press('Continue');
  await findText(/^No doctor is free right now/);
  // The link is the same as on the previous screen.
  expect(screen.getByRole('link', { name: /^Call an ambulance/ })).toBeOnTheScreen();
  expect(screen.getByText(/^Today, .* at 12:/)).toBeOnTheScreen();
  await press('See other doctors');
  await waitForScreen('DoctorListing');
  expect(currentParams<'DoctorListing'>()).toMatchObject({ title: 'General Medicine', profileId: NOURA });
  await act(() => navigationRef.goBack());
  await press('Continue');
  await waitForScreen('DodCheckout');
  expect(currentParams<'DodCheckout'>().selectedProfile.resource.id).toBe(NOURA);
});

test('if no doctor is free at all, the patient can still choose another kind of visit', async () => {
  await openInformation(NOON, KHALID);
  // Every time is taken.
  application.gateway.state.takenSlots.includes = () => true;
  await press('Continue');
  await findText('No doctor is free by video');
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  // The list isn't limited to general medicine, where no doctor is free.
  await press('See other doctors');
  await waitForScreen('DoctorListing');
  expect(currentParams<'DoctorListing'>().title).toBeUndefined();
  application.gateway.state.takenSlots = [];
  await act(() => navigationRef.goBack());
  await findText('This doctor can see you soon.');
});

test('a doctor who is listed but not offered can’t be chosen', async () => {
  await openInformation(EARLY, KHALID);
  const restoreResponses = changeResponses('instant/gp', (answer: object) => ({
    ...answer,
    instantGPDoctor: null,
  }));
  await press('Continue');
  await findText('No doctor is free by video');
  restoreResponses();
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  expect(screen.getByRole('button', { name: 'See other doctors' })).toBeOnTheScreen();
});

test('a guest signs in, and returns to the doctor who is free then', async () => {
  await openInformation(NOON);
  await press('Continue');
  await findText('This doctor can see you soon.');
  await press('Continue');
  await waitForScreen('LoginSSO');
  await signIn(KHALID);
  await waitForScreen('InstantGP');
  await findText(/Khalid/);
  await press('Continue');
  await waitForScreen('DodCheckout');
  expect(consultationJourney.isPending()).toBe(false);
});
