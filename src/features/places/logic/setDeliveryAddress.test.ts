/*
 * Checks what the rest of the app notices when the delivery address changes: how long the cart
 * stays hidden, whether outside pages hear of a new zone, and in which order screens are told. The
 * first two tests run setDeliveryAddress against a freshly started application with a simulated
 * gateway, and first deliver to downtown so that there is a previous zone to compare with. The
 * last one calls notifyScreensOfAddress alone and records what it emits.
 */
import { zoneText } from '@/base/helpers/zones';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { readCartWithZone } from '@/features/pharmacy/logic/readCartWithZone';
import { deviceEvents } from '@/platform/events';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { setDeliveryAddress, notifyScreensOfAddress } from './setDeliveryAddress';

const [downtown, marina, abuDhabi] = ['25.1972,55.2744', '25.0800,55.1400', '24.4500,54.3800'];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

test('the cart stays hidden until the zone of a new address is known, however long this takes', async () => {
  const { simulatedFailures } = application.gateway;
  const { loggedInUser } = store.getState().userReducer;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userId: '9715010000000' }));
  await setDeliveryAddress({ latLong: downtown });
  // The zone answer takes 8000 ms, longer than setDeliveryAddress waits. It therefore resolves
  // while the zone is still unknown, which is the state the first expectation looks at.
  simulatedFailures.push({ path: 'zone', mode: 'late', status: 200, times: 1, ms: 8000 });
  await settleWithClock(setDeliveryAddress({ latLong: abuDhabi }));
  const isHidden = () => store.getState().epharmacyReducer.cartReducer.wholeCartShimmer;
  const zones: unknown[] = [];
  // The callback notes the zone at the moment the cart is read. An empty list means that the read
  // is still waiting, and a single 'AUH' that it ran once, with the new zone.
  const cartRequest = readCartWithZone(async () => void zones.push(zoneText()));
  expect([isHidden(), zones]).toEqual([true, []]);
  await settleWithClock(cartRequest);
  expect([isHidden(), zones]).toEqual([false, ['AUH']]);
});

test.each([
  ['a patient changes to another zone', '9715010000000', abuDhabi, [{}]],
  ['a patient stays in the same zone', '9715010000000', marina, []],
  ['a guest changes to another zone', '', abuDhabi, []],
])('outside pages are told about a new delivery zone: %s', async (_, userId, latLong, expected) => {
  const { loggedInUser } = store.getState().userReducer;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userId }));
  // Done before the listener is attached, so that an event caused by this first change isn't
  // counted.
  await setDeliveryAddress({ latLong: downtown });
  const events: object[] = [];
  const stop = deviceEvents.on('OnUserAddressChange', event => events.push(event));
  await setDeliveryAddress({ latLong });
  stop();
  expect(events).toEqual(expected);
});

const address = { id: 'home', latLong: marina };

test.each([
  ['chosen on the map', undefined, [['ResetOffersPage', undefined]]],
  [
    'chosen from the list for a prescription',
    { forPrescription: { showMessage: 'Changed' } },
    [
      ['ResetOffersPage', address],
      ['orderPrescriptionIntiated', { address, showMessage: 'Changed' }],
    ],
  ],
])('screens are told about a new address in a fixed order: %s', (_, listSelection, expectedBetween) => {
  const events: unknown[] = [];
  // Records the name and first argument of each event instead of emitting it, so no listener of
  // the running application reacts. An event without a payload is recorded with undefined, as the
  // first row expects.
  const emit = jest
    .spyOn(deviceEvents, 'emit')
    .mockImplementation((...args) => void events.push([args[0], args[1]]));
  notifyScreensOfAddress(address, 'PackagesCheckout', listSelection);
  emit.mockRestore();
  expect(events).toEqual([
    ['ResetePharmacyCheckout', address],
    ...expectedBetween,
    ['ResetPackageCheckout', address],
    ['refreshPageAfterLocationUpdate', address],
  ]);
});
