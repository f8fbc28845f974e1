import { store } from '@/base/store/handle';
import type { RequestState } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import type { UserZone } from '@/base/store/singletons/run/places';
import { UserManager } from '@/base/store/singletons/userManager';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { deviceEvents } from '@/platform/events';
import { customSentryLog } from './errorsLog';

declare module '@/base/store/state' {
  interface PharmacySlots {
    getUserZone?: RequestState<UserZone>;
    updateUserZone?: RequestState<UserZone>;
  }
}

/** The zone that somebody has chosen, else the one in which the server has found their phone. */
function firstFilled<Field extends keyof UserZone>(field: Field, { epharmacy }: RootState): UserZone[Field] {
  const { getUserZone, updateUserZone } = epharmacy;
  return [updateUserZone, getUserZone]
    .map(slot => slot?.data?.[field])
    .find(list => Array.isArray(list) && list.length > 0);
}

const filledNow = <Field extends keyof UserZone>(field: Field) => firstFilled(field, store.getState());

/** The zone that the server last named, for what has to be asked again when it changes. */
export const zoneReduxSelector = () => (state: RootState) => firstFilled('data', state);

const kept = () => UserManager.getInstance().getUserZone();

export const setUserZone = (answer: UserZone) => UserManager.getInstance().setUserZone(answer);

export function userZoneFallback() {
  const answer = kept();
  if (answer?.data?.length) {
    deviceEvents.emit('onUpdateUserZone', answer);
    return answer.data;
  }
  customSentryLog(SENTRY_LOG.DEFAULT_ZONE, 'Fallback to default zone if zone not found');
  return UserManager.getInstance().getDefaultUserZoneFromAppConfig();
}

/** The ids of the service zones the user is in. */
export const userZone = () => filledNow('data') ?? userZoneFallback();

/** The zone records, as a list or as text for a query. Without records the ids stand in for them, as a list. */
export function userZoneAdditionalInfo(asList: boolean) {
  const records = filledNow('additionalInfo');
  if (!records) return userZoneFallback();
  return asList ? records : encodeURIComponent(JSON.stringify(records));
}

/**
 * The parameters of a request with the zone added, in the form its service wants: the records as `zones`, or the ids
 * as `zone` (single key) or `zoneIdList`. Without a zone, or when finding it fails, the request goes out all the same.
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

/** The ids as one text, for what is read often: a missing zone isn't reported each time. */
export const zoneText = (): string =>
  (
    filledNow('data') ??
    (kept()?.data?.length ? kept()!.data! : UserManager.getInstance().getDefaultUserZoneFromAppConfig())
  ).join(',');

/** The city of the delivery address, as analytics name the user's area. */
export const userArea = (): string => store.getState().userReducer.epharmacyUserAddress?.cityName ?? '';

/** The zone ids as one text. Events are frequent: unlike a request, they never report a missing zone. */
export const userZoneValueSendToAnalytics = (): string => (filledNow('data') ?? kept()?.data ?? []).join(',');
