import { StackActions } from '@react-navigation/native';
import { act, screen, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { withExtensions } from '../../../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getBookingTotals } from '../../../../../testing/booking';
import { advanceClock } from '../../../../../testing/clock';
import { press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import { currentParams } from '../../../../../testing/routes';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { switchPatient } from '@/features/person/data/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { chosenFacility } from '../../checkout/logic/visit';
import { consultationJourney } from '../logic/leftConsultation';
import { quickBookingScreens } from '../../quick/routes';
import { instantScreens } from '../routes';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

const KHALID = '501000007';
const NOURA = '9715010000071';
const MARIAM = '501000000';
/** Her son. */
const SAIF = '9715010000001';
/** Thursday in Dubai: the doctors see people by video from 12 o'clock. */
const NOON = '2026-12-24T07:55:00Z';
/** At this time the same doctor is at the other clinic. */
const NEXT_NOON = '2026-12-25T07:55:00Z';
const EARLY = '2026-12-24T03:00:00Z';

const forNext = { profileId: undefined };

let application: Awaited<ReturnType<typeof startApplication>>;
const Nothing = () => null;
const patience = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);
const question = () => store.getState().app.CommonUIReducer.dialogData;
const toast = () => question().message;
const isAt = (name: string) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name), patience);

async function open(now: string, mobile?: string, late?: string) {
  jest.setSystemTime(new Date(now));
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  if (late) application.gateway.troubles.push({ path: late, mode: 'late', status: 0, times: 9, ms: 2000 });
  await ensureGuestToken({ renew: true });
  await renderScreens([
    ...bookingScreens,
    ...instantScreens,
    ...quickBookingScreens,
    { name: 'LoginSSO', component: Nothing },
    { name: 'DoctorListing' as 'LoginSSO', component: Nothing },
    { name: 'MyAppointmentsDetails' as 'LoginSSO', component: Nothing },
    { name: 'EpharmLocationSelection' as 'LoginSSO', component: Nothing },
  ]);
  if (mobile) await signIn(mobile);
  await act(() => navigationRef.navigate('InformationView', forNext));
}

beforeAll(async () => {
  jest.setSystemTime(new Date(NOON));
  application = await startApplication();
  addJourney(consultationJourney);
});

test('one touch leads to the checkout of an instant visit, which is booked as one', async () => {
  await open(NOON, KHALID);
  await says('For everyday illness');
  await press('Continue');
  await isAt('DodCheckout');
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({
    selectedData: { time: '12:00 PM', consultationType: 'Online' },
  });
  // It has to be paid before the doctor calls.
  await says(/new card/);
  expect(screen.queryByRole('radio', { name: /later/ })).toBeNull();
  await press(/new card/, 'radio');
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), patience);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.extension).toEqual(
    expect.arrayContaining([
      { url: 'appointmentCategory', valueString: 'instantGP' },
      { url: 'isInstantGPAppointment', valueBoolean: true },
    ]),
  );
});

test.each(['chosen already', 'left out of the choice'])(
  'a small child sees a pediatrician: %s',
  async how => {
    const isChosen = how === 'chosen already';
    await open(NOON, MARIAM);
    await says(/For patients aged 13 and over/);
    if (isChosen) {
      await act(() => navigationRef.dispatch(StackActions.replace('InformationView', { profileId: SAIF })));
      await says(/Please choose a pediatrician/);
    } else await press(/^Change/);
    await press('Pediatrician by video for Saif', isChosen ? 'link' : 'button');
    await isAt('QuickBookingDoctorList');
    await says('Saif Al Mazrouei');
    await press('Book, Dr. Reem Al Kaabi');
    await isAt('QuickBookingCheckoutNewFlow');
    expect(currentParams<'QuickBookingCheckoutNewFlow'>().selectedProfile.resource.id).toBe(SAIF);
  },
);

// For doctors who are free now, the service doesn't give the clinic's registration number.
test.each([
  [NOON, 'Pellio Hospital Downtown', 'Your share', 'AED 30'],
  // The insurance doesn’t pay there.
  [NEXT_NOON, 'Pellio Clinic Dubai Marina', 'Consultation fee', 'AED 150'],
])(
  'a doctor with two clinics is seen at the one whose time it is, at its price: %s, %s',
  async (noon, name, label, price) => {
    await open(noon, KHALID);
    application.gateway.state.takenSlots.includes = (slot: string) => !slot.startsWith('1001-');
    await press('Continue');
    await isAt('DodCheckout');
    expect(chosenFacility(currentParams<'DodCheckout'>())!.facilityName).toBe(name);
    await says(name);
    await says(label);
    expect(await screen.findAllByText(price, {}, patience)).not.toEqual([]);
  },
);

