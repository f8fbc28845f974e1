/*
 * Checks which changes to an order request keep the fingerprint that `orderFingerprint` computes
 * with the `shopOrders` adapter. Each row is spread over one base request, and both results are
 * compared.
 */
import { orderFingerprint } from '@/features/payment/shared/findBlockingOrder';
import { shopOrders, type OrderRequest } from './shopOrders';

const card = { method: 'CARD', amount: 100 };
/**
 * `cartWith(2, 1)` and `cartWith(1, 2)` both hold three units, so only the split between the
 * products differs.
 */
const cartWith = (first: number, second: number) => ({
  lines: [
    { sku: '21311', quantity: first },
    { sku: '21321', quantity: second },
  ],
  isRxOrder: false,
  isFlash: false,
});
const request = {
  cartId: 'c-1',
  skus: ['21311', '21321'],
  taken: cartWith(2, 1),
  cart_currency: 'AED',
  total_cart_amount: 100,
  merge_shipment: false,
  payment_options: [card],
  user: { user_id: '1' },
  shipping_address: { address_line1: 'Downtown' },
  delivery_instructions: [],
  convert_to_cod: false,
} as unknown as OrderRequest;

// Cash raises the amount from 100 to 110 and still matches, since `contentOf` drops the first
// payment option and `convert_to_cod`. Points come second in the list, so they stay in the
// content.
test.each<[string, Partial<OrderRequest>, isSame: boolean]>([
  ['by another card', { card_id: 'token-1' }, true],
  [
    'in cash, with its fee',
    { payment_options: [{ method: 'COD', amount: 110 }], convert_to_cod: true },
    true,
  ],
  ['partly with points', { payment_options: [card, { method: 'LOYALTY', amount: 100 }] }, false],
  ['with other quantities at the same price', { taken: cartWith(1, 2) }, false],
  ['with a prescription', { erx_id: 'e-1' }, false],
])('whether an order has the same fingerprint %s', async (_, changes, isSame) => {
  const [first, second] = [
    await orderFingerprint(shopOrders, request),
    await orderFingerprint(shopOrders, { ...request, ...changes }),
  ];
  expect(first === second).toBe(isSame);
});
