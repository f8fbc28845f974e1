/*
 * Takes two kinds of packages through the shared payment tests: `healthPackage`, booked by the id
 * HP1, and `partnerPackage`, booked from the offer 502. For each, one helper fetches the package
 * and opens the checkout, and another lists the bookings that aren't cancelled. `open` empties the
 * bookings of its kind first, so that later calls find only what the test itself has booked. Both
 * share `closePayments`, which has to run before a price is raised.
 */
import { act } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { getPackageDetails } from '@/features/packages/data/packages';
import { getCareviaPackages } from '@/features/packages/data/partnerPackages';
import {
  packageConfirmation,
  packageScreens,
  partnerConfirmation,
  partnerScreens,
} from '@/features/packages/routes';
import { sendRequest } from '@/server/network/wrapper';
import type { PackageBooking } from '../../gateway/packages/records';
import { partnerPackages as partnerOffers } from '../../gateway/seed/partnerPackages';
import { homeWith } from '../booking';
import { press } from '../person';
import { child, named, newCard, type Bought, type Gateway, type Wish } from './kind';

/** An open payment keeps its price. These are closed, so that the next one has the new price. */
function closePayments({ state }: Gateway) {
  // Closes the payments of all orders in the gateway, whatever they were for.
  for (const order of Object.values(state.orders)) order.state = 'FAILED';
}

const bookedPackages = ({ state }: Gateway) =>
  Object.values(state.packageBookings).filter(
    ({ packageId, isCancelled }) => packageId === 'HP1' && !isCancelled,
  );

/**
 * Without a wish it opens the same checkout as 'the same': the first clinic, for the signed-in
 * user. The wish changes either the clinic or the patient, never both.
 */
async function openPackageCheckout(wish?: Wish) {
  const packageDetails = await sendRequest(getPackageDetails, { params: { packageId: 'HP1' } });
  const { userId } = store.getState().userReducer.loggedInUser;
  const facilityId = wish === 'something else' ? 'DHA-102' : 'DHA-101';
  const params = {
    userId: wish === 'for a child' ? child().resource.id! : userId,
    packageDetails,
    clinicDetails: { facilityId, name: 'Pellio Clinic' },
  };
  await act(() => navigationRef.navigate('PackageCheckout', params));
}

export const healthPackage: Bought = {
  kind: 'package',
  screens: [homeWith([packageConfirmation]), ...packageScreens],
  amount: 44_910,
  async open({ state }) {
    state.packageBookings = {};
    await openPackageCheckout();
    await newCard();
  },
  async openElsewhere(gateway) {
    // The details page needs the patient as well as the booking, so both come from the record. At
    // least one booking has to exist.
    const [{ id: bookingId, patientId: userId }] = bookedPackages(gateway) as [PackageBooking];
    await act(() => navigationRef.navigate('MyPackageDetails', { bookingId, userId }));
    // Two buttons have this text. The first press leads from the details to the payment, and the
    // one after the choice of card pays.
    await press('Pay now');
    await newCard();
    await press('Pay now');
  },
  want: (_, wish) => openPackageCheckout(wish),
  buy: 'Buy package',
  unpaid: { way: 'Pay at the clinic', buy: 'Buy package' },
  orders: ['POST', '/bookPackage'],
  confirms: ['GET', 'packages/booked/'],
  paid: /Your package is paid/,
  confirmed: /Your package is booked/,
  returned: /Your money is on its way back/,
  page: { name: 'MyPackageDetails', params: bookingId => ({ bookingId, userId: '' }) },
  count: gateway => bookedPackages(gateway).length,
  standing: gateway =>
    named(bookedPackages(gateway), ({ id, facilityId, patientId }) => [id, facilityId, patientId]),
  cancel(gateway) {
    for (const one of bookedPackages(gateway)) one.isCancelled = true;
  },
  raise(gateway) {
    closePayments(gateway);
    // Works from `amount`, which stays as it is, so a second call sets the same price again and
    // doesn't add another 1000.
    for (const one of bookedPackages(gateway)) one.onlineAmount = one.amount + 1000;
  },
};

/**
 * Keeps the handle of the raised price between calls. The offer is a shared object of the seed, so
 * its new price would otherwise last into the next test.
 */
let raised: jest.ReplaceProperty<number> | undefined;

const partnerBookings = ({ state }: Gateway) =>
  Object.values(state.partnerBookings).filter(({ isCancelled }) => !isCancelled);

async function openPartnerCheckout(wish?: Wish) {
  const offer = await sendRequest(getCareviaPackages, { params: { id: '502' } });
  // The offer needs at least two clinics: index 1 is the other clinic, and index 0 serves every
  // other case.
  const selectedClinic = offer.facilities![wish === 'something else' ? 1 : 0];
  await act(() =>
    navigationRef.navigate('PackagesCheckoutScreen', {
      package: offer,
      selectedClinic,
      profileId: wish === 'for a child' ? child().resource.id : undefined,
    }),
  );
}

export const partnerPackage: Bought = {
  kind: 'partnerPackage',
  screens: [homeWith([partnerConfirmation]), ...partnerScreens],
  amount: 51_300,
  async open({ state }) {
    // Undoes the price of an earlier `raise` before the offer is fetched. On the first run there
    // is nothing to restore.
    raised?.restore();
    state.partnerBookings = {};
    await openPartnerCheckout();
    await press('Card', 'radio');
  },
  // Unlike `healthPackage`, this doesn't start from the existing booking. It goes through the
  // checkout again with the same offer and clinic, and confirms there.
  async openElsewhere() {
    await openPartnerCheckout();
    await press('Card', 'radio');
    await press('Confirm booking');
  },
  want: (_, wish) => openPartnerCheckout(wish),
  buy: 'Confirm booking',
  unpaid: { way: 'Cash', buy: 'Confirm booking' },
  orders: ['POST', '/502/'],
  confirms: ['GET', '/appointments/'],
  paid: /Your package is paid/,
  returned: /Your money is on its way back/,
  page: { name: 'PackageAppointmentDetails', params: id => ({ id }) },
  count: gateway => partnerBookings(gateway).length,
  // The keys carry a prefix that the records don't have: a booking with the id 7 is listed as CV7.
  standing: gateway =>
    named(partnerBookings(gateway), ({ id, facilityId, patientId }) => [`CV${id}`, facilityId, patientId]),
  cancel(gateway) {
    for (const one of partnerBookings(gateway)) one.isCancelled = true;
  },
  raise(gateway) {
    // The new price online is 550.53 less 5%, or 523.00 when rounded. That is 10 more than the
    // 513.00 of `amount`.
    closePayments(gateway);
    // Online it costs 5% less than that.
    raised = jest.replaceProperty(
      partnerOffers.find(({ id }) => id === '502')!,
      'price',
      550.53,
    );
  },
};
