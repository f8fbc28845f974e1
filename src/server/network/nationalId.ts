import { getQuery } from './address';
import { EndpointConst } from './endpoints/endpoints';
import { defineRequests } from './defineRequests';
import { get, post, type TokenRecord } from './send';

const at = (path: string) => EndpointConst.BASE_URL + EndpointConst.BASE_UAE_PASS_URL + path;
const read = (path: string) => (_: void, token: TokenRecord) => get(at(path), token);

/** @public What the integration with the national identity of the Emirates does beside the sign-in, which is a provider's. */
export const nationalId = defineRequests('velmocore', {
  getUaePassRedirectUrl: {
    command: 'GET_UAE_PASS_REDIRECT_URL_API',
    slot: 'getUaePassRedirectUrl',
    send: read('fetchRedirectUrl'),
  },
  getUaePassRedirectConfig: {
    command: 'GET_UAE_PASS_REDIRECT_CONFIG_API',
    slot: 'getUaePassRedirectConfig',
    send: read('fetchRedirectConfig'),
  },
  uaePassUpsertUserData: {
    command: 'UAE_PASS_UPSERT_USER_DATA_API',
    slot: 'uaePassUpsertUserData',
    send: (person: object, token) => post(at('upsertUserData'), token, person),
  },
  // Without a slot, since its answer can hold tokens.
  uaePassLoginAccessCode: {
    command: 'UAE_PASS_LOGIN_ACCESSCODE_API',
    send: (wanted: object | undefined, token) => post(at('login') + getQuery(wanted), token),
  },
  getUaePassLogoutRedirectUrl: {
    command: 'GET_UAE_PASS_LOGOUT_REDIRECT_URL_API',
    slot: 'getUaePassLogoutRedirectUrl',
    send: read('fetchLogoutRedirectUrl'),
  },
});
