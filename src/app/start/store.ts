import { AppState } from 'react-native';
import { createAppStore } from '@/base/store/create';
import { fillHandle } from '@/base/store/handle';
import { setPurchases } from '@/features/payment/shared/purchases';
import { crashReports } from '@/platform/crashReports';
import { openTextFile } from '@/platform/storage';
import { modules, slices } from './data';
import { migrations } from './migrations';
import { purchases } from './purchases';

/** Creates the store and makes it known to all code that reads it through its handle. */
export function startStore() {
  const { store, persistor } = createAppStore({
    slices,
    modules,
    migrations,
    open: () => openTextFile('root'),
    report: (error, type) => crashReports.error(error, { type }),
  });
  fillHandle(store, persistor);
  setPurchases(purchases);
  // Nobody knows whether the application comes back: what was done last is written before it goes.
  AppState.addEventListener('change', state => state !== 'active' && void persistor.flush());
  return store;
}
