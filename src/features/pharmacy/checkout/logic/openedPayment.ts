import { isRecord, parseJSON } from '@/base/helpers/json';
import { settings } from '@/platform/settings';
import type { PlacedOrder } from '../../data/checkout';
import type { ShopOrder } from './order';

/** Only where the backend itself does without encryption, on one's own machine, a payment page may. */
const isSafe = (address = '') => address.startsWith('https://') || settings.staticHost.startsWith('http://');

interface Meta {
  reference?: string;
  amount?: { value: number | string; currencyCode: string };
  _links?: { payment?: { href?: string } };
}

/** The payment that comes with a new order; nothing where there is none to make. */
export function openedPayment({ payment_meta, payment_url }: PlacedOrder): ShopOrder['payment'] {
  const { reference, amount, _links = {} } = parseJSON<Meta>(payment_meta) ?? {};
  if (!reference || !isRecord(amount)) return undefined;
  const href = payment_url ?? _links.payment?.href;
  return {
    reference,
    amount: { value: Number(amount.value), currencyCode: `${amount.currencyCode}` },
    _links: { ..._links, payment: isSafe(href) ? { href } : {} },
  };
}
