import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { advanceClock } from '../../../../../testing/clock';
import { changeResponses } from '../../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../../testing/application';
import { partnerPackage } from '../../../../../testing/bought/packages';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { press, hasFocusedError } from '../../../../../testing/userActions';
import { openRouteNames } from '../../../../../testing/routes';
import { renderScreens } from '../../../../../testing/renderScreens';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { appointmentScreens } from '@/features/appointments/routes';
import { allOpenPayments, savePayment } from '@/features/payment/data/openPayments';
import { recordedEvents } from '@/platform/analytics/received';
import { setNextBookingPatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { partnerConfirmation, partnerScreens } from '../../routes';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const Elsewhere = () => null;
const others = ['TabBar', 'LoginSSO'].map(name => ({ name, component: Elsewhere })) as ScreenEntry[];

const [KHALID, LATIFA] = ['9715010000070', '9715010000073'];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([...others, partnerConfirmation, ...partnerScreens]);
});

async function openCheckout(id: string) {
  await act(() => navigationRef.navigate('PackageDetail', { id, profileId: undefined }));
  await press('Book package');
}

test('a guest books nothing, and finds what was chosen after the sign-in', async () => {
  await ensureGuestToken();
  await openCheckout('503');
  await press('At home', 'radio');
  await press('Pay at the visit', 'radio');
  await press('Log in to book');
  expect(navigationRef.getCurrentRoute()?.name).toBe('LoginSSO');
  const { careviaRedirectionPage: left } = store.getState().userReducer;
  expect(left.payload).toMatchObject({
    package: { id: '503' },
    payloadWithFilledValues: { selectedOption: 'home' },
  });
  await signIn('501000007');
  await waitFor(() => expect(openRouteNames()).toEqual(['TabBar', 'PackageDetail', 'PackagesCheckoutScreen']));
  expect(await screen.findByRole('radio', { name: 'At home' })).toBeChecked();
  expect(await screen.findByRole('radio', { name: 'Pay at the visit' })).toBeChecked();
  // Whoever is chosen here is also the patient of the page before.
  await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }))[0]!);
  await press(/Latifa/, 'radio');
  await act(() => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'PackageDetail',
    params: { profileId: LATIFA },
  });
});

test.each([
  ['Pay at the visit', 'COD', 'Cash on delivery'],
  ['Cash', 'CASH', 'Pay at the clinic'],
])(
  'a visit at home is booked once, at the chosen time and for the chosen member: %s',
  async (way, mode, told) => {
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
    await press(way, 'radio');
    await press('Confirm booking');
    const booked = () => Object.values(application.gateway.state.partnerBookings).slice(3);
    await waitFor(() => expect(booked()).toHaveLength(1), { timeout: 5000 });
    expect(booked()[0]).toMatchObject({
      packageId: '501',
      patientId: LATIFA,
      paymentMode: mode,
      slotId: expect.stringMatching(/-0$/),
      // Somebody has to find the door.
      address: expect.stringMatching(/^2301, Boulevard Point, .*, Behind the mosque$/),
    });

    // A link to the booking doesn't say for whom it is, and the partner's answer may lack the booking's number.
    const id = String(booked()[0]!.id);
    changeResponses(`/appointments/${id}`, ({ data }: { data: object }) => ({
      data: { ...data, id: undefined, booking_id: undefined },
    }));
    await act(() => navigationRef.navigate('PackageAppointmentDetails', { id, profileId: undefined }));
    expect(await screen.findByText(/^Latifa/)).toBeOnTheScreen();
    expect(screen.getByText(/Boulevard/)).toBeOnTheScreen();
    expect(screen.getByText('When we come')).toBeOnTheScreen();
    // Reports have had words of their own for that since the first version.
    expect(recordedEvents('appAnalytics').at(-1)!.given).toMatchObject([
      'view_package_appointment_details',
      { payment_type: told },
    ]);
  },
);

test.each([
  ['how one can pay', 'payment-service/v1/options', 'We couldn’t load how you can pay.', { name: 'Card' }],
  ['where it is to be had', 'packages/503', 'We couldn’t load where you can have this.', { name: 'At home' }],
])(
  'a checkout that couldn’t hear %s says so, and books nothing until it knows',
  async (_, path, says, there) => {
    const { gateway } = application;
    gateway.state.partnerBookings = {};
    await signIn('501000007');
    const params = {
      // Whoever leads here may know no more.
      package: { id: '503', name: 'General check-up', price: 460 },
      selectedClinic: { id: '33', name: 'Clinic' },
      payloadWithFilledValues: { selectedPayOption: PAYMENT_OPTIONS.PAY_AT_CLINIC.key },
      profileId: undefined,
    };
    gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 2, ms: 0 });
    await act(() => navigationRef.navigate('PackagesCheckoutScreen', params));
    await screen.findByText(says);
    await press('Confirm booking');
    expect(hasFocusedError()).toBe(true);
    await press('Try again');
    expect(await screen.findByRole('radio', there)).toBeOnTheScreen();
    expect(gateway.state.partnerBookings).toEqual({});
  },
);

