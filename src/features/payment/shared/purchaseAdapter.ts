import type { RouteName } from '@/base/navigation/routes';
import type { TextKey } from '@/base/texts/text';
import type { Merchant } from '@/platform/payments/applePay';
import type { GatewayOrder } from '@/platform/payments/types';
import type { ApiError } from '@/server/network/send';
import type { PaymentOrder, SavedCardToken } from '../data/payments';

/** How the buyer pays. */
export interface PaymentChoice {
  /** The key of the payment option. */
  method: string;
  savedCard?: SavedCardToken;
  /** The merchant for Apple Pay. */
  merchant?: Merchant;
}

/**
 * The states of a payment that is stored on the device, those that say most about an order's money first. A stored
 * payment only ends with the final answer of the payment service, or if no card was entered for a day.
 */
const states = [
  // The money was taken, but the order no longer exists.
  'refundDue',
  // The money was taken, but the order's server hasn't confirmed the order yet.
  'paid',
  // The buyer has read that the bank is checking the payment. If the payment service says in this state, or in
  // "successReported", that nothing has happened yet, its answer is out of date.
  'atBank',
  // The payment page has reported success, and the buyer hasn't read any result yet.
  'successReported',
  // The payment page was opened, and the app doesn't know yet what happened there.
  'opened',
  // The payment page was closed while the bank was asking the buyer for consent.
  'awaitingConsent',
  // The payment page was closed before a card was entered, or it didn't open, since the buyer had left the checkout.
  'left',
  // The server opened the payment together with the order, and nobody has seen its page yet. So there is no need to ask
  // for its status.
  'new',
  // The order was cancelled in the app, since the buyer wanted something else. If money still arrives, it is refunded.
  'dropped',
  // The payment is over, and the buyer hasn't read the result yet.
  'ended',
] as const;
export type PaymentState = (typeof states)[number];

export const isKnownState = (state: PaymentState) => states.includes(state);

export const byImportance = (a: { state?: PaymentState }, b: { state?: PaymentState }) => {
  const [first, second] = [a, b].map(({ state }) => (state ? states.indexOf(state) : states.length));
  return first! - second!;
};

const stateIn =
  (...states: PaymentState[]) =>
  (state?: PaymentState) =>
    !!state && states.includes(state);

// Conditions that apply in some of the states. Their lists differ, since each one answers a different question.
/** The money stays taken until it is refunded, whatever else the payment service answers later. */
export const isMoneyTaken = stateIn('refundDue', 'paid');
/** Money was taken, or may be taken without any action of the buyer: the same order must not be placed again. */
export const mayTakeMoney = stateIn('paid', 'atBank', 'successReported', 'opened');
/** After an answer of the payment service: money was taken, or may still be taken without any action of the buyer. */
export const isCommittedState = stateIn('refundDue', 'paid', 'atBank');
/** The payment page has reported success. If the payment service doesn't know this yet, its answer is out of date. */
export const isSuccessReported = stateIn('atBank', 'successReported');
/**
 * The buyer has read that the order is paid, or nearly paid. Screens show this, although the order's own server may not
 * know it yet.
 */
export const isShownAsPaid = stateIn('paid', 'atBank');
/**
 * The buyer has read that nothing was paid, or that the money will be refunded. If the order is paid after all, this is
 * news for the buyer.
 */
export const isShownAsUnpaid = stateIn('refundDue', 'awaitingConsent', 'left');
/** The buyer has read that the payment is being checked, or hasn't read anything yet. */
export const isResultAwaited = stateIn('atBank', 'successReported', 'opened');
/** The buyer hasn't read the result. */
export const isResultUnread = stateIn('refundDue', 'successReported', 'opened');
/**
 * Nothing is charged unless the buyer returns to the payment page. So messages about the payment say that the order
 * isn't paid.
 */
export const needsBuyerAction = stateIn('awaitingConsent', 'left', 'new');

