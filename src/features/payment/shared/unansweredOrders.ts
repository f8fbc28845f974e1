import { onSessionEnd } from '@/base/helpers/sessionBound';
import type { PaymentChoice } from './purchaseAdapter';

/** An order whose answer was lost, so that it may have arrived. */
export interface UnansweredOrder<Request = unknown> {
  kind: string;
  /** Known again by this: the same order has the same text. */
  key: string;
  request: Request;
  choice: PaymentChoice;
  at: number;
  /** The checkout on which it counts, if it waits for a card: whoever has left that may want both. */
  page?: object;
}

/** After this time another order is a wish of its own. */
const COUNTS_MS = 60 * 60_000;

let lost: readonly UnansweredOrder<never>[] = [];
onSessionEnd(() => void (lost = []));

/** Without a network somebody tries a second thing, too, so the ones before stay. */
export const rememberUnansweredOrder = (entry: Omit<UnansweredOrder, 'at'>) =>
  void (lost = [...lost, { ...entry, at: Date.now() } as UnansweredOrder<never>]);

/** Those that still count, the first one first. */
export const unansweredOrders = <Request>(kind: string, page?: object) =>
  lost.filter(
    one => one.kind === kind && Date.now() - one.at < COUNTS_MS && (!one.page || one.page === page),
  ) as UnansweredOrder<Request>[];

/** What has become of them is known: of those with this wish, of those that are meant, or of all of the kind. */
export const forgetUnansweredOrders = <Request>(
  kind: string,
  meant: string | ((request: Request) => boolean) = () => true,
) =>
  void (lost = lost.filter(
    one => one.kind !== kind || !(typeof meant === 'string' ? one.key === meant : meant(one.request)),
  ));
