import type { Merchant } from '@/platform/payments/applePay';
import type { GatewayOrder } from '@/platform/payments/types';
import type { PaymentOrder, SavedCardToken } from '../data/payments';

/** How somebody pays. */
export interface Way {
  /** The key of the way to pay. */
  method: string;
  savedCard?: SavedCardToken;
  /** Who gets the money in Apple Pay. */
  merchant?: Merchant;
}

/** A payment that was begun. It is remembered until its end is known, whatever becomes of the application meanwhile. */
export interface Payment<Thing = object> {
  /** The kind of thing that it pays for. */
  kind: string;
  thing: Thing;
  /** As the payment service has opened it. It needn't say any of this again. */
  order: Pick<PaymentOrder, 'reference' | '_links' | 'amount'>;
  /** The end of the saved card's number, if it was opened for one. */
  card?: string;
  method: string;
  /** Its person is waiting to hear how it ends: the next start of the application tells them. */
  isUnderway: boolean;
  /** It came with its thing, and nobody has seen its page yet: there is nothing to ask about it. */
  isNew?: boolean;
  /** Its page has said that it is done: until one knows how it ends, it lies with the bank. */
  isDone?: boolean;
  /** The bank has asked its person for consent, and can still get it: one may go back to its page meanwhile. */
  isAsking?: boolean;
  /** It is asked about until one knows how it ends. If it is refused, its person hears that. */
  isUndecided?: boolean;
  /** The money is taken, and its thing isn't confirmed yet. */
  isPaid?: boolean;
  begunAt: number;
}

/** Whether a thing is still there for who has paid for it. "unconfirmed": its server hasn't said so, and is asked again. */
export type Standing = 'stands' | 'gone' | 'cancelled' | 'unconfirmed';

/** It stands, under another number than before. */
export interface Renamed<Thing> {
  thing: Thing;
}

/**
 * How a payment ends.
 * - "unpaid": the money is taken later, at a desk or a door.
 * - "open": it lies with the bank. "unknown": nobody could be asked. "unseen": its service knows of no such payment.
 * - "failed": refused. What can't stand without its money has been called off.
 * - "left", "broken": nothing was paid, since the page was closed, or couldn't be shown.
 * - "dearer": it costs something else by now, and nothing was paid.
 * - "lost": it is gone, and nothing was paid. "gone": likewise, but paid.
 * - "confirmed": it stands, and nothing is paid for it here any more. Its service doesn't say whether it is paid.
 * - "returned": it was called off, and its money goes back. "owed": its money couldn't be asked back yet.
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
  /** There is nothing to pay for it here, be it paid or not. */
  isConfirmed?: boolean;
  /** The payment that was begun for it last, maybe on another phone, where its server says so. */
  reference?: string;
}

/** A kind of thing that can be bought. `Thing` is plain data: the device keeps it with its payment. */
export interface Purchase<Thing extends object = object, Request = never> {
  kind: string;
  /** Orders it. Who asks again, since the answer was lost, gets the same one. */
  place(request: Request): Promise<Thing>;
  idOf(thing: Thing): string;
  /** What its buyer pays, in whole minor units; nothing while nobody knows it. */
  amountOf(thing: Thing): number | undefined;
  look(thing: Thing): Promise<Seen<Thing>>;
  /** The payment that came with it when it was ordered. */
  opened?(thing: Thing): PaymentOrder | undefined;
  /** The same at another price, where only a new payment says what it costs by now. */
  pricedAt?(thing: Thing, minorUnits: number): Thing;
  /** Opens an order at the payment service. Without it a thing can only be paid by the payment with which it came. */
  order?(thing: Thing, way: Way): Promise<PaymentOrder>;
  /** The addresses to which the payment's page leads afterwards, where they aren't those of visits. */
  endings?(): GatewayOrder['endings'];
  /** How such an order stands, where another service knows it than that of visits. */
  status?(reference: string, thing: Thing): Promise<PaymentOrder> | undefined;
  /** Its server is told when the payment's page is over, and not only once the money is there. */
  isToldFirst?: boolean;
  /** Tells its server of the payment, as often as it takes. */
  confirm(thing: Thing, reference: string): Promise<Standing | Renamed<Thing>>;
  /** Without its money it can't stand: it is called off, if that is so. Says whether it was. */
  callOff?(thing: Thing): Promise<boolean>;
  /** Asks the money back. */
  giveBack(thing: Thing): Promise<unknown>;
  /** It is paid later, at a desk or a door: what there is to do for that, and where it leads. */
  finishUnpaid(thing: Thing, method: string): Promise<unknown> | void;
  /** Leads on to the screen that says how it has ended. After "unknown" that screen asks on with `usePaymentEnd`. */
  tell(end: PaymentEnd<Thing>, payment: Pick<Payment<Thing>, 'thing' | 'method'>): void;
}
