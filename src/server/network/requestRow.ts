import type { ErrorBody } from '@/base/helpers/errors';
import type { Owner } from '@/base/store/parts';
import type { ActionEnvelope, SignalActionSet } from '@/base/store/signals';
import type { ApiError, TokenRecord } from './send';

/** The options that every sender can pass with a command. */
export interface SenderOptions<Result = unknown> {
  /** Gets the part of the answer that the row selects for the sender, and the whole answer as the second argument. */
  onSuccess?(result: Result, answer?: unknown): void;
  onFailure?: (error: ApiError) => void;
  /** Called instead of the other two if the user, the patient or the market has changed, and the answer is dropped. */
  onDropped?: () => void;
  /** Set by `sendRequest`, which gets the part of the answer that `select` returns. */
  isFromSendRequest?: true;
  /** Whether the loader covers the screen; if missing, the row decides. */
  showLoader?: boolean;
  /** The sender waits at most this many milliseconds. Without this limit, it waits until the request ends. */
  timeoutMs?: number;
}
export type RequestCommand<Fields = object, Result = unknown> = Fields & SenderOptions<Result>;

/** Creates the command of a request. `Fields` are the fields that its row reads, so the sender has to pass them. */
export interface CommandCreator<Fields = object, Result = unknown> {
  (
    ...args: {} extends Fields
      ? [command?: RequestCommand<Fields, Result>, additionalData?: unknown]
      : [command: RequestCommand<Fields, Result>, additionalData?: unknown]
  ): ActionEnvelope;
}

/**
 * One server request. The names of commands and slots follow no common pattern, so each is written out. The parameters
 * of `send` are those that every sender has to pass.
 */
export interface RequestRow {
  command: string;
  /** The name of the request's signals, if it isn't the command's name followed by `_API`. */
  signal?: string;
  slot?: string;
  /** Whose data the slot contains; the account's if missing. */
  owner?: Owner;
  /** The slot's data stays stored when the device has no space left. */
  vital?: boolean;
  /**
   * If several commands run at the same time, the slot follows only the latest one. With 'every', the slot takes every
   * answer. With 'each', the slot follows the latest command, but the senders of older ones get their answers, too.
   */
  take?: 'every' | 'each';
  /**
   * Whether the loader covers the screen, and the slot shows that the request is running. By default, this is only the
   * case for pages outside this repository, which send the command by its name: our own screens have their own loading
   * states.
   */
  showsLoader?: boolean;
  /** How long the request may take, and the loader is visible, if that is more than a minute. */
  maxDurationMs?: number;
  /** The request needs no credential. */
  token?: 'none';
  /** `fields` are the fields of the command itself, beside `params`. */
  send?(params: unknown, token: TokenRecord, fields: object): Promise<unknown>;
  /** The service's own form of a refusal inside a successful answer. `sendRequest` then rejects with this error. */
  getRefusal?(answer: unknown): ErrorBody | false | undefined;
  /** The part of the answer that the slot stores. */
  selectForStore?(answer: unknown): unknown;
  /**
   * Whether the result of `selectForStore` has the shape on which the screens rely. If not, the request counts as
   * failed, and data that an earlier run has stored is deleted.
   */
  isValid?(storedData: unknown): boolean;
  /**
   * The fields that a page can't do without. "reviews[].ratingReview" leaves out the reviews without this field, and
   * "latest.*.value" the members of a record without it. If "result.total" is missing, the request fails, so that the
   * page shows an error with a retry button.
   */
  requiredFields?: string | readonly string[];
  /** Keeps null in the answer, where null has a meaning. In all other answers null counts as missing. */
  keepsNulls?: true;
  /** The part of the answer that `onSuccess` gets. Pages outside this repository rely on it. */
  selectForSender?(answer: unknown): unknown;
  /** The part of the answer with which `sendRequest` resolves, if that is less than `onSuccess` gets. */
  select?(answer: unknown): unknown;
  /**
   * Further changes of the store, after the slot has the answer and before the sender gets it. `originalAnswer` is the
   * answer as the service has sent it, to copy it into another slot.
   */
  onStored?(answer: unknown, command: object, originalAnswer: unknown): void;
  /** Further changes of the store after a failure, before the sender is told. */
  onFailed?(error: unknown): void;
  /** After a failure the slot keeps its data. */
  keepsDataOnFailure?: true;
  /** Replaces the usual worker, for the few commands that send no request, or more than one. */
  runWorker?(command: unknown, signals: SignalActionSet): Promise<unknown> | void;
}

export type RequestRows = Record<string, RequestRow>;

/** `params` are required, unless `send` accepts undefined. */
type Params<Value> = undefined extends Value ? { params?: Value } : { params: Value };
type KnownFields<Fields> = unknown extends Fields ? {} : Fields;

export type CommandFieldsOf<Row> = Row extends {
  send: (params: infer Value, token: never, fields: infer Fields) => unknown;
}
  ? Params<Value> & KnownFields<Fields>
  : Row extends { runWorker: (command: infer Command, ...others: never) => unknown }
    ? KnownFields<Command>
    : {};
type AnswerOf<Row> = Row extends { send: (...all: never) => Promise<infer Answer> } ? Answer : unknown;
export type SenderResultOf<Row> = Row extends { select: (answer: never) => infer Selected }
  ? Selected
  : Row extends { selectForSender: (answer: never) => infer Result }
    ? Result
    : AnswerOf<Row>;
export type StoredDataOf<Row> = Row extends { selectForStore: (answer: never) => infer Stored }
  ? Stored
  : AnswerOf<Row>;
