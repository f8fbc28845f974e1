import type { ErrorBody } from '@/base/helpers/errors';
import type { Owner } from '@/base/store/parts';
import type { ActionEnvelope, SignalActionSet } from '@/base/store/signals';
import type { ApiError, TokenRecord } from './send';

/** What any sender may hand over with a command. */
export interface Sender<Given = unknown> {
  /** Gets what the row gives, and beside it the whole answer. */
  onSuccess?(given: Given, answer?: unknown): void;
  onFailure?: (error: ApiError) => void;
  /** Somebody waits for the answer, and hears here that it has become nobody's: its person has left. */
  onDropped?: () => void;
  /** It comes from `sendRequest`, which takes what the row picks of the answer. */
  isFromSendRequest?: true;
  /** Whether the person in front of the screen waits for it; otherwise the row says. */
  showLoader?: boolean;
  /** For how many milliseconds somebody waits for it, when not until it comes. */
  timeoutMs?: number;
}
export type RequestCommand<Needs = object, Given = unknown> = Needs & Sender<Given>;

/** Makes the command of a request. `Needs` is what its row reads, and so has to be handed over. */
export interface Creator<Needs = object, Given = unknown> {
  (
    ...sent: {} extends Needs
      ? [command?: RequestCommand<Needs, Given>, additionalData?: unknown]
      : [command: RequestCommand<Needs, Given>, additionalData?: unknown]
  ): ActionEnvelope;
}

/**
 * One server request. Its names follow no common pattern, so each is written out. `send` declares the parameters that
 * every sender has to hand over.
 */
export interface RequestRow {
  command: string;
  /** The name of its signals, if it isn't the command's own with `_API` behind it. */
  signal?: string;
  slot?: string;
  /** Whose data the slot holds; the account's unless said otherwise. */
  owner?: Owner;
  /** Kept when the device is full. */
  vital?: boolean;
  /**
   * Of several commands at a time the slot follows the latest one, unless every answer counts. With 'each' it does, too,
   * but those who have sent an older one by its name are answered as well.
   */
  take?: 'every' | 'each';
  /**
   * The person in front of the screen waits for it: its slot shows that it runs, and so does the global loader. Where a row
   * says nothing, that holds for pages outside alone, which send it by its name: our own have signs of their own.
   */
  showsLoader?: boolean;
  /** How long it may take, where that is more than a minute. The loader lasts as long. */
  maxDurationMs?: number;
  /** No credential is asked for. */
  token?: 'none';
  /** `fields` are those that stand in the command itself, beside `params`. */
  send?(params: unknown, token: TokenRecord, fields: object): Promise<unknown>;
  /** The words of a refusal that the service puts into a success, in a form of its own. It fails for whoever asks. */
  getRefusal?(answer: unknown): ErrorBody | false | undefined;
  /** What the slot keeps of the answer. */
  selectForStore?(answer: unknown): unknown;
  /**
   * Whether `keeps` has given the shape on which readers rely. If not, the request counts as failed, and what an
   * earlier run has stored is dropped.
   */
  isValid?(kept: unknown): boolean;
  /**
   * What a page can't do without. "reviews[].ratingReview" leaves out the reviews that lack it, and "latest.*.value" the
   * members of a record. "result.total" makes the request fail, so that the page says so and offers another try.
   */
  requiredFields?: string | readonly string[];
  /** Everywhere else null is missing. Here it means something. */
  keepsNulls?: true;
  /** What the sender gets, where that isn't the whole answer. Pages outside this repository rely on it. */
  selectForSender?(answer: unknown): unknown;
  /** What `sendRequest` promises of the answer, where that is less than the sender gets. */
  select?(answer: unknown): unknown;
  /**
   * What else is to happen in the store once the slot has the answer, before the sender has it. `own` is the answer as
   * its service has written it, to be copied into another slot.
   */
  onStored?(answer: unknown, command: object, own: unknown): void;
  /** What a failure changes in the store beside the slot, before the sender hears of it. */
  onFailed?(error: unknown): void;
  /** A failure leaves in the slot what is there. */
  keepsDataOnFailure?: true;
  /** A worker of its own, for the few commands that are no request, or more than one. */
  runWorker?(command: unknown, signals: SignalActionSet): Promise<unknown> | void;
}

export type Rows = Record<string, RequestRow>;

/** Required, unless `send` can do without them. */
type Params<Wanted> = undefined extends Wanted ? { params?: Wanted } : { params: Wanted };
type Named<Fields> = unknown extends Fields ? {} : Fields;

export type NeedsOf<Row> = Row extends {
  send: (params: infer Wanted, token: never, fields: infer Fields) => unknown;
}
  ? Params<Wanted> & Named<Fields>
  : Row extends { runWorker: (command: infer Command, ...others: never) => unknown }
    ? Named<Command>
    : {};
type AnswerOf<Row> = Row extends { send: (...all: never) => Promise<infer Answer> } ? Answer : unknown;
export type GivenOf<Row> = Row extends { select: (answer: never) => infer Picked }
  ? Picked
  : Row extends { selectForSender: (answer: never) => infer Given }
    ? Given
    : AnswerOf<Row>;
export type KeptOf<Row> = Row extends { selectForStore: (answer: never) => infer Kept }
  ? Kept
  : AnswerOf<Row>;
