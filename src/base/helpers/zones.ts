import { SENTRY_LOG } from '@/base/constants/crashReports';
import type { RequestState } from '@/base/store/signals';
import type { UserZone } from '@/base/store/singletons/run/places';
import { UserManager } from '@/base/store/singletons/userManager';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { customSentryLog } from './errorsLog';

declare module '@/base/store/state' {
  interface PharmacySlots {
    getUserZone?: RequestState<UserZone>;
    updateUserZone?: RequestState<UserZone>;
  }
}

/**
 * The delivery zone that the user has chosen, or otherwise the zone that the server has found for the user's location.
 */
function findZoneField<Field extends keyof UserZone>(
  field: Field,
  { epharmacy }: RootState,
): UserZone[Field] {
  const { getUserZone, updateUserZone } = epharmacy;
  return [updateUserZone, getUserZone]
    .map(slot => slot?.data?.[field])
    .find(list => Array.isArray(list) && list.length > 0);
}

const getZoneField = <Field extends keyof UserZone>(field: Field) => findZoneField(field, store.getState());

/** The ids of the current zones, for components that request data again when the zones change. */
export const zoneReduxSelector = () => (state: RootState) => findZoneField('data', state);

const getCachedZone = () => UserManager.getInstance().getUserZone();

export const setUserZone = (answer: UserZone) => UserManager.getInstance().setUserZone(answer);

export function userZoneFallback() {
  const answer = getCachedZone();
  if (answer?.data?.length) {
    deviceEvents.emit('onUpdateUserZone', answer);
    return answer.data;
  }
  customSentryLog(SENTRY_LOG.DEFAULT_ZONE, 'Fallback to default zone if zone not found');
  return UserManager.getInstance().getDefaultUserZoneFromAppConfig();
}

/** The ids of the delivery zones at the user's location. */
export const userZone = () => getZoneField('data') ?? userZoneFallback();

/**
 * The records of the zones, as a list or as an encoded text for a URL. Without records, the ids are returned as a list.
 */
export function userZoneAdditionalInfo(asList: boolean) {
  const records = getZoneField('additionalInfo');
  if (!records) return userZoneFallback();
  return asList ? records : encodeURIComponent(JSON.stringify(records));
}

/**
 * Adds the zone to the parameters of a request, in the format that its service expects: the zone records as `zones`, or
 * the ids as `zone` (with `singleKey`) or `zoneIdList`. Without a zone, or if an error occurs, the parameters stay
 * unchanged.
 */
export function userZoneValueSendToAPIs<Params extends object>(
  params: Params,
  asList = false,
  singleKey = false,
  zoneRecords = false,
): Params & { zones?: unknown; zone?: unknown; zoneIdList?: unknown } {
  try {
    if (zoneRecords) return { ...params, zones: userZoneAdditionalInfo(asList) || '' };
    const ids = userZone();
    if (!ids.length) return { ...params };
    return { ...params, [singleKey ? 'zone' : 'zoneIdList']: asList ? ids : ids.join(',') };
  } catch {
    return { ...params };
  }
}

/** The zone ids as one text. Unlike `userZone`, this never reports a missing zone, so it can be called often. */
export const zoneText = (): string =>
  (
    getZoneField('data') ??
    (getCachedZone()?.data?.length
      ? getCachedZone()!.data!
      : UserManager.getInstance().getDefaultUserZoneFromAppConfig())
  ).join(',');

/** The city of the delivery address, which analytics use as the user's area. */
export const userArea = (): string => store.getState().userReducer.epharmacyUserAddress?.cityName ?? '';

/** The zone ids as one text for analytics. Unlike requests, the frequent events never report a missing zone. */
export const userZoneValueSendToAnalytics = (): string =>
  (getZoneField('data') ?? getCachedZone()?.data ?? []).join(',');
