import { openSession, startApplication } from '../../../../testing/application';
import { store } from '@/base/store/handle';
import { ask } from '@/server/network/wrapper';
import {
  appointmentOrderDataSelector,
  getBannersWeb,
  getHomeScreenBanner,
  getOrderAppointmentList,
  getPharmacyHomeScreenBannerSelector,
} from './banners';

test('banners and cards go to their addresses, and are empty lists until they come', async () => {
  const { sent } = await startApplication();
  await openSession();
  const lists = [appointmentOrderDataSelector(), getPharmacyHomeScreenBannerSelector()];
  const read = () => lists.map(select => select(store.getState()));
  expect(read()).toEqual([[], []]);

  sent.length = 0;
  const all = [
    () => ask(getBannersWeb, { params: { bannerId: 'summer' } }),
    () => ask(getHomeScreenBanner),
    () => ask(getOrderAppointmentList, { params: { allProfiles: 'true', pageSize: 100 } }),
  ];
  for (const send of all) await send().catch(() => {});
  expect(sent.map(line => line.split('/').slice(-2).join('/'))).toEqual([
    'web/summer',
    'banners/home-screen',
    'appointment-service-rest/home-cards',
  ]);
  expect(read()[1]).toEqual([]);
});
