import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { withExtensions } from '../../../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, booksOf } from '../../../../../testing/booking';
import { pass } from '../../../../../testing/clock';
import { drawScreens } from '../../../../../testing/screens';
import { paramsNow } from '../../../../../testing/routes';
import { toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { actFor } from '@/features/person/data/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { chosenFacility } from '../../checkout/logic/visit';
import { consultationJourney } from '../logic/leftConsultation';
import { instantScreens } from '../routes';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

const KHALID = '501000007';
/** Thursday in Dubai: the doctors see people by video from 12 o'clock. */
const NOON = '2026-12-24T07:55:00Z';
/** Then the same doctor is at the other clinic. */
const NEXT_NOON = '2026-12-25T07:55:00Z';
const EARLY = '2026-12-24T03:00:00Z';

let application: Awaited<ReturnType<typeof startApplication>>;
const Nothing = () => null;
const patience = { timeout: 5000 };
const press = async (name: string | RegExp, role: 'button' | 'radio' = 'button') =>
  userEvent.press((await screen.findAllByRole(role, { name }, patience)).at(-1)!);
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);
const isAt = (name: string) =>
  waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name), patience);

async function open(now: string, mobile?: string, late?: string) {
  jest.setSystemTime(new Date(now));
  await logoutProcess();
  application.gateway.reset();
  application.gateway.state.appointments = {};
  if (late) application.gateway.troubles.push({ path: late, mode: 'late', status: 0, times: 9, ms: 2000 });
  await ensureGuestToken({ renew: true });
  await drawScreens([
    ...bookingScreens,
    ...instantScreens,
    { name: 'LoginSSO', component: Nothing },
    { name: 'DoctorListing' as 'LoginSSO', component: Nothing },
  ]);
  if (mobile) await signIn(mobile);
  await act(() => navigationRef.navigate('InformationView'));
}

beforeAll(async () => {
  jest.setSystemTime(new Date(NOON));
  application = await startApplication();
  addJourney(consultationJourney);
});

test('who needs a doctor now comes to the checkout in one touch, and the visit is booked as such', async () => {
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
  await waitFor(() => expect(booksOf(application.gateway).bookings).toBe(1), patience);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.extension).toEqual(
    expect.arrayContaining([
      { url: 'appointmentCategory', valueString: 'instantGP' },
      { url: 'isInstantGPAppointment', valueBoolean: true },
    ]),
  );

  // Its payment is left. Whoever asks for a doctor again means this visit, not a second one.
  await act(() => navigationRef.navigate('InformationView', undefined, { pop: true }));
  await press('Continue');
  await isAt('Checkout');
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({ appointmentData: { id: booked!.id } });
});

// Of a doctor who sees patients now the service names no clinic by its registration number.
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
    expect(chosenFacility(paramsNow<'DodCheckout'>())!.facilityName).toBe(name);
    await says(name);
    await says(label);
    expect(await screen.findAllByText(price, {}, patience)).not.toEqual([]);
  },
);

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

test('a member of the care programme who is due for a consultation comes to its own checkout', async () => {
  // Also one who is quicker than the programme's answer.
  await open(NOON, '501000010', 'checkCdmAppointmentEligibility');
  await press('Continue');
  expect(screen.getByRole('button', { name: 'Continue', busy: true })).toBeDisabled();
  await pass(2500);
  await isAt('CDMInstantGPCheckout');
  expect(await says('Free')).toBeOnTheScreen();
});

test('whose doctor was taken at the checkout gets the next one there, with everything they have chosen', async () => {
  await open(NOON, KHALID);
  await press('Continue');
  await isAt('DodCheckout');
  const { selectedData } = paramsNow<'DodCheckout'>();
  const taken = selectedData!.slotData!.selectedResource.slotId;
  application.gateway.state.takenSlots.push(taken);
  await press(/new card/, 'radio');
  await press('Book appointment');
  const { fullName } = paramsNow<'DodCheckout'>().doctorDetails;
  await waitFor(() => expect(screen.queryByText(new RegExp(fullName))).toBeNull(), patience);
  expect(await screen.findByRole('radio', { name: /new card/ }, patience)).toBeChecked();
  await press('Book appointment');
  await waitFor(() => expect(booksOf(application.gateway).bookings).toBe(1), patience);
  const [booked] = Object.values(application.gateway.state.appointments);
  expect(booked!.slot![0]!.reference).not.toBe(taken);
});

test('at the checkout the same doctor can still be for somebody else, with their cards and documents', async () => {
  await open(NOON, KHALID);
  await press('Continue');
  await isAt('DodCheckout');
  const { selectedSlotResource, allInsurance } = paramsNow<'DodCheckout'>();
  expect(allInsurance).not.toHaveLength(0);
  // Cards can be changed too, further down.
  await userEvent.press(screen.getAllByRole('button', { name: /^Change/ })[0]!);
  await press(/Noura/, 'radio');
  expect(await says(/^This ID has expired/)).toBeOnTheScreen();
  const { slotId } = selectedSlotResource.selectedResource;
  expect(paramsNow<'DodCheckout'>()).toMatchObject({
    selectedSlotResource: { selectedResource: { slotId } },
    selectedProfile: { resource: { name: [{ text: 'Noura Al Marri' }] } },
    allInsurance: [],
  });
});

test('who was chosen under “Family” is whom the next booking begins with, whoever the last one was for', async () => {
  await open(NOON, KHALID);
  const begin = async () => {
    await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
    await act(() => navigationRef.navigate('InformationView'));
  };
  actFor(application.store.getState().userReducer.loggedInUser.userProfileList[1]!.resource);
  await begin();
  await says('Noura Al Marri');
  await press(/^Change/);
  await press(/Khalid/, 'radio');
  await press('Continue');
  await isAt('DodCheckout');
  expect(paramsNow<'DodCheckout'>().selectedProfile.resource.name![0]!.text).toBe('Khalid Al Marri');
  await begin();
  await says('Noura Al Marri');
});

test('with nobody free now the next doctor and the others are offered', async () => {
  await open(EARLY, KHALID);
  await press('Continue');
  await says(/^Nobody is free right now/);
  expect(screen.getByText(/^Today, .* at 12:/)).toBeOnTheScreen();
  await press('See other doctors');
  await isAt('DoctorListing');
  await act(() => navigationRef.goBack());
  await press('Continue');
  await isAt('DodCheckout');
});

test('without any doctor there are still the others', async () => {
  await open(NOON, KHALID);
  // Every time is taken.
  application.gateway.state.takenSlots.includes = () => true;
  await press('Continue');
  await says('No doctor is free by video');
  expect(screen.queryByRole('button', { name: 'Continue' })).toBeNull();
  await press('See other doctors');
  await isAt('DoctorListing');
});

test('a guest signs in, and is back at the doctor who is free then', async () => {
  await open(NOON);
  await press('Continue');
  await says('This doctor can see you now.');
  await press('Continue');
  await isAt('LoginSSO');
  await signIn(KHALID);
  await isAt('InstantGP');
  await says(/Khalid/);
  await press('Continue');
  await isAt('DodCheckout');
  expect(consultationJourney.isPending()).toBe(false);
});
