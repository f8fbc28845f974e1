import type { RouteName } from '@/base/navigation/routes';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { createGateway } from '../../gateway/gateway';
import { press } from '../person';

export type Gateway = ReturnType<typeof createGateway>;

/** A kind of thing that can be bought, as the rules on money try it. */
export interface Bought {
  kind: string;
  screens: readonly ScreenEntry[];
  /** What it costs, in whole minor units. */
  amount: number;
  /** Opens its checkout for who is signed in, with a new card as the way to pay. */
  open: (gateway: Gateway) => Promise<void>;
  /** Goes on with the one that stands as on another phone, as far as the payment's page. */
  openElsewhere: (gateway: Gateway) => Promise<void>;
  /** The button that orders it and pays. */
  buy: string;
  /** How one would pay without a card, and the button that then orders it. */
  unpaid?: { way: string | RegExp; buy: string };
  /** The request that orders it, and the one that opens its payment where that is another one. */
  orders: [method: string, path: string];
  pays?: [method: string, path: string];
  /** Where one asks how its payment stands, if that isn't the payment service itself. */
  asks?: [method: string, path: string];
  /** The request that has it confirmed after its payment, where that isn't the same. */
  confirms?: [method: string, path: string];
  /** What one reads when it is paid, and when its money goes back. */
  paid: string | RegExp;
  /** When another phone has paid it, and its service doesn't say so. */
  confirmed?: string | RegExp;
  returned: string | RegExp;
  /** The page on which one finds it afterwards, by its id. What is only held until it is paid has none. */
  page?: { name: RouteName; params: (id: string) => object; screens?: readonly ScreenEntry[] };
  /** How many stand. */
  count: (gateway: Gateway) => number;
  /** What only one person can have: how somebody else gets it, and what its buyer reads and presses for the money. */
  loss?: {
    lose: (gateway: Gateway) => void;
    gone: string | RegExp;
    refund: string;
    /** Where the money is asked back. */
    refunds: string;
  };
  /** The other phone tells its server of the payment, where the bank doesn't. */
  confirmElsewhere?: (gateway: Gateway, reference: string) => void;
  /** Its buyer calls it off on another phone; it costs 10 more from now on. */
  cancel: (gateway: Gateway) => void;
  raise: (gateway: Gateway) => void;
}

export const newCard = () => press(/new card/, 'radio');
