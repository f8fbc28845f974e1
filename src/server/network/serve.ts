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

let asked = 0;
/** By command: the number of the request that the slot follows. An older one that is answered after it doesn't count. */
const followed = new Map<string, number>();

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
  // Whoever has pressed something for one of the family gets it done, whoever of them they look at by then.
  const isTheirs = command.isFromSendRequest && row.owner === 'patient' ? askedFor('account') : isStillTheirs;
  const isStillWanted = () => !replaced.aborted && isTheirs();
  const place = ++asked;
  if (row.take === 'each') followed.set(row.command, place);
  const isOutOfDate = () =>
    !isStillTheirs() || (row.take !== 'every' && place < (followed.get(row.command) ?? 0));
  // The command's own word counts first, and some say it among the parameters.
  const isWaitedFor =
    loaderIn(command) ??
    loaderIn(params) ??
    row.showsLoader ??
    // A request can also fill the slot of another one.
    (!command.isFromSendRequest && slotsFilledBy(signalOf(row)).length > 0);
  const endWait = isWaitedFor ? beginWait(command.timeoutMs ?? row.maxDurationMs) : undefined;
  if (endWait) replaced.addEventListener('abort', endWait);
  if (isWaitedFor) store.dispatch(signals.request());
  let refusal: ApiError | false | undefined;
  let isUnderway = false;
  try {
    const token = row.token === 'none' ? undefined : await authorizeRequest();
    isUnderway = true;
    // A new token can take a while, and then be somebody else's.
    if (!isStillWanted()) return command.onDropped?.();
    const send = (credential?: TokenRecord) => row.send!(params, credential!, command);
    let answer: unknown;
    try {
      answer = await send(token);
    } catch (error) {
      const renewed = token && (await authorizeAgain(token, error as ApiError));
      if (!renewed) throw error;
      if (!isStillWanted()) return command.onDropped?.();
      answer = await send(renewed);
    }
    if (!isStillWanted()) return command.onDropped?.();
    // The store, and pages outside this repository, know the answer as its service has written it.
    refusal = command.isFromSendRequest && (refusalIn(answer) ?? refusalOf(row, answer));
    const read = refusal ? answer : normalizeAnswer(row, answer);
    const kept = row.selectForStore ? row.selectForStore(answer) : answer;
    if ((command.isFromSendRequest && read === undefined) || row.isValid?.(kept) === false)
      throw new Error(`${row.command}: an answer of another shape`);
    if (!isOutOfDate()) {
      followed.set(row.command, place);
      store.dispatch(signals.success(kept));
      row.onStored?.(read ?? answer, command, answer);
    }
    if (refusal) return command.onFailure?.(refusal);
    const given = command.isFromSendRequest ? read : answer;
    const give = (command.isFromSendRequest && row.select) || row.selectForSender;
    command.onSuccess?.(give ? give(given) : given, given);
  } catch (error) {
    if (replaced.aborted) return;
    if (!isStillWanted()) {
      if (command.onDropped) return command.onDropped();
      // It is the one that has ended the session, or never went out: a page outside waits to hear of that.
      return isSessionOver(error) || !isUnderway ? command.onFailure?.(error as ApiError) : undefined;
    }
    if (!isOutOfDate()) {
      store.dispatch(row.keepsDataOnFailure ? signals.cancel() : signals.failure(error));
      row.onFailed?.(error);
    }
    command.onFailure?.(refusal || (error as ApiError));
  } finally {
    endWait?.();
  }
}
