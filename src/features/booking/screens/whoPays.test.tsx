/*
 * Checks that four ways to book arrive at their checkout with the right payer and amount, also
 * when insurance data or the price can't be read. Each entry of bookingPaths knows how to reach
 * the button that requests the price, and the same three tests run against each entry. One
 * application serves the whole run, so beforeEach resets its gateway, session and screens before a
 * path is opened. The result is read from the route's params, since the checkout itself is an
 * empty screen.
 */
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { connectivity } from '@/platform/connectivity';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { currentParams } from '../../../../testing/routes';
import { labelPattern, press } from '../../../../testing/userActions';
import { instantScreens } from '../instant/routes';
import { quickBookingScreens } from '../quick/routes';
import { bookingScreens } from '../routes';

/** His insurance pays AED 120 of 150 for this doctor at this clinic. */
const KHALID = '501000007';
const SARA = { id: '1001', hospital: 'H101' };

/**
 * Assigned in beforeAll, so helpers may use it only while a test or hook runs, not while the tests
 * are being declared.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
const EmptyScreen = () => null;
const getRouteName = () => navigationRef.getCurrentRoute()!.name;
const getToast = () => store.getState().app.CommonUIReducer.dialogData.message;
const waitOptions = { timeout: 5000 };

/** An earlier visit, for which the tests book a follow-up. */
const earlierVisit = {
  resourceType: 'Appointment',
  id: '1',
  status: 'fulfilled',
  start: '2026-12-22T05:00:00Z',
  participant: [
    { status: 'accepted', actor: { reference: `971${KHALID}0`, type: 'Patient' } },
    { status: 'accepted', actor: { reference: SARA.id, type: 'Practitioner' } },
    { status: 'accepted', actor: { reference: SARA.hospital, type: 'Location' } },
  ],
  extension: toExtensions({ appointmentMode: 'In-Person' }),
} as Appointment;

/**
 * Takes the second time in the list, so the day that is shown needs at least two. The pattern
 * matches a label such as "9:30 AM" and allows more text after it.
 */
async function chooseTime() {
  const times = await screen.findAllByRole('radio', { name: /^\d+:\d\d (AM|PM)/ }, waitOptions);
  await userEvent.press(times[1]!);
}

/**
 * `open` has to stop just before the price is requested, because the tests set up failures first
 * and then press `button` themselves.
 */
interface BookingPath {
  checkout: string;
  /** Opens the screen with the button that requests the price. */
  open: () => Promise<void>;
  button: string;
}

/**
 * The keys become the titles of the test groups.
 */
const bookingPaths: Record<string, BookingPath> = {
  'a chosen time': {
    checkout: 'RegularBookingCheckout',
    button: 'Continue',
    async open() {
      await act(() => navigationRef.navigate('DoctorBookAppointment', { id: SARA.id, profileId: undefined }));
      await chooseTime();
    },
  },
  'a follow-up': {
    checkout: 'RegularBookingCheckout',
    button: 'Confirm appointment',
    // Unlike the first path, this one starts from a visit that already exists, so its doctor and
    // clinic come from earlierVisit.
    async open() {
      await act(() =>
        navigationRef.navigate('RescheduleAndFollowUp', { appoinmentData: earlierVisit, isFollowup: true }),
      );
      await chooseTime();
    },
  },
  'the soonest time': {
    checkout: 'QuickBookingCheckoutNewFlow',
    button: 'Book',
    // No time is chosen here. The path is ready as soon as the list shows a button whose label
    // starts with "Book, ".
    async open() {
      const params = { specialityName: 'General Medicine', appointmentMode: 'In-Person' };
      await act(() => navigationRef.navigate('QuickBookingDoctorList', { ...params, profileId: undefined }));
      await screen.findAllByRole('button', { name: /^Book, / }, waitOptions);
    },
  },
  'a doctor at once': {
    checkout: 'DodCheckout',
    button: 'Continue',
    // The replaced `includes` answers false for a slot that starts with "1001-" and true for any
    // other, which leaves one doctor free. It has to be in place before the screen opens.
    async open() {
      // All other doctors are busy.
      application.gateway.state.takenSlots.includes = (slot: string) => !slot.startsWith(`${SARA.id}-`);
      await act(() => navigationRef.navigate('InformationView', { profileId: undefined }));
      await screen.findByRole('button', { name: 'Continue' }, waitOptions);
    },
  },
};

/**
 * The high default for `times` makes a retry fail as well, which the first test relies on.
 */
const simulateFailure = (path: string, times = 99) =>
  application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times, ms: 0 });
