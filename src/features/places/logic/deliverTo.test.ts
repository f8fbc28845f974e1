import { startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { zoneText } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { deviceEvents } from '@/platform/events';
import { readAfterMove } from '@/features/pharmacy/logic/readAfterMove';
import { ensureGuestToken } from '@/server/session/guestToken';
import { deliverTo, tellScreens } from './deliverTo';

const [downtown, marina, abuDhabi] = ['25.1972,55.2744', '25.0800,55.1400', '24.4500,54.3800'];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

test('no cart is shown for a new address before its zone is known, however long that takes', async () => {
  const { troubles } = application.gateway;
  const { loggedInUser } = store.getState().userReducer;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userId: '9715010000000' }));
  await deliverTo({ latLong: downtown });
  troubles.push({ path: 'zone', mode: 'late', status: 200, times: 1, ms: 8000 });
  await settleWithClock(deliverTo({ latLong: abuDhabi }));
  const isHidden = () => store.getState().epharmacyReducer.cartReducer.wholeCartShimmer;
  const zones: unknown[] = [];
  const read = readAfterMove(async () => void zones.push(zoneText()));
  expect([isHidden(), zones]).toEqual([true, []]);
  await settleWithClock(read);
  expect([isHidden(), zones]).toEqual([false, ['AUH']]);
});

test.each([
  ['somebody signed in moves to another zone', '9715010000000', abuDhabi, [{}]],
  ['somebody signed in stays in theirs', '9715010000000', marina, []],
  ['a guest moves', '', abuDhabi, []],
])('outside pages hear of a new delivery zone: %s', async (_, userId, latLong, expected) => {
  const { loggedInUser } = store.getState().userReducer;
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...loggedInUser, userId }));
  await deliverTo({ latLong: downtown });
  const told: object[] = [];
  const stop = deviceEvents.on('OnUserAddressChange', news => told.push(news));
  await deliverTo({ latLong });
  stop();
  expect(told).toEqual(expected);
});

const address = { id: 'home', latLong: marina };

test.each([
  ['after the map', undefined, [['ResetOffersPage', undefined]]],
  [
    'after the list, for a prescription',
    { forPrescription: { showMessage: 'Changed' } },
    [
      ['ResetOffersPage', address],
      ['orderPrescriptionIntiated', { address, showMessage: 'Changed' }],
    ],
  ],
])('other screens hear of an address in their order: %s', (_, fromList, between) => {
  const told: unknown[] = [];
  const emit = jest
    .spyOn(deviceEvents, 'emit')
    .mockImplementation((...news) => void told.push([news[0], news[1]]));
  tellScreens(address, 'PackagesCheckout', fromList);
  emit.mockRestore();
  expect(told).toEqual([
    ['ResetePharmacyCheckout', address],
    ...between,
    ['ResetPackageCheckout', address],
    ['refreshPageAfterLocationUpdate', address],
  ]);
});
