import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { setUserZone, userZone } from '@/base/helpers/zones';
import { hasUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { canInterrupt } from '@/features/payment/shared/canInterrupt';
import { hasOpenOrder } from '@/features/payment/shared/openPages';
import { getUserZone } from '@/features/places/data/locations';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import { checkForAppUpdate, getAppConfig } from '@/server/configuration/appConfig';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/sendRequest';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { ensureGuestToken } from '@/server/session/guestToken';
import { isMarketChosen } from '@/server/session/market';
import { finishPushRemoval } from '@/server/session/pushRegistration';
import { useIsOffline } from '../useIsOffline';
import { retryUntilDone } from './retryUntilDone';

const noop = () => {};

/** How old the market's configuration may be when the user returns. */
const MARKET_MAX_AGE_MS = 60 * 60_000;

/** If this version is no longer supported, all screens close. That must not happen during a payment or a call. */
const canCloseScreens = () => canInterrupt() && !hasOpenOrder();

/** Reads the market's delivery zone, unless the user has chosen one. */
function callUserZoneAPI() {
  if (!userZone().length) sendRequest(getUserZone).then(setUserZone, noop);
}

const readSections = (userId: string, sections: object) =>
  sendRequest(getCommonServiceData, { params: { userId, ...sections } }).catch(noop);

/** Reads the user's points and zone. If the second request fails, the result of the first one is still stored. */
async function readIdentity(userId: string) {
  const loyalty = await readSections(userId, { loyaltyPoints: true });
  await readSections(userId, { zone: userZone() });
  const isStillSignedIn = signedInAccount(store.getState()).userId === userId;
  if (loyalty && isStillSignedIn)
    store.dispatch(updateIdentityLocalData({ secureDetails: loyalty.body?.secureDetails ?? {} }));
}

/** Family members may have changed on another device. This module is loaded later, so that the start doesn't wait. */
async function readFamily() {
  const { refreshProfiles } = await import('@/features/person/data/profileList');
  if (signedInAccount(store.getState()).userId) await refreshProfiles({ showLoader: false });
}

const isPushRemovalPending = ({ pushRegistration }: RootState) => Boolean(pushRegistration.leaving);

/** Calls `onNewValue` whenever `value` changes to a new truthy one. The function that it returns cleans up. */
function useOnNewValue(value: string | boolean, onNewValue: () => void | (() => void)) {
  useEffect(() => (value ? onNewValue() : undefined), [value]);
}

/** Reads the data of a session when it starts. Without a network, this waits until there is one. */
export function LogicProcessor() {
  const isOnline = !useIsOffline();
  const { userId } = useSelector(signedInAccount);
  const token = useSelector((state: RootState) => tokenRecordOf(state).token);
  const session = userId || token;
  const isGuest = !userId && Boolean(token);

  // Without a token, the server answers no requests of a guest.
  useOnNewValue(isOnline && !session, () => retryUntilDone(ensureGuestToken));
  const marketReadAt = useRef(0);
  /** Reads the configuration of the market, and whether its server still supports this version. */
  function readMarket() {
    marketReadAt.current = Date.now();
    sendRequest(getAppConfig).catch(noop);
    sendRequest(checkForAppUpdate, { version: device.version }).then(({ data }) => {
      // The user has begun to pay or to call meanwhile, so the app asks again on the next return.
      if (!canCloseScreens()) marketReadAt.current = 0;
      else if (data) deviceEvents.emit('onAppUpdateFlag', data);
    }, noop);
  }
  useOnNewValue(isOnline && session, readMarket);
  useOnReturn(() => {
    const isOutdated = Date.now() - marketReadAt.current >= MARKET_MAX_AGE_MS;
    if (isOnline && session && isOutdated && canCloseScreens() && !hasUnsavedChanges()) readMarket();
  });
  useOnNewValue(useSelector(isMarketChosen) && isOnline && session, callUserZoneAPI);
  useOnNewValue(isOnline && userId, () => void readIdentity(userId));
  useOnNewValue(isOnline && userId, () => void readFamily().catch(noop));
  useOnReturn(() => userId && void readFamily().catch(noop));
  // Only for guests: the next sign-in removes the former user's registration by itself.
  useOnNewValue(useSelector(isPushRemovalPending) && isOnline && isGuest, () =>
    retryUntilDone(finishPushRemoval),
  );
  return null;
}
