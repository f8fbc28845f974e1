import type { RouteName } from '@/base/navigation/routes';
import type { TextKey } from '@/base/texts/text';
import type { Merchant } from '@/platform/payments/applePay';
import type { GatewayOrder } from '@/platform/payments/types';
import type { ApiError } from '@/server/network/send';
import type { PaymentOrder, SavedCardToken } from '../data/payments';

/** How somebody pays. */
export interface PaymentChoice {
  /** The key of the way to pay. */
  method: string;
  savedCard?: SavedCardToken;
  /** The merchant for Apple Pay. */
  merchant?: Merchant;
}

/**
 * The states of a payment that the device remembers: those that matter most for the money of a thing first. Only the payment
 * service's last word ends one, or a day without a card.
 */
const states = [
  // The money is taken, and the thing is gone.
  'owed',
  // The money is taken, and the thing not confirmed yet.
  'paid',
  // Its buyer has read that the bank is checking it. Here, as in "reported", a service that knows of nothing yet is behind.
  'atBank',
  // The page has said that it is paid, and the buyer has read nothing yet.
  'reported',
  // Its page was opened, and nothing was heard of it since.
  'opened',
  // Its page was closed while the bank asked for consent.
  'asking',
  // Its page was closed without a card, or didn't open, since its buyer had gone elsewhere.
  'left',
  // It came with the order, and nobody has seen its page yet. So there is nothing to ask.
  'new',
  // The thing was called off here, since its buyer wanted something else. Money that still comes goes back.
  'dropped',
  // It is over, and its buyer hasn't read yet how it has ended.
  'unheard',
] as const;
export type PaymentState = (typeof states)[number];

export const isKnownState = (state: PaymentState) => states.includes(state);

export const byImportance = (one: { state?: PaymentState }, other: { state?: PaymentState }) => {
  const [first, second] = [one, other].map(({ state }) => (state ? states.indexOf(state) : states.length));
  return first! - second!;
};

const stateIn =
  (...states: PaymentState[]) =>
  (state?: PaymentState) =>
    !!state && states.includes(state);

// What is true in which states. The lists differ, since each answers another question.
/** The money stays taken until it goes back, whatever else the payment service says later. */
export const isMoneyTaken = stateIn('owed', 'paid');
/** Money is taken, or may be without the buyer doing anything: what it pays for mustn't be ordered a second time. */
export const mayTakeMoney = stateIn('paid', 'atBank', 'reported', 'opened');
/** After an answer of its service: it has taken money, or still may without the buyer doing anything. */
export const isCommittedState = stateIn('owed', 'paid', 'atBank');
/** The payment page has reported success. A service that knows nothing of that yet is behind. */
export const isSuccessReported = stateIn('atBank', 'reported');
/** The buyer has read that it is paid, or nearly: pages show it, though the thing's own server may not know of it yet. */
export const isShownAsPaid = stateIn('paid', 'atBank');
/** The buyer has read that nothing is paid, or that the money comes back: that it is paid after all is news. */
export const isShownAsUnpaid = stateIn('owed', 'asking', 'left');
/** The buyer has read that somebody is checking the payment, or nothing yet. */
export const isResultAwaited = stateIn('atBank', 'reported', 'opened');
/** The buyer hasn't read the result. */
export const isResultUnread = stateIn('owed', 'reported', 'opened');
/** Nothing is charged unless the buyer goes back to the payment page: whoever is told of it hears that it isn't paid. */
export const needsBuyerAction = stateIn('asking', 'left', 'new');

/** A payment that has begun. The device stores it until its result is known, even if the application is closed. */
export interface Payment<Thing = object> {
  /** The kind of thing that it pays for. */
  kind: string;
  /** The id of the thing. It may have several payments. */
  id: string;
  thing: Thing;
  /** The payment service's first answer. Later ones may leave these fields out. */
  order: Pick<PaymentOrder, 'reference' | '_links' | 'amount'>;
  /** The saved card for which the payment was opened: all that tells it from others. */
  card?: string;
  method: string;
  state: PaymentState;
  /** When it came into this state. */
  since: number;
  begunAt: number;
  /** A digest of what was wanted, by which the same is known again. */
  wish?: string;
  /** The request for what the money is to pay for instead, as long as that has no answer. */
  instead?: object;
  /** How it has ended, while that is unheard, and whether its thing was given up before. */
  end?: PaymentResult['end'];
  isGivenUp?: boolean;
  /** Its buyer takes it for paid, or nearly. So they hear that it is only if they are about to buy again. */
  isExpected?: boolean;
}

/** Whether a paid thing still exists. "unconfirmed": its server hasn't answered, and is asked again. */
export type ConfirmationStatus = 'stands' | 'gone' | 'cancelled' | 'unconfirmed';

/** The thing exists, but has got a new id. */
export interface WithNewId<Thing> {
  thing: Thing;
}

/**
 * How a payment ends.
 * - "unpaid": the money is taken later, at a desk or at the door.
 * - "open": the bank is still checking. "unknown": the payment service didn't answer. "unseen": it doesn't know this
 *   payment.
 * - "failed": refused. `isCalledOff` says whether the thing was cancelled because of it.
 * - "left", "broken": nothing was paid, because the page was closed, or couldn't be shown. "asking": it was closed while the
 *   bank asked for consent, so one goes back to it. `refusal` is why the service has opened no payment.
 * - "dearer": nothing was paid, because the price has changed.
 * - "lost": the thing no longer exists, and nothing was paid. "gone": it no longer exists, but was paid.
 * - "confirmed": there is nothing left to pay, but the server doesn't say whether it was paid.
 * - "returned": the thing was cancelled, and the money goes back. "owed": the refund hasn't worked yet.
 */
