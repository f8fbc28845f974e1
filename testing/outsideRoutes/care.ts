/*
 * Lists the cases in which an outside page opens a screen for packages or care at home. Each case
 * first produces the route parameters, sometimes after changing the gateway's state, the clock or
 * the stack of open screens; then come the texts to expect and, in `continueTest`, the patient's
 * next steps. Cases that depend on server data edit the gateway's state directly in `getParams`,
 * because the screen reads this data once it opens. The two search cases share `findPackages`.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { holdFirstFreeTime } from '../care';
import { advanceClock } from '../clock';
import { openRouteNames } from '../routes';
import { press, type } from '../userActions';
import { openOutsidePage } from './openOutsidePage';
import type { OutsideRouteCase } from './routeCase';

/**
 * A function and not a constant, because the route has to be read again after each step.
 */
const getCurrentRoute = () => navigationRef.getCurrentRoute();
const paidCard = {
  maskedPan: '400000******4444',
  scheme: 'VISA',
  cardholderName: 'Maryam',
  expiry: '2030-01',
  recaptureCsc: true,
  cardToken: 'T4444',
};
/**
 * These two mocks live as long as the module. Each is used by one case only, so the exact count of
 * calls below isn't disturbed by another case.
 */
const onBackPress = jest.fn();
const refreshScreen = jest.fn();

