import { call, put } from 'redux-saga/effects';
import { store } from '@/App/store/handle';
import { emptiedFor, type Owner, type StatePart } from '@/App/store/parts';
import { patientInUse } from '@/App/store/patient';
import {
  createActionCreator,
  createDeltaAction,
  createSignalAction,
  emptySlot,
  slotChanges,
  type ActionEnvelope,
  type RequestState,
  type SignalActionSet,
} from '@/App/store/signals';
import type { RootState, Slots } from '@/App/store/state';
import type { Worker } from '@/App/store/workers';
import type { ApiError, TokenRecord } from './send';
import { authorizeRequest } from './tokenCheck';

/** The names under which senders hand over the parameters of a request. They all mean the same. */
const paramsNames = [
  'params',
  'requestParams',
  'requestParam',
  'param',
  'queryParam',
  'queryParams',
  'reqParams',
] as const;

/** What a sender hands over with a command. */
export type RequestCommand<Params = any, Answer = any> = Partial<
  Record<(typeof paramsNames)[number], Params>
> & {
  onSuccess?: (answer: Answer, extra?: unknown) => void;
  onFailure?: (error: ApiError) => void;
  /** A newer command of the kind, or a change of patient, has made this one's answer nobody's. */
  onDropped?: () => void;
  showLoader?: boolean;
  [field: string]: any;
};

/** One server request. The texts differ irregularly, so each is written out. */
export interface RequestRow {
  command: string;
  signal?: string;
  slot?: string;
  /** Whose data the slot holds; the account's unless said otherwise. */
  owner?: Owner;
  /** Kept when the device is full. */
  vital?: boolean;
  /** The latest command of the kind, unless every one is to be served. */
  serve?: 'every';
  /** Whether the slot shows the request while it runs, and with it the global loader; always unless said. */
  showsLoader?: 'always' | 'never' | 'unless-told' | 'if-told';
  /** No credential is asked for. */
  token?: 'none';
  send?: (params: any, token: TokenRecord, command: RequestCommand) => Promise<any>;
  /** What the slot keeps of the answer. */
  keeps?: (answer: any) => unknown;
  /** A worker of its own, for the few commands that are more than one request. */
  work?: (
    command: RequestCommand,
    signals: SignalActionSet,
  ) => Generator<any, any, any> | Promise<unknown> | void;
}

type Rows = Record<string, RequestRow>;
type ParamsOf<Row> = Row extends { send: (params: infer Params, ...others: any) => any } ? Params : any;
type AnswerOf<Row> = Row extends { send: (...all: any) => Promise<infer Answer> } ? Answer : any;

export interface Requests<R extends Rows> {
  commands: {
    [Name in keyof R]: (
      command?: RequestCommand<ParamsOf<R[Name]>, AnswerOf<R[Name]>>,
      additionalData?: unknown,
    ) => ActionEnvelope;
  };
  signals: { [Name in keyof R]: SignalActionSet };
  /** The slot of each request, as a selector. */
  slots: { [Name in keyof R]: (state: RootState) => RequestState<AnswerOf<R[Name]>> };
  parts: StatePart[];
  workers: Worker[];
}

const showsLoader: Record<NonNullable<RequestRow['showsLoader']>, (told?: boolean) => boolean> = {
  always: () => true,
  never: () => false,
  'unless-told': told => told !== false,
  'if-told': told => told === true,
};

/** An answer counts as long as the person it was asked for is still there. Guests become users while they wait. */
function askedFor(owner: Owner) {
  const person = () => {
    const state = store.getState();
    return owner === 'patient' ? patientInUse(state) : state.userReducer.loggedInUser.userId;
  };
  const before = owner === 'everyone' ? '' : person();
  return () => !before || before === person();
}

const paramsOf = (command: RequestCommand) =>
  paramsNames.map(name => command[name]).find(params => params !== undefined);

function* serve(
  row: RequestRow,
  signals: SignalActionSet,
  command: RequestCommand,
): Generator<any, any, any> {
  const isStillWanted = askedFor(row.owner ?? 'account');
  if (showsLoader[row.showsLoader ?? 'always'](command.showLoader)) yield put(signals.request());
  try {
    const token: TokenRecord | undefined = row.token === 'none' ? undefined : yield call(authorizeRequest);
    const answer = yield call(row.send!, paramsOf(command), token!, command);
    if (!isStillWanted()) return command.onDropped?.();
    yield put(signals.success(row.keeps ? row.keeps(answer) : answer));
    command.onSuccess?.(answer);
  } catch (error) {
    if (!isStillWanted()) return command.onDropped?.();
    yield put(signals.failure(error));
    command.onFailure?.(error as ApiError);
  }
}

/**
 * Declares server requests. Each row stands once; its command creator, signals, slot, selector and worker come
 * from it. `keys` are the top-level keys of the store under which the slots stand.
 */
export function requests<const R extends Rows>(
  keys: keyof RootState | readonly (keyof RootState)[],
  rows: R,
) {
  const made = { commands: {}, signals: {}, slots: {}, parts: [], workers: [] } as unknown as Requests<Rows>;
  const places = [keys].flat() as string[];

  for (const [name, row] of Object.entries(rows)) {
    const type = createDeltaAction(row.command);
    const signals = createSignalAction(row.signal ?? row.command);
    made.commands[name] = createActionCreator(type);
    made.signals[name] = signals;

    const { slot, owner = 'account', vital } = row;
    if (slot) {
      const part = {
        initial: emptySlot,
        on: slotChanges(signals),
        leave: emptiedFor(owner, emptySlot),
        vital,
      };
      for (const key of places) made.parts.push({ ...part, path: [key, slot] });
      made.slots[name] = state => (state[places[0] as 'velmocore'] as Slots)[slot] ?? emptySlot;
    }

    const { work, send } = row;
    if (!work && !send) continue;
    made.workers.push({
      type,
      serve: row.serve ?? 'latest',
      *work({ data = {} }) {
        if (work) yield call(work as any, data, signals);
        else yield* serve(row, signals, data);
      },
    });
  }
  return made as unknown as Requests<R>;
}
