import { AppState } from 'react-native';
import { createAppStore } from '@/base/store/create';
import { connectStore } from '@/base/store/store';
import { hasOpenOrder } from '@/features/payment/shared/openPages';
import { registerPurchases } from '@/features/payment/shared/purchases';
import { crashReports } from '@/platform/crashReports';
import { openTextFile } from '@/platform/storage';
import { discardSavedPage, saveUnfinishedPage } from '@/server/session/unfinishedPage';
import { storedSlots, translatedParts, commandModules, slices } from './data';
import { migrations } from './migrations';
import { purchases } from './purchases';

/** Creates the store, and connects it to `store` and `persistor`, which all other code imports. */
export function startStore() {
  const { store, persistor } = createAppStore({
    slices,
    modules: commandModules,
    loadAllModules: () => import('./allRequests'),
    storedSlots,
    translatedParts,
    migrations,
    openStorage: () => openTextFile('root'),
    report: (error, type) => crashReports.error(error, { type }),
  });
  connectStore(store, persistor);
  registerPurchases(purchases);
  // The system may close an app in the background at any time, so everything is written before.
  AppState.addEventListener('change', state => {
    if (state === 'active') return discardSavedPage();
    // A checkout that has placed its order isn't saved: otherwise the user could order the same again.
    if (state === 'background' && !hasOpenOrder()) saveUnfinishedPage();
    void persistor.flush();
  });
  return store;
}
