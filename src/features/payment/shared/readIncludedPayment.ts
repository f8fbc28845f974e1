import { isRecord, parseJSON } from '@/base/helpers/json';
import { settings } from '@/platform/settings';
import type { PaymentOrder } from '../data/payments';
import { getDecidingPayment } from '../logic/providerStatus';

/** A payment page has to be encrypted, except with a local backend that isn't encrypted either. */
const isSafe = (address = '') => address.startsWith('https://') || settings.staticHost.startsWith('http://');

interface Meta {
  reference?: string;
  amount?: { value: number | string; currencyCode: string };
  _links?: { payment?: { href?: string } };
  _embedded?: PaymentOrder['_embedded'];
}

/** `payment_meta` is the payment service's record, as JSON. */
interface Answer {
  payment_meta?: string;
  payment_url?: string;
  payment_processing_url?: string;
}

/** A payment that the server has opened together with the order. */
export type IncludedPayment = Pick<PaymentOrder, 'reference' | 'amount' | '_links' | '_embedded'>;

/**
 * Reads the payment that the server has opened together with the order `id`; undefined if there is none. With
 * `isAgreed` its page is the one that completes a payment to which the buyer has agreed. Some services only send the
 * URL of their page: then the order's id is the reference, and `dueAmount` the amount.
 */
export function readIncludedPayment(
  id: string,
  { payment_meta, payment_url, payment_processing_url }: Answer,
  dueAmount: PaymentOrder['amount'],
  isAgreed = false,
): IncludedPayment | undefined {
  const { reference, amount, _links = {}, _embedded } = parseJSON<Meta>(payment_meta) ?? {};
  const href = (isAgreed && payment_processing_url) || payment_url || _links.payment?.href;
  if (!reference && !href) return undefined;
  const state = getDecidingPayment({ _embedded })?.state;
  return {
    reference: reference || id,
    amount: isRecord(amount)
      ? { value: Number(amount.value), currencyCode: `${amount.currencyCode}` }
      : dueAmount,
    _links: {
      ..._links,
      payment: isSafe(href) ? { href } : {},
      processing: isSafe(payment_processing_url) ? { href: payment_processing_url } : {},
    },
    ...(state && { _embedded: { payment: [{ state }] } }),
  };
}
