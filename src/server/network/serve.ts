import { store } from '@/base/store/handle';
import { signalOf, slotsFilledBy } from '@/base/store/declarations';
import type { Owner } from '@/base/store/parts';
import { activePatientId } from '@/base/store/patient';
import type { SignalActionSet } from '@/base/store/signals';
import { normalizeAnswer } from './normalizeAnswer';
import { refusalIn } from './refusals';
import type { RequestCommand, RequestRow } from './requestRow';
import type { TokenRecord, ApiError } from './send';
import { authorizeAgain, authorizeRequest, isSessionOver } from './tokenCheck';
import { EndpointConst } from './endpoints/endpoints';
import { beginWait } from './waits';

/**
 * An answer counts as long as the person it was asked for is still there, and their market. Guests become users while
 * they wait.
 */
function askedFor(owner: Owner) {
  const market = EndpointConst.BASE_URL;
  const person = () => {
    const state = store.getState();
    return owner === 'patient' ? activePatientId(state) : state.userReducer.loggedInUser.userId;
  };
  const before = owner === 'everyone' ? '' : person();
  return () => market === EndpointConst.BASE_URL && (!before || before === person());
}

/** Pages outside this repository may name the parameters otherwise. */
const otherNames = [
  'requestParams',
  'requestParam',
  'param',
  'queryParam',
  'queryParams',
  'reqParams',
  'data',
];
const paramsOf = (command: Record<string, unknown>) =>
  command[['params', ...otherNames].find(name => command[name] !== undefined) ?? 'params'];

/** Whether somebody says that a person waits, by any of the names for it. */
function loaderIn(words: unknown) {
  const said = words as Partial<Record<string, boolean>> | null | undefined;
  return said?.showLoader ?? said?.isShowLoader ?? said?.shouldDisplayLoader;
}

/** The refusal that one service alone writes in its way. */
function refusalOf(row: RequestRow, answer: unknown) {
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
const isWaitedFor = (row: RequestRow, command: RequestCommand, params: unknown) =>
  // The command itself counts first. Some pages say it among the parameters.
  loaderIn(command) ??
  loaderIn(params) ??
  row.showsLoader ??
  // A request can also fill the slot of another one.
  (!command.isFromSendRequest && slotsFilledBy(signalOf(row)).length > 0);

/** Sends a request, and a second time if the server wants a new token. */
async function sendWithToken(
  send: (token?: TokenRecord) => Promise<unknown>,
  token: TokenRecord | undefined,
  isStillWanted: () => boolean,
) {
  try {
    return await send(token);
  } catch (error) {
    const renewed = token && (await authorizeAgain(token, error as ApiError));
    if (!renewed) throw error;
    // A new token can take a while. An answer that nobody wants any more is dropped anyway.
    return isStillWanted() ? send(renewed) : undefined;
  }
}

/** Serves one request: gets the credential, sends it, and passes the answer or failure to the store and the sender. */
export async function serve(
  row: RequestRow,
  signals: SignalActionSet,
  sent: RequestCommand,
  replaced: AbortSignal,
) {
  const params = paramsOf({ ...sent });
  const command = { ...sent, params };
  const isStillTheirs = askedFor(row.owner ?? 'account');
  // A user who has pressed something for one family member gets it done, even after switching to another one.
  const isTheirs = command.isFromSendRequest && row.owner === 'patient' ? askedFor('account') : isStillTheirs;
  const isStillWanted = () => !replaced.aborted && isTheirs();
  const { isOutdated, markStored } = numberRequest(row);
  const mayStore = () => isStillTheirs() && !isOutdated();
  let endWait = () => {};
  if (isWaitedFor(row, command, params)) {
    endWait = beginWait(command.timeoutMs ?? row.maxDurationMs);
    replaced.addEventListener('abort', endWait);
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
    // The store, and pages outside this repository, know the answer as its service has written it.
    refusal = command.isFromSendRequest && (refusalIn(answer) ?? refusalOf(row, answer));
    const read = refusal ? answer : normalizeAnswer(row, answer);
    const stored = row.selectForStore ? row.selectForStore(answer) : answer;
    if ((command.isFromSendRequest && read === undefined) || row.isValid?.(stored) === false)
      throw new Error(`${row.command}: an answer of another shape`);
    if (mayStore()) {
      markStored();
      store.dispatch(signals.success(stored));
      row.onStored?.(read ?? answer, command, answer);
    }
    if (refusal) return command.onFailure?.(refusal);
    const result = command.isFromSendRequest ? read : answer;
    const select = (command.isFromSendRequest && row.select) || row.selectForSender;
    command.onSuccess?.(select ? select(result) : result, result);
  } catch (error) {
    if (replaced.aborted) return;
    if (!isStillWanted()) {
      if (command.onDropped) return command.onDropped();
      // A page outside this repository waits to be told that its request has ended the session, or was never sent.
      return isSessionOver(error) || !isUnderway ? command.onFailure?.(error as ApiError) : undefined;
    }
    if (mayStore()) {
      store.dispatch(row.keepsDataOnFailure ? signals.cancel() : signals.failure(error));
      row.onFailed?.(error);
    }
    command.onFailure?.(refusal || (error as ApiError));
  } finally {
    endWait();
  }
}
