import type { Reported } from '@/base/navigation/routes';
import type { OpenedPayment } from '@/features/payment/shared/openedPayment';
import type { PaymentEnd } from '@/features/payment/shared/purchase';

/** An order of the shop, as far as its payment needs it. All else its server knows. */
export interface ShopOrder {
  orderId: string;
  /** Under which its payment is known, where that isn't the order's own number. */
  transactionId?: string;
  /** The cart that it was. */
  cartId: string;
  /** What is in it. */
  skus?: string[];
  /** What its buyer pays beside points, in whole minor units. */
  due: number;
  /** In which ways: points come second. */
  payments?: { method: string; amount: number }[];
  /** What reports call the way it is paid. */
  paymentType?: string;
  /** The payment that was opened with it. There is none for cash, and where points pay it all. */
  payment?: OpenedPayment;
}

/** What a checkout opens with. */
export interface CheckoutParams extends Reported {
  /** Medicines on prescription have a cart of their own, of the type "RX". */
  cartId?: string;
  cartType?: string;
  /** "revieve" for who comes from the skin advisor. */
  initiation_source?: string;
  referrer_page?: string;
}

/** How an order has ended, for the screen that says so. */
export interface OrderPlacedParams {
  order: ShopOrder;
  end: PaymentEnd['end'];
  /** The key of the way to pay. */
  method: string;
}
