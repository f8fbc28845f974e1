import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { appointmentScreens } from '@/features/appointments/routes';
import { allOpenPayments, savePayment } from '@/features/payment/data/openPayments';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { setNextBookingPatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { partnerPackage } from '../../../../../testing/purchases/packages';
import { renderScreens } from '../../../../../testing/renderScreens';
import { openRouteNames } from '../../../../../testing/routes';
import { press, hasFocusedError } from '../../../../../testing/userActions';
import { partnerConfirmation, partnerScreens } from '../../routes';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'LoginSSO'].map(name => ({ name, component: OtherScreen })) as ScreenEntry[];

const [KHALID, LATIFA] = ['9715010000070', '9715010000073'];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([...otherScreens, partnerConfirmation, ...partnerScreens]);
});

async function openCheckout(id: string) {
  await act(() => navigationRef.navigate('PackageDetail', { id, profileId: undefined }));
  await press('Book package');
}

test('a guest can’t book, and finds the same choices after the sign-in', async () => {
  await ensureGuestToken();
  await openCheckout('503');
  await press('At home', 'radio');
  await press('Pay at the visit', 'radio');
  await press('Log in to book');
  expect(navigationRef.getCurrentRoute()?.name).toBe('LoginSSO');
  const { careviaRedirectionPage: redirection } = store.getState().userReducer;
  expect(redirection.payload).toMatchObject({
    package: { id: '503' },
    payloadWithFilledValues: { selectedOption: 'home' },
  });
  await signIn('501000007');
  await waitFor(() =>
    expect(openRouteNames()).toEqual(['TabBar', 'PackageDetail', 'PackagesCheckoutScreen']),
  );
  expect(await screen.findByRole('radio', { name: 'At home' })).toBeChecked();
  expect(await screen.findByRole('radio', { name: 'Pay at the visit' })).toBeChecked();
  // A patient who is chosen here also replaces the patient of the previous screen.
  await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }))[0]!);
  await press(/Latifa/, 'radio');
  await act(() => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'PackageDetail',
    params: { profileId: LATIFA },
  });
});

test('a clinic that was chosen at the checkout is also selected on the page of the package', async () => {
  await signIn('501000007');
  await openCheckout('503');
  await press('Change the place');
  await press(/Al Khalidiyah/, 'radio');
  await press('Continue');
  await act(() => navigationRef.goBack());
  expect(await screen.findByRole('radio', { name: /Al Khalidiyah/ })).toBeChecked();
});

test.each([
  ['Pay at the visit', 'COD', 'Cash on delivery'],
  ['Cash', 'CASH', 'Pay at the clinic'],
])(
  'a visit at home is booked once, at the selected time and for the selected patient: %s',
  async (method, mode, reportedMethod) => {
    application.gateway.state.addresses[KHALID]![0]!.landmark = 'Behind the mosque';
    await signIn('501000007');
    await openCheckout('501');
    await press('Confirm booking');
    expect(hasFocusedError()).toBe(true);
    await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }))[0]!);
    await press(/Latifa/, 'radio');
    await press('Change the place');
    await press(/Boulevard/, 'radio');
    await press('Confirm booking');
    expect(hasFocusedError()).toBe(true);
    expect(await screen.findByText('Please choose a time')).toBeOnTheScreen();
    await press(/^8:00 AM/, 'radio');
    expect(screen.queryByText('Please choose a time')).toBeNull();
    await press(method, 'radio');
    await press('Confirm booking');
    const getBookings = () => Object.values(application.gateway.state.partnerBookings).slice(3);
    await waitFor(() => expect(getBookings()).toHaveLength(1), { timeout: 5000 });
    expect(getBookings()[0]).toMatchObject({
      packageId: '501',
      patientId: LATIFA,
      paymentMode: mode,
      slotId: expect.stringMatching(/-0$/),
      // The nurse has to find the door.
      address: expect.stringMatching(/^2301, Boulevard Point, .*, Behind the mosque$/),
    });

    // A link to the booking doesn't contain the patient, and the partner's answer may lack the booking's id.
    const id = String(getBookings()[0]!.id);
    changeResponses(`/appointments/${id}`, ({ data }: { data: object }) => ({
      data: { ...data, id: undefined, booking_id: undefined },
    }));
    await act(() => navigationRef.navigate('PackageAppointmentDetails', { id, profileId: undefined }));
    expect(await screen.findByText(/^Latifa/)).toBeOnTheScreen();
    expect(screen.getByText(/Boulevard/)).toBeOnTheScreen();
    expect(screen.getByText('When we come')).toBeOnTheScreen();
    // Reports have used their own names for the payment since the first version of the app.
    expect(recordedEvents('appAnalytics').at(-1)!.args).toMatchObject([
      'view_package_appointment_details',
      { payment_type: reportedMethod },
    ]);
  },
);