/** A payment that has begun. The device stores it until its result is known, even if the app is closed. */
export interface Payment<Order = object> {
  /** The kind of order that is paid, such as "visit". */
  kind: string;
  /** The id of the order, which may have several payments. */
  id: string;
  /** The order that is paid, such as a visit or a package. */
  order: Order;
  /** The payment service's first answer. Its later answers may leave out these fields. */
  paymentOrder: Pick<PaymentOrder, 'reference' | '_links' | 'amount'>;
  /** The saved card for which the payment was opened, with everything that distinguishes it from other cards. */
  card?: string;
  method: string;
  state: PaymentState;
  /** When the payment entered this state. */
  since: number;
  begunAt: number;
  /** A digest of the request for the order, by which the same request is recognised. */
  requestFingerprint?: string;
  /** The request for something else that the money is to pay for, until the server has answered it. */
  exchangeRequest?: object;
  /** How the payment has ended, until the buyer has read it. */
  end?: PaymentResult['end'];
  /** Whether the order was given up before the payment ended. */
  isGivenUp?: boolean;
  /**
   * The buyer already believes that the order is paid, or nearly paid. So they are only told if they are about to buy
   * again.
   */
  isExpected?: boolean;
}

/** Whether a paid order still exists. "unconfirmed": its server hasn't answered, and will be asked again. */
export type ConfirmationStatus = 'exists' | 'paidOrderGone' | 'cancelled' | 'unconfirmed';

/** The order exists, but its id has changed. */
export interface WithNewId<Order> {
  order: Order;
}

/**
 * How a payment ends.
 * - "unpaid": the buyer pays later, at a desk or at the door.
 * - "atBank": the bank is still checking. "unknown": the payment service didn't answer. "notFound": it doesn't know this
 *   payment.
 * - "failed": the payment was refused. `isOrderCancelled` says whether the order was cancelled because of this.
 * - "left", "pageFailed": nothing was paid, because the page was closed, or couldn't be shown. `refusal` is the reason
 *   why the service hasn't opened a payment. "awaitingConsent": the page was closed while the bank asked for consent, so
 *   the buyer has to return to it.
 * - "priceChanged": nothing was paid, because the price has changed.
 * - "unpaidOrderGone": the order no longer exists, and nothing was paid. "paidOrderGone": the order was paid, but no
 *   longer exists.
 * - "confirmed": there is nothing left to pay, but the server doesn't say whether the order was paid.
 * - "refunded": the order was cancelled, and the money is refunded. "refundDue": the refund hasn't worked yet.
 */
export type PaymentResult<Order = object> =
  | { end: 'paid'; answer?: PaymentOrder; order?: Order }
  | { end: 'atBank'; answer?: PaymentOrder }
  | { end: 'failed'; isOrderCancelled: boolean; answer?: PaymentOrder }
  | { end: 'pageFailed'; refusal?: ApiError }
  | { end: 'priceChanged'; order: Order }
  | {
      end:
        | 'unpaid'
        | 'unknown'
        | 'notFound'
        | 'left'
        | 'awaitingConsent'
        | 'unpaidOrderGone'
        | 'paidOrderGone'
        | 'confirmed'
        | 'refunded'
        | 'refundDue';
    };

/** A message without a screen of its own. "secondOrder": another order was placed too, although its answer was lost. */
export type AlertKind = PaymentResult['end'] | 'secondOrder';

/** Whether the buyer has closed the payment page, and nothing is paid. */
export const isPageClosed = (end: PaymentResult['end']) => end === 'left' || end === 'awaitingConsent';

/**
 * The error code if a part of the request is already in an earlier order (`order`) whose payment a bank is still
 * checking.
 */
export const BEING_PAID = 'being paid';

/** An order as its server has it now. */
export interface ServerStatus<Order> {
  order: Order;
  isPaid: boolean;
  isCancelled: boolean;
  /** There is nothing left to pay, whether the order was paid or not. */
  isConfirmed?: boolean;
  /** The reference of the latest payment, which may have begun on another phone. Not all servers return it. */
  reference?: string;
}

