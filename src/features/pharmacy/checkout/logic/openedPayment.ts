import { isRecord, parseJSON } from '@/base/helpers/json';
import { settings } from '@/platform/settings';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PlacedOrder } from '../../data/checkout';
import type { ShopOrder } from './order';

/** Only where the backend itself does without encryption, on one's own machine, a payment page may. */
const isSafe = (address = '') => address.startsWith('https://') || settings.staticHost.startsWith('http://');

interface Meta {
  reference?: string;
  amount?: { value: number | string; currencyCode: string };
  _links?: { payment?: { href?: string } };
}

/**
 * The payment that comes with a new order; nothing where there is none to make. One that was agreed to has a page
 * that ends it. A payment service that says no more than the address of its page knows it by the order: then it is of
 * the amount `due`.
 */
export function openedPayment(
  { order_id, payment_meta, payment_url, payment_processing_url }: PlacedOrder,
  isAgreed: boolean,
  due: PaymentOrder['amount'],
): ShopOrder['payment'] {
  const { reference, amount, _links = {} } = parseJSON<Meta>(payment_meta) ?? {};
  const href = (isAgreed && payment_processing_url) || (payment_url ?? _links.payment?.href);
  if (!reference && !href) return undefined;
  return {
    reference: reference || order_id,
    amount: isRecord(amount) ? { value: Number(amount.value), currencyCode: `${amount.currencyCode}` } : due,
    _links: {
      ..._links,
      payment: isSafe(href) ? { href } : {},
      processing: isSafe(payment_processing_url) ? { href: payment_processing_url } : {},
    },
  };
}
