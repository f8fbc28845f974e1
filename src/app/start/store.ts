import { AppState } from 'react-native';
import { createAppStore } from '@/base/store/create';
import { fillHandle } from '@/base/store/handle';
import { holdsCardToken } from '@/base/store/storedEntries';
import { hasOpenOrder } from '@/features/payment/shared/openPages';
import { registerPurchases } from '@/features/payment/shared/purchases';
import { crashReports } from '@/platform/crashReports';
import { openTextFile } from '@/platform/storage';
import { dropPage, writeDownPage } from '@/server/session/unfinishedPage';
import { answers, inWords, modules, slices } from './data';
import { migrations } from './migrations';
import { purchases } from './purchases';

/** These answers stay on the device. Earlier versions stored tokens of cards in them. */
const besideTokens = ['velmocore.getCommonServiceData', 'epharmacy.getCartDetails'];

/** Opens the stored state, and deletes answers that still hold tokens of cards. */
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
    others: () => import('./allRequests'),
    answers,
    inWords,
    migrations,
    open: openStoredState,
    report: (error, type) => crashReports.error(error, { type }),
  });
  fillHandle(store, persistor);
  registerPurchases(purchases);
  // The system may close an application in the background at any time: write everything before.
  AppState.addEventListener('change', state => {
    if (state === 'active') return dropPage();
    // What a checkout has ordered mustn't be ordered again.
    if (state === 'background' && !hasOpenOrder()) writeDownPage();
    void persistor.flush();
  });
  return store;
}