test('a nurse is sent to no address across the border, nor to none where the addresses couldn’t be read', async () => {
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

test('a card that has expired isn’t the one that pays', async () => {
  const [main, other] = application.gateway.state.savedCards['9715010000070']!;
  Object.assign(main!, { expiry: '2024-01' });
  Object.assign(other!, { expiry: '2099-01' });
  await signIn('501000007');
  await openCheckout('502');
  await press('Saved card', 'radio');
  expect(await screen.findByText(new RegExp(`${other!.maskedCardNumber.slice(-4)}$`))).toBeOnTheScreen();
});

describe('a page for a payment that was left', () => {
  const booked = () =>
    Object.values(application.gateway.state.partnerBookings)
      .slice(3)
      .filter(({ isCancelled }) => !isCancelled);
  let address: string;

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
    ({ address } = await openedPage());
    await press('Close the payment page');
    clearPage();
  });
  /** Confirms the chosen time again. Returns the time, the payment page and the number of bookings. */
  async function goOn() {
    const time = await screen.findByRole('radio', { name: /^8:00 AM/, checked: true });
    await press('Confirm booking');
    return [!!time, (await openedPage()).address, booked().length];
  }

  test('opens again for whoever books the same, at the time that is theirs', async () => {
    await act(() => navigationRef.goBack());
    await press('Book package');
    expect(await goOn()).toEqual([true, address, 1]);
  });

  test('stays as it is when the same is booked for somebody else', async () => {
    await act(() => navigationRef.goBack());
    setNextBookingPatient(application.gateway.state.patients[LATIFA]!);
    await press('Book package');
    await press(/^10:00 AM/, 'radio');
    await press('Card', 'radio');
    await press('Confirm booking');
    expect((await openedPage()).address).not.toBe(address);
    expect(booked().map(({ patientId }) => patientId)).toEqual(['9715010000070', LATIFA]);
  });

  test('opens again from the confirmation that says it isn’t paid yet', async () => {
    const bookingId = String(booked()[0]!.id);
    await act(() =>
      navigationRef.navigate('PackageBookingConfirmation', { bookingId, end: 'left', profileId: undefined }),
    );
    await screen.findByText(/not paid yet/);
    await press('Pay now');
    expect(await goOn()).toEqual([true, address, 1]);
  });

  test('begins with the booked patient and time on another phone, and keeps both', async () => {
    forgetPayments();
    const [booking] = booked();
    booking!.patientId = LATIFA;
    await act(() =>
      navigationRef.navigate('PackageAppointmentDetails', { id: String(booking!.id), profileId: undefined }),
    );
    await press('Pay now');
    await screen.findByText(/Latifa/);
    await press('Card', 'radio');
    loseResponses('POST', '/501/');
    await press('Confirm booking');
    const again = await screen.findByRole('button', { name: 'Confirm booking' });
    await waitFor(() => expect(again).toBeEnabled());
    expect((await goOn())[0]).toBe(true);
    expect(booked()).toMatchObject([{ patientId: LATIFA, slotId: booking!.slotId }]);
  });

  test('is gone when another time is wanted: that is another booking, and the first one is called off', async () => {
    await press(/^10:00 AM/, 'radio');
    await press('Confirm booking');
    expect((await openedPage()).address).not.toBe(address);
    expect(booked()).toMatchObject([{ slotId: expect.stringMatching(/-1$/) }]);
  });
});

