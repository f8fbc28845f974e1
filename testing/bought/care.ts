import { act } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { careAtHome, heldVisit } from '../care';
import { press } from '../person';
import { newCard, type Bought, type Gateway } from './kind';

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
    const tempID = careBookings(gateway)[0]!.heldAs;
    await act(() => navigationRef.navigate('HomecareCheckout', { tempID }));
    await newCard();
    await press('Pay now');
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