test('if the next doctor is where the insurance pays, it does, though the first one was not', async () => {
  await open(NOON, KHALID);
  const { state } = application.gateway;
  state.takenSlots.includes = (slot: string) => !slot.startsWith('1002-');
  await press('Continue');
  await isAt('DodCheckout');
  await says('Consultation fee');
  await press(/new card/, 'radio');
  state.takenSlots.includes = (slot: string) => slot.startsWith('1002-');
  await press('Book appointment');
  await says('Your share');
  expect(await screen.findAllByText('AED 30', {}, patience)).not.toEqual([]);
});

test('without a network one still reads when not to wait for a doctor, and why none is found', async () => {
  await open(NOON);
  application.setOnline(false);
  await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
  await act(() => navigationRef.navigate('InformationView', forNext));
  await says(/^In an emergency, such as chest pain/);
  expect(screen.getByRole('link', { name: /^Call an ambulance: \d{3}$/ })).toBeOnTheScreen();
  expect(screen.queryByText('For everyday illness')).toBeNull();
  await press('Continue');
  await waitFor(() => expect(toast()).toMatch(/^You’re offline/), patience);
  application.setOnline(true);
});

test('the card of the care programme pays before the one that its member uses elsewhere', async () => {
  await open(NEXT_NOON, KHALID);
  const [card] = application.gateway.state.insurances['9715010000070']!;
  application.gateway.state.insurances['9715010000070']!.push({
    ...withExtensions(card!, toExtensions({ isCDMInsurance: true, defaultInsurance: false })),
    id: 'programme',
    costToBeneficiary: [{ valueQuantity: { value: 0, unit: '%' } }],
  });
  await press('Continue');
  await isAt('DodCheckout');
  expect(await screen.findAllByText('Free', {}, patience)).not.toEqual([]);
});

/** A video call from 12 o'clock. */
const callOf = (reference: string): Appointment => ({
  resourceType: 'Appointment',
  id: 'call',
  status: 'booked',
  start: '2026-12-24T08:00:00Z',
  end: '2026-12-24T08:20:00Z',
  slot: [{ reference: '1001-101-V-20261224-720' }],
  participant: [{ status: 'accepted', actor: { reference, type: 'Patient' } }],
  extension: toExtensions({ appointmentMode: 'Online', paymentAmount: '150.00' }),
});

test('a member of the care programme who is due for a consultation comes to its own checkout', async () => {
  // Also when the button is pressed before the programme has answered.
  await open(NOON, '501000010', 'checkCdmAppointmentEligibility');
  await press('Continue');
  expect(screen.getByRole('button', { name: 'Continue', busy: true })).toBeDisabled();
  await advanceClock(2500);
  await isAt('CDMInstantGPCheckout');
  expect(await says('Free')).toBeOnTheScreen();
});

test('such a member is asked about their call first', async () => {
  await open(NOON, '501000010');
  application.gateway.state.appointments.call = callOf('9715010000100');
  await press('Continue');
  await waitFor(() => expect(question().title).toBe('You already have a video call'), patience);
  expect(navigationRef.getCurrentRoute()!.name).toBe('InformationView');
  await act(question().onRejectClick!);
  await isAt('CDMInstantGPCheckout');
});

test('if the doctor is taken at the checkout, it continues with the next one and keeps all choices', async () => {
  await open(NOON, KHALID);
  await press('Continue');
  await isAt('DodCheckout');
  const { selectedData } = currentParams<'DodCheckout'>();
  const taken = selectedData!.slotData!.selectedResource.slotId;
  application.gateway.state.takenSlots.push(taken);
  await press(/new card/, 'radio');
  await press('Book appointment');
  const { fullName } = currentParams<'DodCheckout'>().doctorDetails;
  await waitFor(() => expect(screen.queryByText(new RegExp(fullName))).toBeNull(), patience);
  expect(await screen.findByRole('radio', { name: /new card/ }, patience)).toBeChecked();
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), patience);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.slot![0]!.reference).not.toBe(taken);
});

