import { screen } from '@testing-library/react-native';
import { toExtensions, withExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { createAppointment } from '@/features/appointments/data/appointments';
import { listingRoutes } from '@/features/doctors/listing/routes';
import { doctorProfileRoutes } from '@/features/doctors/profile/routes';
import { storeEditedProfile, refreshProfiles } from '@/features/person/data/profileList';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { withExtensions } from '../../../../../gateway/bookings/extensions';
import { setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { currentParams } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';
import { getPausedQuickBooking, quickBookingJourney } from '../../shared/pausedBooking';
import { quickBookingScreens } from '../routes';

/** Khalid's daughter. */
const LATIFA = '9715010000073';
const OtherScreen = () => null;
const getCurrentRoute = () => navigationRef.getCurrentRoute()!;
const getCheckoutParams = currentParams<'QuickBookingCheckoutNewFlow'>;
/** The next free time of the first doctor in the list. */
const getFirstTime = () => screen.getAllByText(/^Today, /)[0]!.props.children;

async function open(mobileNumber?: string, status?: string) {
  // A Thursday, 9 o'clock in Dubai.
  jest.setSystemTime(new Date('2026-12-24T05:00:00Z'));
  const application = await startApplication();
  addJourney(quickBookingJourney);
  await ensureGuestToken();
  await renderScreens([
    { name: 'TabBar', component: OtherScreen },
    { name: 'QuickBookingCheckoutNewFlow', component: OtherScreen },
    { name: 'Checkout', component: OtherScreen },
    { name: 'LoginSSO', component: OtherScreen },
    { name: 'VelmoHealthProfile', component: OtherScreen },
    ...quickBookingScreens,
    ...doctorProfileRoutes,
    ...listingRoutes,
  ] as never);
  const holder = application.gateway.state.patients[`971${mobileNumber}0`];
  if (status) setExtension(holder!, 'status', status);
  if (mobileNumber) await signIn(mobileNumber);
  await advanceClock(500);
  navigationRef.navigate('QuickBooking');
  await advanceClock(1000);
  return application;
}

test('the speciality has to fit the patient, and pressing the soonest doctor opens the checkout', async () => {
  await open('501000000');
  await press('General Medicine', 'radio');
  expect(screen.getByRole('button', { name: 'Continue' })).toBeEnabled();
  await press('Pediatrics', 'radio');
  expect(screen.getByText(/^Pediatricians see patients under 18/)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();

  await press('Change');
  await press(/Saif/, 'radio');
  await press('Video', 'radio');
  await press('Continue');
  await press('Book, Dr. Layla Darwish');
  expect(getCurrentRoute()).toMatchObject({
    name: 'QuickBookingCheckoutNewFlow',
    params: {
      selectedConsultationType: { value: 'Online' },
      selectedData: { date: '2026-12-24', time: expect.stringMatching(/^12:.0 PM$/) },
      selectedProfile: { resource: { id: expect.stringMatching(/1$/) } },
    },
  });
});

test('a small child can’t be booked with a general practitioner, even if the profile isn’t marked as complete', async () => {
  const { gateway } = await open('501000000');
  setExtension(gateway.state.patients['9715010000001']!, 'completeProfile', undefined as never);
  await refreshProfiles();
  await press('Pediatrics', 'radio');
  await press('Change');
  await press(/Saif/, 'radio');
  expect(screen.getByRole('button', { name: 'Continue' })).toBeEnabled();
  await press('General Medicine', 'radio');
  expect(screen.getByText(/^General medicine is for patients aged 13/)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();
});

test('a user with an incomplete profile is asked to complete it, and can look at the doctors first', async () => {
  await open('501000007', 'incomplete profile');
  await press('Continue');
  expect(screen.getByText('Please choose a speciality')).toBeOnTheScreen();
  await press('Cardiology', 'radio');
  expect(screen.queryByText('Please choose a speciality')).toBeNull();
  await press('Continue');
  await press('Complete profile');
  expect(getCurrentRoute().name).toBe('VelmoHealthProfile');
  navigationRef.goBack();
  await advanceClock(1000);
  await press('Continue');
  await press('Skip');
  expect(getCurrentRoute().name).toBe('QuickBookingDoctorList');
});

/** Somebody else takes the next time of every doctor. */
function takeNextTimes({ state }: Awaited<ReturnType<typeof open>>['gateway'], count = 3) {
  const minutes = Array.from({ length: count }, (_, index) => 540 + index * 20);
  for (const doctor of ['1001-101', '1001-102', '1002-102'])
    state.takenSlots.push(...minutes.map(minute => `${doctor}-P-20261224-${minute}`));
}

test('a patient books another time of the same doctor as quickly, and a taken time isn’t offered again', async () => {
  const { gateway } = await open('501000007');
  await press('General Medicine', 'radio');
  await press('Continue');
  const taken = getFirstTime();
  takeNextTimes(gateway);
  await press('Book, Dr. Arjun Menon');
  expect(getCurrentRoute().name).toBe('QuickBookingDoctorList');
  expect(getFirstTime()).not.toBe(taken);

  await press('Other times, Dr. Sara Haddad');
  await press(/^4:20 PM/, 'radio');
  await press('Continue');
  expect(getCurrentRoute()).toMatchObject({
    name: 'QuickBookingCheckoutNewFlow',
    params: { selectedData: { time: '04:20 PM', consultationType: 'In-Person' } },
  });
});

/** Books the soonest time on the checkout, and goes back, which leaves it unpaid. */
async function createUnpaidBooking() {
  await open('501000007');
  await press('General Medicine', 'radio');
  await press('Continue');
  await press('Book, Dr. Arjun Menon');
  const { extension, ...request } = getCheckoutParams().appointmentData;
  const booking = [
    ...extension!.filter(({ url }) => url !== 'getPreBookingAppointmentCharges'),
    { url: 'paymentChoice', valueString: 'payviannewcards' },
    { url: 'appointmentCategory', valueString: 'quickBooking' },
  ];
  const { id } = await sendRequest(createAppointment, { params: { ...request, extension: booking } });
  navigationRef.goBack();
  await advanceClock(1000);
  return id;
}

test('a patient who books the time of their own unpaid booking continues with that booking', async () => {
  const id = await createUnpaidBooking();
  await press('Book, Dr. Arjun Menon');
  expect(getCurrentRoute()).toMatchObject({ name: 'Checkout', params: { appointmentData: { id } } });
});

test('if a relative’s unpaid booking occupies the time, the user is told so, and the next time is offered', async () => {
  await createUnpaidBooking();
  await press('Change');
  await press(/Noura/, 'radio');
  const occupiedTime = getFirstTime();
  await press('Book, Dr. Arjun Menon');
  expect(screen.getByText(/^This time is already booked for Khalid Al Marri/)).toBeOnTheScreen();
  expect(getFirstTime()).not.toBe(occupiedTime);
  await press('Book, Dr. Sara Haddad');
  expect(getCurrentRoute().name).toBe('QuickBookingCheckoutNewFlow');
});

test('the soonest times are read again once one of them has passed, and not earlier', async () => {
  const { gateway } = await open('501000007');
  await press('General Medicine', 'radio');
  await press('Continue');
  const first = getFirstTime();
  gateway.state.takenSlots.includes = () => true;
  navigationRef.navigate('VelmoHealthProfile');
  await advanceClock(1000);
  navigationRef.goBack();
  await advanceClock(1000);
  // The time may be reserved for this user. Then a new list wouldn't contain it.
  expect(getFirstTime()).toBe(first);
  Reflect.deleteProperty(gateway.state.takenSlots, 'includes');
  await advanceClock(60 * 60_000);
  expect(getFirstTime()).not.toBe(first);
});

test('an insured patient can choose to pay', async () => {
  await open('501000007');
  await press('Cardiology', 'radio');
  expect(screen.getByText('Gulf Care')).toBeOnTheScreen();
  await press('Self-pay', 'radio');
  await press('Continue');
  await press('Book, Dr. Samir Toukan');
  expect(getCheckoutParams().payerType).toBe('Self-Pay');
  navigationRef.goBack();
  navigationRef.goBack();
  await advanceClock(1000);
  await press('Insurance', 'radio');
  await press('Continue');
  await press('Book, Dr. Samir Toukan');
  expect(getCheckoutParams().payerType).toBe('Insurance');
});

test('when a father pays for himself, his daughter’s insurance still pays for her', async () => {
  const { gateway } = await open('501000007');
  const { insurances } = gateway.state;
  insurances[LATIFA] = [insurances['9715010000070']![0]!];
  await press('Cardiology', 'radio');
  await press('Self-pay', 'radio');
  await press('Continue');
  await press('Change');
  await press(/Latifa/, 'radio');
  await press('Book, Dr. Samir Toukan');
  expect(getCheckoutParams()).toMatchObject({
    selectedProfile: { resource: { id: LATIFA } },
    payerType: 'Insurance',
  });
  navigationRef.goBack();
  navigationRef.goBack();
  await advanceClock(1000);
  // She is still the patient, and doesn't have to be chosen again.
  expect(screen.getByText('Latifa Al Marri')).toBeOnTheScreen();
  expect(screen.getByRole('radio', { name: 'Insurance' })).toBeChecked();
});

test('if the insurance cards can’t be read, the user sees an error instead of the choice who pays', async () => {
  const { gateway } = await open();
  gateway.simulatedFailures.push({ path: '/Coverage', mode: 'fail', status: 500, times: 99, ms: 0 });
  await signIn('501000007');
  navigationRef.navigate('QuickBooking');
  await advanceClock(1000);
  expect(screen.getByText('We couldn’t load your insurance cards')).toBeOnTheScreen();
  gateway.simulatedFailures.length = 0;
  await press('Try again');
  expect(screen.getByText('Who pays?')).toBeOnTheScreen();
});

test('after “Try again” the user can choose who pays, too', async () => {
  const { setOnline } = await open('501000007');
  navigationRef.goBack();
  setOnline(false);
  navigationRef.navigate('QuickBooking');
  await advanceClock(1000);
  setOnline(true);
  await press('Try again');
  expect(screen.getByText('Who pays?')).toBeOnTheScreen();
});

test('if the times of one day can’t be read, the patient can still open the other days', async () => {
  await open('501000007');
  await press('General Medicine', 'radio');
  await press('Continue');
  const previousFetch = globalThis.fetch;
  globalThis.fetch = async (...args) =>
    String(args[0]).includes('/api/slot?') ? Response.json({}, { status: 500 }) : previousFetch(...args);
  await press('Other times, Dr. Arjun Menon');
  expect(screen.getByRole('button', { name: 'Try again' })).toBeOnTheScreen();
  globalThis.fetch = previousFetch;
  await press(/^Saturday 26/, 'radio');
  await press(/^9:20 AM/, 'radio');
  await press('Continue');
  expect(getCheckoutParams().selectedData.date).toBe('2026-12-26');
});

test('for a later day the insurance card pays that is still valid then, not the main card', async () => {
  const { gateway } = await open('501000007');
  const cards = gateway.state.insurances['9715010000070']!;
  const [main] = cards;
  cards.push({
    ...withExtensions(main!, toExtensions({ defaultInsurance: false })),
    id: 'next',
    period: { end: '2027-12-31' },
  });
  main!.period = { end: '2026-12-24' };
  await press('General Medicine', 'radio');
  await press('Continue');
  await press(/^Other times, .*Sara/);
  await press(/^Saturday 26/, 'radio');
  await press(/^4:40 PM, Covered by your insurance/, 'radio');
  await press('Continue');
  expect(getCheckoutParams()).toMatchObject({
    payerType: 'Insurance',
    defaultInsurance: { resource: { id: 'next' } },
    appointmentData: { start: expect.stringMatching(/^2026-12-26/) },
  });
});

test('a patient can book the same time on the doctor’s own page', async () => {
  await open('501000007');
  // Some services write the modes in this way.
  changeResponses<object>('cms/v1/doctor', answer =>
    JSON.parse(JSON.stringify(answer).replace('"BOTH"', '"Both"')),
  );
  await press('Cardiology', 'radio');
  await press('Continue');
  await press(/^Dr. Samir Toukan/);
  expect(getCurrentRoute().name).toBe('DoctorDetailsScreen');
  expect(screen.getByText('About')).toBeOnTheScreen();
  expect(screen.getByText('Video consultation')).toBeOnTheScreen();
  await press('Book appointment');
  expect(getCurrentRoute()).toMatchObject({
    name: 'QuickBookingCheckoutNewFlow',
    params: { doctorDetails: { id: '1012' }, selectedData: { date: '2026-12-24' } },
  });
});

test('if no doctor is free by video, the patient sees doctors who are free in person', async () => {
  await open('501000007');
  await press('Show more');
  await press('Ophthalmology');
  expect(screen.getByRole('radio', { name: 'Ophthalmology' })).toBeChecked();
  await press('Video', 'radio');
  await press('Continue');
  expect(screen.getByText('No doctor free by video?')).toBeOnTheScreen();
  await press('Book');
  expect(getCheckoutParams().selectedConsultationType).toMatchObject({ value: 'In-Person' });
});

test('a guest reads for whom a speciality is, and after the sign-in the chosen time is booked', async () => {
  await open();
  await press('Pediatrics', 'radio');
  expect(screen.getByText('Pediatricians see patients under 18.')).toBeOnTheScreen();
  await press('Cardiology', 'radio');
  await press('Continue');
  const next = getFirstTime();
  await press('Book, Dr. Samir Toukan');
  // At first the next free time is selected. It is shown below the times of all days.
  const proposed = screen.getByRole('radio', { name: /[AP]M/, checked: true });
  expect(next).toContain(proposed.props.accessibilityLabel?.split(',')[0]);
  await press(/^4:20 PM/, 'radio');
  expect(screen.getByText('4:20 PM · In person')).toBeOnTheScreen();
  await press('Continue');
  expect(getCurrentRoute().name).toBe('LoginSSO');
  const { slot } = getPausedQuickBooking()!.visit;
  await signIn('501000007');
  await advanceClock(2000);
  expect(getCurrentRoute()).toMatchObject({
    name: 'QuickBookingCheckoutNewFlow',
    params: { selectedData: { slotData: { selectedResource: { slotId: slot.slotId } } } },
  });
  expect(quickBookingJourney.isPending()).toBe(false);
});

test.each([
  ['this time', 3, /^4:20 PM/],
  ['the whole day', 40, /^9:20 AM/],
])('the proposed time isn’t selected if others have booked %s in the meantime', async (_, count, next) => {
  const { gateway } = await open();
  await press('General Medicine', 'radio');
  await press('Continue');
  // The doctor's own page leads to the same times.
  await press(/^Dr. Arjun Menon/);
  takeNextTimes(gateway, count);
  await press('Book appointment');
  expect(getCurrentRoute().name).toBe('QuickBookingDoctorList');
  expect(screen.getByText('Choose a day and a time')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await press(next, 'radio');
  expect(screen.getByRole('button', { name: 'Continue' })).toBeEnabled();
});

test.each([
  [
    'their profile is complete',
    async () => {
      const { resource } = store.getState().userReducer.loggedInUser.userProfileList[0]!;
      storeEditedProfile({ ...resource, extension: withExtension(resource.extension, 'status', 'verified') });
      await advanceClock(1000);
    },
  ],
  [
    'they choose a child as the patient',
    async () => {
      await press('Change');
      await press(/Latifa/, 'radio');
    },
  ],
])('the time that a new customer has selected waits until %s', async (_, unblockBooking) => {
  const { gateway } = await open();
  setExtension(gateway.state.patients['9715010000070']!, 'status', 'incomplete profile');
  await press('General Medicine', 'radio');
  await press('Continue');
  await press('Book, Dr. Arjun Menon');
  await press('Continue');
  const { slot } = getPausedQuickBooking()!.visit;
  await signIn('501000007');
  await advanceClock(2000);
  expect(getCurrentRoute().name).toBe('QuickBookingDoctorList');
  await unblockBooking();
  expect(getCheckoutParams().selectedData.slotData.selectedResource.slotId).toBe(slot.slotId);
});
