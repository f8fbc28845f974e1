import { AppState } from 'react-native';
import { createAppStore } from '@/base/store/create';
import { fillHandle } from '@/base/store/handle';
import { holdsCardToken } from '@/base/store/storedEntries';
import { setPurchases } from '@/features/payment/shared/purchases';
import { crashReports } from '@/platform/crashReports';
import { openTextFile } from '@/platform/storage';
import { modules, slices } from './data';
import { migrations } from './migrations';
import { purchases } from './purchases';

/** Slots in which earlier versions kept tokens, of sessions and of cards. */
const heldTokens = [
  'velmocore.authVerifyOtp',
  'velmocore.authUserRegister',
  'velmocore.authRefreshToken',
  'velmocore.authVerifyEmailPassword',
  'velmocore.authSetEmailPassword',
  'velmocore.authVerifyUaePass',
  'velmocore.authVerifyBiometric',
  'velmocore.authNotYouRegistration',
  'velmocore.authVerifyUserAttribute',
  'velmocore.authVerifyEmailOTP',
  'velmocore.oauthCallback',
  'velmocore.getOldTokenDetails',
  'velmocore.getPaymentCards',
  'velmocore.setDefaultCard',
  'velmocore.removePaymentCard',
  'velmocore.addNewCard',
  'velmocore.getCardStatus',
  'velmocore.saveNewCard',
  'teleconsultant.initiatePayment',
  'teleconsultant.getPaymentOrderstatus',
];

/** Slots that are still in use, and held tokens beside other things. */
const besideTokens = ['velmocore.getCommonServiceData', 'epharmacy.getCartDetails'];

/** What the store keeps, without what earlier versions shouldn't have kept. */
async function openStoredState() {
  const file = await openTextFile('root');
  for (const slot of heldTokens) file.remove(slot);
  for (const slot of besideTokens) if (holdsCardToken(file.get(slot))) file.remove(slot);
  return file;
}

/** Creates the store and makes it known to all code that reads it through its handle. */
export function startStore() {
  const { store, persistor } = createAppStore({
    slices,
    modules,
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
