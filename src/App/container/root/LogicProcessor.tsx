import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { getCommonServiceData, updateIdentityLocalData } from '@/App/network/commonService';
import { tokenRecordOf } from '@/App/network/tokenSelectors';
import { ask } from '@/App/network/wrapper';
import { ensureGuestToken } from '@/App/session/guestToken';
import { store } from '@/App/store/handle';
import type { RootState } from '@/App/store/state';
import { setUserZone, userZone } from '@/common/helpers/zones';
import { getUserZone } from '@/Epharmacy/data/addresses';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import { checkForAppUpdate, getAppConfig } from '@/Velmocore/data/appConfig';
import { useIsOffline } from '../useIsOffline';

const FIRST_PAUSE_MS = 2000;
const LONGEST_PAUSE_MS = 60_000;

const signedInId = ({ userReducer }: RootState) => userReducer.loggedInUser.userId;
const isWithoutToken = (state: RootState) => !signedInId(state) && !tokenRecordOf(state).token;

/** Without a token the server answers no guest, so one is asked for until it comes. */
function useGuestToken() {
  const isMissing = useSelector(isWithoutToken);
  const isOffline = useIsOffline();
  useEffect(() => {
    if (!isMissing || isOffline) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isWanted = true;
    const tryAgainAfter = (pause: number) => {
      if (isWanted) timer = setTimeout(tryOnce, pause, Math.min(2 * pause, LONGEST_PAUSE_MS));
    };
    const tryOnce = (pause: number) => void ensureGuestToken().catch(() => tryAgainAfter(pause));
    tryOnce(FIRST_PAUSE_MS);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isMissing, isOffline]);
}

const ignore = () => {};

/** Tells whether the server still serves this version. */
const checkVersion = () =>
  ask(checkForAppUpdate, { version: device.version }).then(
    ({ data }) => data && deviceEvents.emit('onAppUpdateFlag', data),
    ignore,
  );

/** Where the pharmacies deliver to, until somebody says where that is. */
async function callUserZoneAPI() {
  if (!store.getState().userReducer.storedCountryCode || userZone().length) return;
  await ask(getUserZone).then(setUserZone, ignore);
}

/** What the market offers, for whoever is there now. */
function useMarket() {
  const person = useSelector((state: RootState) => signedInId(state) || tokenRecordOf(state).token);
  useEffect(() => {
    if (!person) return;
    ask(getAppConfig).catch(ignore);
    void checkVersion();
    void callUserZoneAPI();
  }, [person]);
}

const readSections = (userId: string, wanted: object) =>
  ask(getCommonServiceData, { params: { userId, ...wanted }, showLoader: false }).catch(ignore);

/** What the identity service keeps of somebody. Its last answer takes the place of the one before it. */
async function readIdentity(userId: string) {
  const secure = await readSections(userId, { loyaltyPoints: true });
  await readSections(userId, { zone: userZone() });
  const isStillThere = signedInId(store.getState()) === userId;
  if (secure && isStillThere)
    store.dispatch(updateIdentityLocalData({ secureDetails: secure.body?.secureDetails ?? {} }));
}

function useIdentity() {
  const userId = useSelector(signedInId);
  useEffect(() => {
    if (userId) void readIdentity(userId);
  }, [userId]);
}

/** What goes on beside the screens once the session has begun. */
export function LogicProcessor() {
  useGuestToken();
  useMarket();
  useIdentity();
  return null;
}