test.each([
  [
    'the payment options',
    'payment-service/v1/options',
    'We couldn’t load how you can pay.',
    { name: 'Card' },
  ],
  ['the clinics', 'packages/503', 'We couldn’t load where you can have this.', { name: 'At home' }],
])(
  'a checkout that couldn’t load %s shows an error, and books nothing until it has loaded',
  async (_, path, errorText, expectedChoice) => {
    const { gateway } = application;
    gateway.state.partnerBookings = {};
    await signIn('501000007');
    const params = {
      // The previous screen may not know more about the package.
      package: { id: '503', name: 'General check-up', price: 460 },
      selectedClinic: { id: '33', name: 'Clinic' },
      payloadWithFilledValues: { selectedPayOption: PAYMENT_OPTIONS.PAY_AT_CLINIC.key },
      profileId: undefined,
    };
    gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 2, ms: 0 });
    await act(() => navigationRef.navigate('PackagesCheckoutScreen', params));
    await screen.findByText(errorText);
    await press('Confirm booking');
    expect(hasFocusedError()).toBe(true);
    await press('Try again');
    expect(await screen.findByRole('radio', expectedChoice)).toBeOnTheScreen();
    expect(gateway.state.partnerBookings).toEqual({});
  },
);

test('a nurse isn’t sent to another country, or without an address after a failed request', async () => {
  const { gateway } = application;
  gateway.state.partnerBookings = {};
  await signIn('501000007');
  gateway.simulatedFailures.push({ path: '/addresses', mode: 'fail', status: 500, times: 1, ms: 0 });
  for (const address of gateway.state.addresses[KHALID]!) address.latLong = '24.69,46.68';
  await openCheckout('501');
  await screen.findByText('We couldn’t load your addresses.');
  await press(/^8:00 AM/, 'radio');
  await press('Pay at the visit', 'radio');
  await press('Confirm booking');
  await screen.findByText('We don’t visit this address yet');
  expect(gateway.state.partnerBookings).toEqual({});
});

test('a package with the online price "0.00" costs its full price by card', async () => {
  changeResponses<object>('packages/', answer =>
    JSON.parse(JSON.stringify(answer).replace(/"discount_price":[\d.]+/, '"discount_price":"0.00"')),
  );
  await signIn('501000007');
  await openCheckout('502');
  await press('Card', 'radio');
  await screen.findByRole('radio', { name: 'Card', checked: true });
  expect(screen.queryByLabelText(/instead of AED\s540/)).toBeNull();
  expect(screen.queryByText(/^Pay online and save/)).toBeNull();
});

test('a buyer reads before the choice of how to pay that a package costs less online', async () => {
  await signIn('501000007');
  await openCheckout('502');
  expect(await screen.findByText('Pay online and save 5% (AED 27)')).toBeOnTheScreen();
});

test('an expired card isn’t selected for the payment', async () => {
  const [main, other] = application.gateway.state.savedCards['9715010000070']!;
  Object.assign(main!, { expiry: '2024-01' });
  Object.assign(other!, { expiry: '2099-01' });
  await signIn('501000007');
  await openCheckout('502');
  await press('Saved card', 'radio');
  expect(await screen.findByText(new RegExp(`${other!.maskedCardNumber.slice(-4)}$`))).toBeOnTheScreen();
});

