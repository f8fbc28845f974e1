/*
 * Takes a homecare booking through the app's checkout for the shared payment tests, and edits the
 * gateway's state directly for what happens outside the app. A time is held first, and the
 * checkout opens with the id of that hold. Counting, describing and changing bookings go through
 * one filter, which leaves out the seed, cancelled bookings and those of the other buyer.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { isHeld } from '../../gateway/homecare/slots';
import { homecareScreens, holdFirstFreeTime } from '../care';
import { press } from '../userActions';
import { getChild, describeById, chooseNewCard, type PurchaseCase, type Gateway } from './purchaseCase';

/** The bookings that the test has made, without those of the seed. */
const careBookings = ({ state }: Gateway) =>
  Object.values(state.careBookings).filter(
    ({ id, isCancelled, accountId }) => !isCancelled && id > 'HC700100' && accountId !== 'somebody else',
  );

export const care: PurchaseCase = {
  kind: 'care',
  screens: homecareScreens,
  amount: 15_000,
  async openCheckout() {
    const tempID = await holdFirstFreeTime('HC20');
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await chooseNewCard();
  },
  async payOnOtherPhone(gateway) {
    // The checkout finds the booking by the id of its hold. At least one active booking has to
    // exist by now, otherwise reading `heldAs` throws.
    const tempID = careBookings(gateway)[0]!.heldAs;
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await chooseNewCard();
    await press('Pay now');
  },
  async orderAgain({ state }, variant) {
    const { userId } = store.getState().userReducer.loggedInUser;
    const serviceId = variant === 'something else' ? 'HC22' : 'HC20';
    // Replaces whatever an earlier booking left in the cart, so the new one has exactly one
    // service.
    state.careCarts['cart-khalid']!.entries = [{ entryNo: 1, serviceId, quantity: 1 }];
    // A copy, so the address in the gateway's state keeps its own coordinates.
    const address = { ...state.addresses[userId]![0]!, latLong: '25.1972,55.2744' };
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    await act(() => switchPatient(variant === 'for a child' ? getChild().resource : state.patients[userId]!));
    await act(() => navigationRef.navigate('HCCart'));
    // Finds times that start on the full hour, such as "9:00 AM – …", and skips the disabled ones.
    const freeTime = { name: /\d:00 [AP]M – /, disabled: false };
    const [firstTime] = await screen.findAllByRole('radio', freeTime, { timeout: 5000 });
    await fireEvent.press(firstTime!);
    await press('Checkout');
    await press('Confirm');
  },
  buyButton: 'Pay now',
  payLater: { choice: 'Pay at the visit', button: 'Confirm booking' },
  // The time is held earlier. This request adds the patient and the services.
  orderRequest: ['PUT', '/homecare/'],
  paymentRequest: ['POST', 'homecare/initiate'],
  statusRequest: ['GET', 'homecare/status'],
  confirmationRequest: ['POST', 'slots/confirm'],
  paidText: 'Your appointment is confirmed',
  refundedText: /Your money is on its way back/,
  takeover: {
    // The copy's id also passes the `id > 'HC700100'` test, so only its account keeps it out of
    // careBookings. The original booking stays where it is. With several bookings, the last copy
    // would overwrite the others under `taken`.
    giveToOther(gateway) {
      for (const booking of careBookings(gateway))
        gateway.state.careBookings.taken = {
          ...booking,
          id: 'taken',
          accountId: 'somebody else',
          isConfirmed: true,
        };
    },
    lostText: /Your time is no longer available/,
    refundButton: 'Ask for a refund',
    refundPath: '/homecare/',
  },
  countOrders: gateway => careBookings(gateway).length,
  // An unconfirmed booking is described only while isHeld accepts it at the gateway's time, but
  // countOrders includes it regardless.
  describeOrders: gateway =>
    describeById(
      careBookings(gateway).filter(booking => booking.isConfirmed || isHeld(booking, gateway.now())),
      ({ id, patientId, visits }) => [id, patientId, visits.flatMap(({ services }) => services)],
    ),
  confirmOnOtherPhone(gateway, reference) {
    for (const booking of careBookings(gateway)) Object.assign(booking, { isConfirmed: true, reference });
  },
  cancel(gateway) {
    for (const booking of careBookings(gateway)) booking.isCancelled = true;
  },
  raisePrice(gateway) {
    for (const booking of careBookings(gateway)) booking.amount += 1000;
  },
};
