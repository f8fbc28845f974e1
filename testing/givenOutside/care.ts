import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { heldVisit } from '../care';
import { advanceClock } from '../clock';
import { press, type } from '../person';
import { openNow } from '../routes';
import type { GivenOutside } from './case';
import { openFrom } from './openFrom';

const here = () => navigationRef.getCurrentRoute();
const paidCard = {
  maskedPan: '400000******4444',
  scheme: 'VISA',
  cardholderName: 'Maryam',
  expiry: '2030-01',
  recaptureCsc: true,
  cardToken: 'T4444',
};
const onBackPress = jest.fn();
const refreshScreen = jest.fn();

export const care: readonly GivenOutside[] = [
  {
    route: 'PackageOrderConfirmation',
    about: 'paid with a new card',
    given: () => ({
      isPaymentComplete: true,
      packageResponse: { packageBookingId: 'PB800001', patientDetails: { id: '9715010000000' } },
      promotion: '12.50',
      paymentType: 'payviannewcards',
      savedCardResponse: paidCard,
      cardReference: 'paid-1',
    }),
    seen: /Your package is paid/,
    async next() {
      await press('Yes');
      await press('See package details');
      expect(here()).toMatchObject({ params: { bookingId: 'PB800001', userId: '9715010000000' } });
    },
  },
  {
    route: 'PackageOrderConfirmation',
    about: 'to be paid there',
    given: () => ({
      packageResponse: { packageBookingId: 'PB800001', patientDetails: null },
      paymentType: 'payatclinic',
      savedCardResponse: false,
      cardReference: false,
    }),
    seen: /You pay when you come/,
    next: async () => expect(screen.queryByRole('button', { name: 'Yes' })).toBeNull(),
  },
  {
    route: 'PackageBookingConfirmation',
    given(gateway) {
      const [reference] = Object.keys(gateway.state.orders);
      Object.assign(gateway.state.orders[reference!]!, {
        userId: '9715010000000',
        state: 'CAPTURED',
        card: { maskedCardNumber: '400000******4444', cardType: 'VISA', expiry: '2030-01' },
      });
      return { bookingId: 7001, savedCardResponse: { pgOrderId: reference, buOrderId: 'B1' } };
    },
    seen: /Your package is paid/,
    async next({ state }) {
      await press('Yes');
      await waitFor(() =>
        expect(state.savedCards['9715010000000']).toContainEqual(
          expect.objectContaining({ maskedCardNumber: '400000******4444' }),
        ),
      );
    },
  },
  {
    route: 'PackageBookingFailedScreen',
    given: () => ({ onBackPress }),
    seen: /^The payment didn’t go through/,
    async next() {
      await press('Try again');
      expect(onBackPress).toHaveBeenCalledTimes(1);
    },
  },
  {
    route: 'PackagesCheckoutScreen',
    about: 'after a sign-in',
    by: '501000007',
    given({ state }) {
      const second = state.savedCards['9715010000070']![1]!;
      Object.assign(second, { expiry: '2099-01', maskedCardNumber: '400000******4444' });
      return {
        package: { id: '502', name: 'Heart check', price: 540, service_available_at: 'clinic' },
        payloadWithFilledValues: {
          selectedOption: 'clinic',
          selectedPayOption: { paymentOptionId: 2, paymentMode: 'SAVED_CARD' },
          selectedCardOptions: { cardId: second.cardToken },
        },
        isFromLoginFlow: true,
      };
    },
    seen: 'Where?',
    async next() {
      expect(await screen.findByRole('radio', { name: 'Saved card' })).toBeChecked();
      expect(await screen.findByLabelText(/4444$/)).toBeOnTheScreen();
    },
  },
  {
    route: 'HomecareCheckout',
    async given() {
      const tempID = await heldVisit('HC1');
      // Somebody has taken a while.
      await advanceClock(16 * 60_000);
      return { tempID, refreshScreen };
    },
    seen: 'We can’t hold this time any longer',
    async next() {
      await press('Choose a time');
      expect(refreshScreen).toHaveBeenCalledWith(true);
      expect(here()?.name).toBe('HCCart');
    },
  },
  {
    route: 'OrderFailed',
    about: 'instead of a payment',
    given: () => openFrom({ referrer_page: 'homecare checkout' }),
    seen: 'The payment didn’t go through',
    async next() {
      await press('Try again');
      expect(openNow()).toEqual(['TabBar', 'ContactUs']);
    },
  },
  {
    route: 'OrderFailed',
    about: 'after a payment',
    given: () => openFrom({ isOrderFailed: true }),
    seen: 'Your booking didn’t go through',
    async next() {
      await act(() => navigationRef.goBack());
      expect(here()?.name).toBe('home');
    },
  },
  {
    route: 'HomecareSearch',
    given: () => ({ title: 'all packages' }),
    seen: /letters/,
    next: () => findPackages('Search for a service'),
  },
  {
    route: 'GlobalSearchView',
    given: () => ({ moduleType: 'HomeCare', title: 'all packages' }),
    seen: /./,
    next: () => findPackages('Search for care at home'),
  },
];

/** The words fit a service too. */
async function findPackages(field: string) {
  await type(field, 'physiotherapy');
  await fireEvent(screen.getByLabelText(field), 'submitEditing');
  await waitFor(() => expect(here()?.name).toBe('ServiceAndPackageList'));
  expect(await screen.findByText('Ten sessions of physiotherapy')).toBeOnTheScreen();
  expect(screen.queryByText('Physiotherapy')).toBeNull();
}