export type PaymentResult<Thing = object> =
  | { end: 'paid'; answer?: PaymentOrder; thing?: Thing }
  | { end: 'open'; answer?: PaymentOrder }
  | { end: 'failed'; isCalledOff: boolean; answer?: PaymentOrder }
  | { end: 'broken'; refusal?: ApiError }
  | { end: 'dearer'; thing: Thing }
  | {
      end:
        | 'unpaid'
        | 'unknown'
        | 'unseen'
        | 'left'
        | 'asking'
        | 'lost'
        | 'gone'
        | 'confirmed'
        | 'returned'
        | 'owed';
    };

/** What is said without a screen. "arrived": another order stands too, though its answer was lost. */
export type AlertKind = PaymentResult['end'] | 'arrived';

/** Whether its buyer has closed the payment page, and nothing is paid. */
export const isPageClosed = (end: PaymentResult['end']) => end === 'left' || end === 'asking';

/** The error when a part of what is wanted is in an earlier `thing` whose payment a bank is still checking. */
export const BEING_PAID = 'being paid';

/** A thing as its server has it now. */
export interface ServerStatus<Thing> {
  thing: Thing;
  isPaid: boolean;
  isCancelled: boolean;
  /** There is nothing left to pay here, whether it was paid or not. */
  isConfirmed?: boolean;
  /** The reference of its latest payment, which another phone may have begun. Not all servers name it. */
  reference?: string;
}

/** A kind of thing that can be bought. `Thing` is plain data: the device keeps it with its payment. */
export interface PurchaseAdapter<Thing extends object = object, Request = never> {
  kind: string;
  /** Orders the thing. If the answer was lost, a second call returns the same order. */
  placeOrder(request: Request): Promise<Thing>;
  /**
   * What has come of a request whose answer was lost, if anything has. It is asked for when something else is wanted now:
   * the same request again finds it by itself. `next` is what was ordered since, if anything was.
   */
  findUnansweredOrder?(request: Request, next?: Thing): Promise<Thing | undefined>;
  /**
   * All that is wanted, but for the way to pay. Only a digest of it is kept, by which an earlier order of the same is
   * found.
   */
  contentOf?(request: Request): unknown;
  /**
   * Whether this order would take the place of an earlier thing, or sell it twice. That one is then gone on with, cancelled,
   * or waited for first.
   */
  replaces?(request: Request, thing: Thing): boolean;
  /**
   * Whether this order is meant in place of an earlier one whose answer was lost, and not besides it. Every kind with
   * `arrived` says so.
   */
  replacesUnanswered?(request: Request, before: Request): boolean;
  /** The server itself changes a thing that is ordered anew after its payment page was left. */
  updatesUnpaidOrder?: boolean;
  /** Whether an earlier thing whose payment a bank is checking has all that is wanted. If not, `BEING_PAID` is thrown. */
  covers?(thing: Thing, request: Request): boolean;
  idOf(thing: Thing): string;
  /** The price in whole minor units; undefined while it isn't known. */
  amountOf(thing: Thing): number | undefined;
  fetchStatus(thing: Thing): Promise<ServerStatus<Thing>>;
  /** The payment that the server has opened with the order. */
  includedPayment?(thing: Thing): PaymentOrder | undefined;
  /** The thing with a new price, for kinds whose current price is only known from a new payment. */
  withPrice?(thing: Thing, minorUnits: number): Thing;
  /** Opens a payment. Kinds without this can only be paid by the payment that came with the order. */
  createPayment?(thing: Thing, way: PaymentChoice): Promise<PaymentOrder>;
  /** The addresses to which the payment page leads afterwards, if they aren't those for visits. */
  endings?(thing: Thing): GatewayOrder['endings'];
  /** Asks for the state of a payment, if it isn't the service for visits that knows it. */
  fetchPaymentStatus?(reference: string, thing: Thing): Promise<PaymentOrder> | undefined;
  /** `confirm` is called as soon as the payment page closes, not only once the money is there. */
  confirmsBeforePaid?: boolean;
  /** Tells the server of the payment. It may be called again. */
  confirm(thing: Thing, reference: string): Promise<ConfirmationStatus | WithNewId<Thing>>;
  /** Called after a refused payment. Cancels a thing that can't exist without being paid, and returns whether it was. */
  cancelUnpaid?(thing: Thing): Promise<boolean>;
  /** Cancels the thing, whether it is paid or not, and asks for the money that was paid for it. */
  refund(thing: Thing, reason?: string): Promise<unknown>;
  /**
   * Completes an order that is paid later, at a desk or at the door. Returns the thing if it has got a new id by that. What
   * opens the next screen is given to `show`: its buyer may be busy elsewhere by then. The checkout stays covered until
   * the promise that `show` returns has ended, if this function waits for it.
   */
  completeUnpaid(
    thing: Thing,
    method: string,
    show: (open: () => void | Promise<void>) => Promise<void>,
  ): Promise<Thing | void> | void;
  /** Orders something else, for which money pays that is owed. If the answer was lost, it is called again. */
  exchange?(thing: Thing, wanted: never): Promise<Thing>;
  /** Said to whoever has left the checkout before a payment page opened, if there is more to it than the money. */
  abandonedText?: TextKey;
  /** The screens that `tell` opens. They are loaded while one pays, so that they are there without a network, too. */
  resultScreens: readonly RouteName[];
  /** Opens the screen that shows the result. After "unknown" that screen goes on asking with `usePaymentResult`. */
  showResult(end: PaymentResult<Thing>, payment: Pick<Payment<Thing>, 'thing' | 'method'>): void;
  /** Says what needs no screen, and what it is about: calls `showPaymentAlert` with the thing's name. */
  showAlert(thing: Thing, end: AlertKind): void;
}
