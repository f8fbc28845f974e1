import { act } from '@testing-library/react-native';
import { createTabBar } from '@/app/container/root/TabBar';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { HomeImages } from '@/base/pictures/homeImages';
import { store } from '@/base/store/handle';
import { getPackageDetails } from '@/features/packages/data/packages';
import { getCareviaPackages } from '@/features/packages/data/partnerPackages';
import {
  packageConfirmation,
  packageScreens,
  partnerConfirmation,
  partnerScreens,
} from '@/features/packages/routes';
import { ask } from '@/server/network/wrapper';
import { withExtensions } from '../gateway/bookings/extensions';
import type { createGateway } from '../gateway/gateway';
import type { PackageBooking } from '../gateway/packages/records';
import { bookingScreens, chosenTime } from './booking';
import { press } from './person';

type Gateway = ReturnType<typeof createGateway>;

/** A kind of thing that can be bought, as the rules on money try it. */
export interface Bought {
  kind: string;
  screens: readonly ScreenEntry[];
  /** What it costs, in whole minor units. */
  amount: number;
  /** Opens its checkout for who is signed in, with a new card as the way to pay. */
  open: (gateway: Gateway) => Promise<void>;
  /** Goes on with the one that stands as on another phone, as far as the payment's page. */
  openElsewhere: (gateway: Gateway) => Promise<void>;
  /** The button that orders it and pays. */
  buy: string;
  /** The request that orders it, and the one that opens its payment where that is another one. */
  orders: [method: string, path: string];
  pays?: [method: string, path: string];
  /** What one reads when it is paid, and when its money goes back. */
  paid: string | RegExp;
  returned: string | RegExp;
  /** How many stand. */
  count: (gateway: Gateway) => number;
  /** What only one person can have: how somebody else gets it, and what its buyer reads and presses for the money. */
  loss?: { lose: (gateway: Gateway) => void; gone: string | RegExp; refund: string };
  /** Its buyer calls it off on another phone; it costs 10 more from now on. */
  cancel: (gateway: Gateway) => void;
  raise: (gateway: Gateway) => void;
}

const standing = ({ state }: Gateway) =>
  Object.values(state.appointments).filter(({ status }) => status !== 'cancelled');

const visit: Bought = {
  kind: 'visit',
  screens: bookingScreens,
  amount: 15_000,
  async open(gateway) {
    const params = await chosenTime(gateway);
    await act(() => navigationRef.navigate('RegularBookingCheckout', params));
    await press(/new card/, 'radio');
  },
  async openElsewhere(gateway) {
    const appointmentData = standing(gateway)[0]!;
    await act(() => navigationRef.navigate('Checkout', { appointmentData }));
    await press(/new card/, 'radio');
    await press('Pay now');
  },
  buy: 'Book appointment',
  orders: ['POST', 'appointment-service/Appointment'],
  pays: ['POST', '/payment'],
  paid: 'Your appointment is confirmed',
  returned: /Your money is on its way back/,
  count: gateway => standing(gateway).length,
  loss: {
    lose: gateway => gateway.state.lostAppointments.push(...standing(gateway).map(({ id }) => id!)),
    gone: 'Choose another time',
    refund: 'Ask for a refund',
  },
  cancel(gateway) {
    for (const one of standing(gateway)) one.status = 'cancelled';
  },
  raise({ state }) {
    for (const [id, one] of Object.entries(state.appointments))
      state.appointments[id] = withExtensions(one, [{ url: 'paymentAmount', valueString: '160.00' }]);
  },
};

const Home = () => null;
const inHome = (...screens: readonly ScreenEntry[]): ScreenEntry => ({
  name: 'TabBar',
  component: createTabBar([
    {
      name: 'Home',
      title: 'Home.tab',
      icon: HomeImages.TAB,
      screens: [{ name: 'home', component: Home }, ...screens],
    },
  ]),
});

const bookedPackages = ({ state }: Gateway) =>
  Object.values(state.packageBookings).filter(
    ({ packageId, isCancelled }) => packageId === 'HP1' && !isCancelled,
  );
const newCard = () => press(/new card/, 'radio');

const healthPackage: Bought = {
  kind: 'package',
  screens: [inHome(packageConfirmation), ...packageScreens],
  amount: 44_910,
  async open({ state }) {
    state.packageBookings = {};
    const packageDetails = await ask(getPackageDetails, { params: { packageId: 'HP1' } });
    const { userId } = store.getState().userReducer.loggedInUser;
    const clinicDetails = { facilityId: 'DHA-101', name: 'Pellio Clinic' };
    await act(() => navigationRef.navigate('PackageCheckout', { userId, packageDetails, clinicDetails }));
    await newCard();
  },
  async openElsewhere(gateway) {
    const [{ id: bookingId, patientId: userId }] = bookedPackages(gateway) as [PackageBooking];
    await act(() => navigationRef.navigate('MyPackageDetails', { bookingId, userId }));
    await press('Pay now');
    await newCard();
    await press('Pay now');
  },
  buy: 'Buy package',
  orders: ['POST', '/bookPackage'],
  paid: /Your package is paid/,
  returned: /Your money is on its way back/,
  count: gateway => bookedPackages(gateway).length,
  cancel(gateway) {
    for (const one of bookedPackages(gateway)) one.isCancelled = true;
  },
  raise(gateway) {
    for (const one of bookedPackages(gateway)) one.onlineAmount = one.amount + 1000;
  },
};

const partnerBookings = ({ state }: Gateway) =>
  Object.values(state.partnerBookings).filter(({ isCancelled }) => !isCancelled);

async function openPartnerCheckout() {
  const offer = await ask(getCareviaPackages, { params: { id: '502' } });
  const selectedClinic = offer.facilities![0];
  await act(() => navigationRef.navigate('PackagesCheckoutScreen', { package: offer, selectedClinic }));
  await press('Card', 'radio');
}

const partnerPackage: Bought = {
  kind: 'partnerPackage',
  screens: [inHome(partnerConfirmation), ...partnerScreens],
  amount: 51_300,
  async open({ state }) {
    state.partnerBookings = {};
    await openPartnerCheckout();
  },
  async openElsewhere() {
    await openPartnerCheckout();
    await press('Confirm booking');
  },
  buy: 'Confirm booking',
  orders: ['POST', '/502/'],
  paid: /Your package is paid/,
  returned: /Your money is on its way back/,
  count: gateway => partnerBookings(gateway).length,
  cancel(gateway) {
    for (const one of partnerBookings(gateway)) one.isCancelled = true;
  },
  raise(gateway) {
    for (const one of partnerBookings(gateway)) one.amount += 1000;
  },
};

/** A row for each kind that the application registers. */
export const allBought: readonly Bought[] = [visit, healthPackage, partnerPackage];