describe('the payment page of an unfinished payment', () => {
  const getBookings = () =>
    Object.values(application.gateway.state.partnerBookings)
      .slice(3)
      .filter(({ isCancelled }) => !isCancelled);
  let pageAddress: string;

  beforeEach(async () => {
    clearPage();
    await signIn('501000007');
    forgetPayments();
    await openCheckout('501');
    await press('Change the place');
    await press(/Boulevard/, 'radio');
    await press(/^8:00 AM/, 'radio');
    await press('Card', 'radio');
    await press('Confirm booking');
    ({ address: pageAddress } = await openedPage());
    await press('Close the payment page');
    clearPage();
  });
  /**
   * Confirms the same time again. Returns whether the time is selected, the URL of the payment page, and the number of
   * bookings.
   */
  async function confirmAgain() {
    const time = await screen.findByRole('radio', { name: /^8:00 AM/, checked: true });
    await press('Confirm booking');
    return [!!time, (await openedPage()).address, getBookings().length];
  }

  test('opens again if the buyer books the same package, with the reserved time selected', async () => {
    await act(() => navigationRef.goBack());
    await press('Book package');
    expect(await confirmAgain()).toEqual([true, pageAddress, 1]);
  });

  test.each([
    ['before', () => setNextBookingPatient(application.gateway.state.patients[LATIFA]!), () => {}],
    [
      'on',
      () => {},
      async () => {
        await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }))[0]!);
        await press(/Latifa/, 'radio');
      },
    ],
  ])('stays open for the first patient if another one is chosen %s the checkout', async (_, before, on) => {
    await act(() => navigationRef.goBack());
    before();
    await press('Book package');
    await on();
    await press(/^10:00 AM/, 'radio');
    await press('Card', 'radio');
    await press('Confirm booking');
    expect((await openedPage()).address).not.toBe(pageAddress);
    expect(getBookings().map(({ patientId }) => patientId)).toEqual(['9715010000070', LATIFA]);
  });

  test('opens again from the confirmation that says the package isn’t paid yet', async () => {
    const bookingId = String(getBookings()[0]!.id);
    await act(() =>
      navigationRef.navigate('PackageBookingConfirmation', { bookingId, end: 'left', profileId: undefined }),
    );
    await screen.findByText(/not paid yet/);
    await press('Pay now');
    expect(await confirmAgain()).toEqual([true, pageAddress, 1]);
  });

  test('opens on another phone with the booked patient and time, which both stay', async () => {
    forgetPayments();
    const [booking] = getBookings();
    booking!.patientId = LATIFA;
    await act(() =>
      navigationRef.navigate('PackageAppointmentDetails', { id: String(booking!.id), profileId: undefined }),
    );
    await press('Pay now');
    await screen.findByText(/Latifa/);
    await press('Card', 'radio');
    loseResponses('POST', '/501/');
    await press('Confirm booking');
    const confirmButton = await screen.findByRole('button', { name: 'Confirm booking' });
    await waitFor(() => expect(confirmButton).toBeEnabled());
    expect((await confirmAgain())[0]).toBe(true);
    expect(getBookings()).toMatchObject([{ patientId: LATIFA, slotId: booking!.slotId }]);
  });

  test('is replaced if the buyer chooses another time: the first booking is cancelled', async () => {
    await press(/^10:00 AM/, 'radio');
    await press('Confirm booking');
    expect((await openedPage()).address).not.toBe(pageAddress);
    expect(getBookings()).toMatchObject([{ slotId: expect.stringMatching(/-1$/) }]);
  });
});

