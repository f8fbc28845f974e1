/*
 * Checks that the selectors return an empty list before their data is there, and that each request
 * fills just the slot it belongs to. The requests run through the real store.
 */
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import {
  appointmentOrderDataSelector,
  areActivitiesLoaded,
  banners,
  getOrderAppointmentList,
  getPharmacyHomeScreenBannerSelector,
} from './banners';

test('the list of activities is empty until it has been loaded', async () => {
  await startApplication();
  await openSession('501000007');
  // Reads the state anew at each call, because a state fetched earlier wouldn't contain the later
  // answer.
  const getActivities = () => appointmentOrderDataSelector()(store.getState());
  // An empty list alone could also be a loaded answer without activities, so the flag is checked
  // along with it.
  expect([areActivitiesLoaded(store.getState()), getActivities()]).toEqual([false, []]);
  await sendRequest(getOrderAppointmentList, { params: { allProfiles: 'true', pageSize: 100 } });
  expect(areActivitiesLoaded(store.getState())).toBe(true);
  expect(getActivities().length).toBeGreaterThan(0);
});

test('the banners of the pharmacy are separate from those of the home screen', async () => {
  const { getHomeScreenBanner, getPharmacyHomeScreenBanner } = banners.commands;
  const getBanners = () => getPharmacyHomeScreenBannerSelector()(store.getState());
  await sendRequest(getHomeScreenBanner);
  // Both requests use the same send function, so only their separate slots keep this list empty.
  expect(getBanners()).toEqual([]);
  await sendRequest(getPharmacyHomeScreenBanner);
  expect(getBanners()).toContainEqual(expect.objectContaining({ title: expect.any(String) }));
});
