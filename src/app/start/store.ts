import { AppState } from 'react-native';
import { createAppStore } from '@/base/store/create';
import { connectStore } from '@/base/store/handle';
import { containsCardToken } from '@/base/store/storedEntries';
import { hasOpenOrder } from '@/features/payment/shared/openPages';
import { registerPurchases } from '@/features/payment/shared/purchases';
import { crashReports } from '@/platform/crashReports';
import { openTextFile } from '@/platform/storage';
import { discardSavedPage, saveUnfinishedPage } from '@/server/session/unfinishedPage';
import { storedSlots, translatedParts, modules, slices } from './data';
import { migrations } from './migrations';
import { purchases } from './purchases';

/** These answers stay on the device. Earlier versions stored tokens of cards in them. */
const besideTokens = ['velmocore.getCommonServiceData', 'epharmacy.getCartDetails'];

/** Opens the stored state, and deletes answers that still hold tokens of cards. */
async function openStoredState() {
  const file = await openTextFile('root');
  for (const slot of besideTokens) if (containsCardToken(file.get(slot))) file.remove(slot);
  return file;
}

/** Creates the store and makes it known to all code that reads it through its handle. */
export function startStore() {
  const { store, persistor } = createAppStore({
    slices,
    modules,
    loadAllModules: () => import('./allRequests'),
    storedSlots,
    translatedParts,
    migrations,
    openStorage: openStoredState,
    report: (error, type) => crashReports.error(error, { type }),
  });
  connectStore(store, persistor);
  registerPurchases(purchases);
  // The system may close an application in the background at any time: write everything before.
  AppState.addEventListener('change', state => {
    if (state === 'active') return discardSavedPage();
    // What a checkout has ordered mustn't be ordered again.
    if (state === 'background' && !hasOpenOrder()) saveUnfinishedPage();
    void persistor.flush();
  });
  return store;
}