test('a package that is paid at the clinic can be booked again two hours later', async () => {
  const { state } = application.gateway;
  state.partnerBookings = {};
  await signIn('501000007');
  for (const count of [1, 2]) {
    await openCheckout('502');
    await press('Cash', 'radio');
    await press('Confirm booking');
    await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), { timeout: 60_000 });
    const bookings = Object.values(state.partnerBookings);
    expect(bookings).toHaveLength(count);
    for (const booking of bookings) booking.bookedAt -= 2 * 60 * 60_000;
  }
});

describe('a booking whose answer contains only the URL of the payment page', () => {
  type BookingResponse = { data: { payment_meta?: string } };
  beforeEach(async () => {
    clearPage();
    application.gateway.state.partnerBookings = {};
    await signIn('501000007');
    forgetPayments();
    changeResponses('/book$', ({ data }: BookingResponse) => ({
      data: { ...data, payment_meta: undefined },
    }));
    await openCheckout('502');
    await press('Card', 'radio');
    await press('Confirm booking');
  });

  test('is paid once', async () => {
    const { charges } = application.gateway.state.books;
    const chargesBefore = charges.length;
    await payOnPage(application.gateway);
    await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), { timeout: 60_000 });
    expect(charges.slice(chargesBefore)).toMatchObject([{ amount: 51_300 }]);
    expect(allOpenPayments()).toEqual([]);
  });

  test('shows an error if the card is refused', async () => {
    // The page redirects to the URL for failures, and the partner only knows that the booking isn't paid.
    await payOnPage(application.gateway, undefined, 'cancel');
    expect(await screen.findByText(/The payment didn’t go through/, {}, { timeout: 5000 })).toBeVisible();
  });

  test('isn’t cancelled after the payment while the partner doesn’t know about the payment yet', async () => {
    const [booking] = Object.values(application.gateway.state.partnerBookings);
    changeResponses('/appointments', body =>
      JSON.parse(JSON.stringify(body).replaceAll('Booked', 'Pending Payment')),
    );
    await payOnPage(application.gateway);
    await advanceClock(35_000);
    await act(() => navigationRef.navigate('PackageDetail', { id: '502' } as never));
    await openCheckout('502');
    await press('Cash', 'radio');
    await press('Confirm booking');
    await advanceClock(5000);
    expect(booking!.isCancelled).toBeFalsy();
    expect(Object.keys(application.gateway.state.partnerBookings)).toHaveLength(1);
  });
});

