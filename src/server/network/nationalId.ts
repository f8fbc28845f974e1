import { getQuery } from './address';
import { EndpointConst } from './endpoints/endpoints';
import { requests } from './requests';
import { get, post, type TokenRecord } from './send';

type Fields = Record<string, unknown>;

const at = (path: string) => EndpointConst.BASE_URL + EndpointConst.BASE_UAE_PASS_URL + path;
const read = (path: string) => (_: unknown, token: TokenRecord) => get(at(path), token);

/** The integration with the national digital identity of the Emirates. */
export const nationalId = requests('velmocore', {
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
    send: (params: Fields, token) => post(at('upsertUserData'), token, params),
  },
  uaePassLoginAccessCode: {
    command: 'UAE_PASS_LOGIN_ACCESSCODE_API',
    slot: 'uaePassLoginAccessCode',
    send: (params: Fields | undefined, token) => post(at('login') + getQuery(params), token),
  },
  getUaePassLogoutRedirectUrl: {
    command: 'GET_UAE_PASS_LOGOUT_REDIRECT_URL_API',
    slot: 'getUaePassLogoutRedirectUrl',
    send: read('fetchLogoutRedirectUrl'),
  },
});

export const {
  getUaePassRedirectUrl,
  getUaePassRedirectConfig,
  uaePassUpsertUserData,
  uaePassLoginAccessCode,
  getUaePassLogoutRedirectUrl,
} = nationalId.commands;
