import { patientIdsOf } from '../../accounts.ts';
import { getBody, type Service, type VisitorCall } from '../../routers.ts';
import { notYours } from '../../refusals.ts';

function own({ account }: VisitorCall, id: string | undefined) {
  if (account && id && patientIdsOf(account).includes(id)) return id;
  throw notYours();
}

/** How a person wants to be reached, on which phones, in which language. */
export const settings: Service = ({ patients, visitors }, at) => {
  const { BASE_URL } = at;
  const everything = { isSMS: true, isEmail: true, isInApp: true };

  patients.get(`${BASE_URL}${at.GET_NOTIFICATION_SETTING_URL}/:id`, call => ({
    status: 200,
    data: call.state.notificationSettings[own(call, call.pathParams.id)] ?? everything,
  }));
  patients.post(`${BASE_URL}${at.GET_NOTIFICATION_SETTING_URL}/:id`, call => {
    const { isSMS, isEmail, isInApp } = call.body;
    const data = { isSMS: Boolean(isSMS), isEmail: Boolean(isEmail), isInApp: Boolean(isInApp) };
    call.state.notificationSettings[own(call, call.pathParams.id)] = data;
    return { status: 200, data };
  });

  // A phone belongs to the last who signed in on it. An empty handle takes it off the list, which a phone whose
  // session has expired asks for with a guest's token.
  visitors.post(BASE_URL + at.UPLOAD_PUSH_NOTIFICATION_TOKEN, call => {
    const { deviceId = '', pnsHandle, userId } = getBody<Partial<Record<string, string>>>(call);
    if (!pnsHandle) delete call.state.pushTokens[deviceId];
    else call.state.pushTokens[deviceId] = { userId: own(call, userId), pnsHandle };
    return { message: 'saved' };
  });
  patients.post(BASE_URL + at.USER_NOTIFICATION_DATA, call => {
    const { deviceId, isNotificationsAllowed } = getBody<{
      deviceId: string;
      isNotificationsAllowed?: boolean;
    }>(call);
    call.state.pushPermissions[deviceId] = Boolean(isNotificationsAllowed);
    return { message: 'saved' };
  });

  patients.put(`${BASE_URL}${at.LOCALE_UPDATE_URL}:id`, call => {
    const { languageCode, countryCode } = getBody<{ languageCode?: string; countryCode?: string }>(call);
    const id = own(call, call.pathParams.id);
    const sent = { ...(languageCode && { languageCode }), ...(countryCode && { countryCode }) };
    call.state.locales[id] = { ...call.state.locales[id], ...sent };
    return { data: call.state.locales[id] };
  });

  patients.post(BASE_URL + at.GET_LOGIN_TIME_STAMP, ({ now }) => ({ data: new Date(now).toISOString() }));
};
