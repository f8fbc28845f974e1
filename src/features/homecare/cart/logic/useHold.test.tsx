import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { mainPaymentFor, savePayment } from '@/features/payment/data/openPayments';
import { orderFingerprint } from '@/features/payment/shared/findBlockingOrder';
import { digest } from '@/platform/crypto';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens, holdFirstFreeTime } from '../../../../../testing/care';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { careVisits } from '../../checkout/logic/careVisits';
import { buildBlockRequest } from '../../logic/blockRequest';
import { useHold } from './useHold';

const KHALID = '9715010000070';
const holdParams = { patient: { id: KHALID }, address: {}, items: [{ productId: 'HC20' }], visits: [] };
const requestText = JSON.stringify(
  buildBlockRequest(
    holdParams.patient as never,
    holdParams.address,
    holdParams.items as never,
    holdParams.visits,
  ),
);
function Cart() {
  const hold = useHold(() => {});
  return <Text onPress={() => void hold.mutateAsync(holdParams as never)}>Checkout</Text>;
}

test.each([
  ['a patient who waits sees that payment', 'HCCart', 'BookingConfirmation'],
  ['a patient who has left the cart stays on their screen', 'PastCareVisits', 'PastCareVisits'],
] as const)(
  'while a payment for the same visits may still take money, %s',
  async (_, routeName, expectedRoute) => {
    const { gateway } = await startApplication();
    await renderScreens(
      homecareScreens.map(entry => (entry.name === 'HCCart' ? { name: entry.name, component: Cart } : entry)),
    );
    await signIn('501000007');
    gateway.state.careCarts['cart-khalid']!.entries = [{ entryNo: 1, serviceId: 'HC20', quantity: 1 }];
    await act(() => navigationRef.navigate('HCCart'));
    savePayment('HC700005', {
      kind: 'care',
      order: { id: 'HC700005', bookingId: 'HC700005', customerId: KHALID, cartItems: ['HC20'], isHeld: true },
      paymentOrder: { reference: 'R1' },
      method: '',
      state: 'opened',
      since: Date.now(),
      begunAt: Date.now(),
    });
    gateway.simulatedFailures.push({ path: 'homecare/status', mode: 'hang', status: 0, times: 99, ms: 0 });
    await fireEvent.press(await screen.findByText('Checkout'));
    await act(() => openRoute(routeName));
    await advanceClock(40_000);
    expect(navigationRef.getCurrentRoute()?.name).toBe(expectedRoute);
  },
);

test.each([
  ['the same time returns to its checkout, and can pay there', true],
  ['another time isn’t taken back to the first one', false],
])('a patient who closes the bank’s consent page and chooses %s', async (_, isSame) => {
  const { gateway } = await startApplication();
  await renderScreens(
    homecareScreens.map(entry => (entry.name === 'HCCart' ? { name: entry.name, component: Cart } : entry)),
  );
  await signIn('501000007');
  gateway.state.careCarts['cart-khalid']!.entries = [{ entryNo: 1, serviceId: 'HC20', quantity: 1 }];
  const id = await holdFirstFreeTime('HC20');
  const [earlierBooking] = Object.values(gateway.state.careBookings).filter(({ heldAs }) => heldAs === id);
  savePayment(id!, {
    kind: 'care',
    order: { id, bookingId: earlierBooking!.id, customerId: KHALID, cartItems: ['HC20'], isHeld: true },
    requestFingerprint: isSame
      ? await orderFingerprint(careVisits, { id: '', isHeld: true, requestDigest: await digest(requestText) })
      : undefined,
    paymentOrder: { reference: 'R1' },
    method: '',
    state: 'awaitingConsent',
    since: Date.now(),
    begunAt: Date.now(),
  });
  const { fetch } = globalThis;
  const asking = { _embedded: { payment: [{ state: 'AWAIT_3DS' }] } };
  globalThis.fetch = async (address, init) =>
    String(address).includes('homecare/status') ? Response.json(asking) : fetch(address, init);
  await act(() => navigationRef.navigate('HCCart'));
  await fireEvent.press(await screen.findByText('Checkout'));
  await advanceClock(2000);
  expect([earlierBooking!.isCancelled, mainPaymentFor('care', id!)?.state]).toEqual(
    isSame ? [undefined, 'awaitingConsent'] : [true, 'dropped'],
  );
  expect(navigationRef.getCurrentRoute()).toMatchObject(
    isSame ? { name: 'HomecareCheckout', params: { tempID: id } } : { name: 'HCCart' },
  );
});
