import type { ScreenViewParams } from '@/base/navigation/routes';
import type { Order, OrderLine } from '../data/order';

/** What the service has to know of an order before it finds it. From a link the flags come as texts. */
export interface OrderKind {
  isRxOrder?: boolean | string;
  isFlash?: boolean | string;
}

export interface OrderParams extends OrderKind, ScreenViewParams {
  order_id: string;
  /** Bought over the counter. */
  isInstore?: boolean | string;
}

/** For pages that are opened from an order's page. */
interface OfOrder {
  orderDetail: Order;
}

/** A product, with the package in which it comes. */
export type PackedLine = OrderLine & { consignmentId?: string };

/** Products of one package that can still be called off. */
export interface CancellationParams extends OfOrder {
  items: PackedLine[];
  /** The package's name. */
  section?: string;
}

export type CancelOrderParams = OfOrder;

export interface ReturnParams extends OfOrder {
  return_items: PackedLine[];
  /** Other products of the order aren't returned. */
  partialReturn: boolean;
}

/** What has been called off or is going back. */
export interface ConfirmationParams {
  items: (Pick<OrderLine, 'name' | 'image_url'> & Partial<Pick<OrderLine, 'qty'>>)[];
  /** What comes back for it at most. */
  back?: number;
  /** That in which it was paid. */
  currency?: string;
}
