/*
 * Registers the endpoints for a user's notification settings, phones, locale and login time.
 * Settings and locales are stored in the call's state under a patient id, phones and their
 * permissions under a device id. Wherever a patient id comes from the request, `getOwnPatientId`
 * checks it before it becomes a key or a stored value.
 */
import { patientIdsOf } from '../../accounts.ts';
import { notYours } from '../../refusals.ts';
import { getBody, type Service, type VisitorCall } from '../../routers.ts';

/**
 * Returns the id instead of a boolean, so that a handler can use it directly as a key. A guest, a
 * missing id and a stranger's id all end in the same refusal.
 */
function getOwnPatientId({ account }: VisitorCall, id: string | undefined) {
  if (account && id && patientIdsOf(account).includes(id)) return id;
  throw notYours();
}

/** Notification settings, push tokens, and the user's language and country. */
export const settings: Service = ({ patients, visitors }, endpoints) => {
  const { BASE_URL } = endpoints;
  const defaultSettings = { isSMS: true, isEmail: true, isInApp: true };

  patients.get(`${BASE_URL}${endpoints.GET_NOTIFICATION_SETTING_URL}/:id`, call => ({
    status: 200,
    data: call.state.notificationSettings[getOwnPatientId(call, call.pathParams.id)] ?? defaultSettings,
  }));
  patients.post(`${BASE_URL}${endpoints.GET_NOTIFICATION_SETTING_URL}/:id`, call => {
    const { isSMS, isEmail, isInApp } = call.body;
    // A field that the request leaves out is stored as false. The defaults above apply only until
    // something is stored.
    const data = { isSMS: Boolean(isSMS), isEmail: Boolean(isEmail), isInApp: Boolean(isInApp) };
    // The key is computed before the assignment, so a refused id leaves the state as it was.
    call.state.notificationSettings[getOwnPatientId(call, call.pathParams.id)] = data;
    return { status: 200, data };
  });

  // A phone belongs to the last user who signed in on it. An empty handle removes the phone. A phone with an expired
  // session sends that request with a guest's token.
  visitors.post(BASE_URL + endpoints.UPLOAD_PUSH_NOTIFICATION_TOKEN, call => {
    const { deviceId = '', pnsHandle, userId } = getBody<Partial<Record<string, string>>>(call);
    if (!pnsHandle) delete call.state.pushTokens[deviceId];
    else call.state.pushTokens[deviceId] = { userId: getOwnPatientId(call, userId), pnsHandle };
    return { message: 'saved' };
  });
  patients.post(BASE_URL + endpoints.USER_NOTIFICATION_DATA, call => {
    const { deviceId, isNotificationsAllowed } = getBody<{
      deviceId: string;
      isNotificationsAllowed?: boolean;
    }>(call);
    call.state.pushPermissions[deviceId] = Boolean(isNotificationsAllowed);
    return { message: 'saved' };
  });

  patients.put(`${BASE_URL}${endpoints.LOCALE_UPDATE_URL}:id`, call => {
    const { languageCode, countryCode } = getBody<{ languageCode?: string; countryCode?: string }>(call);
    const id = getOwnPatientId(call, call.pathParams.id);
    // Empty or missing codes are left out, so they can't erase stored ones. If `{ languageCode:
    // 'en', countryCode: 'AE' }` is stored and only `languageCode: 'ar'` is sent, the country
    // stays AE.
    const sent = { ...(languageCode && { languageCode }), ...(countryCode && { countryCode }) };
    call.state.locales[id] = { ...call.state.locales[id], ...sent };
    return { data: call.state.locales[id] };
  });

  patients.post(BASE_URL + endpoints.GET_LOGIN_TIME_STAMP, ({ now }) => ({
    data: new Date(now).toISOString(),
  }));
};
