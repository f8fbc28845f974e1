import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { getCommonServiceData, updateIdentityLocalData } from '@/server/network/commonService';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { sendRequest } from '@/server/network/wrapper';
import { ensureGuestToken } from '@/server/session/guestToken';
import { isMarketChosen } from '@/server/session/market';
import { finishPushRemoval } from '@/server/session/pushList';
import { store } from '@/base/store/handle';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { setUserZone, userZone } from '@/base/helpers/zones';
import { getUserZone } from '@/features/places/data/locations';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import { checkForAppUpdate, getAppConfig } from '@/server/configuration/appConfig';
import { useIsOffline } from '../useIsOffline';
import { untilDone } from './untilDone';

const ignore = () => {};

/** What the market offers, and whether it still serves this version. */
function readMarket() {
  sendRequest(getAppConfig).catch(ignore);
  sendRequest(checkForAppUpdate, { version: device.version }).then(
    ({ data }) => data && deviceEvents.emit('onAppUpdateFlag', data),
    ignore,
  );
}

/** Where the pharmacies deliver to, until somebody says where that is. */
function callUserZoneAPI() {
  if (!userZone().length) sendRequest(getUserZone).then(setUserZone, ignore);
}

const readSections = (userId: string, wanted: object) =>
  sendRequest(getCommonServiceData, { params: { userId, ...wanted } }).catch(ignore);

/** What the identity service keeps of somebody. When the second read fails, what the first one has brought still counts. */
async function readIdentity(userId: string) {
  const secure = await readSections(userId, { loyaltyPoints: true });
  await readSections(userId, { zone: userZone() });
  const isStillThere = signedInAccount(store.getState()).userId === userId;
  if (secure && isStillThere)
    store.dispatch(updateIdentityLocalData({ secureDetails: secure.body?.secureDetails ?? {} }));
}

/** Somebody may have been approved, added or removed elsewhere. No start waits for the code of the profiles. */
async function readFamily() {
  const { refreshProfiles } = await import('@/features/person/data/profileList');
  if (signedInAccount(store.getState()).userId) await refreshProfiles({ showLoader: false });
}

const hasLeftPushList = ({ pushRegistration }: RootState) => Boolean(pushRegistration.leaving);

/** Calls `begin` whenever `reason` changes to a new one. What that returns is called at the end. */
function useBegun(reason: string | boolean, begin: () => void | (() => void)) {
  useEffect(() => (reason ? begin() : undefined), [reason]);
}

/** What goes on beside the screens once the session has begun. Without a network it waits until there is one. */
export function LogicProcessor() {
  const isOnline = !useIsOffline();
  const { userId } = useSelector(signedInAccount);
  const token = useSelector((state: RootState) => tokenRecordOf(state).token);
  const person = userId || token;
  const isGuest = !userId && Boolean(token);

  // Without a token the server answers no guest.
  useBegun(isOnline && !person, () => untilDone(ensureGuestToken));
  useBegun(isOnline && person, readMarket);
  useBegun(useSelector(isMarketChosen) && isOnline && person, callUserZoneAPI);
  useBegun(isOnline && userId, () => void readIdentity(userId));
  useBegun(isOnline && userId, () => void readFamily().catch(ignore));
  useOnReturn(() => userId && void readFamily().catch(ignore));
  // Only for a guest: a sign-in replaces the former person on the list by itself.
  useBegun(useSelector(hasLeftPushList) && isOnline && isGuest, () => untilDone(finishPushRemoval));
  return null;
}