describe('a booking whose answer has nothing but the address of the payment page', () => {
  type Booked = { data: { payment_meta?: string } };
  beforeEach(async () => {
    clearPage();
    application.gateway.state.partnerBookings = {};
    await signIn('501000007');
    forgetPayments();
    changeResponses('/book$', ({ data }: Booked) => ({ data: { ...data, payment_meta: undefined } }));
    await openCheckout('502');
    await press('Card', 'radio');
    await press('Confirm booking');
  });

  test('is paid once', async () => {
    const { charges } = application.gateway.state.books;
    const before = charges.length;
    await payOnPage(application.gateway);
    await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), { timeout: 60_000 });
    expect(charges.slice(before)).toMatchObject([{ amount: 51_300 }]);
    expect(allOpenPayments()).toEqual([]);
  });

  test('says so when the card is refused', async () => {
    // The page leads to the address for failures, and the partner only knows that nothing is paid.
    await payOnPage(application.gateway, undefined, 'cancel');
    expect(await screen.findByText(/The payment didn’t go through/, {}, { timeout: 5000 })).toBeVisible();
  });

  test('is called off for nobody who has just paid, as long as the partner hasn’t heard of it', async () => {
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

describe('whoever has begun to pay by card', () => {
  const bookings = () =>
    Object.values(application.gateway.state.partnerBookings).filter(({ isCancelled }) => !isCancelled);
  /** Where every booking ends. */
  const end = () => waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), patience);
  const patience = { timeout: 60_000 };
  const payThere = async () => {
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

  test('can pay the whole price at the clinic instead, also when the answer to that is lost', async () => {
    await press('Close the payment page');
    loseResponses('POST', '/502/');
    await payThere();
    await waitFor(() => expect(bookings()).toMatchObject([{ paymentMode: 'CASH', amount: 54_000 }]));
    await waitFor(() => expect(screen.getByRole('button', { name: 'Confirm booking' })).toBeEnabled());
    await press('Confirm booking');
    await end();
    expect(bookings()).toHaveLength(1);
  });

  test.each([
    ['their card was refused', () => payOnPage(application.gateway, '4000000000000002')],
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
  ])('isn’t promised any money back when %s: nothing was charged', async (_, end) => {
    const [booking] = bookings();
    await end();
    booking!.isCancelled = true;
    await act(() =>
      navigationRef.navigate('PackageAppointmentDetails', { id: String(booking!.id), profileId: undefined }),
    );
    await screen.findByText('This package has been cancelled.');
    expect(screen.queryByText(/you get the money back/)).toBeNull();
  });

  // The partner has several words for it.
  test.each(['Pending Payment', 'Payment Pending', 'RESERVED'])(
    'has one booking after the same was begun on another phone, and is “%s” there',
    async word => {
      await press('Close the payment page');
      forgetPayments();
      clearPage();
      changeResponses('/appointments', body =>
        JSON.parse(JSON.stringify(body).replaceAll('Pending Payment', word)),
      );
      await act(() => navigationRef.goBack());
      await press('Book package');
      await press('Card', 'radio');
      await press('Confirm booking');
      await openedPage();
      expect(bookings()).toHaveLength(1);
    },
  );

  test('finds that booking again from another checkout', async () => {
    await press('Close the payment page');
    await act(() => navigationRef.goBack());
    await press('Book package');
    await payThere();
    await end();
    expect(bookings()).toMatchObject([{ paymentMode: 'CASH', amount: 54_000 }]);
  });

  test('finds it paid by another phone, though its checkout is still open here: that booking stays', async () => {
    const { address } = await openedPage();
    await press('Close the payment page');
    forgetPayments();
    const { id } = bookings()[0]!;
    const params = { bookingId: String(id), end: 'left' as const, profileId: undefined };
    await act(() => navigationRef.navigate('PackageBookingConfirmation', params));
    await press('Pay now');
    await press('Card', 'radio');
    await fillIn(application.gateway, address);
    await press('Confirm booking');
    await end();
    expect(bookings()).toMatchObject([{ id }]);
    expect(application.gateway.state.books).toMatchObject({ charges: [{ amount: 51_300 }], refunds: [] });
  });

  test('doesn’t pay at the clinic too while the bank looks at the payment', async () => {
    await payOnPage(application.gateway, '4000000000000003');
    await end();
    await openCheckout('502');
    await payThere();
    await end();
    expect(bookings()).toMatchObject([{ paymentMode: 'CARD' }]);
  });
});

test('after each change a booking says the same on every page', async () => {
  const says = (text: string | RegExp) => screen.findAllByText(text, {}, { timeout: 60_000 });
  await screen.unmount();
  clearPage();
  await renderScreens([...partnerPackage.screens, ...appointmentScreens]);
  await signIn('501000007');
  forgetPayments();
  await partnerPackage.openCheckout(application.gateway);
  expect(screen.getByLabelText(/^AED\s513 instead of AED\s540/)).toBeOnTheScreen();
  await press('Confirm booking');
  await payOnPage(application.gateway);
  await says(partnerPackage.paidText);
  await says('Confirmed');
  // Pages outside this repository read it.
  expect(store.getState().epharmacy.getPharmacyOrdersCount?.data).toMatchObject({
    body: { count: expect.any(Number) },
  });
  await press('See package details');
  await press('Cancel package');
  await says(/^You’ve paid AED\s513\. If you cancel/);
  await press('I’ve changed my mind', 'radio');
  await userEvent.press(screen.getAllByRole('button', { name: 'Cancel package' })[0]!);
  await says('This package has been cancelled.');
  await says(/^Your money is on its way back/);
  await act(() => navigationRef.goBack());
  await says('This package has been cancelled.');
  expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
  await act(() => navigationRef.navigate('MyAppointmentsListing'));
  await says('Heart check-up');
  expect(await says('Cancelled')).not.toEqual([]);
  expect(screen.queryByText('Payment Pending')).toBeNull();
});
