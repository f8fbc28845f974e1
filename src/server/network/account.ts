import type { ErrorBody, Issue } from '@/base/helpers/errors';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import type { ProfileEntry } from '../session/profileEntry';
import { initialAPIState } from './apiState';
import { defineRequests } from './defineRequests';
import { EndpointConst } from './endpoints/endpoints';
import { GET_ACCESS_TOKEN_API, refreshTokens, type RefreshParams } from './refresh';
import type { RequestCommand } from './requestRow';
import { get, post, remove } from './send';
import type { SessionTokens } from './tokenSelectors';
import { buildUrl, recordUrl } from './url';

/** A country with its names and its calling code. */
export interface ListedCountry {
  countryId: string;
  /** Two letters, as in "AE". */
  alphaCode2: string;
  /** The calling code, with a "+". */
  countryCode: string;
  flagPath?: string;
  en: string;
  ar: string;
}

interface DeletionAnswer extends ErrorBody {
  success?: boolean;
  statusCode?: number | string;
  issue?: (Issue & { severity?: string })[];
}

/**
 * Users must not believe that their account is deleted if it isn't. So this also finds refusals in successful answers
 * that `sendRequest` doesn't recognise, because the same fields have other meanings elsewhere.
 */
const getDeletionRefusal = (answer: DeletionAnswer) =>
  (answer.success === false ||
    Number(answer.statusCode) >= 400 ||
    !!answer.issue?.some(({ severity = '' }) => ['error', 'fatal'].includes(severity))) &&
  answer;

/** Tokens, and the requests to the account service. */
export const account = defineRequests('velmocore', {
  checkUserExist: {
    command: 'CHECK_USER_EXIST_API',
    slot: 'checkUserExist',
    // This is the last step of a sign-in, whose screens have no loading state of their own.
    showsLoader: true,
    // The mobile number arrives encoded.
    send: (params: { mobile: string; id: string; isCheckoutCall?: boolean }, token) => {
      const checkout = params.isCheckoutCall ? `&epharmacyCheckoutCall=${params.isCheckoutCall}` : '';
      const { BASE_URL, GET_PATIENT_PROIFLE_LIST } = EndpointConst;
      const query = `${params.mobile}&id=${encodeURIComponent(params.id)}${checkout}`;
      return get<{ entry?: ProfileEntry[] }>(BASE_URL + GET_PATIENT_PROIFLE_LIST + query, token);
    },
  },
  checkEmailExist: {
    command: 'CHECK_EMAIL_EXIST_API',
    slot: 'checkEmailExist',
    send: (params: { email: string }, token) =>
      get<{ data?: { isEmailExist?: boolean }; message?: string }>(
        `${EndpointConst.BASE_URL}${EndpointConst.CHECK_EMAIL}?email=${encodeURIComponent(params.email)}`,
        token,
      ),
  },
  getEmailData: {
    command: 'GET_EMAIL_DATA_API',
    slot: 'getEmailData',
    send: ({ patientId }: { patientId: string }, token) =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_EMAIL_DATA, { userId: patientId }), token),
  },
  /** Asks the support team to delete the account, while `deleteAccount` deletes it immediately. */
  requestDeleteAccount: {
    command: 'REQUEST_DELETE_ACCOUNT_API',
    slot: 'requestDeleteAccount',
    send: (params: object, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.DELETE_ACCOUNT_SUPPORT_TICKET_API, token, params),
  },
  deleteAccount: {
    command: 'DELETE_ACCOUNT_API',
    slot: 'deleteAccount',
    send: (params: { id: string }, token) =>
      remove(
        recordUrl(EndpointConst.BASE_URL + EndpointConst.COMPLETE_PATIENT_PROIFLE_INFO, params.id),
        token,
      ),
    getRefusal: getDeletionRefusal,
  },
  setAccessToken: {
    command: 'SET_ACCESS_TOKEN',
    runWorker: (tokens: SessionTokens) => void store.dispatch(GET_ACCESS_TOKEN_API.success(tokens)),
  },
  clearAccessToken: {
    command: 'CLEAR_ACCESS_TOKEN',
    runWorker: () => void store.dispatch(GET_ACCESS_TOKEN_API.success(initialAPIState)),
  },
  getCountryFlagsData: {
    command: 'GET_COUNTRY_FLAGS_DATA_API',
    slot: 'getCountryFlagsData',
    owner: 'everyone',
    send: (params: { isSmsEnabled?: boolean } = {}, token) => {
      const query = params.isSmsEnabled ? `?sms=${params.isSmsEnabled}` : '';
      return get<{ body: ListedCountry[] }>(
        EndpointConst.BASE_URL + EndpointConst.COUNTRY_PICKER_MENU_DATA + query,
        token,
      );
    },
  },
  getAccessToken: {
    command: 'GET_ACCESS_TOKEN',
    slot: 'getAccessToken',
    showsLoader: false,
    vital: true,
    take: 'every',
    async runWorker({ params, onSuccess, onFailure }: RequestCommand<{ params: RefreshParams }>) {
      const { tokens, error } = await refreshTokens(params);
      if (error) onFailure?.(error);
      else onSuccess?.(tokens);
    },
  },
  // This command has no worker: other code fills the slot with its signals.
  getLoginType: { command: 'LOGIN_TYPE_API', slot: 'getLoginType' },
});

export const {
  checkUserExist,
  checkEmailExist,
  deleteAccount,
  setAccessToken,
  clearAccessToken,
  getCountryFlagsData,
  getAccessToken,
} = account.commands;

/** @public The slots of these requests, among others. */
export const commonReducer = (state: RootState) => state.velmocore;

/** @public How the user has signed in, if a page outside this repository has stored this. */
export const loginTypeSelector = () => (state: RootState) =>
  (account.slots.getLoginType(state).data as { type?: string } | null)?.type ?? '';