/** Describes how one kind of order is placed and paid. `Order` is plain data: the device stores it with its payment. */
export interface PurchaseAdapter<Order extends object = object, Request = never> {
  kind: string;
  /** Places the order. If the answer was lost, a second call returns the same order. */
  placeOrder(request: Request): Promise<Order>;
  /**
   * Finds out whether a request whose answer was lost has placed an order. This is only called when the buyer wants
   * something else now, since repeating the same request finds its order anyway. `next` is the order that was placed
   * since, if any.
   */
  findUnansweredOrder?(request: Request, next?: Order): Promise<Order | undefined>;
  /**
   * Everything that the buyer wants, except for the way to pay. Only a digest of it is stored, by which an earlier
   * order for the same is found.
   */
  contentOf(request: Request): unknown;
  /**
   * Whether this request would replace an earlier order, or buy the same a second time. The earlier order is then
   * continued, cancelled, or waited for first.
   */
  replaces?(request: Request, order: Order): boolean;
  /**
   * Whether this request is meant to replace an earlier one whose answer was lost, instead of adding to it. Every
   * adapter with `findUnansweredOrder` needs this.
   */
  replacesUnanswered?(request: Request, earlierRequest: Request): boolean;
  /** If the buyer leaves the payment page and orders again, the server itself updates the unpaid order. */
  updatesUnpaidOrder?: boolean;
  /**
   * Whether an earlier order whose payment a bank is checking contains everything in this request. If not, `BEING_PAID`
   * is thrown.
   */
  covers?(order: Order, request: Request): boolean;
  idOf(order: Order): string;
  /** The price in whole minor units; undefined while it isn't known. */
  amountOf(order: Order): number | undefined;
  fetchStatus(order: Order): Promise<ServerStatus<Order>>;
  /** The payment that the server has opened together with the order. */
  includedPayment?(order: Order): PaymentOrder | undefined;
  /** Returns the order with a new price, for kinds whose current price is only known from a new payment. */
  withPrice?(order: Order, minorUnits: number): Order;
  /** Opens a payment. Kinds without this function can only be paid with the payment that came with the order. */
  createPayment?(order: Order, paymentChoice: PaymentChoice): Promise<PaymentOrder>;
  /** The URLs to which the payment page redirects afterwards, if they differ from those for visits. */
  endings?(order: Order): GatewayOrder['endings'];
  /** Fetches the status of a payment, for kinds that don't use the payment service for visits. */
  fetchPaymentStatus?(reference: string, order: Order): Promise<PaymentOrder> | undefined;
  /** The app calls `confirm` as soon as the payment page closes, instead of waiting until the order is paid. */
  confirmsBeforePaid?: boolean;
  /** Tells the order's server about the payment. The app may call this several times. */
  confirm(order: Order, reference: string): Promise<ConfirmationStatus | WithNewId<Order>>;
  /** Called after a refused payment. Cancels an order that can't exist unpaid, and returns whether it was cancelled. */
  cancelUnpaid?(order: Order): Promise<boolean>;
  /** Cancels the order, whether it is paid or not, and requests a refund of what was paid. */
  refund(order: Order, reason?: string): Promise<unknown>;
  /**
   * Completes an order that is paid later, at a desk or at the door. Returns the order if its id has changed. Pass the
   * function that opens the next screen to `show`, since the buyer may be on another screen then. If `completeUnpaid`
   * awaits the promise that `show` returns, the checkout stays covered until then.
   */
  completeUnpaid(
    order: Order,
    method: string,
    show: (open: () => void | Promise<void>) => Promise<void>,
  ): Promise<Order | void> | void;
  /**
   * Orders something else, which is paid with money that the buyer is owed. If the answer was lost, the app calls this
   * again.
   */
  exchange?(order: Order, request: never): Promise<Order>;
  /**
   * Shown to a buyer who left the checkout before a payment page opened, if "nothing was charged" doesn't say enough.
   */
  abandonedText?: TextKey;
  /**
   * The screens that `showResult` opens. They are loaded while the buyer pays, so that they also open without a
   * network.
   */
  resultScreens: readonly RouteName[];
  /**
   * Opens the screen that shows the result. After "unknown" that screen keeps checking the payment with
   * `usePaymentResult`.
   */
  showResult(result: PaymentResult<Order>, payment: Pick<Payment<Order>, 'order' | 'method'>): void;
  /** Shows a message that needs no screen of its own: calls `showPaymentAlert` with the name of the order. */
  showAlert(order: Order, kind: AlertKind): void;
}