describe('a buyer who has started to pay by card', () => {
  const getBookings = () =>
    Object.values(application.gateway.state.partnerBookings).filter(({ isCancelled }) => !isCancelled);
  /** After each booking, the app returns to the home screen. */
  const waitForHome = () =>
    waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), longTimeout);
  const longTimeout = { timeout: 60_000 };
  const payAtClinic = async () => {
    await press('Cash', 'radio');
    await press('Confirm booking');
  };

  beforeEach(async () => {
    clearPage();
    application.gateway.state.partnerBookings = {};
    await signIn('501000007');
    forgetPayments();
    await openCheckout('502');
    await press('Card', 'radio');
    await press('Confirm booking');
    await openedPage();
  });

  test('can pay the full price at the clinic instead, even if the answer to that booking is lost', async () => {
    await press('Close the payment page');
    loseResponses('POST', '/502/');
    await payAtClinic();
    await waitFor(() => expect(getBookings()).toMatchObject([{ paymentMode: 'CASH', amount: 54_000 }]));
    await waitFor(() => expect(screen.getByRole('button', { name: 'Confirm booking' })).toBeEnabled());
    await press('Confirm booking');
    await waitForHome();
    expect(getBookings()).toHaveLength(1);
  });

  test.each([
    ['the card was refused', () => payOnPage(application.gateway, '4000000000000002')],
    [
      'a day has passed',
      async () => {
        await press('Close the payment page');
        await advanceClock(3000);
        const [payment] = allOpenPayments();
        savePayment(payment!.id, { ...payment!, begunAt: Date.now() - 25 * 60 * 60_000 });
        await advanceClock(20_000);
      },
    ],
  ])('isn’t promised a refund when %s, since nothing was charged', async (_, endPayment) => {
    const [booking] = getBookings();
    await endPayment();
    booking!.isCancelled = true;
    await act(() =>
      navigationRef.navigate('PackageAppointmentDetails', { id: String(booking!.id), profileId: undefined }),
    );
    await screen.findByText('This package has been cancelled.');
    expect(screen.queryByText(/you get the money back/)).toBeNull();
  });

  // The partner uses several names for this status.
  test.each(['Pending Payment', 'Payment Pending', 'RESERVED'])(
    'has one booking after starting the same on another phone, where its status is “%s”',
    async status => {
      await press('Close the payment page');
      forgetPayments();
      clearPage();
      // The partner writes ids as numbers, too.
      changeResponses('/en/', body =>
        JSON.parse(
          JSON.stringify(body)
            .replaceAll('Pending Payment', status)
            .replaceAll(/"id":"(\d+)"/g, '"id":$1'),
        ),
      );
      await act(() => navigationRef.goBack());
      await press('Book package');
      await press('Card', 'radio');
      await press('Confirm booking');
      await openedPage();
      expect(getBookings()).toHaveLength(1);
    },
  );

  test('continues with the same booking from another checkout', async () => {
    await press('Close the payment page');
    await act(() => navigationRef.goBack());
    await press('Book package');
    await payAtClinic();
    await waitForHome();
    expect(getBookings()).toMatchObject([{ paymentMode: 'CASH', amount: 54_000 }]);
  });

  test('keeps the booking if it was paid on another phone while its checkout is still open here', async () => {
    const { address } = await openedPage();
    await press('Close the payment page');
    forgetPayments();
    const { id } = getBookings()[0]!;
    const params = { bookingId: String(id), end: 'left' as const, profileId: undefined };
    await act(() => navigationRef.navigate('PackageBookingConfirmation', params));
    await press('Pay now');
    await press('Card', 'radio');
    await fillIn(application.gateway, address);
    await press('Confirm booking');
    await waitForHome();
    expect(getBookings()).toMatchObject([{ id }]);
    expect(application.gateway.state.books).toMatchObject({ charges: [{ amount: 51_300 }], refunds: [] });
  });

  test('can’t also pay at the clinic while the bank checks the payment', async () => {
    await payOnPage(application.gateway, '4000000000000003');
    await waitForHome();
    await openCheckout('502');
    await payAtClinic();
    await waitForHome();
    expect(getBookings()).toMatchObject([{ paymentMode: 'CARD' }]);
  });
});

test('after each change, a booking has the same state on every screen', async () => {
  const findText = (text: string | RegExp) => screen.findAllByText(text, {}, { timeout: 60_000 });
  await screen.unmount();
  clearPage();
  await renderScreens([...partnerPackage.screens, ...appointmentScreens]);
  await signIn('501000007');
  forgetPayments();
  await partnerPackage.openCheckout(application.gateway);
  expect(screen.getByLabelText(/^AED\s513 instead of AED\s540/)).toBeOnTheScreen();
  await press('Confirm booking');
  await payOnPage(application.gateway);
  await findText(partnerPackage.paidText);
  await findText('Confirmed');
  // Pages outside this repository read this answer.
  expect(store.getState().epharmacy.getPharmacyOrdersCount?.data).toMatchObject({
    body: { count: expect.any(Number) },
  });
  await press('See package details');
  await press('Cancel package');
  await findText(/^You’ve paid AED\s513\. If you cancel/);
  await press('I’ve changed my mind', 'radio');
  await userEvent.press(screen.getAllByRole('button', { name: 'Cancel package' })[0]!);
  await findText('This package has been cancelled.');
  await findText(/^Your money is on its way back/);
  await act(() => navigationRef.goBack());
  await findText('This package has been cancelled.');
  expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
  await act(() => navigationRef.navigate('MyAppointmentsListing'));
  await findText('Heart check-up');
  expect(await findText('Cancelled')).not.toEqual([]);
  expect(screen.queryByText('Payment Pending')).toBeNull();
});
