import type { ScreenViewParams } from '@/base/navigation/routes';
import type { IncludedPayment } from '@/features/payment/shared/readIncludedPayment';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { TakenAlong } from '../../data/order';

/** An order of the shop, as far as its payment needs it. All else its server knows. */
export interface ShopOrder {
  orderId: string;
  /** The id of the payment, if it isn't the order's own. */
  transactionId?: string;
  /** The cart that was ordered. */
  cartId: string;
  /** The products in the order. */
  skus?: string[];
  /** What it has taken along from the cart. */
  taken?: TakenAlong;
  /** The amount to pay without points, in whole minor units. */
  due: number;
  /** The payments by method. Points come second. */
  payments?: { method: string; amount: number }[];
  /** What reports call the way it is paid. */
  paymentType?: string;
  /** The payment that was opened with it. There is none for cash, and where points pay it all. */
  payment?: IncludedPayment;
}

/** The route parameters of the checkout. */
export interface CheckoutParams extends ScreenViewParams {
  /** Medicines on prescription have a cart of their own, of the type "RX". */
  cartId?: string;
  cartType?: string;
  /** "revieve" after a recommendation of the skin advisor. */
  initiation_source?: string;
  referrer_page?: string;
}

/** How an order has ended, for the screen that says so. */
export interface OrderPlacedParams {
  order: ShopOrder;
  end: PaymentResult['end'];
  /** The key of the way to pay. */
  method: string;
}
