import { openSession, startApplication } from '../../../../testing/application';
import { store } from '@/base/store/handle';
import { sendRequest } from '@/server/network/wrapper';
import {
  appointmentOrderDataSelector,
  areActivitiesKnown,
  banners,
  getOrderAppointmentList,
  getPharmacyHomeScreenBannerSelector,
} from './banners';

test('what is next for somebody is an empty list until it is known', async () => {
  await startApplication();
  await openSession('501000007');
  const next = () => appointmentOrderDataSelector()(store.getState());
  expect([areActivitiesKnown(store.getState()), next()]).toEqual([false, []]);
  await sendRequest(getOrderAppointmentList, { params: { allProfiles: 'true', pageSize: 100 } });
  expect(areActivitiesKnown(store.getState())).toBe(true);
  expect(next().length).toBeGreaterThan(0);
});

test('the pharmacy’s banners stand apart from those of the home', async () => {
  const { getHomeScreenBanner, getPharmacyHomeScreenBanner } = banners.commands;
  const shown = () => getPharmacyHomeScreenBannerSelector()(store.getState());
  await sendRequest(getHomeScreenBanner);
  expect(shown()).toEqual([]);
  await sendRequest(getPharmacyHomeScreenBanner);
  expect(shown()).toContainEqual(expect.objectContaining({ title: expect.any(String) }));
});
