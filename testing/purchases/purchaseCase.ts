import type { Patient } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { RouteName } from '@/base/navigation/routes';
import { store } from '@/base/store/store';
import type { createGateway } from '../../gateway/gateway';
import { press } from '../userActions';

export type Gateway = ReturnType<typeof createGateway>;

/** The same order as before, another one in its place, or the same order for a child. */
export type PurchaseVariant = 'the same' | 'something else' | 'for a child';

/** One kind of purchase, for the payment tests that all kinds have to pass. */
export interface PurchaseCase {
  kind: string;
  screens: readonly ScreenEntry[];
  /** The price in whole minor units. */
  amount: number;
  /** Opens the checkout for the signed-in user and chooses a new card. */
  openCheckout: (gateway: Gateway) => Promise<void>;
  /** Opens the payment of the existing order, as the buyer would on another phone. */
  payOnOtherPhone: (gateway: Gateway) => Promise<void>;
  /** Opens the checkout for a new order, as a buyer does who starts again from the home screen. */
  orderAgain: (gateway: Gateway, variant: PurchaseVariant) => Promise<void>;
  /** The text of the button that orders and pays. */
  buyButton: string;
  /** Another payment choice than a card, and the text of its button. */
  payLater?: { choice: string | RegExp; button: string };
  /** The request that places the order, and the one that opens its payment if that is a separate request. */
  orderRequest: [method: string, path: string];
  paymentRequest?: [method: string, path: string];
  /** The request for the payment status, if the app doesn't ask the payment service. */
  statusRequest?: [method: string, path: string];
  /** The request that confirms the order after the payment, if it isn't the one that places the order. */
  confirmationRequest?: [method: string, path: string];
  /** The texts on the screen after the payment, and after a refund. */
  paidText: string | RegExp;
  /** The text after a payment on another phone, if the server doesn't say that the order is paid. */
  confirmedText?: string | RegExp;
  refundedText: string | RegExp;
  /** The details page of the order. Orders that are only held until they are paid have none. */
  detailsPage?: { name: RouteName; params: (id: string) => object; screens?: readonly ScreenEntry[] };
  /** The number of orders that aren't cancelled. */
  countOrders: (gateway: Gateway) => number;
  /** The active orders by their ids at the gateway, each with a text of its contents and its patient or address. */
  describeOrders: (gateway: Gateway) => Record<string, string>;
  /**
   * For orders that only one buyer can have: gives the order to another buyer. `lostText` and `refundButton` are the
   * text and the button that the first buyer sees.
   */
  takeover?: {
    giveToOther: (gateway: Gateway) => void;
    lostText: string | RegExp;
    refundButton: string;
    /** The path of the request for a refund. */
    refundPath: string;
  };
  /** Confirms the payment of the other phone at the server, if the bank doesn't do so. */
  confirmOnOtherPhone?: (gateway: Gateway, reference: string) => void;
  /** `cancel`: the buyer cancels the order on another phone. `raisePrice`: the price rises by 10. */
  cancel: (gateway: Gateway) => void;
  raisePrice: (gateway: Gateway) => void;
}

export const chooseNewCard = () => press(/new card/, 'radio');

/** Another member of the family. */
export const getChild = () =>
  store.getState().userReducer.loggedInUser.userProfileList[1]! as { resource: Patient };

/** Each of these orders by its id, with the rest of its description as a text. */
export const describeById = <Order>(
  orders: readonly Order[],
  describe: (order: Order) => [id: string, ...unknown[]],
) => Object.fromEntries(orders.map(order => [describe(order)[0], JSON.stringify(describe(order).slice(1))]));
