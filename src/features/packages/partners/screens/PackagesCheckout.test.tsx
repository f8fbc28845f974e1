import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import {
  clearPage,
  forgetPayments,
  loseAnswers,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { press } from '../../../../../testing/person';
import { openNow } from '../../../../../testing/routes';
import { drawScreens } from '../../../../../testing/screens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { ensureGuestToken } from '@/server/session/guestToken';
import { partnerConfirmation, partnerScreens } from '../../routes';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const Elsewhere = () => null;
const others = ['TabBar', 'LoginSSO'].map(name => ({ name, component: Elsewhere })) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await drawScreens([...others, partnerConfirmation, ...partnerScreens]);
});

async function openCheckout(id: string) {
  await act(() => navigationRef.navigate('PackageDetail', { id }));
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
  await waitFor(() => expect(openNow()).toEqual(['TabBar', 'PackageDetail', 'PackagesCheckoutScreen']));
  expect(await screen.findByRole('radio', { name: 'At home' })).toBeChecked();
  expect(await screen.findByRole('radio', { name: 'Pay at the visit' })).toBeChecked();
});

test('somebody comes home at the chosen time, for the member who was chosen, once', async () => {
  await signIn('501000007');
  await openCheckout('501');
  expect(await screen.findByRole('button', { name: 'Confirm booking' })).toBeDisabled();
  await userEvent.press((await screen.findAllByRole('button', { name: /^Change/ }))[0]!);
  await press(/Latifa/, 'radio');
  await press('Change the place');
  await press(/Boulevard/, 'radio');
  await press(/^8:00 AM/, 'radio');
  await press('Pay at the visit', 'radio');
  await press('Confirm booking');
  const booked = () => Object.values(application.gateway.state.partnerBookings).slice(3);
  await waitFor(() => expect(booked()).toHaveLength(1), { timeout: 5000 });
  expect(booked()[0]).toMatchObject({
    packageId: '501',
    patientId: '9715010000073',
    paymentMode: 'COD',
    slotId: expect.stringMatching(/-0$/),
  });
});

describe('whoever has begun to pay by card', () => {
  const bookings = () => Object.values(application.gateway.state.partnerBookings);
  /** Where every booking ends. */
  const end = () => waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), patience);
  const patience = { timeout: 60_000 };
  const payThere = async () => {
    await press('Pay at the clinic', 'radio');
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
    loseAnswers('POST', '/502/');
    await payThere();
    await waitFor(() => expect(bookings()).toMatchObject([{ paymentMode: 'CASH', amount: 54_000 }]));
    await waitFor(async () =>
      expect(await screen.findByRole('button', { name: 'Confirm booking' })).toBeEnabled(),
    );
    await press('Confirm booking');
    await end();
    expect(bookings()).toHaveLength(1);
  });

  test('finds that booking again from another checkout', async () => {
    await press('Close the payment page');
    await act(() => navigationRef.goBack());
    await press('Book package');
    await payThere();
    await end();
    expect(bookings()).toMatchObject([{ paymentMode: 'CASH', amount: 54_000 }]);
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
