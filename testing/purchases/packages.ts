/*
 * Takes two kinds of health packages through their checkouts for the shared payment tests: one
 * identified by HP1, the other a partner's offer with the id 502. Each has a helper that fetches
 * the package, applies the variant and opens the checkout, which both the first order and a
 * repeated one use. Bookings are counted and changed in the gateway's state, and each openCheckout
 * empties its own bookings there first. The partner's price lies outside that state and has to be
 * restored separately.
 */
import { act } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { getPackageDetails } from '@/features/packages/data/packages';
import { getCareviaPackages } from '@/features/packages/data/partnerPackages';
import {
  packageConfirmation,
  packageScreens,
  partnerConfirmation,
  partnerScreens,
} from '@/features/packages/routes';
import { sendRequest } from '@/server/network/sendRequest';
import type { PackageBooking } from '../../gateway/packages/records';
import { partnerPackages as partnerOffers } from '../../gateway/seed/partnerPackages';
import { tabsWithHomeScreens } from '../booking';
import { press } from '../userActions';
import {
  getChild,
  describeById,
  chooseNewCard,
  type PurchaseCase,
  type Gateway,
  type PurchaseVariant,
} from './purchaseCase';

/** An open payment keeps its price. This closes all payments, so that the next one has the new price. */
function closePayments({ state }: Gateway) {
  // Reaches every payment in the state, not just those for packages.
  for (const order of Object.values(state.orders)) order.state = 'FAILED';
}

/**
 * Bookings of other packages are ignored, as openPackageCheckout only buys HP1.
 */
const bookedPackages = ({ state }: Gateway) =>
  Object.values(state.packageBookings).filter(
    ({ packageId, isCancelled }) => packageId === 'HP1' && !isCancelled,
  );

async function openPackageCheckout(variant?: PurchaseVariant) {
  const packageDetails = await sendRequest(getPackageDetails, { params: { packageId: 'HP1' } });
  const { userId } = store.getState().userReducer.loggedInUser;
  // Each variant changes one thing: 'something else' the clinic, and 'for a child' the patient.
  // Without a variant, the signed-in user books at DHA-101.
  const facilityId = variant === 'something else' ? 'DHA-102' : 'DHA-101';
  const params = {
    userId: variant === 'for a child' ? getChild().resource.id! : userId,
    packageDetails,
    clinicDetails: { facilityId, name: 'Pellio Clinic' },
  };
  await act(() => navigationRef.navigate('PackageCheckout', params));
}

export const healthPackage: PurchaseCase = {
  kind: 'package',
  screens: [tabsWithHomeScreens([packageConfirmation]), ...packageScreens],
  amount: 44_910,
  async openCheckout({ state }) {
    // Starts without bookings, so that the count begins at zero and payOnOtherPhone finds the
    // test's own booking first.
    state.packageBookings = {};
    await openPackageCheckout();
    await chooseNewCard();
  },
  async payOnOtherPhone(gateway) {
    // The cast only satisfies the type checker. With no active booking, the destructuring throws.
    const [{ id: bookingId, patientId: userId }] = bookedPackages(gateway) as [PackageBooking];
    await act(() => navigationRef.navigate('MyPackageDetails', { bookingId, userId }));
    // This press on the details page leads to the choice of a card, and the second one pays.
    await press('Pay now');
    await chooseNewCard();
    await press('Pay now');
  },
  orderAgain: (_, variant) => openPackageCheckout(variant),
  buyButton: 'Buy package',
  payLater: { choice: 'Pay at the clinic', button: 'Buy package' },
  orderRequest: ['POST', '/bookPackage'],
  confirmationRequest: ['GET', 'packages/booked/'],
  paidText: /Your package is paid/,
  confirmedText: /Your package is booked/,
  refundedText: /Your money is on its way back/,
  detailsPage: { name: 'MyPackageDetails', params: bookingId => ({ bookingId, userId: '' }) },
  countOrders: gateway => bookedPackages(gateway).length,
  describeOrders: gateway =>
    describeById(bookedPackages(gateway), ({ id, facilityId, patientId }) => [id, facilityId, patientId]),
  cancel(gateway) {
    for (const booking of bookedPackages(gateway)) booking.isCancelled = true;
  },
  raisePrice(gateway) {
    closePayments(gateway);
    // Worked out from `amount`, which stays unchanged, so a second call gives the same price and
    // no further rise.
    for (const booking of bookedPackages(gateway)) booking.onlineAmount = booking.amount + 1000;
  },
};

/**
 * Kept so that the next openCheckout can undo the rise. The offer is a module-level object, so
 * emptying the bookings doesn't reset its price.
 */
let replacedPrice: jest.ReplaceProperty<number> | undefined;

const partnerBookings = ({ state }: Gateway) =>
  Object.values(state.partnerBookings).filter(({ isCancelled }) => !isCancelled);

async function openPartnerCheckout(variant?: PurchaseVariant) {
  const offer = await sendRequest(getCareviaPackages, { params: { id: '502' } });
  // Clinics are picked by position, so 'something else' needs an offer with at least two of them.
  const selectedClinic = offer.facilities![variant === 'something else' ? 1 : 0];
  await act(() =>
    navigationRef.navigate('PackagesCheckoutScreen', {
      package: offer,
      selectedClinic,
      profileId: variant === 'for a child' ? getChild().resource.id : undefined,
    }),
  );
}

export const partnerPackage: PurchaseCase = {
  kind: 'partnerPackage',
  screens: [tabsWithHomeScreens([partnerConfirmation]), ...partnerScreens],
  amount: 51_300,
  async openCheckout({ state }) {
    replacedPrice?.restore();
    state.partnerBookings = {};
    await openPartnerCheckout();
    await press('Card', 'radio');
  },
  // Goes through the whole checkout again with the same offer, clinic and patient, where
  // healthPackage starts from the details page of its booking.
  async payOnOtherPhone() {
    await openPartnerCheckout();
    await press('Card', 'radio');
    await press('Confirm booking');
  },
  orderAgain: (_, variant) => openPartnerCheckout(variant),
  buyButton: 'Confirm booking',
  payLater: { choice: 'Cash', button: 'Confirm booking' },
  orderRequest: ['POST', '/502/'],
  confirmationRequest: ['GET', '/appointments/'],
  paidText: /Your package is paid/,
  refundedText: /Your money is on its way back/,
  detailsPage: { name: 'PackageAppointmentDetails', params: id => ({ id }) },
  countOrders: gateway => partnerBookings(gateway).length,
  // The keys carry a prefix that the ids in the state lack: 12 becomes "CV12".
  describeOrders: gateway =>
    describeById(partnerBookings(gateway), ({ id, facilityId, patientId }) => [
      `CV${id}`,
      facilityId,
      patientId,
    ]),
  cancel(gateway) {
    for (const booking of partnerBookings(gateway)) booking.isCancelled = true;
  },
  // 550.53 less 5% is 523.0035, or 523.00 when rounded. That is 10 more than the 513.00 in
  // `amount`.
  raisePrice(gateway) {
    closePayments(gateway);
    // The price online is 5% lower than this price.
    replacedPrice = jest.replaceProperty(
      partnerOffers.find(({ id }) => id === '502')!,
      'price',
      550.53,
    );
  },
};
