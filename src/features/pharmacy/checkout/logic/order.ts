import type { ScreenViewParams } from '@/base/navigation/routes';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { IncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import type { PlacedOrder } from '../../data/checkout';
import type { OrderedCart } from '../../data/order';
import type { OrderParams } from '../../orders/params';

/** An order of the shop, with the fields that its payment needs. The server has all others. */
export interface ShopOrder {
  orderId: string;
  /** The id of the payment, if it isn't the order's own. */
  transactionId?: string;
  /** The cart that was ordered. */
  cartId: string;
  /** The products in the order. */
  skus: string[];
  taken: OrderedCart;
  /** The amount to pay without points, in whole minor units. */
  due: number;
  /** The payments by method. Points come second. */
  payments?: { method: string; amount: number }[];
  /** The name of the payment method in reports. */
  paymentType?: string;
  /** The payment that was created with the order. Missing for cash, and if points pay for everything. */
  payment?: IncludedPayment;
  /** The status of the order before its payment. */
  initialStatus?: PlacedOrder['order_status'];
}

/** The parameters by which the service finds an order. */
export const toOrderParams = ({ orderId, taken }: Pick<ShopOrder, 'orderId' | 'taken'>): OrderParams => ({
  order_id: orderId,
  isRxOrder: taken.isRxOrder,
  isFlash: taken.isFlash,
});

/** The route parameters of the checkout. */
export interface CheckoutParams extends ScreenViewParams {
  /** Medicines on prescription have a separate cart, of the type "RX". */
  cartId?: string;
  cartType?: string;
  /** "revieve" after a recommendation of the skin advisor. */
  initiation_source?: string;
  referrer_page?: string;
}

/** The result of an order, for the screen that shows it. */
export interface OrderPlacedParams {
  order: ShopOrder;
  end: PaymentResult['end'];
  /** The key of the payment method. */
  method: string;
}
