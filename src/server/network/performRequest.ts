import { getSignalName, getSlotsOfSignal } from '@/base/store/declarations';
import type { Owner } from '@/base/store/parts';
import { activePatientId } from '@/base/store/patient';
import type { SignalActionSet } from '@/base/store/signals';
import { store } from '@/base/store/store';
import { EndpointConst } from './endpoints/endpoints';
import { showLoader } from './loader';
import { normalizeAnswer } from './normalizeAnswer';
import { refusalIn } from './refusals';
import type { RequestCommand, RequestRow } from './requestRow';
import type { TokenRecord, ApiError } from './send';
import { renewCredential, authorizeRequest, isSessionExpiredError } from './tokenCheck';

/**
 * Returns a function that tells whether the owner of the requested data, and the market, are still the same as now. A
 * guest may sign in while the request runs.
 */
function createOwnerCheck(owner: Owner) {
  const market = EndpointConst.BASE_URL;
  const currentOwnerId = () => {
    const state = store.getState();
    return owner === 'patient' ? activePatientId(state) : state.userReducer.loggedInUser.userId;
  };
  const initialOwnerId = owner === 'everyone' ? '' : currentOwnerId();
  return () => market === EndpointConst.BASE_URL && (!initialOwnerId || initialOwnerId === currentOwnerId());
}

/** Pages outside this repository may use other names for the parameters. */
const otherParamNames = [
  'requestParams',
  'requestParam',
  'param',
  'queryParam',
  'queryParams',
  'reqParams',
  'data',
];
const getParams = (command: Record<string, unknown>) =>
  command[['params', ...otherParamNames].find(name => command[name] !== undefined) ?? 'params'];

/** Whether the loader should cover the screen, under any of the names for this option. */
function getLoaderOption(options: unknown) {
  const flags = options as Partial<Record<string, boolean>> | null | undefined;
  return flags?.showLoader ?? flags?.isShowLoader ?? flags?.shouldDisplayLoader;
}

/** A refusal in a form that only this service uses. */
function getRowRefusal(row: RequestRow, answer: unknown) {
  const data = row.getRefusal?.(answer);
  return data && ({ errorCode: 'refused', data } as ApiError);
}

let lastNumber = 0;
/** By command: the number of the request that its slot contains. */
const storedNumbers = new Map<string, number>();

/** Numbers the requests of a command, so that a late answer to an older one doesn't replace a newer one in the slot. */
function numberRequest({ command, take }: RequestRow) {
  const number = ++lastNumber;
  const markStored = () => void storedNumbers.set(command, number);
  if (take === 'each') markStored();
  return {
    isOutdated: () => take !== 'every' && number < (storedNumbers.get(command) ?? 0),
    markStored,
  };
}

/** Whether the user waits for the answer, so that the loader covers the screen. */
const showsLoader = (row: RequestRow, command: RequestCommand, params: unknown) =>
  // The command's own option counts first. Some pages put the option among the parameters.
  getLoaderOption(command) ??
  getLoaderOption(params) ??
  row.showsLoader ??
  // A request can also fill the slot of another one.
  (!command.isFromSendRequest && getSlotsOfSignal(getSignalName(row)).length > 0);

/** Sends a request, and a second time if the server wants a new token. */
async function sendWithToken(
  send: (token?: TokenRecord) => Promise<unknown>,
  token: TokenRecord | undefined,
  isStillWanted: () => boolean,
) {
  try {
    return await send(token);
  } catch (error) {
    const newToken = token && (await renewCredential(token, error as ApiError));
    if (!newToken) throw error;
    // A new token can take a while. If the answer would be dropped by now, the request isn't sent again.
    return isStillWanted() ? send(newToken) : undefined;
  }
}

/** Sends a request with its credential, and passes the answer or the error to the store and the sender. */
export async function performRequest(
  row: RequestRow,
  signals: SignalActionSet,
  commandData: RequestCommand,
  replaced: AbortSignal,
) {
  const params = getParams({ ...commandData });
  const command = { ...commandData, params };
  const isStoreOwnerCurrent = createOwnerCheck(row.owner ?? 'account');
  // A request that the user has sent for one family member still counts after a switch to another one.
  const isSenderCurrent =
    command.isFromSendRequest && row.owner === 'patient' ? createOwnerCheck('account') : isStoreOwnerCurrent;
  const isStillWanted = () => !replaced.aborted && isSenderCurrent();
  const { isOutdated, markStored } = numberRequest(row);
  const mayStore = () => isStoreOwnerCurrent() && !isOutdated();
  let hideLoader = () => {};
  if (showsLoader(row, command, params)) {
    hideLoader = showLoader(command.timeoutMs ?? row.maxDurationMs);
    replaced.addEventListener('abort', hideLoader);
    store.dispatch(signals.request());
  }
  let refusal: ApiError | false | undefined;
  let isUnderway = false;
  try {
    const token = row.token === 'none' ? undefined : await authorizeRequest();
    isUnderway = true;
    // A new token can take a while, and then belong to another user.
    if (!isStillWanted()) return command.onDropped?.();
    const answer = await sendWithToken(
      credential => row.send!(params, credential!, command),
      token,
      isStillWanted,
    );
    if (!isStillWanted()) return command.onDropped?.();
    // The store, and pages outside this repository, get the answer as the service has sent it.
    refusal = command.isFromSendRequest && (refusalIn(answer) ?? getRowRefusal(row, answer));
    const normalizedAnswer = refusal ? answer : normalizeAnswer(row, answer);
    const stored = row.selectForStore ? row.selectForStore(answer) : answer;
    if ((command.isFromSendRequest && normalizedAnswer === undefined) || row.isValid?.(stored) === false)
      throw new Error(`${row.command}: an answer of another shape`);
    if (mayStore()) {
      markStored();
      store.dispatch(signals.success(stored));
      row.onStored?.(normalizedAnswer ?? answer, command, answer);
    }
    if (refusal) return command.onFailure?.(refusal);
    const result = command.isFromSendRequest ? normalizedAnswer : answer;
    const select = (command.isFromSendRequest && row.select) || row.selectForSender;
    command.onSuccess?.(select ? select(result) : result, result);
  } catch (error) {
    if (replaced.aborted) return;
    if (!isStillWanted()) {
      if (command.onDropped) return command.onDropped();
      // A page outside this repository waits to be told that its request has ended the session, or was never sent.
      return isSessionExpiredError(error) || !isUnderway ? command.onFailure?.(error as ApiError) : undefined;
    }
    if (mayStore()) {
      store.dispatch(row.keepsDataOnFailure ? signals.cancel() : signals.failure(error));
      row.onFailed?.(error);
    }
    command.onFailure?.(refusal || (error as ApiError));
  } finally {
    hideLoader();
  }
}
