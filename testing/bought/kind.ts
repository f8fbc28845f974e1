import type { Patient } from 'fhir/r4';
import { store } from '@/base/store/handle';
import type { RouteName } from '@/base/navigation/routes';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { createGateway } from '../../gateway/gateway';
import { press } from '../person';

export type Gateway = ReturnType<typeof createGateway>;

/** What was bought before, something else in its place, or the same for a child. */
export type Wish = 'the same' | 'something else' | 'for a child';

/** A kind of thing that can be bought, for the tests of payments that all kinds have to pass. */
export interface Bought {
  kind: string;
  screens: readonly ScreenEntry[];
  /** The price in whole minor units. */
  amount: number;
  /** Opens the checkout for the signed-in user and chooses a new card. */
  open: (gateway: Gateway) => Promise<void>;
  /** Opens the payment page for the thing that is already ordered, as another phone would. */
  openElsewhere: (gateway: Gateway) => Promise<void>;
  /** Opens the checkout as somebody does who begins anew, and would like this. */
  want: (gateway: Gateway, wish: Wish) => Promise<void>;
  /** The button that orders and pays. */
  buy: string;
  /** Another way to pay than a card, and its button. */
  unpaid?: { way: string | RegExp; buy: string };
  /** The request that orders the thing, and the one that opens its payment if that is separate. */
  orders: [method: string, path: string];
  pays?: [method: string, path: string];
  /** The request for the state of the payment, if it doesn't go to the payment service. */
  asks?: [method: string, path: string];
  /** The request that confirms the thing after the payment, if it isn't the one that orders it. */
  confirms?: [method: string, path: string];
  /** The texts on the screen after the payment, and after a refund. */
  paid: string | RegExp;
  /** The text after another phone has paid, if the server doesn't say that it is paid. */
  confirmed?: string | RegExp;
  returned: string | RegExp;
  /** The page of the ordered thing. Things that are only held until they are paid have none. */
  page?: { name: RouteName; params: (id: string) => object; screens?: readonly ScreenEntry[] };
  /** The number of things that are ordered and not cancelled. */
  count: (gateway: Gateway) => number;
  /** What stands, by its id in the gateway's books: a text that says what it is, and for whom. */
  standing: (gateway: Gateway) => Record<string, string>;
  /**
   * For things that only one buyer can have: gives it to somebody else. `gone` and `refund` are the text and the button
   * that the first buyer sees.
   */
  loss?: {
    lose: (gateway: Gateway) => void;
    gone: string | RegExp;
    refund: string;
    /** The path of the request for a refund. */
    refunds: string;
  };
  /** Confirms the payment of the other phone at the server, if the bank doesn't do so. */
  confirmElsewhere?: (gateway: Gateway, reference: string) => void;
  /** `cancel`: the buyer cancels it on another phone. `raise`: the price rises by 10. */
  cancel: (gateway: Gateway) => void;
  raise: (gateway: Gateway) => void;
}

export const newCard = () => press(/new card/, 'radio');

/** Another member of the family. */
export const child = () =>
  store.getState().userReducer.loggedInUser.userProfileList[1]! as { resource: Patient };

/** Each of these things by its id, with all else that is told of it. */
export const named = <Thing>(things: readonly Thing[], tell: (thing: Thing) => [id: string, ...unknown[]]) =>
  Object.fromEntries(things.map(thing => [tell(thing)[0], JSON.stringify(tell(thing).slice(1))]));