/** Who pays, and how much, as soon as the checkout is open. */
async function waitForPrice(checkout: string) {
  // The route has to be checked first, as the params are wanted from the checkout and not from the
  // screen before it.
  await waitFor(() => expect(getRouteName()).toBe(checkout), waitOptions);
  // The type argument names one checkout, but the other two go through here as well, so they must
  // receive the same two params.
  const { appointmentData, payerType } = currentParams<'RegularBookingCheckout'>();
  return [payerType, getExtension(appointmentData.extension, 'paymentAmount')];
}
/**
 * The visit costs 150 and the insurance pays 120, which leaves 150 − 120 = 30 for the patient. The
 * amount is compared as text, with two decimals.
 */
const hisShare = ['Insurance', '30.00'];

// The clock and the connection are set before the application starts, so that it already starts
// with them. At this time the earlier visit of 22 December is two days past.
beforeAll(async () => {
  jest.setSystemTime(new Date('2026-12-24T07:55:00Z'));
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  application = await startApplication();
});

// Four paths with three tests each make twelve cases.
describe.each(Object.entries(bookingPaths))('%s', (_, { checkout, open, button }) => {
  // Several buttons can match, for example one for each doctor in a list, so the first one is
  // pressed. The clock then moves on by a second before the test looks at the outcome.
  const requestPrice = async () => {
    await userEvent.press(
      (await screen.findAllByRole('button', { name: labelPattern(button) }, waitOptions))[0]!,
    );
    await advanceClock(1000);
  };

  beforeEach(async () => {
    await logoutProcess();
    application.gateway.reset();
    // Set after the reset, so that the reset can't remove the visit that the follow-up path needs.
    application.gateway.state.appointments = { [earlierVisit.id!]: earlierVisit };
    // The store outlives a single test, and the last test reads the dialog's message from it.
    store.dispatch(closeDialog());
    await ensureGuestToken({ renew: true });
    // The checkout is registered as an empty screen, because the tests look only at its route name
    // and params.
    await renderScreens([
      { name: 'TabBar', component: EmptyScreen },
      ...bookingScreens,
      ...quickBookingScreens,
      ...instantScreens,
      { name: checkout, component: EmptyScreen },
    ] as ScreenEntry[]);
    // Signing in comes last, when the guest token has been renewed and the screens are there.
    await signIn(KHALID);
  });

  test('if the insurance cards can’t be read, the checkout opens only after a retry, or if the patient wants to pay', async () => {
    simulateFailure('/Coverage');
    await open();
    await requestPrice();
    await screen.findByText('We couldn’t load your insurance cards', {}, waitOptions);
    await press('Try again');
    await screen.findByText('We couldn’t load your insurance cards', {}, waitOptions);
    // Two attempts have failed by now, and neither may have led to the checkout.
    expect(getRouteName()).not.toBe(checkout);
    // Emptying the array in place ends the failure, since simulateFailure pushes to this same
    // array.
    application.gateway.simulatedFailures.length = 0;
    await press('Try again');
    expect(await waitForPrice(checkout)).toEqual(hisShare);

    // The second half goes back from the checkout and requests the price again with the cards
    // unreadable, this time to continue without them.
    simulateFailure('/Coverage');
    await act(() => navigationRef.goBack());
    await advanceClock(1000);
    await requestPrice();
    // The button is pressed only if the checkout hasn't opened by itself. The next line demands
    // the checkout in both cases.
    if (getRouteName() !== checkout) await press('Book without insurance');
    expect(getRouteName()).toBe(checkout);
  });

  // The failure concerns only the list of clinics, so the payer and the amount must be the same as
  // without it.
  test('a patient with an insurance card gets its price, even if nobody knows at which clinics the card pays', async () => {
    simulateFailure('/facility-mapping');
    await open();
    await requestPrice();
    expect(await waitForPrice(checkout)).toEqual(hisShare);
  });

  // The empty object stands for a successful answer without a price, which is a different case
  // from a failed request.
  test('if the answer has no price, no checkout opens, and the same button requests the price again', async () => {
    const restore = changeResponses('/Appointment$', () => ({}));
    await open();
    await requestPrice();
    // Comparing both values at once makes a failed test show the route result together with the
    // message.
    expect([getRouteName() === checkout, getToast()]).toEqual([
      false,
      'Something went wrong. Please try again.',
    ]);
    // The path isn't opened again after this, which proves that the button still works on the same
    // screen.
    restore();
    await requestPrice();
    expect(await waitForPrice(checkout)).toEqual(hisShare);
  });
});