test('the address for the medicines isn’t missing any more as soon as it is there', async () => {
  await open(NOON, KHALID);
  const { addresses } = application.gateway.state;
  const home = addresses['9715010000070']!;
  addresses['9715010000070'] = [];
  await press('Continue');
  await isAt('DodCheckout');
  await press(/new card/, 'radio');
  await press('Book appointment');
  await says(/^Add an address first/);
  await press('Choose an address');
  await isAt('EpharmLocationSelection');
  addresses['9715010000070'] = home;
  await act(() => currentParams<'EpharmLocationSelection'>()!.onAddressSaveCallBack!(home[0] as never));
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.queryByText(/^Add an address first/)).toBeNull(), patience);
  // The delivery wasn't wanted, and isn't switched on by that.
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), patience);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(getExtension(booked!.extension, 'rxPreOrderEnabled')).toBe(false);
});

test.each([
  ['can’t be read at first', 1, '25.2,55.3', 'We couldn’t load your addresses.', true],
  ['can’t be read at all', 99, '25.2,55.3', 'We couldn’t load your addresses.', false],
  // In Riyadh.
  ['lies where nobody delivers', 0, '24.69,46.68', 'We don’t deliver to this address yet', true],
])('nobody is refused a doctor because their address %s', async (_, times, latLong, said, isNamed) => {
  await open(NOON, KHALID);
  const { troubles, state } = application.gateway;
  const [home] = state.addresses['9715010000070']!;
  Object.assign(home!, { latLong, selected: true });
  troubles.push({ path: 'v1/addresses', mode: 'fail', status: 500, times, ms: 0 });
  await press('Continue');
  await isAt('DodCheckout');
  await says(said);
  await press(/new card/, 'radio');
  await press('Book appointment');
  await waitFor(() => expect(getBookingTotals(application.gateway).bookings).toBe(1), { timeout: 15_000 });
  const [booked] = Object.values(state.appointments);
  expect(getExtension(booked!.extension, 'rxDeliveryAddressId')).toBe(isNamed ? home!.id : undefined);
  expect(getExtension(booked!.extension, 'rxPreOrderEnabled')).toBe(false);
});

test('the patient can still be changed at the checkout, with their cards and documents', async () => {
  await open(NOON, KHALID);
  await press('Continue');
  await isAt('DodCheckout');
  const { selectedSlotResource, allInsurance } = currentParams<'DodCheckout'>();
  expect(allInsurance).not.toHaveLength(0);

  // Whose cards can't be read isn't asked to pay instead.
  application.gateway.troubles.push({ path: '/Coverage', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Change, Patient');
  await press(/Noura/, 'radio');
  await waitFor(() => expect(toast()).toBe('Out of order'), patience);
  expect(currentParams<'DodCheckout'>()).toMatchObject({
    allInsurance,
    selectedProfile: { resource: { name: [{ text: 'Khalid Al Marri' }] } },
  });

  await press('Change, Patient');
  await press(/Noura/, 'radio');
  expect(await says(/^This ID has expired/)).toBeOnTheScreen();
  const { slotId } = selectedSlotResource.selectedResource;
  expect(currentParams<'DodCheckout'>()).toMatchObject({
    selectedSlotResource: { selectedResource: { slotId } },
    selectedProfile: { resource: { name: [{ text: 'Noura Al Marri' }] } },
    allInsurance: [],
  });
  // Whoever goes back doesn't choose her again.
  await act(() => navigationRef.goBack());
  await press('Continue');
  await isAt('DodCheckout');
  expect(currentParams<'DodCheckout'>().selectedProfile.resource.id).toBe(NOURA);
});

test('the next booking begins with the patient chosen under “Family”, not with that of the last booking', async () => {
  await open(NOON, KHALID);
  const begin = async () => {
    await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
    await act(() => navigationRef.navigate('InformationView', forNext));
  };
  switchPatient(application.store.getState().userReducer.loggedInUser.userProfileList[1]!.resource);
  await begin();
  await says('Noura Al Marri');
  await press(/^Change/);
  await press(/Khalid/, 'radio');
  await press('Continue');
  await isAt('DodCheckout');
  expect(currentParams<'DodCheckout'>().selectedProfile.resource.name![0]!.text).toBe('Khalid Al Marri');
  await begin();
  await says('Noura Al Marri');
});

test('if the doctor is taken before the checkout, the next one is for the same patient', async () => {
  await open(NOON, KHALID);
  await press(/^Change/);
  await press(/Noura/, 'radio');
  const { state, troubles } = application.gateway;
  troubles.push({ path: 'Coverage', mode: 'late', status: 0, times: 1, ms: 1000 });
  await press('Continue');
  await advanceClock(500);
  state.takenSlots.includes = () => true;
  await isAt('InstantGP');
  expect(currentParams<'InstantGP'>().profileId).toBe(NOURA);
});

test('a doctor who was free hours ago isn’t offered any more', async () => {
  await open(EARLY, KHALID);
  await press('Continue');
  const time = async () => (await says(/^(Today|Tomorrow|Saturday), .* at /)).props.children;
  const first = await time();
  jest.setSystemTime(new Date('2026-12-24T12:00:00Z'));
  await act(() => navigationRef.navigate('LoginSSO'));
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  expect(await time()).not.toBe(first);
});

test.each([
  ['has begun', '2026-12-24T08:03:00Z', '9715010000070', 'Khalid Al Marri'],
  ['is a relative’s', NOON, NOURA, 'Noura Al Marri'],
  ['comes before the first free doctor', EARLY, '9715010000070', 'Khalid Al Marri'],
  ['is read slowly', NOON, '9715010000070', 'Khalid Al Marri', 6000],
])('whoever has a call that %s is asked whether they mean that one', async (...row) => {
  const [, now, reference, name, ms = 0] = row;
  await open(now, KHALID);
  const { state, troubles } = application.gateway;
  // Nobody else is free before 12:20.
  state.takenSlots.includes = (slot: string) => Number(slot.split('-').at(-1)) < 740;
  state.appointments.call = callOf(reference);
  // All answers are that slow.
  if (ms) troubles.push({ path: '/', mode: 'late', status: 0, times: 99, ms });
  await press('Continue');
  await advanceClock(ms);
  troubles.length = 0;
  await waitFor(() => expect(question().title).toBe('You already have a video call'), patience);
  const { message, onAcceptClick: see, onRejectClick: findAnother } = question();
  expect(message!.split('\n')).toEqual([
    name,
    'Dr. Sara Haddad',
    'Today, 24 December at 12:00 PM',
    'Next free doctor: Today, 24 December at 12:20 PM',
  ]);
  await act(see!);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyAppointmentsDetails',
    params: { id: 'call' },
  });
  await act(() => navigationRef.goBack());
  await act(findAnother!);
  if (now === EARLY) await press('Continue');
  await isAt('DodCheckout');
});