export const care: readonly OutsideRouteCase[] = [
  {
    route: 'PackageOrderConfirmation',
    description: 'paid with a new card',
    // The ids sit inside the answer of the booking. The case later checks that they reach the
    // details screen as `bookingId` and `userId`.
    getParams: () => ({
      isPaymentComplete: true,
      packageResponse: { packageBookingId: 'PB800001', patientDetails: { id: '9715010000000' } },
      promotion: '12.50',
      paymentType: 'payviannewcards',
      savedCardResponse: paidCard,
      cardReference: 'paid-1',
    }),
    expectedTexts: /Your package is paid/,
    async continueTest() {
      await press('Yes');
      await press('See package details');
      expect(getCurrentRoute()).toMatchObject({ params: { bookingId: 'PB800001', userId: '9715010000000' } });
    },
  },
  {
    route: 'PackageOrderConfirmation',
    description: 'paid at the clinic',
    // Here the card fields are `false` instead of missing, and there are no patient details. The
    // screen has to accept both.
    getParams: () => ({
      packageResponse: { packageBookingId: 'PB800001', patientDetails: null },
      paymentType: 'payatclinic',
      savedCardResponse: false,
      cardReference: false,
    }),
    expectedTexts: /You pay when you come/,
    // `queryByRole` returns null when nothing matches, whereas `getByRole` would throw. The card
    // question with its "Yes" button belongs to the case with a new card and must not appear here.
    continueTest: async () => expect(screen.queryByRole('button', { name: 'Yes' })).toBeNull(),
  },
  {
    route: 'PackageBookingConfirmation',
    getParams(gateway) {
      // Takes the first order of the gateway, whatever its key is. It is then turned into a paid
      // order with card details; with no order in the state, the assignment throws.
      const [reference] = Object.keys(gateway.state.orders);
      Object.assign(gateway.state.orders[reference!]!, {
        userId: '9715010000000',
        state: 'CAPTURED',
        card: { maskedCardNumber: '400000******4444', cardType: 'VISA', expiry: '2030-01' },
      });
      // `pgOrderId` is the key of the order that was changed above. This links the parameters to
      // the captured payment and its card.
      return { bookingId: 7001, savedCardResponse: { pgOrderId: reference, buOrderId: 'B1' } };
    },
    expectedTexts: /Your package is paid/,
    async continueTest({ state }) {
      await press('Yes');
      // The card is saved by a request, so the check is repeated until it passes. Other cards of
      // the patient and further fields of this card are allowed.
      await waitFor(() =>
        expect(state.savedCards['9715010000000']).toContainEqual(
          expect.objectContaining({ maskedCardNumber: '400000******4444' }),
        ),
      );
    },
  },
  {
    route: 'PackageBookingFailedScreen',
    getParams: () => ({ onBackPress }),
    expectedTexts: /^The payment didn’t go through/,
    async continueTest() {
      await press('Try again');
      expect(onBackPress).toHaveBeenCalledTimes(1);
    },
  },
  {
    route: 'PackagesCheckoutScreen',
    description: 'after a sign-in',
    patientPhone: '501000007',
    getParams({ state }) {
      // Takes the second card, so that a screen which simply preselected the first one would fail
      // the case. The far expiry keeps the card valid, and the new number gives it the ending 4444
      // that is looked for later.
      const secondCard = state.savedCards['9715010000070']![1]!;
      Object.assign(secondCard, { expiry: '2099-01', maskedCardNumber: '400000******4444' });
      return {
        package: { id: '502', name: 'Heart check', price: 540, service_available_at: 'clinic' },
        payloadWithFilledValues: {
          selectedOption: 'clinic',
          selectedPayOption: { paymentOptionId: 2, paymentMode: 'SAVED_CARD' },
          selectedCardOptions: { cardId: secondCard.cardToken },
        },
        isFromLoginFlow: true,
      };
    },
    expectedTexts: 'Where?',
    async continueTest() {
      // The payment method and the card were chosen before the sign-in. Both have to be selected
      // already, without any press in this test.
      expect(await screen.findByRole('radio', { name: 'Saved card' })).toBeChecked();
      expect(await screen.findByLabelText(/4444$/)).toBeOnTheScreen();
    },
  },
  {
    route: 'HomecareCheckout',
    async getParams() {
      // The time must be held before the clock moves, because the case needs the id of a hold that
      // once existed. The clock then advances by 16 × 60,000 = 960,000 ms, which is 16 minutes.
      const tempID = await holdFirstFreeTime('HC1');
      // The patient has waited too long, so the time is no longer held.
      await advanceClock(16 * 60_000);
      return { tempID, refreshScreen };
    },
    expectedTexts: 'We can’t hold this time any longer',
    async continueTest() {
      await press('Choose a time');
      expect(refreshScreen).toHaveBeenCalledWith(true);
      expect(getCurrentRoute()?.name).toBe('HCCart');
    },
  },
  {
    route: 'OrderFailed',
    description: 'instead of a payment',
    // Puts "ContactUs" on the stack and hands the same parameters back. This lets the case check
    // where the patient lands when the tested screen closes.
    getParams: () => openOutsidePage({ referrer_page: 'homecare checkout' }),
    expectedTexts: 'The payment didn’t go through',
    async continueTest() {
      await press('Try again');
      // Only the failure screen is gone; the outside page is on top again, so the patient can pay
      // there once more.
      expect(openRouteNames()).toEqual(['TabBar', 'ContactUs']);
    },
  },
  {
    route: 'OrderFailed',
    description: 'after a payment',
    getParams: () => openOutsidePage({ isOrderFailed: true }),
    expectedTexts: 'Your booking didn’t go through',
    async continueTest() {
      // Goes back through the navigation itself, not through a button of the screen. The patient
      // arrives at home, so the outside page below is passed over as well.
      await act(() => navigationRef.goBack());
      expect(getCurrentRoute()?.name).toBe('home');
    },
  },
  {
    route: 'HomecareSearch',
    getParams: () => ({ title: 'all packages' }),
    expectedTexts: /letters/,
    continueTest: () => findPackages('Search for a service'),
  },
  {
    route: 'GlobalSearchView',
    // The pattern `/./` matches any text that isn't empty, so it says little about this screen.
    // The real check is the search in `continueTest`.
    getParams: () => ({ moduleType: 'HomeCare', title: 'all packages' }),
    expectedTexts: /./,
    continueTest: () => findPackages('Search for care at home'),
  },
];

/** Searches for packages. A service has the same name, but isn't in the result. */
async function findPackages(field: string) {
  // This function is declared below the table, which works because function declarations are
  // hoisted and the cases call it only when they run.
  await type(field, 'physiotherapy');
  // Submits from the keyboard, as there is no press on a search button in this flow.
  await fireEvent(screen.getByLabelText(field), 'submitEditing');
  // Waits for the list screen first, so that texts on the search screen can't satisfy the checks
  // below.
  await waitFor(() => expect(getCurrentRoute()?.name).toBe('ServiceAndPackageList'));
  expect(await screen.findByText('Ten sessions of physiotherapy')).toBeOnTheScreen();
  // Runs after the package was found, because before the result arrives the service would be
  // absent anyway. A string has to match the whole text, so "Ten sessions of physiotherapy"
  // doesn't count as "Physiotherapy".
  expect(screen.queryByText('Physiotherapy')).toBeNull();
}
