import type { Merchant } from '@/platform/payments/applePay';
import type { GatewayOrder } from '@/platform/payments/types';
import type { PaymentOrder, SavedCardToken } from '../data/payments';

/** How somebody pays. */
export interface Way {
  /** The key of the way to pay. */
  method: string;
  savedCard?: SavedCardToken;
  /** The merchant for Apple Pay. */
  merchant?: Merchant;
}

/** A payment that has begun. The device stores it until its result is known, even if the application is closed. */
export interface Payment<Thing = object> {
  /** The kind of thing that it pays for. */
  kind: string;
  thing: Thing;
  /** The payment service's first answer. Later ones may leave these fields out. */
  order: Pick<PaymentOrder, 'reference' | '_links' | 'amount'>;
  /** The last digits of the saved card for which the payment was opened. */
  card?: string;
  method: string;
  /**
   * The buyer hasn't heard the result yet: if the application is closed now, its next start opens the result screen.
   */
  isUnderway: boolean;
  /**
   * The server has opened it with the order, and the buyer hasn't seen its page yet. So its state needn't be asked for.
   */
  isNew?: boolean;
  /**
   * The payment page has reported success. Until the payment service confirms that, the payment counts as being at the
   * bank.
   */
  isDone?: boolean;
  /** The bank is asking the buyer for consent. They may go back to its page and give it. */
  isAsking?: boolean;
  /** It is asked about in the background until its result is known. The buyer is told if it is refused. */
  isUndecided?: boolean;
  /** The money is taken, but the server hasn't confirmed the thing yet. */
  isPaid?: boolean;
  begunAt: number;
}

/** Whether a paid thing still exists. "unconfirmed": its server hasn't answered, and is asked again. */
export type Standing = 'stands' | 'gone' | 'cancelled' | 'unconfirmed';

/** The thing exists, but has got a new id. */
export interface Renamed<Thing> {
  thing: Thing;
}

/**
 * How a payment ends.
 * - "unpaid": the money is taken later, at a desk or at the door.
 * - "open": the bank is still checking. "unknown": the payment service didn't answer. "unseen": it doesn't know this
 *   payment.
 * - "failed": refused. `isCalledOff` says whether the thing was cancelled because of it.
 * - "left", "broken": nothing was paid, because the page was closed, or couldn't be shown.
 * - "dearer": nothing was paid, because the price has changed.
 * - "lost": the thing no longer exists, and nothing was paid. "gone": it no longer exists, but was paid.
 * - "confirmed": there is nothing left to pay, but the server doesn't say whether it was paid.
 * - "returned": the thing was cancelled, and the money goes back. "owed": the refund hasn't worked yet.
 */
export type PaymentEnd<Thing = object> =
  | { end: 'paid'; answer?: PaymentOrder; thing?: Thing }
  | { end: 'open'; answer?: PaymentOrder }
  | { end: 'failed'; isCalledOff: boolean; answer?: PaymentOrder }
  | { end: 'dearer'; thing: Thing }
  | {
      end:
        | 'unpaid'
        | 'unknown'
        | 'unseen'
        | 'left'
        | 'broken'
        | 'lost'
        | 'gone'
        | 'confirmed'
        | 'returned'
        | 'owed';
    };

/** A thing as its server has it now. */
export interface Seen<Thing> {
  thing: Thing;
  isPaid: boolean;
  isCancelled: boolean;
  /** There is nothing left to pay here, whether it was paid or not. */
  isConfirmed?: boolean;
  /** The reference of its latest payment, which another phone may have begun. Not all servers name it. */
  reference?: string;
}

/** A kind of thing that can be bought. `Thing` is plain data: the device keeps it with its payment. */
export interface Purchase<Thing extends object = object, Request = never> {
  kind: string;
  /** Orders the thing. If the answer was lost, a second call returns the same order. */
  place(request: Request): Promise<Thing>;
  idOf(thing: Thing): string;
  /** The price in whole minor units; undefined while it isn't known. */
  amountOf(thing: Thing): number | undefined;
  look(thing: Thing): Promise<Seen<Thing>>;
  /** The payment that the server has opened with the order. */
  opened?(thing: Thing): PaymentOrder | undefined;
  /** The thing with a new price, for kinds whose current price is only known from a new payment. */
  pricedAt?(thing: Thing, minorUnits: number): Thing;
  /** Opens a payment. Kinds without this can only be paid by the payment that came with the order. */
  order?(thing: Thing, way: Way): Promise<PaymentOrder>;
  /** The addresses to which the payment page leads afterwards, if they aren't those for visits. */
  endings?(): GatewayOrder['endings'];
  /** Asks for the state of a payment, if it isn't the service for visits that knows it. */
  status?(reference: string, thing: Thing): Promise<PaymentOrder> | undefined;
  /** `confirm` is called as soon as the payment page closes, not only once the money is there. */
  isToldFirst?: boolean;
  /** Tells the server of the payment. It may be called again. */
  confirm(thing: Thing, reference: string): Promise<Standing | Renamed<Thing>>;
  /** Cancels a thing that can't exist without being paid. Returns whether it was cancelled. */
  callOff?(thing: Thing): Promise<boolean>;
  /** Asks for a refund. */
  giveBack(thing: Thing): Promise<unknown>;
  /** Completes an order that is paid later, at a desk or at the door, and opens the next screen. */
  finishUnpaid(thing: Thing, method: string): Promise<unknown> | void;
  /** Opens the screen that shows the result. After "unknown" that screen goes on asking with `usePaymentEnd`. */
  tell(end: PaymentEnd<Thing>, payment: Pick<Payment<Thing>, 'thing' | 'method'>): void;
}