test('whoever has closed the card’s page and pays at the end of the call reads when that is', async () => {
  await open(NOON, KHALID);
  await press('Continue');
  await isAt('DodCheckout');
  await press(/new card/, 'radio');
  await press('Book appointment');
  await press('Close the payment page');
  const [booked] = Object.values(application.gateway.state.appointments);
  jest.setSystemTime(Date.parse(booked!.end!) - 120_000);
  await advanceClock(60_000);
  expect(navigationRef.getCurrentRoute()!.name).toBe('DodCheckout');
  expect(screen.getByText(/^This call is planned to end at/)).toBeOnTheScreen();
});

test('if nobody is free now, the next doctor and other kinds of visits are offered', async () => {
  await open(EARLY, KHALID);
  await press(/^Change/);
  await press(/Noura/, 'radio');
  await press('Continue');
  await says(/^No doctor is free right now/);
  // As on the page before.
  expect(screen.getByRole('link', { name: /^Call an ambulance/ })).toBeOnTheScreen();
  expect(screen.getByText(/^Today, .* at 12:/)).toBeOnTheScreen();
  await press('See other doctors');
  await isAt('DoctorListing');
  expect(currentParams<'DoctorListing'>()).toMatchObject({ title: 'General Medicine', profileId: NOURA });
  await act(() => navigationRef.goBack());
  await press('Continue');
  await isAt('DodCheckout');
  expect(currentParams<'DodCheckout'>().selectedProfile.resource.id).toBe(NOURA);
});

test('without any doctor the other kinds of visits are still offered', async () => {
  await open(NOON, KHALID);
  // Every time is taken.
  application.gateway.state.takenSlots.includes = () => true;
  await press('Continue');
  await says('No doctor is free by video');
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  // Not those of general medicine alone: none of them is free.
  await press('See other doctors');
  await isAt('DoctorListing');
  expect(currentParams<'DoctorListing'>().title).toBeUndefined();
  application.gateway.state.takenSlots = [];
  await act(() => navigationRef.goBack());
  await says('This doctor can see you soon.');
});

test('a guest signs in, and is back at the doctor who is free then', async () => {
  await open(NOON);
  await press('Continue');
  await says('This doctor can see you soon.');
  await press('Continue');
  await isAt('LoginSSO');
  await signIn(KHALID);
  await isAt('InstantGP');
  await says(/Khalid/);
  await press('Continue');
  await isAt('DodCheckout');
  expect(consultationJourney.isPending()).toBe(false);
});
