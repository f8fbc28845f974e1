import { AppState } from 'react-native';
import { createAppStore } from '@/base/store/create';
import { fillHandle } from '@/base/store/handle';
import { holdsCardToken } from '@/base/store/storedEntries';
import { setPurchases } from '@/features/payment/shared/purchases';
import { crashReports } from '@/platform/crashReports';
import { openTextFile } from '@/platform/storage';
import { answers, modules, slices } from './data';
import { migrations } from './migrations';
import { purchases } from './purchases';

/** Answers that stay on the device, among which earlier versions kept tokens of cards. */
const besideTokens = ['velmocore.getCommonServiceData', 'epharmacy.getCartDetails'];

/** What the store keeps, without what earlier versions shouldn't have kept. */
async function openStoredState() {
  const file = await openTextFile('root');
  for (const slot of besideTokens) if (holdsCardToken(file.get(slot))) file.remove(slot);
  return file;
}

/** Creates the store and makes it known to all code that reads it through its handle. */
export function startStore() {
  const { store, persistor } = createAppStore({
    slices,
    modules,
    answers,
    migrations,
    open: openStoredState,
    report: (error, type) => crashReports.error(error, { type }),
  });
  fillHandle(store, persistor);
  setPurchases(purchases);
  // Nobody knows whether the application comes back: what was done last is written before it goes.
  AppState.addEventListener('change', state => state !== 'active' && void persistor.flush());
  return store;
}
