import type { ScreenViewParams } from '@/base/navigation/routes';
import type { Order, OrderLine } from '../data/order';

/** The service needs these flags to find an order. In links they are texts. */
export interface OrderFlags {
  isRxOrder?: boolean | string;
  isFlash?: boolean | string;
}

export interface OrderParams extends OrderFlags, ScreenViewParams {
  order_id: string;
  /** The order was a purchase in a pharmacy. */
  isInstore?: boolean | string;
}

/** The parameters of pages that are opened from the page of an order. */
interface WithOrder {
  orderDetail: Order;
}

/** An item of an order, with the id of its package. */
export type PackageItem = OrderLine & { consignmentId?: string };

/** The items of one package that can still be cancelled. */
export interface CancellationParams extends WithOrder {
  items: PackageItem[];
  /** The package's name. */
  section?: string;
}

export type CancelOrderParams = WithOrder;

export interface ReturnParams extends WithOrder {
  return_items: PackageItem[];
  /** Whether other products of the order can't be returned. */
  partialReturn: boolean;
}

/** The cancelled or returned items. */
export interface ConfirmationParams {
  items: (Pick<OrderLine, 'name' | 'image_url'> & Partial<Pick<OrderLine, 'qty'>>)[];
  /** The highest possible refund. */
  back?: number;
  /** The currency of the payment. */
  currency?: string;
}
