/*
 * Takes a home care booking through the shared payment tests, from a held time to payment, loss,
 * refund and cancellation. The openers drive the app by navigation and presses, while the other
 * functions read or change the gateway's records directly. Those functions select their records
 * through `careBookings` on each call, so a change by `cancel` shows in the next `count`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { switchPatient } from '@/features/person/data/family';
import { isHeld } from '../../gateway/homecare/slots';
import { careAtHome, heldVisit } from '../care';
import { press } from '../person';
import { child, named, newCard, type Bought, type Gateway } from './kind';

/** Without the bookings of the seed. */
const careBookings = ({ state }: Gateway) =>
  Object.values(state.careBookings).filter(
    ({ id, isCancelled, accountId }) => !isCancelled && id > 'HC700100' && accountId !== 'somebody else',
  );

export const care: Bought = {
  kind: 'care',
  screens: careAtHome,
  amount: 15_000,
  async open() {
    const tempID = await heldVisit('HC20');
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await newCard();
  },
  async openElsewhere(gateway) {
    // The booking keeps the id of the hold it came from, and the checkout takes that id. There has
    // to be a booking already: on an empty list this line throws.
    const tempID = careBookings(gateway)[0]!.heldAs;
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await newCard();
    await press('Pay now');
  },
  async want({ state }, wish) {
    const { userId } = store.getState().userReducer.loggedInUser;
    const serviceId = wish === 'something else' ? 'HC22' : 'HC20';
    state.careCarts['cart-khalid']!.entries = [{ entryNo: 1, serviceId, quantity: 1 }];
    // The coordinates go into a copy, so the address in the gateway's books stays as it was.
    const address = { ...state.addresses[userId]![0]!, latLong: '25.1972,55.2744' };
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    await act(() => switchPatient(wish === 'for a child' ? child().resource : state.patients[userId]!));
    await act(() => navigationRef.navigate('HCCart'));
    // Takes free times that start on the hour: "9:00 AM – 10:00 AM" matches, but "9:30 AM – 10:00
    // AM" doesn't, as no dash follows its 10:00.
    const free = { name: /\d:00 [AP]M – /, disabled: false };
    const [first] = await screen.findAllByRole('radio', free, { timeout: 5000 });
    await fireEvent.press(first!);
    await press('Checkout');
    await press('Confirm');
  },
  buy: 'Pay now',
  unpaid: { way: 'Pay at the visit', buy: 'Confirm booking' },
  // The time is held before; this request adds the patient and the services.
  orders: ['PUT', '/homecare/'],
  pays: ['POST', 'homecare/initiate'],
  asks: ['GET', 'homecare/status'],
  confirms: ['POST', 'slots/confirm'],
  paid: 'Your appointment is confirmed',
  returned: /Your money is on its way back/,
  loss: {
    // The buyer's booking stays. A confirmed copy for the same time is added under another
    // account, which `careBookings` leaves out, so `count` doesn't change.
    lose(gateway) {
      for (const one of careBookings(gateway))
        gateway.state.careBookings.taken = {
          ...one,
          id: 'taken',
          accountId: 'somebody else',
          isConfirmed: true,
        };
    },
    gone: /Your time is no longer available/,
    refund: 'Ask for a refund',
    refunds: '/homecare/',
  },
  count: gateway => careBookings(gateway).length,
  // Stricter than `count`: an unconfirmed booking is left out as soon as `isHeld` denies it at the
  // gateway's time.
  standing: gateway =>
    named(
      careBookings(gateway).filter(one => one.isConfirmed || isHeld(one, gateway.now())),
      ({ id, patientId, visits }) => [id, patientId, visits.flatMap(({ services }) => services)],
    ),
  confirmElsewhere(gateway, reference) {
    for (const one of careBookings(gateway)) Object.assign(one, { isConfirmed: true, reference });
  },
  cancel(gateway) {
    for (const one of careBookings(gateway)) one.isCancelled = true;
  },
  raise(gateway) {
    for (const one of careBookings(gateway)) one.amount += 1000;
  },
};
