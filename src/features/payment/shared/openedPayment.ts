import { isRecord, parseJSON } from '@/base/helpers/json';
import { settings } from '@/platform/settings';
import type { PaymentOrder } from '../data/payments';

/** Only where the backend itself does without encryption, on one's own machine, a payment page may. */
const isSafe = (address = '') => address.startsWith('https://') || settings.staticHost.startsWith('http://');

interface Meta {
  reference?: string;
  amount?: { value: number | string; currencyCode: string };
  _links?: { payment?: { href?: string } };
  _embedded?: PaymentOrder['_embedded'];
}

/** The payment service's own record comes as a text. */
interface Answer {
  payment_meta?: string;
  payment_url?: string;
  payment_processing_url?: string;
}

/** A payment that came with the thing that it pays for. */
export type OpenedPayment = Pick<PaymentOrder, 'reference' | 'amount' | '_links' | '_embedded'>;

/**
 * The payment that comes with what was ordered under this id; nothing where there is none to make. One that was agreed to
 * has a page that ends it. A payment service that says no more than the address of its page knows it by the id: then it is
 * of the amount `due`.
 */
export function openedPayment(
  id: string,
  { payment_meta, payment_url, payment_processing_url }: Answer,
  due: PaymentOrder['amount'],
  isAgreed = false,
): OpenedPayment | undefined {
  const { reference, amount, _links = {}, _embedded } = parseJSON<Meta>(payment_meta) ?? {};
  const href = (isAgreed && payment_processing_url) || (payment_url ?? _links.payment?.href);
  if (!reference && !href) return undefined;
  const state = _embedded?.payment?.[0]?.state;
  return {
    reference: reference || id,
    amount: isRecord(amount) ? { value: Number(amount.value), currencyCode: `${amount.currencyCode}` } : due,
    _links: {
      ..._links,
      payment: isSafe(href) ? { href } : {},
      processing: isSafe(payment_processing_url) ? { href: payment_processing_url } : {},
    },
    ...(state && { _embedded: { payment: [{ state }] } }),
  };
}
