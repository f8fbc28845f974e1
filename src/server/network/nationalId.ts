import { defineRequests } from './defineRequests';
import { EndpointConst } from './endpoints/endpoints';
import { get, post, type TokenRecord } from './send';
import { getQuery } from './url';

const getUrl = (path: string) => EndpointConst.BASE_URL + EndpointConst.BASE_UAE_PASS_URL + path;
const createReader = (path: string) => (_: void, token: TokenRecord) => get(getUrl(path), token);

/**
 * @public The requests about the national identity of the Emirates, except for the sign-in, which uses a login
 * provider.
 */
export const nationalId = defineRequests('velmocore', {
  getUaePassRedirectUrl: {
    command: 'GET_UAE_PASS_REDIRECT_URL_API',
    slot: 'getUaePassRedirectUrl',
    send: createReader('fetchRedirectUrl'),
  },
  getUaePassRedirectConfig: {
    command: 'GET_UAE_PASS_REDIRECT_CONFIG_API',
    slot: 'getUaePassRedirectConfig',
    send: createReader('fetchRedirectConfig'),
  },
  uaePassUpsertUserData: {
    command: 'UAE_PASS_UPSERT_USER_DATA_API',
    slot: 'uaePassUpsertUserData',
    send: (user: object, token) => post(getUrl('upsertUserData'), token, user),
  },
  // This request has no slot, because its answer can contain tokens.
  uaePassLoginAccessCode: {
    command: 'UAE_PASS_LOGIN_ACCESSCODE_API',
    send: (params: object | undefined, token) => post(getUrl('login') + getQuery(params), token),
  },
  getUaePassLogoutRedirectUrl: {
    command: 'GET_UAE_PASS_LOGOUT_REDIRECT_URL_API',
    slot: 'getUaePassLogoutRedirectUrl',
    send: createReader('fetchLogoutRedirectUrl'),
  },
});
