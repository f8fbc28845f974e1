import { startApplication } from '../../../../testing/application';
import { store } from '@/base/store/handle';
import { hcCartInfoSelector } from '@/features/homecare/data/cartRecord';
import {
  addAddressSelector,
  appointmentDetailsSelector,
  getAddressSelector,
  updateZoneSelector,
} from './selectors';

test('before anything was read, screens find an empty list, an empty cart and nothing else', async () => {
  await startApplication();
  const state = store.getState();
  expect([appointmentDetailsSelector(), updateZoneSelector()].map(select => select(state))).toEqual([
    null,
    null,
  ]);
  expect(getAddressSelector()(state)).toEqual([]);
  expect(addAddressSelector()(state)).toMatchObject({ isFetching: false });
  expect(hcCartInfoSelector()(state)).toEqual({ cartInfo: { count: 0 } });
});
